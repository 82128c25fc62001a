#pragma once
#include "common/activities/ActivityControl.hpp"
#include "engine/base/TypeName.hpp"

namespace CommonGameModule::Activity {

// Connects a game's screens with its activities. This works at any time, even before the activities exist:
//
//     ActivityExtend::BindActivity(ActivityID::Task, Get<Button>("btnTask"), Get<Text>("txtTask"));
//     ActivityExtend::BindPopUI<NoUI, TaskPanelUI>(ActivityID::Task);
//
// The button is visible while the activity is, and opens its screen; the text shows what the notice announces. Both
// screens also open by themselves, as the activity's row says.
struct ActivityExtend {
    struct NoUI {};

    template<class NoticeUI, class LaunchUI>
    static int BindPopUI(int id) {
        ActivityControl::I().BindPopUI(id, NameOf<NoticeUI>(), NameOf<LaunchUI>());
        return id;
    }
    template<class NoticeUI, class LaunchUI>
    static int RemoveBindPopUI(int id) {
        ActivityControl::I().RemoveBindPopUI(id, NameOf<NoticeUI>(), NameOf<LaunchUI>());
        return id;
    }
    static int BindActivity(int id, Ref<Button> button, Ref<Text> text) {
        ActivityControl::I().BindActivity(id, button, text);
        return id;
    }
    static int RemoveBindActivity(int id, Ref<Button> button, Ref<Text> text) {
        ActivityControl::I().RemoveBindActivity(id, button, text);
        return id;
    }
    template<class T>
    static int RegisterCustomActivity(int id) {
        ActivityControl::I().RegisterCustomActivity(id, Make<T>());
        return id;
    }

private:
    template<class Screen>
    static std::string NameOf() {
        return std::same_as<Screen, NoUI> ? "" : std::string(TypeName<Screen>());
    }
};

}
