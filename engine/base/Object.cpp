#include "engine/base/AllObjects.hpp"
#include <deque>

namespace engine {
namespace {

// Slot 0 belongs to no object: empty references point there and never match its generation.
struct SlotTable {
    std::vector<detail::Slot> slots{1};
    std::uint32_t firstFree = 0, lastFree = 0;
    std::size_t living = 0;
};

// Never destroyed, since static objects in other files may live longer.
SlotTable& Table() {
    static SlotTable& table = *new SlotTable;
    return table;
}

std::vector<Object*>& Buried() {
    static auto& buried = *new std::vector<Object*>;
    return buried;
}

std::uint32_t TakeSlot(Object* object) {
    SlotTable& table = Table();
    std::uint32_t index = table.firstFree;
    if (index != 0) {
        // The slot that was freed first, so that its generations repeat as late as possible.
        table.firstFree = table.slots[index].nextFree;
        if (table.firstFree == 0) table.lastFree = 0;
    } else {
        index = static_cast<std::uint32_t>(table.slots.size());
        table.slots.emplace_back();
        detail::slots = table.slots.data();
    }
    table.slots[index].object = object;
    ++table.living;
    return index;
}

void FreeSlot(std::uint32_t index) {
    SlotTable& table = Table();
    detail::Slot& slot = table.slots[index];
    slot.object = nullptr;
    if (++slot.generation == 0) slot.generation = 1;
    slot.nextFree = 0;
    if (table.lastFree != 0)
        table.slots[table.lastFree].nextFree = index;
    else
        table.firstFree = index;
    table.lastFree = index;
    --table.living;
}

constinit detail::Slot noObject{};

}

constinit detail::Slot* detail::slots = &noObject;

void detail::ThrowDeadReference(std::string_view type, bool wasSet) {
    throw DeadReference("A reference to " + std::string(type) + " was used " +
                        (wasSet ? "after its object had gone" : "that was never set"));
}

Object::Object() : slot_(TakeSlot(this)) {}

Object::~Object() {
    if (Alive()) FreeSlot(slot_);
}

void Bury(Object& object) {
    if (!object.Alive()) return;
    FreeSlot(object.slot_);
    Buried().push_back(&object);
}

void CollectBuried() {
    // A destructor may bury further objects.
    auto& buried = Buried();
    for (std::size_t i = 0; i < buried.size(); ++i) delete buried[i];
    buried.clear();
}

std::size_t LivingObjects() { return Table().living; }

std::vector<Object*> AllObjects() {
    std::vector<Object*> all;
    all.reserve(Table().living);
    for (const detail::Slot& slot : Table().slots)
        if (slot.object) all.push_back(slot.object);
    return all;
}

}
