#pragma once
#include "engine/base/Fields.hpp"

// The events of the analytics service, one class each. The class name is the event's name, and its fields are the keys
// of the record, in this order. The service expects exactly these names, even the misspelt ones. Unset numbers and
// empty texts are left out of a record.
namespace GameFramework {

using ReportNumber = std::optional<int>;

// At the end of every record.
struct ReportEvent {
    std::string game_name;
};
BOOST_DESCRIBE_STRUCT(ReportEvent, (), (game_name))

// Groups of fields that many events share.
struct ModeNameFields {
    std::string mode_name;
};
BOOST_DESCRIBE_STRUCT(ModeNameFields, (), (mode_name))
struct ModeLevelFields {
    std::string mode_name;
    ReportNumber mode_level;
};
BOOST_DESCRIBE_STRUCT(ModeLevelFields, (), (mode_name, mode_level))
struct DurationFields {
    ReportNumber _duration;
};
BOOST_DESCRIBE_STRUCT(DurationFields, (), (_duration))
struct FailCaseFields {
    std::string _case;
};
BOOST_DESCRIBE_STRUCT(FailCaseFields, (), (_case))
struct ModeNumbersFields {
    ReportNumber mode_difficulty, mode_maxscore, mode_startnum, mode_currentnum, mode_maxnum;
};
BOOST_DESCRIBE_STRUCT(ModeNumbersFields, (),
                      (mode_difficulty, mode_maxscore, mode_startnum, mode_currentnum, mode_maxnum))
struct LevelDetailsFields {
    std::string mode_level_name;
    ReportNumber mode_level_error;
    std::string mode_level_skin, mode_level_answer;
    ReportNumber mode_level_progress, mode_level_score;
};
BOOST_DESCRIBE_STRUCT(LevelDetailsFields, (),
                      (mode_level_name, mode_level_error, mode_level_skin, mode_level_answer, mode_level_progress,
                       mode_level_score))
struct ActivityNamesFields {
    std::string activity_name, activity_mode1, activity_mode2, activity_mode3, activity_param1, activity_param2,
        activity_param3;
};
BOOST_DESCRIBE_STRUCT(ActivityNamesFields, (),
                      (activity_name, activity_mode1, activity_mode2, activity_mode3, activity_param1, activity_param2,
                       activity_param3))
struct OldStepsFields {
    ReportNumber activity_step_old, activity_step_old2, activity_step_old3;
};
BOOST_DESCRIBE_STRUCT(OldStepsFields, (), (activity_step_old, activity_step_old2, activity_step_old3))
struct NewStepsFields {
    ReportNumber activity_step_new, activity_step_new2, activity_step_new3;
};
BOOST_DESCRIBE_STRUCT(NewStepsFields, (), (activity_step_new, activity_step_new2, activity_step_new3))
struct ActivityTailFields {
    std::string activity_mode, activity_param;
};
BOOST_DESCRIBE_STRUCT(ActivityTailFields, (), (activity_mode, activity_param))
struct ActivityFatherFields {
    std::string activity_father_name;
};
BOOST_DESCRIBE_STRUCT(ActivityFatherFields, (), (activity_father_name))
struct EconomyTypeFields {
    std::string economy_type;
};
BOOST_DESCRIBE_STRUCT(EconomyTypeFields, (), (economy_type))
struct DevelopmentFields {
    std::string develop_type, develop_type2, develop_type3, develop_name;
    ReportNumber develop_lv;
};
BOOST_DESCRIBE_STRUCT(DevelopmentFields, (), (develop_type, develop_type2, develop_type3, develop_name, develop_lv))
struct ItemFields {
    ReportNumber item_id;
    std::string item_game;
    ReportNumber item_type1, item_type2, item_type3, item_number, item_count;
};
BOOST_DESCRIBE_STRUCT(ItemFields, (), (item_id, item_game, item_type1, item_type2, item_type3, item_number, item_count))
struct VideoFields {
    std::string video_name, video_param1, video_param2;
};
BOOST_DESCRIBE_STRUCT(VideoFields, (), (video_name, video_param1, video_param2))

// Defines an event from these groups, in this order.
#define REPORT_EVENT(name, ...)                                                                                        \
    struct name : __VA_ARGS__ {};                                                                                      \
    BOOST_DESCRIBE_STRUCT(name, (__VA_ARGS__), ())

// Levels.
REPORT_EVENT(LevelStartReport, ModeLevelFields, ModeNumbersFields, LevelDetailsFields, ActivityNamesFields,
             OldStepsFields, ActivityTailFields, ReportEvent)
REPORT_EVENT(game_unlock, LevelStartReport)
REPORT_EVENT(game_loadstart, LevelStartReport)
REPORT_EVENT(game_start, LevelStartReport)
REPORT_EVENT(LevelStateReport, ModeLevelFields, DurationFields, ModeNumbersFields, LevelDetailsFields,
             ActivityNamesFields, OldStepsFields, ActivityTailFields, ReportEvent)
REPORT_EVENT(game_loadover, LevelStateReport)
REPORT_EVENT(level_gaming, LevelStateReport)
REPORT_EVENT(game_foreground, LevelStateReport)
REPORT_EVENT(game_background, LevelStateReport)
REPORT_EVENT(game_pause, LevelStateReport)
REPORT_EVENT(game_continue, LevelStateReport)
REPORT_EVENT(game_quit, LevelStateReport)
REPORT_EVENT(game_progress, LevelStateReport)
REPORT_EVENT(game_foul, LevelStateReport)
REPORT_EVENT(game_revive, LevelStateReport)
REPORT_EVENT(game_fail, LevelStateReport)
REPORT_EVENT(game_complete, LevelStateReport)
REPORT_EVENT(game_draw, LevelStateReport)
REPORT_EVENT(game_skip, LevelStateReport)
REPORT_EVENT(game_loadfail, ModeLevelFields, DurationFields, FailCaseFields, ModeNumbersFields, LevelDetailsFields,
             ActivityNamesFields, OldStepsFields, ActivityTailFields, ReportEvent)

// Activities.
REPORT_EVENT(activity_warmup, ActivityNamesFields, ActivityTailFields, ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_unlock, ActivityNamesFields, ActivityTailFields, ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_enter, ActivityNamesFields, ActivityTailFields, ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_complete, ActivityNamesFields, ActivityTailFields, ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_start, ActivityNamesFields, OldStepsFields, ModeLevelFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_fail, ActivityNamesFields, OldStepsFields, ModeLevelFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_reset, ActivityNamesFields, OldStepsFields, ModeLevelFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_giveup, ActivityNamesFields, OldStepsFields, ModeLevelFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_success, ActivityNamesFields, OldStepsFields, NewStepsFields, ModeLevelFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)
REPORT_EVENT(activity_reward, ActivityNamesFields, OldStepsFields, EconomyTypeFields, ActivityTailFields,
             ActivityFatherFields, ReportEvent)

// Items, videos, and what the player upgrades.
REPORT_EVENT(item_get, ItemFields, EconomyTypeFields, ModeLevelFields, ActivityNamesFields, OldStepsFields,
             DevelopmentFields, ActivityTailFields, ReportEvent)
REPORT_EVENT(item_use, ItemFields, EconomyTypeFields, ModeLevelFields, ActivityNamesFields, OldStepsFields,
             DevelopmentFields, ActivityTailFields, ReportEvent)
REPORT_EVENT(item_cost, ItemFields, ModeLevelFields, ActivityNamesFields, OldStepsFields, DevelopmentFields,
             ActivityTailFields, ReportEvent)
REPORT_EVENT(VideoReport, VideoFields, ModeLevelFields, ActivityNamesFields, OldStepsFields, DevelopmentFields,
             ActivityTailFields, ReportEvent)
REPORT_EVENT(video_unable, VideoReport)
REPORT_EVENT(video_noAds, VideoReport)
REPORT_EVENT(video_show, VideoReport)
REPORT_EVENT(video_click, VideoReport)
REPORT_EVENT(video_play, VideoReport)
REPORT_EVENT(video_success, VideoReport)
REPORT_EVENT(video_fail, VideoReport)
struct DevelopReport : ReportEvent {
    std::string develop_name, develop_type, develop_type2, develop_type3;
    ReportNumber develop_lv;
    std::string economy_type, develop_cost;
};
BOOST_DESCRIBE_STRUCT(DevelopReport, (ReportEvent),
                      (develop_name, develop_type, develop_type2, develop_type3, develop_lv, economy_type,
                       develop_cost))
REPORT_EVENT(develop_trail, DevelopReport)
REPORT_EVENT(develop_unlock, DevelopReport)
REPORT_EVENT(develop_levelup, DevelopReport)
REPORT_EVENT(develop_use, DevelopReport)

// The game, its modes, guides and screens.
struct start_first : ReportEvent {
    ReportNumber game_total;
};
BOOST_DESCRIBE_STRUCT(start_first, (ReportEvent), (game_total))
struct start : ReportEvent {
    std::string game_name_last;
};
BOOST_DESCRIBE_STRUCT(start, (ReportEvent), (game_name_last))
REPORT_EVENT(gaming, DurationFields, ReportEvent)
REPORT_EVENT(mode_start, ModeNameFields, ModeNumbersFields, ReportEvent)
REPORT_EVENT(mode_gaming, ModeNameFields, DurationFields, ModeNumbersFields, ReportEvent)
struct GuideReport : ModeLevelFields, ReportEvent {
    std::string guide_id;
    ReportNumber guide_count;
};
BOOST_DESCRIBE_STRUCT(GuideReport, (ModeLevelFields, ReportEvent), (guide_id, guide_count))
REPORT_EVENT(guide_start, GuideReport)
REPORT_EVENT(guide_skip, GuideReport)
REPORT_EVENT(guide_complete, GuideReport)
struct ui_open : ReportEvent {
    std::string ui_name, ui_name_last;
};
BOOST_DESCRIBE_STRUCT(ui_open, (ReportEvent), (ui_name, ui_name_last))
struct ui_close : ReportEvent {
    std::string ui_name;
};
BOOST_DESCRIBE_STRUCT(ui_close, (ReportEvent), (ui_name))
struct ElementReport : ModeLevelFields, ReportEvent {
    std::string ui_name, element_type, element_name;
};
BOOST_DESCRIBE_STRUCT(ElementReport, (ModeLevelFields, ReportEvent), (ui_name, element_type, element_name))
REPORT_EVENT(element_use, ElementReport)
REPORT_EVENT(element_result, ElementReport)
struct game_ui_sort : ReportEvent {
    std::string game_sort;
};
BOOST_DESCRIBE_STRUCT(game_ui_sort, (ReportEvent), (game_sort))

// Tools, skins, tasks, purchases.
struct tools_unlock : ReportEvent {
    std::string tools_name;
};
BOOST_DESCRIBE_STRUCT(tools_unlock, (ReportEvent), (tools_name))
struct tools_fail : ModeLevelFields, ReportEvent {
    std::string tools_name;
    ReportNumber tools_usetimes;
    std::string _case;
};
BOOST_DESCRIBE_STRUCT(tools_fail, (ModeLevelFields, ReportEvent), (tools_name, tools_usetimes, _case))
struct tools_use : ModeLevelFields, ReportEvent {
    std::string tools_name;
    ReportNumber tools_usetimes;
    std::string tools_cost;
};
BOOST_DESCRIBE_STRUCT(tools_use, (ModeLevelFields, ReportEvent), (tools_name, tools_usetimes, tools_cost))
struct SkinReport : ReportEvent {
    std::string skin_name;
};
BOOST_DESCRIBE_STRUCT(SkinReport, (ReportEvent), (skin_name))
REPORT_EVENT(skin_unlock, SkinReport)
REPORT_EVENT(skin_use, SkinReport)
struct TaskReport : ReportEvent {
    std::string task_type, task_name;
};
BOOST_DESCRIBE_STRUCT(TaskReport, (ReportEvent), (task_type, task_name))
REPORT_EVENT(task_get, TaskReport)
REPORT_EVENT(task_complete, TaskReport)
REPORT_EVENT(task_refresh, TaskReport)
struct SkuReport : ReportEvent {
    std::string sku;
};
BOOST_DESCRIBE_STRUCT(SkuReport, (ReportEvent), (sku))
REPORT_EVENT(pay_show, SkuReport)
REPORT_EVENT(resume_request, SkuReport)
REPORT_EVENT(resume_success, SkuReport)

// Downloaded content.
struct res_downloadstart : ReportEvent {
    std::string gameres_name;
};
BOOST_DESCRIBE_STRUCT(res_downloadstart, (ReportEvent), (gameres_name))
struct res_downloadover : ReportEvent {
    std::string gameres_name;
    ReportNumber _duration;
};
BOOST_DESCRIBE_STRUCT(res_downloadover, (ReportEvent), (gameres_name, _duration))
struct ResourceFailReport : ReportEvent {
    std::string gameres_name;
    ReportNumber _duration;
    std::string _case;
};
BOOST_DESCRIBE_STRUCT(ResourceFailReport, (ReportEvent), (gameres_name, _duration, _case))
REPORT_EVENT(res_downloadfail, ResourceFailReport)
REPORT_EVENT(res_read_fail, ResourceFailReport)

// The login and the client.
struct LoginReport : ReportEvent {
    std::string login_uid;
};
BOOST_DESCRIBE_STRUCT(LoginReport, (ReportEvent), (login_uid))
REPORT_EVENT(login_register, LoginReport)
REPORT_EVENT(login_bind, LoginReport)
REPORT_EVENT(login_success, LoginReport)
REPORT_EVENT(login_focusupdate, LoginReport)
REPORT_EVENT(login_focusupload, LoginReport)
REPORT_EVENT(login_syndata_actionsuccess, LoginReport)
REPORT_EVENT(login_syndata_fsmsuccess, LoginReport)
REPORT_EVENT(login_download_request, LoginReport)
REPORT_EVENT(login_download_success, LoginReport)
REPORT_EVENT(login_download_fail, LoginReport)
REPORT_EVENT(login_upload_request, LoginReport)
REPORT_EVENT(login_upload_success, LoginReport)
REPORT_EVENT(login_upload_fail, LoginReport)
struct login_request : ReportEvent {
    std::string login_uid;
    int login_type = 0;
};
BOOST_DESCRIBE_STRUCT(login_request, (ReportEvent), (login_uid, login_type))
struct login_fail : ReportEvent {
    std::string login_uid, login_errMsg;
};
BOOST_DESCRIBE_STRUCT(login_fail, (ReportEvent), (login_uid, login_errMsg))
struct LoginFsmReport : ReportEvent {
    std::string login_uid, login_fsmname;
};
BOOST_DESCRIBE_STRUCT(LoginFsmReport, (ReportEvent), (login_uid, login_fsmname))
REPORT_EVENT(login_enterfsm, LoginFsmReport)
REPORT_EVENT(login_leavefsm, LoginFsmReport)
struct login_sdk : ReportEvent {
    std::string login_uid;
    ReportNumber login_result;
    std::string login_errormsg;
};
BOOST_DESCRIBE_STRUCT(login_sdk, (ReportEvent), (login_uid, login_result, login_errormsg))
struct login_startserver : ReportEvent {
    std::string login_uid, login_usreid;
};
BOOST_DESCRIBE_STRUCT(login_startserver, (ReportEvent), (login_uid, login_usreid))
struct login_server : ReportEvent {
    std::string login_uid;
    ReportNumber login_result;
    std::string login_errormsg;
    ReportNumber login_isnewplayer, login_isnewdevice;
};
BOOST_DESCRIBE_STRUCT(login_server, (ReportEvent),
                      (login_uid, login_result, login_errormsg, login_isnewplayer, login_isnewdevice))
struct login_startsyndata : ReportEvent {
    std::string login_uid;
    ReportNumber login_isfocusupdate, login_isnewplayer;
};
BOOST_DESCRIBE_STRUCT(login_startsyndata, (ReportEvent), (login_uid, login_isfocusupdate, login_isnewplayer))
struct login_SynDatachangeuser : ReportEvent {
    std::string login_uid, login_lastuid;
};
BOOST_DESCRIBE_STRUCT(login_SynDatachangeuser, (ReportEvent), (login_uid, login_lastuid))
struct LoginKeysReport : ReportEvent {
    std::string login_uid, login_keys;
};
BOOST_DESCRIBE_STRUCT(LoginKeysReport, (ReportEvent), (login_uid, login_keys))
REPORT_EVENT(login_synData_needUpdateData, LoginKeysReport)
REPORT_EVENT(login_syndata_needuploaddata, LoginKeysReport)
struct login_nethttperror : ReportEvent {
    std::string login_uid;
    ReportNumber login_errorcode;
};
BOOST_DESCRIBE_STRUCT(login_nethttperror, (ReportEvent), (login_uid, login_errorcode))
struct tcp_delay : ReportEvent {
    std::string login_uid, login_ip;
    ReportNumber login_delaytime;
};
BOOST_DESCRIBE_STRUCT(tcp_delay, (ReportEvent), (login_uid, login_ip, login_delaytime))
struct login_userid_change : ReportEvent {
    std::string login_lastuid, login_uid;
};
BOOST_DESCRIBE_STRUCT(login_userid_change, (ReportEvent), (login_lastuid, login_uid))
struct client_error : ReportEvent {
    std::string client_errormsg;
    int client_errorid = 0;
};
BOOST_DESCRIBE_STRUCT(client_error, (ReportEvent), (client_errormsg, client_errorid))
struct client_save_userdata : ReportEvent {
    std::string client_data_info;
};
BOOST_DESCRIBE_STRUCT(client_save_userdata, (ReportEvent), (client_data_info))

#undef REPORT_EVENT

}
