#pragma once
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include <gtest/gtest.h>

// Leaves no modules and no message handlers to the next test.
struct FrameworkTest : testing::Test {
    ~FrameworkTest() override {
        GameFramework::GameFrameEntry::Shutdown();
        GameFramework::MsgDispatcher::ClearEvent();
    }
};
