#include "debugger/memory/RuntimeMemoryInformationWindow.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Gui.hpp"
#include <algorithm>

namespace GameFramework {

void RuntimeMemoryInformationWindow::TakeObjectSample() {
    takenAt = LocalNow();
    byteTotal = duplicateByteTotal = 0;
    duplicateTotal = 0;
    recordList.clear();
    for (LivingObject& object : find_()) {
        byteTotal += object.size;
        recordList.push_back({std::move(object)});
    }
    std::ranges::sort(recordList, [](const ObjectRecord& a, const ObjectRecord& b) {
        return std::tie(b.size, a.type, a.name) < std::tie(a.size, b.type, b.name);
    });
    for (std::size_t i = 1; i < recordList.size(); ++i) {
        ObjectRecord &record = recordList[i], &before = recordList[i - 1];
        record.Highlight =
            std::tie(record.name, record.type, record.size) == std::tie(before.name, before.type, before.size);
        if (!record.Highlight) continue;
        duplicateByteTotal += record.size;
        ++duplicateTotal;
    }
}

void RuntimeMemoryInformationWindow::DrawSample() const {
    constexpr float TypeWidth = 150, SizeWidth = 110;
    Gui& gui = TheGui();
    auto row = [&](const std::string& name, const std::string& type, const std::string& size, const char* pattern) {
        gui.BeginRow({0, TypeWidth, SizeWidth});
        for (const std::string& text : {name, type, size}) gui.Label(Format(pattern, text));
        gui.EndRow();
    };
    std::string text = Format("{0} {1}s ({2}) obtained at {3}", recordList.size(), kind_, FormatByteSize(byteTotal),
                              takenAt.Format("yyyy-MM-dd HH:mm:ss"));
    if (duplicateTotal > 0)
        text += Format(", while {0} {1}s ({2}) might be duplicated", duplicateTotal, kind_,
                       FormatByteSize(duplicateByteTotal));
    gui.Label("<b>" + text + ".</b>");
    if (recordList.empty()) return;
    row(kind_ + " Name", "Type", "Size", "<b>{0}</b>");
    for (std::size_t i = 0; i < std::min(recordList.size(), rowLimit); ++i) {
        const ObjectRecord& record = recordList[i];
        row(record.name, record.type, FormatByteSize(record.size),
            record.Highlight ? "<color=yellow>{0}</color>" : "{0}");
    }
}

void RuntimeMemoryInformationWindow::OnDrawScrollableContent() {
    Gui& gui = TheGui();
    gui.Label("<b>" + kind_ + " Runtime Memory Information</b>");
    gui.BeginBox();
    if (gui.Button("Take Sample for " + kind_, ButtonHeight)) TakeObjectSample();
    if (takenAt == Date())
        gui.Label("<b>Please take sample for " + kind_ + " first.</b>");
    else
        DrawSample();
    gui.EndBox();
}

}
