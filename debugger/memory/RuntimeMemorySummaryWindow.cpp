#include "debugger/memory/RuntimeMemorySummaryWindow.hpp"
#include "debugger/memory/LivingObjects.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Gui.hpp"
#include <algorithm>

namespace GameFramework {

void RuntimeMemorySummaryWindow::TakeTypeSample() {
    takenAt = LocalNow();
    byteTotal = 0;
    OrderedMap<std::string, TypeRecord> byType;
    std::vector<LivingObject> objects = FindAll<engine::Object>();
    for (const LivingObject& object : objects) {
        TypeRecord& record = byType[object.type];
        record.Name = object.type;
        ++record.Count;
        record.Size += object.size;
        byteTotal += object.size;
    }
    objectTotal = static_cast<int>(objects.size());
    recordList.clear();
    for (auto& [type, record] : byType) recordList.push_back(std::move(record));
    std::ranges::sort(recordList, [](const TypeRecord& a, const TypeRecord& b) {
        return std::tie(b.Size, a.Count, a.Name) < std::tie(a.Size, b.Count, b.Name);
    });
}

void RuntimeMemorySummaryWindow::OnDrawScrollableContent() {
    constexpr float NumberWidth = 110;
    Gui& gui = TheGui();
    auto row = [&](const std::string& name, const std::string& count, const std::string& size) {
        gui.BeginRow({0, NumberWidth, NumberWidth});
        for (const std::string& text : {name, count, size}) gui.Label(text);
        gui.EndRow();
    };
    gui.Label("<b>Runtime Memory Summary</b>");
    gui.BeginBox();
    if (gui.Button("Take Sample", ButtonHeight)) TakeTypeSample();
    if (takenAt == Date()) {
        gui.Label("<b>Please take sample first.</b>");
    } else {
        gui.Label(Format("<b>{0} Objects ({1}) obtained at {2}.</b>", objectTotal, FormatByteSize(byteTotal),
                         takenAt.Format("yyyy-MM-dd HH:mm:ss")));
        row("<b>Type</b>", "<b>Count</b>", "<b>Size</b>");
        for (const TypeRecord& record : recordList)
            row(record.Name, std::to_string(record.Count), FormatByteSize(record.Size));
    }
    gui.EndBox();
}

}
