#include "debugger/information/InformationWindows.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Gui.hpp"
#include "framework/core/Converter.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/AppInfoManager.hpp"

namespace GameFramework {
namespace {

struct Row {
    const char* title;
    Value value;
};
void DrawBox(const char* header, std::initializer_list<Row> rows) {
    TheGui().Label(header);
    for (const Row& row : rows) ScrollableDebuggerWindowBase::DrawRow(row.title, row.value.ToText());
}

const char* DescribeTimeScale(double scale) {
    if (scale <= 0) return "Pause";
    if (scale < 1) return "Slower";
    return scale > 1 ? "Faster" : "Normal";
}

std::string FormatTouches() {
    constexpr const char* phases[] = {"Began", "Moved", "Stationary", "Ended", "Canceled"};
    std::string all;
    for (const Touch& touch : TheInput().Touches()) {
        auto vector = [](Vec2 v) { return Format("({0:F1}, {1:F1})", v.x, v.y); };
        std::string position = vector(touch.position);
        all += (all.empty() ? "" : "; ") + Format("{0}, {1}, {2}, {3}, {4}", position, vector(touch.movement), position,
                                                  touch.pressure, phases[static_cast<int>(touch.phase)]);
    }
    return all;
}

}

void EnvironmentInformationWindow::OnEnter() {
    Ref<AppInfoManager> host = AppInfoManager::Instance();

    identifier_ = host->GetPackageName();
    version_ = host->GetVersionName();
}

void EnvironmentInformationWindow::OnDrawScrollableContent() {
    constexpr const char* platforms[] = {"Linux", "Windows", "OSX", "Android", "IPhone", "WebGL"};
    Platform platform = Application::RunningPlatform();
    DrawBox("<b>Environment Information</b>",
            {{"Product Name", AppSetting::ReruRizaName()},
             {"Company Name", ""},
             {"Game Identifier", identifier_},
             {"正式包：", GlobalData::IsReleaseVersion()},
             {"资源是否加密：", "是"},
             {"发布渠道：",
              std::string(TypeOf<EPlatformType>().values[static_cast<std::size_t>(AppSetting::platformType)].name)},
             {"Application Version", version_},
             {"Platform", platforms[static_cast<int>(platform)]},
             {"Target Frame Rate", TheApplication().targetFrameRate},
             {"Is Mobile Platform", platform == Platform::Android || platform == Platform::IPhone},
             {"Is Console Platform", false},
             {"Is Editor", false},
             {"Is Batch Mode", !TheApplication().HasWindow()}});
}

void ScreenInformationWindow::OnDrawScrollableContent() {
    auto size = [](int pixels) {
        auto length = static_cast<float>(pixels);
        return Format("{0} px / {1:F2} in / {2:F2} cm", pixels, Utility::Converter::GetInchesFromPixels(length),
                      Utility::Converter::GetCentimetersFromPixels(length));
    };
    int width = TheScreen().Width(), height = TheScreen().Height();
    DrawBox("<b>Screen Information</b>", {{"Screen Width", size(width)},
                                          {"Screen Height", size(height)},
                                          {"Screen DPI", Format("{0:F2}", TheApplication().Dpi())},
                                          {"Screen Orientation", width > height ? "Landscape" : "Portrait"}});
}

void PathInformationWindow::OnDrawScrollableContent() {
    DrawBox("<b>Path Information</b>", {{"Data Path", Folders().data},
                                        {"Persistent Data Path", Folders().persistent},
                                        {"Streaming Assets Path", Folders().streamingAssets},
                                        {"Temporary Cache Path", ""},
                                        {"Console Log Path", ""}});
}

void TimeInformationWindow::OnDrawScrollableContent() {
    const Clock& time = Time();
    constexpr double FixedStep = static_cast<double>(Clock::FixedStep) * 1e-9;
    DrawBox("<b>Time Information</b>",
            {{"Time Scale", Format("{0} [{1}]", time.Scale(), DescribeTimeScale(time.Scale()))},
             {"Realtime Since Startup", time.UnscaledTime()},
             {"Time Since Level Load", ""},
             {"Time", time.Time()},
             {"Fixed Time", ""},
             {"Unscaled Time", time.UnscaledTime()},
             {"Fixed Unscaled Time", ""},
             {"Delta Time", time.DeltaTime()},
             {"Fixed Delta Time", FixedStep},
             {"Unscaled Delta Time", time.UnscaledDeltaTime()},
             {"Fixed Unscaled Delta Time", ""},
             {"Smooth Delta Time", ""},
             {"Maximum Delta Time", ""},
             {"Maximum Particle Delta Time", ""},
             {"Frame Count", static_cast<std::int64_t>(time.FrameCount())},
             {"Rendered Frame Count", ""},
             {"Capture Framerate", ""},
             {"Capture Delta Time", ""},
             {"In Fixed Time Step", false}});
}

void InputTouchInformationWindow::OnDrawScrollableContent() {
    const Input& input = TheInput();
    DrawBox("<b>Input Touch Information</b>", {{"Touch Supported", ""},
                                               {"Touch Pressure Supported", ""},
                                               {"Stylus Touch Supported", ""},
                                               {"Simulate Mouse With Touches", true},
                                               {"Multi Touch Enabled", input.multiTouch},
                                               {"Touch Count", static_cast<int>(input.Touches().size())},
                                               {"Touches", FormatTouches()}});
}

}
