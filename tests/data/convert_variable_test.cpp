#include <gtest/gtest.h>

#include "data/variables/i_remote_variable_service.hpp"

using AshvarKradel::Data::ConvertVariable;
using engine::Value;

namespace {

TEST(RemoteVariables, AreReadAsTheKindThatIsAskedFor) {
  EXPECT_EQ(ConvertVariable<int32_t>(12.9), 12);
  EXPECT_EQ(ConvertVariable<int32_t>("7"), 7);
  EXPECT_EQ(ConvertVariable<int32_t>("seven"), std::nullopt);
  EXPECT_EQ(ConvertVariable<int32_t>(Value()), std::nullopt);
  EXPECT_EQ(ConvertVariable<int32_t>(Value::List()), std::nullopt);
  EXPECT_EQ(ConvertVariable<int64_t>("8589934592"), int64_t(1) << 33);
  EXPECT_EQ(ConvertVariable<float>("0.5"), 0.5f);
  for (Value on : {Value("True"), Value("1"), Value(1), Value(true)})
    EXPECT_EQ(ConvertVariable<bool>(on), true);
  for (Value off : {Value("0"), Value(0.0)}) EXPECT_EQ(ConvertVariable<bool>(off), false);
  EXPECT_EQ(ConvertVariable<bool>("no"), std::nullopt);
  EXPECT_EQ(ConvertVariable<std::string>(2.5), "2.5");
  EXPECT_EQ(ConvertVariable<engine::ValueList>(Value::List({1, "a"})), (engine::ValueList{1, "a"}));
}

}  // namespace
