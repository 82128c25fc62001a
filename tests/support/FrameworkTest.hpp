#pragma once
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include <gtest/gtest.h>

// Leaves no modules, message handlers or silenced log to the next test.
struct FrameworkTest : testing::Test {
    ~FrameworkTest() override {
        GameFramework::GameFrameEntry::Shutdown();
        GameFramework::MsgDispatcher::ClearEvent();
        GameFramework::CLog::SetIsShowLog(true);
    }
};
