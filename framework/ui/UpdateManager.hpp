#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"
#include <map>

namespace GameFramework {

// Lets plain objects do something every frame: it calls their handles and runs their routines. It outlives the scenes.
//
//     updateId_ = UpdateManager::AddHandle({this, &Wheel::Turn});
//     UpdateManager::RemoveHandleById(updateId_);
//     UpdateManager::Instance()->StartRoutine(Spin());
//
// A handle that is added by another one of its kind is first called in the next frame. A removed one may still be
// called in this frame.
class UpdateManager : public Component {
public:
    static Ref<UpdateManager> Instance();

    // Pauses the handles, but not the routines. Removals wait, too.
    bool isPause = false;

    // These return an id. A handle that is added twice is called twice.
    static int AddHandle(Action handle) { return Instance()->Add(Pass::Update, std::move(handle)); }
    // Called before the others.
    static int AddForceHandle(Action handle) { return Instance()->Add(Pass::Force, std::move(handle)); }
    // Called in each fixed step.
    static int AddFixedHandle(Action handle) { return Instance()->Add(Pass::Fixed, std::move(handle)); }
    static void RemoveHandle(const Action& handle);
    static void RemoveHandleById(int id);
    // Describes what an id is for, to help find handles that were never removed.
    static void AddUpdateData(int id, const std::string& actionName, const std::string& handle);

    void OnUpdate() override;
    void OnFixedUpdate() override;

private:
    enum class Pass { Force, Update, Fixed };
    struct Handle {
        int id;
        Action call;
    };
    struct UpdateData {
        std::string actionName, handle;
    };

    int Add(Pass pass, Action handle);
    void Remove();
    bool RemoveFirst(Pass pass, const Action& handle);
    void Call(Pass pass);
    std::vector<Handle>& List(Pass pass) { return handles_[static_cast<std::size_t>(pass)]; }

    std::vector<Handle> handles_[3];
    std::vector<int> removedIds_;
    std::vector<Action> removedHandles_;
    std::map<int, UpdateData> data_;
    // Isn't reset for the next game, where a late removal mustn't hit another handle.
    static inline int lastId_ = 0;

    BOOST_DESCRIBE_CLASS(UpdateManager, (Component), (), (), ())
};

}
