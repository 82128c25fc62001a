#pragma once
#include "engine/data/Json.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/storage/AppSetting.hpp"
#include "sdk/reports/ReportEvents.hpp"
#include "sdk/reports/ReportJson.hpp"
#include <any>
#include <map>
#include <typeindex>

namespace GameFramework {

enum class UseReportType { OldReport, NewReport, ALL };

// Base of the events that say which advert brought the player. Games derive their own and add fields.
struct AFReportBaseData {
    bool att = true;
};
BOOST_DESCRIBE_STRUCT(AFReportBaseData, (), (att))

// Sends events with records to the analytics service. Get an event, fill in what you know, send it:
//
//     item_get& event = reports->GetNewReportJsonData<item_get>();
//     event.item_id = 1000;
//     reports->NewReport_item_get(event);
class EventReports {
public:
    // Which reports are sent: counters (old), events with records (new), or both.
    static inline UseReportType useReportType = UseReportType::ALL;
    static bool isUseOldReport() { return useReportType != UseReportType::NewReport; }
    static bool isUseNewReport() { return useReportType != UseReportType::OldReport; }

    // The one shared event of this type: fill it in and send it before anybody else gets it, or copy it. Unless it is
    // cleared, it keeps the values from last time.
    template<class T>
    T& GetNewReportJsonData(bool clearProperties = true) {
        std::any& kept = events_[typeid(T)];
        if (!kept.has_value()) kept = T();
        T& event = *std::any_cast<T>(&kept);
        if (clearProperties) event = {}; // in place, as others may still hold it
        event.game_name = AppSetting::ReruRizaName();
        return event;
    }

    template<class T>
    requires(!std::convertible_to<T, std::string>) void OnNewEvent(const T& event) {
        if (isUseNewReport()) Send(false, std::string(ShortTypeName<T>()), ReportJson(event));
    }
    // The host sends it only the first time.
    template<class T>
    requires(!std::convertible_to<T, std::string>) void OnNewEventOnlyOnce(const T& event) {
        if (isUseNewReport()) Send(true, std::string(ShortTypeName<T>()), ReportJson(event));
    }
    // Events given by name, with or without a finished record. They are sent whatever useReportType says.
    static void OnNewEvent(const std::string& eventId);
    static void OnNewEvent(const std::string& eventId, const std::string& jsonProperties);
    static void OnNewEventOnlyOnce(const std::string& eventId);
    static void OnNewEventOnlyOnce(const std::string& eventId, const std::string& jsonProperties);
    // For events that a game defines itself.
    template<class T>
    void NewReportCustomize(const T& event) {
        OnNewEvent(event);
    }
    // Sent whatever useReportType says.
    template<std::derived_from<AFReportBaseData> T>
    void ReportAttEvent(T event) {
        bool marked = std::exchange(event.att, true);
        SendAttribution(std::string(ShortTypeName<T>()), ToJson(event), marked);
    }

    void NewReport_game_ui_sort(const game_ui_sort& event) { OnNewEvent(event); }
    void NewReport_res_downloadstart(const res_downloadstart& event) { OnNewEvent(event); }
    void NewReport_res_downloadover(const res_downloadover& event) { OnNewEvent(event); }
    void NewReport_res_downloadfail(const res_downloadfail& event) { OnNewEvent(event); }
    void NewReport_res_read_fail(const res_read_fail& event) { OnNewEvent(event); }

    void NewReport_activity_warmup(const activity_warmup& event) { OnNewEvent(event); }
    void NewReport_activity_unlock(const activity_unlock& event) { OnNewEvent(event); }
    void NewReport_activity_enter(const activity_enter& event) { OnNewEvent(event); }
    void NewReport_activity_reward(const activity_reward& event) { OnNewEvent(event); }
    void NewReport_activity_complete(const activity_complete& event) { OnNewEvent(event); }

    void NewReport_develop_trail(const develop_trail& event) { OnNewEvent(event); }
    void NewReport_develop_unlock(const develop_unlock& event) { OnNewEvent(event); }
    void NewReport_develop_levelup(const develop_levelup& event) { OnNewEvent(event); }
    void NewReport_develop_use(const develop_use& event) { OnNewEvent(event); }
    void NewReport_tools_unlock(const tools_unlock& event) { OnNewEvent(event); }

    void NewReport_login_register(const login_register& event) { OnNewEvent(event); }
    void NewReport_login_bind(const login_bind& event) { OnNewEvent(event); }
    void NewReport_login_request(const login_request& event) { OnNewEvent(event); }
    void NewReport_login_success(const login_success& event) { OnNewEvent(event); }
    void NewReport_login_fail(const login_fail& event) { OnNewEvent(event); }
    void NewReport_login_enterfsm(const login_enterfsm& event) { OnNewEvent(event); }
    void NewReport_login_leavefsm(const login_leavefsm& event) { OnNewEvent(event); }
    void NewReport_login_sdk(const login_sdk& event) { OnNewEvent(event); }
    void NewReport_login_startserver(const login_startserver& event) { OnNewEvent(event); }
    void NewReport_login_server(const login_server& event) { OnNewEvent(event); }
    void NewReport_login_startsyndata(const login_startsyndata& event) { OnNewEvent(event); }
    void NewReport_login_SynDatachangeuser(const login_SynDatachangeuser& event) { OnNewEvent(event); }
    void NewReport_login_focusupdate(const login_focusupdate& event) { OnNewEvent(event); }
    void NewReport_login_focusupload(const login_focusupload& event) { OnNewEvent(event); }
    void NewReport_login_synData_needUpdateData(const login_synData_needUpdateData& event) { OnNewEvent(event); }
    void NewReport_login_syndata_needuploaddata(const login_syndata_needuploaddata& event) { OnNewEvent(event); }
    void NewReport_login_syndata_actionsuccess(const login_syndata_actionsuccess& event) { OnNewEvent(event); }
    void NewReport_login_syndata_fsmsuccess(const login_syndata_fsmsuccess& event) { OnNewEvent(event); }
    void NewReport_login_nethttperror(const login_nethttperror& event) { OnNewEvent(event); }
    void NewReport_login_download_request(const login_download_request& event) { OnNewEvent(event); }
    void NewReport_login_download_success(const login_download_success& event) { OnNewEvent(event); }
    void NewReport_login_download_fail(const login_download_fail& event) { OnNewEvent(event); }
    void NewReport_login_upload_request(const login_upload_request& event) { OnNewEvent(event); }
    void NewReport_login_upload_success(const login_upload_success& event) { OnNewEvent(event); }
    void NewReport_login_upload_fail(const login_upload_fail& event) { OnNewEvent(event); }

    void NewReport_tcp_delay(const tcp_delay& event) { OnNewEvent(event); }
    void NewReport_resume_request(const resume_request& event) { OnNewEvent(event); }
    void NewReport_resume_success(const resume_success& event) { OnNewEvent(event); }

    // These also get the name of the running mode.
    void NewReport_game_unlock(game_unlock& event) { SendWithMode(event); }
    void NewReport_game_loadstart(game_loadstart& event) { SendWithMode(event); }
    void NewReport_game_loadover(game_loadover& event) { SendWithMode(event); }
    void NewReport_game_loadfail(game_loadfail& event) { SendWithMode(event); }
    void NewReport_activity_start(activity_start& event) { SendWithMode(event); }
    void NewReport_activity_success(activity_success& event) { SendWithMode(event); }
    void NewReport_activity_fail(activity_fail& event) { SendWithMode(event); }
    void NewReport_activity_reset(activity_reset& event) { SendWithMode(event); }
    void NewReport_activity_giveup(activity_giveup& event) { SendWithMode(event); }
    void NewReport_item_get(item_get& event) { SendWithMode(event); }
    void NewReport_item_cost(item_cost& event) { SendWithMode(event); }
    void NewReport_item_use(item_use& event) { SendWithMode(event); }
    void NewReport_tools_fail(tools_fail& event) { SendWithMode(event); }
    void NewReport_tools_use(tools_use& event) { SendWithMode(event); }
    void NewReport_element_use(element_use& event) { SendWithMode(event); }
    void NewReport_element_result(element_result& event) { SendWithMode(event); }

private:
    template<class T>
    void SendWithMode(T& event) {
        event.mode_name = AppSetting::reruRizaModelName;
        OnNewEvent(event);
    }
    static void Send(bool onlyOnce, const std::string& key, const std::string& json);
    static void SendAttribution(const std::string& key, const std::string& json, bool marked);

    std::map<std::type_index, std::any> events_;
};

}
