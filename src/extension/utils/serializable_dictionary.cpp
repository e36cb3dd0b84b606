#include "extension/utils/serializable_dictionary.hpp"

inspectorDictionary::DrawableDictionary::~DrawableDictionary() = default;
