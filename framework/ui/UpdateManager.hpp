#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"
#include <map>

namespace GameFramework {

// Lets plain objects take part in the frames: it calls their handles and hosts their routines. It outlives the scenes.
//
//     updateId_ = UpdateManager::AddHandle({this, &Wheel::Turn});
//     UpdateManager::RemoveHandleById(updateId_);
//     UpdateManager::Instance()->StartRoutine(Spin());
//
// A new handle is first called in the next frame; one that is removed may still be called in this one.
class UpdateManager : public Component {
public:
    static Ref<UpdateManager> Instance();

    // Stops the handles, not the routines. Removals wait as well.
    bool isPause = false;

    // Each answers an id. A handle that is added twice is called twice.
    static int AddHandle(Action handle) { return Instance()->Add(Pass::Update, std::move(handle)); }
    // Before the others.
    static int AddForceHandle(Action handle) { return Instance()->Add(Pass::Force, std::move(handle)); }
    // In each fixed step.
    static int AddFixedHandle(Action handle) { return Instance()->Add(Pass::Fixed, std::move(handle)); }
    static void RemoveHandle(const Action& handle);
    static void RemoveHandleById(int id);
    // Says what an id is for, to people who look for a handle that was left behind.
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
    // Goes on in the next game, where a late removal must not hit another handle.
    static inline int lastId_ = 0;

    BOOST_DESCRIBE_CLASS(UpdateManager, (Component), (), (), ())
};

}
