#include "debugger/information/InputWindows.hpp"
#include "debugger/information/InformationRows.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/Compass.hpp"
#include "engine/input/DeviceMotion.hpp"
#include "engine/input/Input.hpp"
#include "engine/input/LocationService.hpp"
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

// Includes touches on the debugger.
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
                                                 {"Device Orientation", ReadDisplay().orientation},
                                                 {"Mouse Present", input.HasMouse()},
                                                 {"Mouse Position", ToText(Vec3(input.PointerPosition()))},
                                                 {"Mouse Scroll Delta", ToText(input.Scroll() + input.Caught().scroll)},
                                                 {"Any Key", input.AnyHeld()},
                                                 {"Any Key Down", AnyKeyWentDown()},
                                                 {"Input String", input.TypedText() + input.Caught().typed},
                                                 {"IME Is Selected", !input.composition.empty()},
                                                 {"IME Composition Mode", "Auto"},
                                                 {"Compensate Sensors", false},
                                                 {"Composition Cursor Position", ToText(Vec2())},
                                                 {"Composition String", input.composition}});
}

void InputTouchInformationWindow::OnDrawScrollableContent() {
    std::vector<std::string> touches = FormatTouches();
    DrawBox("<b>Input Touch Information</b>", {{"Touch Supported", HasTouchScreen()},
                                               {"Touch Pressure Supported", HasTouchScreen()},
                                               {"Stylus Touch Supported", false},
                                               {"Simulate Mouse With Touches", true},
                                               {"Multi Touch Enabled", TheInput().multiTouch},
                                               {"Touch Count", static_cast<int>(touches.size())},
                                               {"Touches", Join(touches, "; ")}});
}

void InputLocationInformationWindow::OnDrawScrollableContent() {
    constexpr float Metres = 10;
    constexpr const char* states[] = {"Stopped", "Initializing", "Running", "Failed"};
    LocationService& service = TheLocation();
    TheGui().Label("<b>Input Location Information</b>");
    TheGui().BeginBox();
    if (std::optional<bool> on = DrawSwitch()) *on ? service.Start(Metres, Metres) : service.Stop();
    const LocationService::Status status = service.GetStatus();
    std::vector<InformationRow> rows{{"Is Enabled By User", service.IsEnabledByUser()},
                                     {"Status", states[static_cast<int>(status)]}};
    if (status == LocationService::Status::Running) {
        const LocationService::Fix fix = service.LastFix();
        rows.insert(rows.end(), {{"Horizontal Accuracy", fix.horizontalAccuracy},
                                 {"Vertical Accuracy", fix.verticalAccuracy},
                                 {"Longitude", fix.longitude},
                                 {"Latitude", fix.latitude},
                                 {"Altitude", fix.altitude},
                                 {"Timestamp", fix.timestamp}});
    }
    DrawRows(rows);
    TheGui().EndBox();
}

void InputCompassInformationWindow::OnDrawScrollableContent() {
    TheGui().Label("<b>Input Compass Information</b>");
    TheGui().BeginBox();
    if (std::optional<bool> on = DrawSwitch()) TheCompass().Switch(*on);
    std::vector<InformationRow> rows{{"Enabled", TheCompass().On()}};
    if (TheCompass().On()) {
        const Compass::Heading heading = TheCompass().Read();
        rows.insert(rows.end(), {{"Heading Accuracy", heading.accuracy},
                                 {"Magnetic Heading", heading.magnetic},
                                 {"Raw Vector", ToText(heading.field)},
                                 {"Timestamp", heading.timestamp},
                                 {"True Heading", heading.trueNorth}});
    }
    DrawRows(rows);
    TheGui().EndBox();
}

void InputAccelerationInformationWindow::OnEnter() { Accelerometer().Switch(true); }
// The gyroscope's page needs the accelerometer, too.
void InputAccelerationInformationWindow::OnLeave() { Accelerometer().Switch(Gyroscope().On()); }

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
    if (std::optional<bool> on = DrawSwitch()) {
        gyroscope.Switch(*on);
        Accelerometer().Switch(*on);
    }
    std::vector<InformationRow> rows{{"Enabled", gyroscope.On()}};
    if (gyroscope.On()) {
        const MotionSensor::Reading& reading = gyroscope.Read();
        const DeviceMotion& motion = ReadDeviceMotion();
        rows.insert(rows.end(), {{"Update Interval", reading.seconds},
                                 {"Attitude", ToText(ToEuler(motion.attitude))},
                                 {"Gravity", ToText(motion.gravity)},
                                 {"Rotation Rate", ToText(reading.value)},
                                 {"Rotation Rate Unbiased", ToText(motion.rotation)},
                                 {"User Acceleration", ToText(motion.acceleration)}});
    }
    DrawRows(rows);
    TheGui().EndBox();
}

}
