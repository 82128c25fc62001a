#include "debugger/information/InformationRows.hpp"
#include "debugger/information/InformationWindows.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/DeviceScreen.hpp"
#include "engine/render/Quality.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Gui.hpp"
#include <array>

namespace GameFramework {
namespace {

const char* DescribeTimeScale(double scale) {
    if (scale <= 0) return "Pause";
    if (scale < 1) return "Slower";
    return scale > 1 ? "Faster" : "Normal";
}

}

void SceneInformationWindow::OnDrawScrollableContent() {
    const World& world = TheWorld();
    int active = world.ActiveScene();
    auto isActive = [=](const SceneObject* root) { return root->Scene() == active; };
    DrawBox("<b>Scene Information</b>", {{"Scene Count", static_cast<int>(world.Scenes().size())},
                                         {"Scene Count In Build Settings", ""},
                                         {"Active Scene Name", world.SceneName(active)},
                                         {"Active Scene Path", ""},
                                         {"Active Scene Build Index", ""},
                                         {"Active Scene Is Dirty", false},
                                         {"Active Scene Is Loaded", true},
                                         {"Active Scene Is Valid", true},
                                         {"Active Scene Root Count", std::ranges::count_if(world.Roots(), isActive)}});
}

void PathInformationWindow::OnDrawScrollableContent() {
    DrawBox("<b>Path Information</b>", {{"Data Path", Folders().data},
                                        {"Persistent Data Path", Folders().persistent},
                                        {"Streaming Assets Path", Folders().streamingAssets},
                                        {"Temporary Cache Path", ""},
                                        {"Console Log Path", TheApplication().LogFile()}});
}

void TimeInformationWindow::OnDrawScrollableContent() {
    const Clock& time = Time();
    constexpr double Step = static_cast<double>(Clock::FixedStep) * 1e-9;
    double step = TheApplication().FrameStep();
    DrawBox("<b>Time Information</b>",
            {{"Time Scale", Format("{0} [{1}]", time.Scale(), DescribeTimeScale(time.Scale()))},
             {"Realtime Since Startup", time.UnscaledTime()},
             {"Time Since Level Load", ""},
             {"Time", time.Time()},
             {"Fixed Time", static_cast<double>(time.Now() / Clock::FixedStep) * Step},
             {"Unscaled Time", time.UnscaledTime()},
             {"Fixed Unscaled Time", ""},
             {"Delta Time", time.DeltaTime()},
             {"Fixed Delta Time", static_cast<float>(Step)},
             {"Unscaled Delta Time", time.UnscaledDeltaTime()},
             {"Fixed Unscaled Delta Time", ""},
             {"Smooth Delta Time", ""},
             {"Maximum Delta Time", static_cast<float>(Clock::LongestScaledFrame)},
             {"Maximum Particle Delta Time", ""},
             {"Frame Count", static_cast<std::int64_t>(time.FrameCount())},
             {"Rendered Frame Count", ""},
             {"Capture Framerate", step > 0 ? static_cast<int>(std::lround(1 / step)) : 0},
             {"Capture Delta Time", step},
             {"In Fixed Time Step", false}});
}

// ---- Quality

void QualityInformationWindow::DrawLevels() {
    constexpr std::size_t InLine = 3;
    constexpr float Height = 50;
    Gui& gui = TheGui();
    int& level = TheQuality().level;
    gui.Label("<b>Quality Level</b>");
    gui.BeginBox();
    DrawRow("Current Quality Level", Quality::LevelNames[static_cast<std::size_t>(level)]);
    m_ApplyExpensiveOnLevelChange =
        gui.Toggle(m_ApplyExpensiveOnLevelChange, "Apply expensive changes on quality level change.");
    for (std::size_t i = 0; i < Quality::LevelNames.size(); ++i) {
        if (i % InLine == 0) gui.BeginRow(std::vector<float>(InLine));
        if (gui.Toggle(level == static_cast<int>(i), Quality::LevelNames[i], Height)) level = static_cast<int>(i);
        if (i % InLine == InLine - 1 || i + 1 == Quality::LevelNames.size()) gui.EndRow();
    }
    gui.EndBox();
}

void QualityInformationWindow::OnDrawScrollableContent() {
    constexpr const char* shadowMasks[] = {"Shadowmask", "DistanceShadowmask"};
    constexpr const char* shadows[] = {"Disable", "HardOnly", "All"};
    constexpr const char* resolutions[] = {"Low", "Medium", "High", "VeryHigh"};
    const Quality& quality = TheQuality();
    DrawLevels();
    DrawBox("<b>Rendering Information</b>", {{"Active Color Space", ""},
                                             {"Desired Color Space", ""},
                                             {"Max Queued Frames", ""},
                                             {"Pixel Light Count", quality.pixelLightCount},
                                             {"Master Texture Limit", ""},
                                             {"Anisotropic Filtering", ""},
                                             {"Anti Aliasing", DeviceScreen::Samples},
                                             {"Soft Particles", ""},
                                             {"Soft Vegetation", ""},
                                             {"Realtime Reflection Probes", ""},
                                             {"Billboards Face Camera Position", ""},
                                             {"Resolution Scaling Fixed DPI Factor", ""},
                                             {"Texture Streaming Enabled", ""},
                                             {"Texture Streaming Add All Cameras", ""},
                                             {"Texture Streaming Memory Budget", ""},
                                             {"Texture Streaming Renderers Per Frame", ""},
                                             {"Texture Streaming Max Level Reduction", ""},
                                             {"Texture Streaming Max File IO Requests", ""}});
    DrawBox("<b>Shadows Information</b>",
            {{"Shadowmask Mode", shadowMasks[static_cast<int>(quality.shadowMask)]},
             {"Shadow Quality", shadows[static_cast<int>(quality.shadows)]},
             {"Shadow Resolution", resolutions[static_cast<int>(quality.shadowResolution)]},
             {"Shadow Projection", ""},
             {"Shadow Distance", quality.shadowDistance},
             {"Shadow Near Plane Offset", quality.shadowNearPlaneOffset},
             {"Shadow Cascades", ""},
             {"Shadow Cascade 2 Split", ""},
             {"Shadow Cascade 4 Split", ""}});
    DrawBox("<b>Other Information</b>", {{"Skin Weights", ""},
                                         {"VSync Count", TheApplication().VerticalSync()},
                                         {"LOD Bias", ""},
                                         {"Maximum LOD Level", ""},
                                         {"Particle Raycast Budget", ""},
                                         {"Async Upload Time Slice", ""},
                                         {"Async Upload Buffer Size", ""},
                                         {"Async Upload Persistent Buffer", ""}});
}

void WebPlayerInformationWindow::OnDrawScrollableContent() {
    DrawBox("<b>Web Player Information</b>", {{"Absolute URL", ""}});
}

}
