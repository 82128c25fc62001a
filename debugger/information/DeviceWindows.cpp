#include "debugger/information/InformationRows.hpp"
#include "debugger/information/InformationWindows.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Device.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/audio/AudioDevice.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/LocationService.hpp"
#include "engine/input/MotionSensor.hpp"
#include "engine/render/GraphicsFacts.hpp"
#include "engine/render/Screen.hpp"
#include "framework/core/Converter.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

constexpr const char* Platforms[] = {"Linux", "Windows", "OSX", "Android", "IPhone", "WebGL"};

const char* PlatformName() { return Platforms[static_cast<int>(Application::RunningPlatform())]; }
bool IsPhone() {
    Platform platform = Application::RunningPlatform();
    return platform == Platform::Android || platform == Platform::IPhone;
}

Value WithUnit(int number, const char* unit) { return number == 0 ? "" : Format("{0} {1}", number, unit); }

std::string FormatBatteryLevel(float level) { return level < 0 ? "Unavailable" : Format("{0:F0}%", level * 100); }

std::string FormatResolution(const DisplayMode& mode) {
    return Format("{0} x {1} @ {2}Hz", mode.width, mode.height, mode.rate);
}

std::string FormatResolutions(std::span<const DisplayMode> modes) {
    std::vector<std::string> texts;
    for (const DisplayMode& mode : modes) texts.push_back(FormatResolution(mode));
    return Join(texts, "; ");
}

std::string FormatShaderLevel(int level) { return Format("Shader Model {0}.{1}", level / 10, level % 10); }

// The least that each version of the graphics interface supports.
int ShaderLevel(const GraphicsFacts& facts) { return facts.interface >= 32 ? 50 : facts.interface == 31 ? 45 : 35; }

}

void SystemInformationWindow::OnDrawScrollableContent() {
    const MachineFacts& machine = ThisMachine();
    Battery battery = ReadBattery();
    DrawBox("<b>System Information</b>", {{"Device Unique ID", DeviceId()},
                                          {"Device Name", machine.name},
                                          {"Device Type", IsPhone() ? "Handheld" : "Desktop"},
                                          {"Device Model", DeviceModel()},
                                          {"Processor Type", machine.processor},
                                          {"Processor Count", machine.processors},
                                          {"Processor Frequency", WithUnit(machine.megahertz, "MHz")},
                                          {"System Memory Size", WithUnit(machine.memory, "MB")},
                                          {"Operating System Family", PlatformName()},
                                          {"Operating System", OperatingSystem()},
                                          {"Battery Status", battery.state},
                                          {"Battery Level", FormatBatteryLevel(battery.level)},
                                          {"Supports Audio", HasAudioDevice()},
                                          {"Supports Location Service", TheLocation().IsEnabledByUser()},
                                          {"Supports Accelerometer", Accelerometer().Exists()},
                                          {"Supports Gyroscope", Gyroscope().Exists()},
                                          {"Supports Vibration", IsPhone()}});
}

void EnvironmentInformationWindow::OnEnter() {
    Ref<AppInfoManager> host = AppInfoManager::Instance();
    identifier_ = host->GetPackageName();
    version_ = host->GetVersionName();
    store_ = host->GetAppChannel();
    network_ = SDKToolManager::Instance()->GetNetworkTypeStatic();
}

void EnvironmentInformationWindow::OnDrawScrollableContent() {
    auto channel = static_cast<std::size_t>(AppSetting::platformType);
    DrawBox("<b>Environment Information</b>", {{"Product Name", AppSetting::ReruRizaName()},
                                               {"Company Name", ""},
                                               {"Game Identifier", identifier_},
                                               {"正式包：", GlobalData::IsReleaseVersion()},
                                               {"资源是否加密：", "是"},
                                               {"发布渠道：", TypeOf<EPlatformType>().values[channel].name},
                                               {"Application Version", version_},
                                               {"Engine Version", ""},
                                               {"Platform", PlatformName()},
                                               {"System Language", ThisMachine().language},
                                               {"Cloud Project Id", ""},
                                               {"Build Guid", ""},
                                               {"Target Frame Rate", TheApplication().targetFrameRate},
                                               {"Internet Reachability", network_},
                                               {"Background Loading Priority", ""},
                                               {"Is Playing", true},
                                               {"Splash Screen Is Finished", ""},
                                               {"Run In Background", false},
                                               {"Install Name", store_},
                                               {"Install Mode", ""},
                                               {"Sandbox Type", ""},
                                               {"Is Mobile Platform", IsPhone()},
                                               {"Is Console Platform", false},
                                               {"Is Editor", false},
                                               {"Is Focused", ReadDisplay().focused},
                                               {"Is Batch Mode", !TheApplication().HasWindow()}});
}

void ScreenInformationWindow::OnDrawScrollableContent() {
    auto size = [](int pixels) {
        auto length = static_cast<float>(pixels);
        if (Utility::Converter::ScreenDpi <= 0) return Format("{0} px", pixels); // no game has started yet
        return Format("{0} px / {1:F2} in / {2:F2} cm", pixels, Utility::Converter::GetInchesFromPixels(length),
                      Utility::Converter::GetCentimetersFromPixels(length));
    };
    int width = TheScreen().Width(), height = TheScreen().Height();
    DisplayFacts display = ReadDisplay();
    bool exists = display.mode.width > 0;
    auto known = [&](Value value) { return exists ? value : Value(""); };
    float notch = AppSetting::IsBangs ? AppSetting::BangsPixel : 0;
    DrawBox("<b>Screen Information</b>",
            {{"Current Resolution", known(FormatResolution(display.mode))},
             {"Screen Width", size(width)},
             {"Screen Height", size(height)},
             {"Screen DPI", Format("{0:F2}", TheApplication().Dpi())},
             {"Screen Orientation", width > height ? "Landscape" : "Portrait"},
             {"Is Full Screen", known(display.fullScreen != "Windowed")},
             {"Full Screen Mode", display.fullScreen},
             {"Sleep Timeout", known(display.staysAwake ? "Never Sleep" : "System Setting")},
             {"Brightness", ""},
             {"Cursor Visible", known(display.cursorVisible)},
             {"Cursor Lock State", known(display.cursorLocked ? "Locked" : "None")},
             {"Auto Landscape Left", ""},
             {"Auto Landscape Right", ""},
             {"Auto Portrait", ""},
             {"Auto Portrait Upside Down", ""},
             {"Safe Area", Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", 0.0f, 0.0f,
                                  static_cast<float>(width), static_cast<float>(height) - notch)},
             {"Cutouts", ""},
             {"Support Resolutions", FormatResolutions(display.modes)}});
}

// Much of this is guaranteed by the version of the graphics interface (facts.interface).
void GraphicsInformationWindow::OnDrawScrollableContent() {
    GraphicsFacts facts = ReadGraphicsFacts();
    auto known = [&](Value value) { return facts.exists ? value : Value(""); };
    auto has = [&](int since, const char* extension) {
        return known(facts.interface >= since || facts.Has(extension));
    };
    constexpr int Never = 100;
    DrawBox("<b>Graphics Information</b>",
            {{"Device ID", ""},
             {"Device Name", facts.name},
             {"Device Vendor ID", ""},
             {"Device Vendor", facts.vendor},
             {"Device Type", known("OpenGLES3")},
             {"Device Version", facts.version},
             {"Memory Size", ""},
             {"Multi Threaded", known(false)},
             {"Shader Level", known(FormatShaderLevel(ShaderLevel(facts)))},
             {"Global Maximum LOD", ""},
             {"Global Render Pipeline", ""},
             {"Active Tier", ""},
             {"Active Color Gamut", ""},
             {"Preserve Frame Buffer Alpha", ""},
             {"NPOT Support", known("Full")},
             {"Max Texture Size", Known(facts.maxTextureSize)},
             {"Supported Render Target Count", Known(facts.renderTargets)},
             {"Copy Texture Support", ""},
             {"Uses Reversed ZBuffer", known(false)},
             {"Max Cubemap Size", Known(facts.maxCubemapSize)},
             {"Graphics UV Starts At Top", known(false)},
             {"Min Constant Buffer Offset Alignment", Known(facts.uniformAlignment)},
             {"Has Hidden Surface Removal On GPU", ""},
             {"Has Dynamic Uniform Array Indexing In Fragment Shaders", known(true)},
             {"Has Mip Max Level", known(true)},
             {"Supports Sparse Textures", has(Never, "GL_EXT_sparse_texture")},
             {"Supports 3D Textures", known(true)},
             {"Supports Shadows", known(true)},
             {"Supports Raw Shadow Depth Sampling", known(true)},
             {"Supports Compute Shader", known(facts.interface >= 31)},
             {"Supports Instancing", known(true)},
             {"Supports 2D Array Textures", known(true)},
             {"Supports Motion Vectors", ""},
             {"Supports Cubemap Array Textures", has(32, "GL_EXT_texture_cube_map_array")},
             {"Supports 3D Render Textures", known(true)},
             {"Supports Texture Wrap Mirror Once", known(facts.Has("GL_EXT_texture_mirror_clamp_to_edge") ? 1 : 0)},
             {"Supports Graphics Fence", known(true)},
             {"Supports Async Compute", known(false)},
             {"Supports Multisampled Textures", known(facts.interface >= 31 ? 1 : 0)},
             {"Supports Async GPU Readback", ""},
             {"Supports 32bits Index Buffer", known(true)},
             {"Supports Hardware Quad Topology", known(false)},
             {"Supports Mip Streaming", ""},
             {"Supports Multisample Auto Resolve", has(Never, "GL_EXT_multisampled_render_to_texture")},
             {"Supports Separated Render Targets Blend", has(32, "GL_EXT_draw_buffers_indexed")},
             {"Supports Set Constant Buffer", known(true)}});
}

}
