#pragma once
#include "common/activities/ActivityItemData.hpp"
#include "common/activities/ActivityItems.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/Fsm.hpp"

namespace CommonGameModule::Activity {

// A screen that is waiting to open by itself. Its class is found by name, so it must be one of UIModule::AddClasses.
struct PopEvent {
    const PubActivityConfig* config = nullptr;
    std::string uiType; // with namespaces, "" for none
    Values args;
};

// An activity from the tables. It moves through Close, Notice, Launch and Over by itself, as the conditions in its row
// are met, and catches up if the game was closed; data->state says where it is. ActivityControl creates one object for
// each of a game's classes:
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
    std::shared_ptr<ActivityItemData> data; // null before Bind
    const PubActivityConfig* config = nullptr;
    OrderedMap<int, Own<ActivityBase>> childActivitysDic;

    // Creates the activity's own items; see ItemModule::GlobalItemManager::GetCommonItem.
    virtual std::unique_ptr<ItemModule::IFactory<ItemBase>> CreateFactory(int itemId) const;
    // Takes over the saved record and continues from there. Called again if a login brings another record.
    virtual void Bind(int id);
    virtual void OnCreate() = 0;    // once, when the record is loaded
    virtual void OnDataRefresh() {} // the row has a new uniqueId: a new edition begins
    virtual void OnLaunchPop() {}   // the screen may be shown from now on
    virtual void OnDataReset() {}   // the activity launches
    virtual void OnWarmUp() {}      // the notice begins
    virtual void OnOver() {}        // the activity ends
    virtual void Update() = 0;      // every frame
    virtual void OnDispose() = 0;   // after the children's

    template<class T>
    Ref<T> GetChildActivity(int id) const {
        const Own<ActivityBase>* child = childActivitysDic.Find(id);
        return child ? &dynamic_cast<T&>(**child) : nullptr;
    }
    void UpdateAll();
    void DisposeAll();

    // What ActivityExtend has bound to the activity.
    std::vector<Ref<Button>> buttons;
    std::vector<Ref<Text>> texts;
    std::string noticeUI, launchUI;
    void AddWidget(Ref<Button> button, Ref<Text> text);
    // Puts the buttons at this place among their siblings, and gives them the current state's action.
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
