#pragma once
#include <gtest/gtest.h>

#include <functional>

// Turns the running engine until the condition holds. Its clock stands still while a server or a worker
// thread is waited for, and else runs at 60 frames a second, as fast as the machine can. Fails after some
// real seconds.
//   ASSERT_TRUE(StepUntil([&] { return transfer->IsDone(); }));
testing::AssertionResult StepUntil(const std::function<bool()>& condition, double realSeconds = 10);
