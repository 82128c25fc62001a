#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include "debugger/memory/LivingObjects.hpp"
#include "engine/time/Date.hpp"

namespace GameFramework {

// All objects of one kind that exist when the button is pressed, the largest first. An object that looks like the one
// before, and so may have been loaded twice, is yellow.
class RuntimeMemoryInformationWindow : public ScrollableDebuggerWindowBase {
public:
    RuntimeMemoryInformationWindow(std::string kind, std::vector<LivingObject> (*find)())
        : kind_(std::move(kind)), find_(find) {}

private:
    static constexpr std::size_t rowLimit = 300;
    struct ObjectRecord : LivingObject {
        bool Highlight = false;
    };
    void OnDrawScrollableContent() override;
    void DrawSample() const;
    void TakeObjectSample();

    const std::string kind_;
    std::vector<LivingObject> (*const find_)();
    std::vector<ObjectRecord> recordList;
    Date takenAt; // default value: no sample yet
    std::int64_t byteTotal = 0, duplicateByteTotal = 0;
    int duplicateTotal = 0;
};

}
