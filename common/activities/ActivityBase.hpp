#pragma once
#include "common/activities/ActivityItemData.hpp"
#include "common/activities/ActivityItems.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/Fsm.hpp"

namespace CommonGameModule::Activity {

// A screen that waits to open by itself. Its class is known by name and must be one of UIModule::AddClasses.
struct PopEvent {
    const PubActivityConfig* config = nullptr;
    std::string uiType; // with namespaces, "" for none
    Values args;
};

// An activity of the tables. It goes by itself through Close, Notice, Launch and Over, as the row's conditions say,
// even while the game was closed; data->state tells where it is. ActivityControl makes one object for each class of a
// game:
//
//     class SeasonActivity : public ActivityBase {
//     public:
//         static constexpr ActivityControlRegister Mark{ActivityID::MatchcSeason};
//         void OnCreate() override { ... }
//     };
//     ActivityClasses::Add<SeasonActivity>(); // where the game names its classes, as RegisterGameClasses does
class ActivityBase : public Counted {
public:
    int activityId = 0;
    std::shared_ptr<ActivityItemData> data; // none before Bind
    const PubActivityConfig* config = nullptr;
    OrderedMap<int, Own<ActivityBase>> childActivitysDic;

    // The items that this activity makes itself, see ItemModule::GlobalItemManager::GetCommonItem.
    virtual std::unique_ptr<ItemModule::IFactory<ItemBase>> CreateFactory(int itemId) const;
    // Takes over the saved record, also another one after a login, and goes on from there.
    virtual void Bind(int id);
    virtual void OnCreate() = 0;    // once, when the record is there
    virtual void OnDataRefresh() {} // the row has a new uniqueId: a new edition begins
    virtual void OnLaunchPop() {}   // the screen may be shown from now on
    virtual void OnDataReset() {}   // it launches
    virtual void OnWarmUp() {}      // the notice begins
    virtual void OnOver() {}        // it ends
    virtual void Update() = 0;      // each frame
    virtual void OnDispose() = 0;   // after the children

    template<class T>
    Ref<T> GetChildActivity(int id) const {
        const Own<ActivityBase>* child = childActivitysDic.Find(id);
        return child ? &dynamic_cast<T&>(**child) : nullptr;
    }
    void UpdateAll();
    void DisposeAll();

    // What ActivityExtend has bound to it.
    std::vector<Ref<Button>> buttons;
    std::vector<Ref<Text>> texts;
    std::string noticeUI, launchUI;
    void AddWidget(Ref<Button> button, Ref<Text> text);
    // The buttons stand at this place among their siblings and do what the state asks for.
    void PlaceButtons(std::size_t place) const;
    void RefreshWidgets();
    void QueueLaunchPop();

private:
    friend class ActivityStateBase;
    void SetupStateMachine();
    void QueueNoticePop();
    void ShowButtons(bool visible);
    void OpenNoticeUI();
    void OpenLaunchUI();

    Ref<Fsm<ActivityBase>> fsm_;
    Action click_;
    bool isCreated_ = false;
};

}
