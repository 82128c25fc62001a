#include "debugger/information/InputWindows.hpp"
#include "debugger/information/InformationRows.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/Input.hpp"
#include "engine/input/MotionSensor.hpp"
#include "engine/ui/Gui.hpp"
#include <optional>

namespace GameFramework {
namespace {

std::string FormatTouch(const Touch& touch) {
    constexpr const char* phases[] = {"Began", "Moved", "Stationary", "Ended", "Canceled"};
    std::string position = ToText(touch.position);
    return Format("{0}, {1}, {2}, {3}, {4}", position, ToText(touch.movement), position, touch.pressure,
                  phases[static_cast<int>(touch.phase)]);
}

// Those on the debugger, too.
std::vector<std::string> FormatTouches() {
    std::vector<std::string> texts;
    for (std::span<const Touch> touches : {TheInput().Touches(), TheInput().CaughtTouches()})
        for (const Touch& touch : touches) texts.push_back(FormatTouch(touch));
    return texts;
}

bool AnyKeyWentDown() {
    auto down = [](std::span<const KeyEvent> keys) {
        return std::ranges::any_of(keys, [](const KeyEvent& key) { return key.down && !key.repeat; });
    };
    auto began = [](std::span<const Touch> touches) {
        return std::ranges::any_of(touches, [](const Touch& touch) { return touch.phase == TouchPhase::Began; });
    };
    const Input& input = TheInput();
    return down(input.KeyEvents()) || down(input.Caught().keys) || began(input.Touches()) ||
           began(input.CaughtTouches());
}

// True for "Enable", false for "Disable".
std::optional<bool> DrawSwitch() {
    constexpr float Height = ScrollableDebuggerWindowBase::ButtonHeight;
    std::optional<bool> pressed;
    TheGui().BeginRow({0, 0});
    if (TheGui().Button("Enable", Height)) pressed = true;
    if (TheGui().Button("Disable", Height)) pressed = false;
    TheGui().EndRow();
    return pressed;
}

}

void InputSummaryInformationWindow::OnDrawScrollableContent() {
    const Input& input = TheInput();
    DrawBox("<b>Input Summary Information</b>", {{"Back Button Leaves App", false},
                                                 {"Device Orientation", ""},
                                                 {"Mouse Present", ""},
                                                 {"Mouse Position", ToText(Vec3(input.PointerPosition()))},
                                                 {"Mouse Scroll Delta", ToText(input.Scroll() + input.Caught().scroll)},
                                                 {"Any Key", input.AnyHeld()},
                                                 {"Any Key Down", AnyKeyWentDown()},
                                                 {"Input String", input.TypedText() + input.Caught().typed},
                                                 {"IME Is Selected", ""},
                                                 {"IME Composition Mode", ""},
                                                 {"Compensate Sensors", ""},
                                                 {"Composition Cursor Position", ""},
                                                 {"Composition String", ""}});
}

void InputTouchInformationWindow::OnDrawScrollableContent() {
    std::vector<std::string> touches = FormatTouches();
    DrawBox("<b>Input Touch Information</b>", {{"Touch Supported", ""},
                                               {"Touch Pressure Supported", ""},
                                               {"Stylus Touch Supported", ""},
                                               {"Simulate Mouse With Touches", true},
                                               {"Multi Touch Enabled", TheInput().multiTouch},
                                               {"Touch Count", static_cast<int>(touches.size())},
                                               {"Touches", Join(touches, "; ")}});
}

// The engine knows no location service and no compass: they stay off.
void InputLocationInformationWindow::OnDrawScrollableContent() {
    TheGui().Label("<b>Input Location Information</b>");
    TheGui().BeginBox();
    DrawSwitch();
    DrawRows(std::vector<InformationRow>{{"Is Enabled By User", false}, {"Status", "Stopped"}});
    TheGui().EndBox();
}

void InputCompassInformationWindow::OnDrawScrollableContent() {
    TheGui().Label("<b>Input Compass Information</b>");
    TheGui().BeginBox();
    DrawSwitch();
    DrawRow("Enabled", "False");
    TheGui().EndBox();
}

void InputAccelerationInformationWindow::OnEnter() { Accelerometer().Switch(true); }
void InputAccelerationInformationWindow::OnLeave() { Accelerometer().Switch(false); }

void InputAccelerationInformationWindow::OnDrawScrollableContent() {
    const MotionSensor::Reading& reading = Accelerometer().Read();
    std::string value = ToText(reading.value);
    DrawBox("<b>Input Acceleration Information</b>",
            {{"Acceleration", Accelerometer().On() ? value : ""},
             {"Acceleration Event Count", reading.isNew ? 1 : 0},
             {"Acceleration Events", reading.isNew ? Format("{0}, {1}", value, reading.seconds) : ""}});
}

void InputGyroscopeInformationWindow::OnDrawScrollableContent() {
    MotionSensor& gyroscope = Gyroscope();
    TheGui().Label("<b>Input Gyroscope Information</b>");
    TheGui().BeginBox();
    if (std::optional<bool> on = DrawSwitch()) gyroscope.Switch(*on);
    std::vector<InformationRow> rows{{"Enabled", gyroscope.On()}};
    if (gyroscope.On()) {
        const MotionSensor::Reading& reading = gyroscope.Read();
        rows.insert(rows.end(), {{"Update Interval", reading.seconds},
                                 {"Attitude", ""},
                                 {"Gravity", ""},
                                 {"Rotation Rate", ToText(reading.value)},
                                 {"Rotation Rate Unbiased", ""},
                                 {"User Acceleration", ""}});
    }
    DrawRows(rows);
    TheGui().EndBox();
}

}
