#pragma once
#include <gtest/gtest.h>

#include "engine/base/caught_exceptions.hpp"

// Fails the test for each exception that the engine has caught while it lived. A test that expects one takes
// it:
//   EXPECT_EQ(client.exceptions.Take().size(), 1u);
class NoExceptions : public engine::CaughtExceptions {
 public:
  ~NoExceptions() {
    for (const std::string& line : Take()) ADD_FAILURE() << "An exception was caught: " << line;
  }
};
