#pragma once
#include "common/activities/ActivityBase.hpp"
#include "common/activities/ActivityManager.hpp"
#include "framework/core/GameClasses.hpp"
#include "framework/ui/BaseUI.hpp"

namespace CommonGameModule::Activity {

// Marks the class of an activity.
struct ActivityControlRegister {
    int ActivityID = 0;
};
// Marks of the same kind for other classes of an activity.
struct ActivityConfigRegister {
    int ActivityID = 0;
};
struct ActivityResgister {
    int ActivityID = 0;
};
using ActivityClasses = GameClasses<ActivityBase, ActivityControlRegister>;

// Runs the activities: loads their tables and records, creates and updates their objects, opens the screens that are
// waiting to open by themselves, one after another, and sorts their buttons. ActivityExtend binds buttons and screens.
class ActivityControl : public Object {
public:
    static ActivityControl& I();
    // Call it once each time a game starts. It ends with the game.
    void Init();

    // Null if there is no such activity of this class; an unknown id is logged.
    template<class T>
    Ref<T> GetActivity(int id) const {
        Ref<ActivityBase> found = FindActivity(id);
        if (!found) LogMissing(id);
        return found.As<T>();
    }
    Ref<ActivityBase> FindActivity(int id) const;
    // Adds an activity that another one has created and will bind and update. GetActivity finds it.
    void AddActivity(int id, Own<ActivityBase> activity) { children_[id] = std::move(activity); }
    // Returns false, with a line in the log, if the id is taken.
    bool RegisterCustomActivity(int id, Own<ActivityBase> activity);

    std::shared_ptr<ActivityItemData> GetItemData(int id) const { return records_.Get(id); }
    std::int64_t firstLoginTime() const;
    std::int64_t offLineTime() const;

    // A moment at which a screen may open by itself. The next one in the queue opens if its row names this moment;
    // otherwise it counts as shown.
    void ActivityPopLaunchUI(int moment);

    void BindActivity(int id, Ref<Button> button, Ref<Text> text);
    void RemoveBindActivity(int id, Ref<Button> button, Ref<Text> text);
    void BindPopUI(int id, const std::string& noticeUI, const std::string& launchUI);
    void RemoveBindPopUI(int id, const std::string& noticeUI, const std::string& launchUI);

    // For the activities.
    static Ref<BaseUI> OpenUI(const PopEvent& event);
    void AddNoticePop(PopEvent event) { Queue(notices_, std::move(event)); }
    void AddLaunchPop(PopEvent event) { Queue(launches_, std::move(event)); }
    // Called by the data manager when the records have been loaded or replaced.
    void OnDataLoaded();

private:
    // Screens in the order in which they will open, and the one that is open now.
    struct PopQueue {
        std::vector<PopEvent> events;
        Ref<BaseUI> open;
        bool ActivityItemData::*shown;
    };
    struct PendingWidget {
        Ref<Button> button;
        Ref<Text> text;
    };
    struct PendingUI {
        std::string notice, launch;
    };

    void OnConfigLoaded();
    void MakeActivities();
    void ArrangeButtons();
    void OnUpdate();
    void UpdateMinuteStatistics();
    void DailyRefresh(std::int64_t timestamp);
    Own<ItemBase> MakeItem(const ItemModule::GameItemConfig& row);
    void OnOpenUI(const Values& args);
    void OnCloseUI(const Values& args);
    void OnExitGame(const Values& args);
    void Dispose();
    static void LogMissing(int id);
    static void Queue(PopQueue& queue, PopEvent event);
    void Open(PopQueue& queue, std::size_t place);
    void MarkShown(const PopQueue& queue, const PopEvent& event) const;

    Ref<ActivityManager> manager_;
    OrderedMap<int, Own<ActivityBase>> activities_, children_;
    OrderedMap<int, std::shared_ptr<ActivityItemData>> records_;
    PopQueue notices_{.shown = &ActivityItemData::noticePop}, launches_{.shown = &ActivityItemData::launchPop};
    OrderedMap<int, std::vector<PendingWidget>> pendingWidgets_;
    OrderedMap<int, PendingUI> pendingUIs_;
    int updateId_ = 0;
    float seconds_ = 0;
    bool hasDailyRefresh_ = false;
};

}
