#include "engine/base/Text.hpp"
#include "sdk/reports/EventReports.hpp"
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

// The keys of the records as the service knows them, in their order; those with "#" are numbers.
constexpr const char* records[][2] = {
    {"game_unlock game_loadstart game_start",
     "mode_name mode_level# mode_difficulty# mode_maxscore# mode_startnum# mode_currentnum# mode_maxnum# "
     "mode_level_name mode_level_error# mode_level_skin mode_level_answer mode_level_progress# mode_level_score# "
     "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 activity_param3 "
     "activity_step_old# activity_step_old2# activity_step_old3# activity_mode activity_param"},
    {"game_loadover level_gaming game_foreground game_background game_pause game_continue game_quit game_progress "
     "game_foul game_revive game_fail game_complete game_draw game_skip",
     "mode_name mode_level# _duration# mode_difficulty# mode_maxscore# mode_startnum# mode_currentnum# mode_maxnum# "
     "mode_level_name mode_level_error# mode_level_skin mode_level_answer mode_level_progress# mode_level_score# "
     "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 activity_param3 "
     "activity_step_old# activity_step_old2# activity_step_old3# activity_mode activity_param"},
    {"game_loadfail",
     "mode_name mode_level# _duration# _case mode_difficulty# mode_maxscore# mode_startnum# mode_currentnum# "
     "mode_maxnum# mode_level_name mode_level_error# mode_level_skin mode_level_answer mode_level_progress# "
     "mode_level_score# activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 "
     "activity_param3 activity_step_old# activity_step_old2# activity_step_old3# activity_mode activity_param"},
    {"activity_warmup activity_unlock activity_enter activity_complete",
     "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 activity_param3 "
     "activity_mode activity_param activity_father_name"},
    {"activity_start activity_fail activity_reset activity_giveup",
     "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 activity_param3 "
     "activity_step_old# activity_step_old2# activity_step_old3# mode_name mode_level# activity_mode activity_param "
     "activity_father_name"},
    {"activity_success",
     "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 activity_param3 "
     "activity_step_old# activity_step_old2# activity_step_old3# activity_step_new# activity_step_new2# "
     "activity_step_new3# mode_name mode_level# activity_mode activity_param activity_father_name"},
    {"activity_reward", "activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 "
                        "activity_param3 activity_step_old# activity_step_old2# activity_step_old3# economy_type "
                        "activity_mode activity_param activity_father_name"},
    {"item_get item_use",
     "item_id# item_game item_type1# item_type2# item_type3# item_number# item_count# economy_type mode_name "
     "mode_level# activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 activity_param2 "
     "activity_param3 activity_step_old# activity_step_old2# activity_step_old3# develop_type develop_type2 "
     "develop_type3 develop_name develop_lv# activity_mode activity_param"},
    {"item_cost", "item_id# item_game item_type1# item_type2# item_type3# item_number# item_count# mode_name "
                  "mode_level# activity_name activity_mode1 activity_mode2 activity_mode3 activity_param1 "
                  "activity_param2 activity_param3 activity_step_old# activity_step_old2# activity_step_old3# "
                  "develop_type develop_type2 develop_type3 develop_name develop_lv# activity_mode activity_param"},
    {"video_unable video_noAds video_show video_click video_play video_success video_fail",
     "video_name video_param1 video_param2 mode_name mode_level# activity_name activity_mode1 activity_mode2 "
     "activity_mode3 activity_param1 activity_param2 activity_param3 activity_step_old# activity_step_old2# "
     "activity_step_old3# develop_type develop_type2 develop_type3 develop_name develop_lv# activity_mode "
     "activity_param"},
    {"develop_trail develop_unlock develop_levelup develop_use",
     "develop_name develop_type develop_type2 develop_type3 develop_lv# economy_type develop_cost"},
    {"guide_start guide_skip guide_complete", "guide_id guide_count# mode_name mode_level#"},
    {"mode_start", "mode_name mode_difficulty# mode_maxscore# mode_startnum# mode_currentnum# mode_maxnum#"},
    {"mode_gaming",
     "mode_name _duration# mode_difficulty# mode_maxscore# mode_startnum# mode_currentnum# mode_maxnum#"},
    {"start_first", "game_total#"},
    {"start", "game_name_last"},
    {"gaming", "_duration#"},
    {"tools_unlock", "tools_name"},
    {"tools_fail", "tools_name tools_usetimes# _case mode_name mode_level#"},
    {"tools_use", "tools_name tools_usetimes# tools_cost mode_name mode_level#"},
    {"ui_open", "ui_name ui_name_last"},
    {"ui_close", "ui_name"},
    {"element_use element_result", "ui_name element_type element_name mode_name mode_level#"},
    {"skin_unlock skin_use", "skin_name"},
    {"task_get task_complete task_refresh", "task_type task_name"},
    {"pay_show resume_request resume_success", "sku"},
    {"game_ui_sort", "game_sort"},
    {"res_downloadstart", "gameres_name"},
    {"res_downloadover", "gameres_name _duration#"},
    {"res_downloadfail res_read_fail", "gameres_name _duration# _case"},
    {"login_register login_bind login_success login_focusupdate login_focusupload login_syndata_actionsuccess "
     "login_syndata_fsmsuccess login_download_request login_download_success login_download_fail login_upload_request "
     "login_upload_success login_upload_fail",
     "login_uid"},
    {"login_request", "login_uid login_type#"},
    {"login_fail", "login_uid login_errMsg"},
    {"login_enterfsm login_leavefsm", "login_uid login_fsmname"},
    {"login_sdk", "login_uid login_result# login_errormsg"},
    {"login_startserver", "login_uid login_usreid"},
    {"login_server", "login_uid login_result# login_errormsg login_isnewplayer# login_isnewdevice#"},
    {"login_startsyndata", "login_uid login_isfocusupdate# login_isnewplayer#"},
    {"login_SynDatachangeuser", "login_uid login_lastuid"},
    {"login_synData_needUpdateData login_syndata_needuploaddata", "login_uid login_keys"},
    {"login_nethttperror", "login_uid login_errorcode#"},
    {"tcp_delay", "login_uid login_ip login_delaytime#"},
    {"login_userid_change", "login_lastuid login_uid"},
    {"client_error", "client_errormsg client_errorid#"},
    {"client_save_userdata", "client_data_info"},
};

// An event of a game, with a kind of field that records don't have.
struct odd_event : ReportEvent {
    float share = 0.5f;
};
BOOST_DESCRIBE_STRUCT(odd_event, (ReportEvent), (share))

// Every event with all fields filled in.
template<class... Events>
std::map<std::string, std::string> FilledRecords() {
    std::map<std::string, std::string> texts;
    auto add = [&]<class T>(T event) {
        for (const Field& field : TypeOf<T>().fields) {
            void* value = field.In(&event);
            switch (field.type().kind) {
            case FieldKind::Text: *static_cast<std::string*>(value) = "x"; break;
            case FieldKind::OptionalInt: *static_cast<ReportNumber*>(value) = 7; break;
            default: *static_cast<int*>(value) = 7;
            }
        }
        texts[std::string(ShortTypeName<T>())] = ReportJson(event);
    };
    (add(Events()), ...);
    return texts;
}

TEST(ReportEvents, HaveTheRecordsThatTheServiceKnows) {
    auto texts = FilledRecords<
        game_unlock, game_loadstart, game_start, game_loadover, level_gaming, game_foreground, game_background,
        game_pause, game_continue, game_quit, game_progress, game_foul, game_revive, game_fail, game_complete,
        game_draw, game_skip, game_loadfail, activity_warmup, activity_unlock, activity_enter, activity_complete,
        activity_start, activity_fail, activity_reset, activity_giveup, activity_success, activity_reward, item_get,
        item_use, item_cost, video_unable, video_noAds, video_show, video_click, video_play, video_success, video_fail,
        develop_trail, develop_unlock, develop_levelup, develop_use, guide_start, guide_skip, guide_complete,
        mode_start, mode_gaming, start_first, start, gaming, tools_unlock, tools_fail, tools_use, ui_open, ui_close,
        element_use, element_result, skin_unlock, skin_use, task_get, task_complete, task_refresh, pay_show,
        resume_request, resume_success, game_ui_sort, res_downloadstart, res_downloadover, res_downloadfail,
        res_read_fail, login_register, login_bind, login_success, login_focusupdate, login_focusupload,
        login_syndata_actionsuccess, login_syndata_fsmsuccess, login_download_request, login_download_success,
        login_download_fail, login_upload_request, login_upload_success, login_upload_fail, login_request, login_fail,
        login_enterfsm, login_leavefsm, login_sdk, login_startserver, login_server, login_startsyndata,
        login_SynDatachangeuser, login_synData_needUpdateData, login_syndata_needuploaddata, login_nethttperror,
        tcp_delay, login_userid_change, client_error, client_save_userdata>();
    std::size_t count = 0;
    for (const auto& [events, keys] : records) {
        std::string expected = "{";
        for (std::string key : Split(keys, " "))
            expected += key.ends_with("#") ? "\"" + key.substr(0, key.size() - 1) + "\":7," : "\"" + key + "\":\"x\",";
        expected += "\"game_name\":\"x\"}";
        for (const std::string& event : Split(events, " ")) {
            EXPECT_EQ(texts[event], expected) << event;
            ++count;
        }
    }
    EXPECT_EQ(texts.size(), count);
    EXPECT_EQ(count, 99u);
}

TEST(ReportEvents, LeaveOutWhatIsNotKnown) {
    EXPECT_EQ(ReportJson(ui_open{}), "");
    EXPECT_EQ(ReportJson(login_request{}), R"({"login_type":0})");
    ui_open open;
    open.ui_name = "Shop \"A\"\n";
    EXPECT_EQ(ReportJson(open), R"({"ui_name":"Shop \"A\"\n"})");
    guide_start guide;
    guide.guide_count = -2;
    guide.game_name = "G";
    EXPECT_EQ(ReportJson(guide), R"({"guide_count":-2,"game_name":"G"})");
    EXPECT_EQ(ReportHelper::ToNewReportJsonProperties(guide), R"({"guide_count":"-2","game_name":"G"})");
    EXPECT_EQ(ReportHelper::ToNewReportJsonProperties(ui_open{}), "{}");
    EXPECT_EQ(ReportJson(odd_event{}), "");
}

}
}
