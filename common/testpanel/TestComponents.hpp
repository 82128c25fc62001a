#pragma once
#include "engine/scene/Component.hpp"
#include "framework/resources/DLCManager.hpp"

namespace GameFramework {

// For a test scene: pressing D downloads a content pack, and L loads it.
class DLCTest : public Component {
public:
    std::string m_BunldeName;

    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    void OnDownloadOver(bool succeeded, const std::string& bundleName);

    BOOST_DESCRIBE_CLASS(DLCTest, (Component), (m_BunldeName), (), ())
};

// Turns times of the day ("090000") into times of today ("20240214090000").
class ActivityModifyTime : public Component {
public:
    std::string noticeTime, startTime, closeTime;

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(ActivityModifyTime, (Component), (noticeTime, startTime, closeTime), (), ())
};

}
