#pragma once
#include <cstdint>
#include <stdexcept>
#include <string_view>

namespace engine {

struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Thrown when code uses a reference whose target is gone or was never set.
struct DeadReference : Error {
    using Error::Error;
};

// Base of everything that others may still refer to after it is gone: scene objects, components, assets, screens. Hold
// objects by Ref<T> (checked, doesn't keep them alive) or, if their class derives from Counted, by Own<T>.
//
// References to a destroyed object read as null at once, but its memory stays until the end of the frame, as its own
// code may still be running. Clean up in the class's "destroyed" hook, not in the destructor: by then, references are
// dead.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Unique among the living objects; a later object may get the number of a dead one.
    std::uint32_t Number() const { return slot_; }
    bool Alive() const;

private:
    template<class>
    friend class Ref;
    friend void Bury(Object&);
    std::uint32_t slot_;
};

// Ends an object that was created with new: references to it read as null from now on, and CollectBuried frees its
// memory.
void Bury(Object&);
// Frees what was buried. Only the frame calls this, when none of the objects' own code is on the stack.
void CollectBuried();
std::size_t LivingObjects();

namespace detail {
// Every object has a slot. The slot's generation changes when the object dies; that's how old references notice.
struct Slot {
    Object* object = nullptr;
    std::uint32_t generation = 1;
    std::uint32_t nextFree = 0;
};
extern Slot* slots;
[[noreturn]] void ThrowDeadReference(std::string_view type, bool wasSet);
}

inline bool Object::Alive() const { return detail::slots[slot_].object == this; }

}
