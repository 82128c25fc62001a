#include "debugger/memory/ReferencePoolInformationWindow.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/ui/Gui.hpp"
#include "framework/core/ReferencePool.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

void DrawPoolRow(const std::string& name, std::span<const std::string> counters) {
    constexpr float CounterWidth = 90;
    std::vector<float> widths(1);
    widths.resize(1 + counters.size(), CounterWidth);
    TheGui().BeginRow(widths);
    TheGui().Label(name);
    for (const std::string& counter : counters) TheGui().Label(counter);
    TheGui().EndRow();
}

// The module of a class is its outermost namespace.
std::string ModuleOf(const ReferencePoolInfo& pool) { return pool.Type.substr(0, pool.Type.find(':')); }

}

void ReferencePoolInformationWindow::OnDrawScrollableContent() {
    const std::vector<std::string> titles{"<b>Unused</b>",  "<b>Using</b>", "<b>Acquire</b>",
                                          "<b>Release</b>", "<b>Add</b>",   "<b>Remove</b>"};
    Gui& gui = TheGui();
    gui.Label("<b>Reference Pool Information</b>");
    gui.BeginBox();
    DrawRow("Enable Strict Check", ReferencePool::EnableStrictCheck ? "True" : "False");
    DrawRow("Reference Pool Count", std::to_string(ReferencePool::Count()));
    gui.EndBox();
    fullClassNames = gui.Toggle(fullClassNames, "Show Full Class Name");

    OrderedMap<std::string, std::vector<ReferencePoolInfo>> poolsByModule;
    for (ReferencePoolInfo& pool : ReferencePool::GetAllReferencePoolInfos())
        poolsByModule[ModuleOf(pool)].push_back(std::move(pool));
    auto name = [this](const ReferencePoolInfo& pool) {
        return fullClassNames ? pool.Type : std::string(ShortName(pool.Type));
    };
    for (auto& [module, pools] : poolsByModule) {
        gui.Label("<b>Assembly: " + module + "</b>");
        gui.BeginBox();
        DrawPoolRow(fullClassNames ? "<b>Full Class Name</b>" : "<b>Class Name</b>", titles);
        std::ranges::sort(pools, {}, name);
        for (const ReferencePoolInfo& pool : pools) {
            std::vector<std::string> counters;
            for (int count : {pool.UnusedReferenceCount, pool.UsingReferenceCount, pool.AcquireReferenceCount,
                              pool.ReleaseReferenceCount, pool.AddReferenceCount, pool.RemoveReferenceCount})
                counters.push_back(std::to_string(count));
            DrawPoolRow(name(pool), counters);
        }
        gui.EndBox();
    }
}

}
