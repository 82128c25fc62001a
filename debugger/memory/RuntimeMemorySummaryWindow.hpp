#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include "engine/time/Date.hpp"

namespace GameFramework {

// Everything that exists when the button is pressed, by class. To see what a level leaves behind, take a sample before
// and after it.
class RuntimeMemorySummaryWindow : public ScrollableDebuggerWindowBase {
    struct TypeRecord {
        std::string Name;
        int Count = 0;
        std::int64_t Size = 0;
    };
    void OnDrawScrollableContent() override;
    void TakeTypeSample();

    std::vector<TypeRecord> recordList;
    Date takenAt; // default value: no sample yet
    int objectTotal = 0;
    std::int64_t byteTotal = 0;
};

}
