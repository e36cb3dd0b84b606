#pragma once
#include "data/legacy/datas_from_server.hpp"

// Settings of the game's designers by their names, and the texts that quote them.
class GDDefines : public DatasFromServer {
 public:
  static constexpr const char* DEFINE_TYPE_INTEGER = "number";
  static constexpr const char* DEFINE_TYPE_FLOAT = "float";
  static constexpr const char* DEFINE_TYPE_BOOL = "bool";
  static constexpr const char* DEFINE_TYPE_JSON_OBJECT = "object";
  static constexpr const char* DEFINE_TYPE_JSON_ARRAY = "array";
  static constexpr const char* DEFINE_TYPE_STRING = "string";

  struct GDDefine {
    std::string type;  // one of the above, or empty
    engine::Value value;
  };

  static GDDefines& instance();
  bool GetDefine(const std::string& defineKey, GDDefine& define) const;

  // Of the one instance. A missing setting, or one of a kind that can't be read like this, throws.
  static int32_t GetInt(const std::string& defineKey);
  static float GetFloat(const std::string& defineKey);
  static std::string GetString(const std::string& defineKey);
  static std::vector<int32_t> GetListFromString(const std::string& defineKey);  // from "1,2,3"
  static engine::Value GetRawObject(const std::string& defineKey);
  static engine::Value GetHashtable(const std::string& defineKey);
  static engine::Value GetArray(const std::string& defineKey);
  static engine::Value GetJSON(const std::string& defineKey);
  static bool GetBool(const std::string& defineKey);

  // "#GD_NAME#" and "#GD_NAME[2]#" become the setting, "#PERCENTAGE_0.25#" becomes 25 and
  // "#RAISE_CONVERT_3_4#" 75. What can't be replaced stays.
  static std::string replaceText(std::string str);
};
