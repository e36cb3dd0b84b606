/*
 * Defines the routine host's destructor, which adds no work of its own.
 */
#include "extension/threading/coroutine_starter.hpp"

CoroutineStarter::~CoroutineStarter() = default;
