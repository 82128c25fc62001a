#pragma once
#include "engine/base/Ref.hpp"
#include <memory>
#include <unordered_map>

namespace engine {

// What the graphics device holds for the engine's objects: created on first use, dropped once the object is gone.
template<class Held>
class DeviceCache {
public:
    Held& Get(const Object& owner) {
        Entry& entry = entries_[owner.Number()];
        if (entry.owner.Get() != &owner) entry = {&owner, std::make_unique<Held>()};
        return *entry.held;
    }
    // Bytes on the device.
    std::size_t MemorySize() const {
        std::size_t size = 0;
        for (const auto& [number, entry] : entries_) size += entry.held->bytes;
        return size;
    }
    void DropUnused() {
        std::erase_if(entries_, [](const auto& each) { return !each.second.owner; });
    }

private:
    struct Entry {
        Ref<const Object> owner;
        std::unique_ptr<Held> held;
    };
    std::unordered_map<std::uint32_t, Entry> entries_;
};

}
