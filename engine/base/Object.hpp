#pragma once
#include <cstdint>
#include <stdexcept>
#include <string_view>

namespace engine {

struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Somebody used a reference whose target is gone or was never set.
struct DeadReference : Error {
    using Error::Error;
};

// Base of everything that others may still refer to after it has gone: scene objects, components, assets, screens.
// Hold one through Ref<T> (checked, does not keep it alive) or, where the class derives from Counted, through Own<T>.
//
// A destroyed object reads as none at once, but its memory stays until the frame has ended: its own code may still be
// running. Clean up in the class's "destroyed" hook, not in the destructor; references are dead by then.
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

// Ends an object that was made with new: references to it read as none from now on, CollectBuried frees the memory.
void Bury(Object&);
// Frees what was buried. Only the frame calls this, when none of the objects' own code is on the stack.
void CollectBuried();
std::size_t LivingObjects();

namespace detail {
// Every object has a slot; the generation of the slot changes when its object dies, so old references notice.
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
