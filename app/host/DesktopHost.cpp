#include "app/host/DesktopHost.hpp"
#include "app/host/Accounts.hpp"
#include "app/host/Adverts.hpp"
#include "app/host/Desktop.hpp"
#include "app/host/Festivals.hpp"
#include "app/host/Notices.hpp"
#include "app/host/Pictures.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/ServiceSettings.hpp"
#include <algorithm>
#include <cstdlib>

namespace host {

using namespace GameFramework;
using engine::Json;

namespace {

constexpr const char* Version = "1.0.0";
constexpr std::int64_t Day = 86'400'000;

std::string File(const char* name) { return engine::Folders().persistent + "/" + name; }

Value ToValue(const Json& json) {
    if (json.IsNull()) return {};
    if (json.IsBool()) return json.ToBool();
    if (json.IsNumber() && json.ToDouble() == static_cast<double>(json.ToInt64())) return json.ToInt64();
    if (json.IsNumber()) return json.ToDouble();
    return json.ToText();
}

// The language of the player's system, such as "de_DE".
std::string Locale() {
    const char* locale = std::getenv("LANG");
    return locale ? locale : "";
}

// The host's codes for languages; 0 is English.
int LanguageCode() {
    static const std::map<std::string, int, std::less<>> codes{
        {"fr", 3},  {"it", 4},  {"de", 5},  {"es", 6},  {"nl", 8},  {"ru", 9},  {"ko", 10}, {"ja", 11}, {"pt", 13},
        {"ar", 14}, {"pl", 16}, {"tr", 17}, {"ro", 19}, {"id", 22}, {"vi", 23}, {"ms", 25}, {"th", 26}, {"sv", 27}};
    std::string locale = Locale();
    if (locale.starts_with("zh")) return locale.starts_with("zh_TW") || locale.starts_with("zh_HK") ? 2 : 1;
    auto code = codes.find(locale.substr(0, 2));
    return code == codes.end() ? 0 : code->second;
}

std::string Country() {
    std::string locale = Locale();
    return locale.size() >= 5 && locale[2] == '_' ? locale.substr(3, 2) : "US";
}

void Answer(const char* callback, const char* key, const std::string& value) {
    Json answer;
    answer.Set(key, value);
    HostAnswer(callback, answer.Write());
}

// "2" means that a video is ready.
void AnswerVideoStatus() { Answer("setVideoButtonStatus", "status", "2"); }

}

DesktopHost::DesktopHost() {
    if (engine::FileExists(File("HostAnswers.json")))
        answers_ = Json::Parse(engine::ReadTextFile(File("HostAnswers.json")));
    AddNotices();
    AddOffers();
    AddPictures();
    AddFacts();
    AddSounds();
    AddAdverts();
    AddPurchases();
    AddEvents();
    AddAccounts();
    SetHostApplication(this);
}

DesktopHost::~DesktopHost() { SetHostApplication(nullptr); }

Value DesktopHost::Call(std::string_view, std::string_view method, const Values& arguments) {
    if (answers_.Has(method)) {
        const Json& answer = answers_[method];
        return ToValue(answer.IsObject() && !arguments.empty() ? answer[arguments[0].ToText()] : answer);
    }
    auto operation = operations_.find(method);
    return operation == operations_.end() ? Value() : operation->second(arguments);
}

void DesktopHost::AddNotices() {
    operations_["showToast"] = [](const Values& text) { return ShowToast(text[0].ToText()), Value(); };
    operations_["showExitDialog"] = [](const Values&) { return ShowExitDialog(), Value(); };
    operations_["openUrl"] = [](const Values& address) { return OpenLink(address[0].ToText()), Value(); };
    operations_["getClipboardMsg"] = [](const Values&) { return ClipboardText(); };
    operations_["copyMsgToClipboard"] = [](const Values& text) { return SetClipboardText(text[0].ToText()), Value(); };
}

// On a phone these open other applications.
void DesktopHost::AddOffers() {
    for (const char* method : {"isShowEvaluate", "isShowShare", "isShowFeedback", "isShowPolicy"})
        operations_[method] = [](const Values&) { return true; };
    auto add = [this](const char* method, const char* notice) {
        operations_[method] = [=](const Values&) { return ShowToast(notice), Value(); };
    };
    add("showEvaluate", "The store's page, to rate the game");
    add("showFeedback", "A letter to the makers");
    add("gotoPrivacyPolicyStatic", "The privacy policy");
    add("gotoTermsServiceStatic", "The terms of service");
    operations_["shareApp"] = [](const Values& to) {
        // The second game leaves the text to the host.
        if (to[2].ToText().empty()) return ShowToast("The game, to be shared with friends"), Value();
        SetClipboardText(to[2].ToText());
        return ShowToast(to[1].ToText() + "\n" + to[2].ToText()), Value();
    };
    for (const char* method : {"shareText", "shareImage"})
        operations_[method] = [](const Values& to) {
            SetClipboardText(to[1].ToText() + " " + to[2].ToText());
            return ShowToast("Copied, to be shared"), Value();
        };
}

void DesktopHost::AddPictures() {
    auto draw = [](const Values& to) {
        return DrawQrCode(to[0].ToText(), to[1].ToInt(), to[2].ToInt(), to[3].ToInt());
    };
    operations_["createQRcodeSyncStatic"] = draw;
    operations_["createQRcodeAsyncStatic"] = [=](const Values& to) {
        return HostAnswer("createQRcodeCallback", draw(to)), Value();
    };
    operations_["fileSelectorStatic"] = [](const Values&) {
        ChooseFile([](const std::string& path) { Answer("serverFileSelectorCallBack", "path", path); });
        return Value();
    };
}

void DesktopHost::AddFacts() {
    auto add = [this](const char* method, Value answer) {
        operations_[method] = [answer = std::move(answer)](const Values&) { return answer; };
    };
    for (const char* method : {"isDebugVersion", "isSupportLogStatic"})
        add(method, engine::TheApplication().WantsDebugger());
    add("isWifi", true);
    add("getNetworkingStateStatic", 1);
    add("getNetworkTypeStatic", "wifi");
    add("getGameHomePageEngineStatic", 1);
    add("getReqGlEsVersion", 0x30002); // OpenGL ES 3.2
    add("getPackageName", "desktop");
    add("getVersionName", Version);
    add("getInstallVersion", Version);
    add("isInstallVersion", true);
    add("isFirstStartVer", record_.starts == 1);
    add("getStartNum", record_.starts);
    add("getFirstInstallTime", record_.firstStart);
    add("getAppLastLaunchTimeStatic", record_.lastStart);
    add("getDeviceId", record_.deviceId);
    add("getUUID", record_.deviceId);
    add("getAppChannel", "desktop");
    add("getLocaleLanguageCode", LanguageCode());
    add("getSystemLanguage", LanguageCode() == 1 ? 1 : 0);
    add("getOsCountryCode", Country());
    operations_["getScreenWidth"] = [](const Values&) { return engine::TheScreen().Width(); };
    operations_["getScreenHeight"] = [](const Values&) { return engine::TheScreen().Height(); };
    operations_["getServerTimeStatic"] =
        operations_["getServerTimeByServerTimeZoneStatic"] = [](const Values&) { return WallClock(); };
    operations_["getDurationTimeStatic"] = [this](const Values&) {
        return static_cast<int>((WallClock() - record_.thisStart) / 1000);
    };
    operations_["getDaysByFirstLaunch"] = [this](const Values&) {
        return static_cast<int>(WallClock() / Day - record_.firstStart / Day);
    };
    operations_["getOnlineOsCountryCode"] = [](const Values&) {
        return Answer("OnlineIsoCountryCodeCallback", "result", Country()), Value();
    };
    operations_["getOnlineConfigParams"] = [](const Values& key) {
        return key[0].ToText() == "common_ActivityConfig" ? TableOfActivities() : "";
    };
    // Every name that a player chooses is allowed, and no computer is on the company's network.
    operations_["checkSensitiveWordByUrlStatic"] = [](const Values&) {
        return HostAnswer("checkSensitiveWordCallback", R"({"word":""})"), Value();
    };
    operations_["checkTestModeStatic"] = [](const Values&) {
        return HostAnswer("checkTestModeCallback", R"({"code":0})"), Value();
    };
    operations_["getAppChannelId"] = [this](const Values&) { return record_.channelId; };
    operations_["setAppChannelId"] = [this](const Values& id) {
        record_.channelId = id[0].ToInt();
        record_.Save();
        return Value();
    };
}

void DesktopHost::AddSounds() {
    auto add = [this](const char* method, void (SoundEffects::*call)(int)) {
        operations_[method] = [=, this](const Values& sound) { return (sounds_.*call)(sound[0].ToInt()), Value(); };
    };
    add("pauseEffect", &SoundEffects::Pause);
    add("resumeEffect", &SoundEffects::Resume);
    add("stopEffect", &SoundEffects::Stop);
    auto addForAll = [this](const char* method, void (SoundEffects::*call)()) {
        operations_[method] = [=, this](const Values&) { return (sounds_.*call)(), Value(); };
    };
    addForAll("pauseAllEffects", &SoundEffects::PauseAll);
    addForAll("resumeAllEffects", &SoundEffects::ResumeAll);
    addForAll("stopAllEffects", &SoundEffects::StopAll);
    addForAll("end", &SoundEffects::StopAll);
    operations_["playEffect"] = [this](const Values& to) {
        bool detailed = to.size() == 5;
        return sounds_.Play(to[0].ToText(), to[1].ToBool(), detailed ? to[2].ToFloat() : 1,
                            detailed ? to[3].ToFloat() : 0, detailed ? to[4].ToFloat() : 1);
    };
    operations_["preloadEffect"] = [this](const Values& paths) {
        for (const std::string& path : Split(paths[0].ToText(), ","))
            if (!path.empty()) sounds_.Preload(path);
        return Value();
    };
    operations_["unloadEffect"] = [this](const Values& path) { return sounds_.Unload(path[0].ToText()), Value(); };
    operations_["getEffectsVolume"] = [this](const Values&) { return sounds_.Volume(); };
    operations_["setEffectsVolume"] = [this](const Values& to) { return sounds_.SetVolume(to[0].ToFloat()), Value(); };
}

void DesktopHost::AddAdverts() {
    for (const char* method : {"isShowVideoStatic", "isVideoReadyStatic", "isInterstitialReadyStatic"})
        operations_[method] = [](const Values&) { return true; };
    operations_["getVideoStatus"] = [](const Values&) { return 2; };
    operations_["setGameId"] = [](const Values&) { return AnswerVideoStatus(), Value(); };
    operations_["showVideoStatic"] = [](const Values& flag) {
        ShowAdvert(5, [flag = flag[0].ToText()](bool seen) {
            Json answer;
            answer.Set("videoFlag", flag);
            answer.Set("result", seen ? "0" : "1");
            HostAnswer("afterVideo", answer.Write());
            AnswerVideoStatus();
        });
        return Value();
    };
    operations_["showInterstitialStatic"] = operations_["showInterstitialResult"] = [](const Values&) {
        HostAnswer("showInterstitialResult", R"({"result":"1"})");
        ShowAdvert(3, [](bool) { HostAnswer("showInterstitialClose"); });
        return true;
    };
    operations_["getRemoveAdsState"] = [this](const Values&) { return record_.noAdverts ? 1 : 0; };
    operations_["isOpenRemoveAds"] = [this](const Values&) { return record_.noAdverts; };
    auto setNoAdverts = [this](const char* method, bool on) {
        operations_[method] = [=, this](const Values&) {
            record_.noAdverts = on;
            record_.Save();
            return Value();
        };
    };
    setNoAdverts("setRemoveAdsStatic", true);
    setNoAdverts("setRestoreAdsStatic", false);
}

void DesktopHost::AddPurchases() {
    operations_["isSupportPayStatic"] = [](const Values&) { return true; };
    operations_["hasUnFinishOrderStatic"] = [this](const Values& product) {
        return std::ranges::any_of(record_.orders, [&](const Order& order) {
            return !order.delivered && order.product == product[0].ToText();
        });
    };
    operations_["newOrderInfoByGameStatic"] = [this](const Values& to) { return store_.Buy(to[0].ToText()), Value(); };
    operations_["buySuccessCallBackFormUserStatic"] = [this](const Values& order) {
        return store_.Delivered(order[0].ToText()), Value();
    };
    operations_["getFailedOrdersByPlatStatic"] = [this](const Values&) { return store_.ListUndelivered(), Value(); };
    operations_["getFixOrdersByPlatStatic"] = [](const Values&) {
        return HostAnswer("getFixOrdersByPlatCallback", "[]"), Value();
    };
    operations_["startRestoreStatic"] = [this](const Values&) { return store_.Restore(), Value(); };
    operations_["getSubscriptionResultStatic"] = [this](const Values& product) {
        return store_.Subscription(product[0].ToText()), Value();
    };
}

// With ACCOUNT_SERVICE=127.0.0.1:8311 in the environment, the game logs in to the account service at that address.
void DesktopHost::AddAccounts() {
    const char* service = std::getenv("ACCOUNT_SERVICE");
    if (!service) return;
    Services().localAccountService = true;
    operations_["getGameBizDomainStatic"] = [address = std::string(service)](const Values& business) {
        return business[1].ToText() == "vekt1" ? address : "";
    };
    operations_["showLogin"] = [](const Values&) { return true; };
    operations_["loginComStatic"] = [](const Values&) { return AskForAccount(), Value(); };
}

// "Events.log", beside the saved files, has one line for each event, the oldest first.
void DesktopHost::AddEvents() {
    auto write = [](const char* call, const Values& event) {
        std::vector<std::string> words{engine::LocalNow().Format("yyyy-MM-dd HH:mm:ss"), call};
        for (const Value& each : event) words.push_back(each.ToText());
        engine::Guarded("Events.log",
                        [&] { engine::AppendToFile(File("Events.log"), engine::Join(words, "  ") + "\n"); });
        return Value();
    };
    for (const char* method : {"onNewEvent", "onEvent", "onEventDuration", "onEventHomeApp", "trackVideoStatic"})
        operations_[method] = [=](const Values& event) { return write(method, event); };
    auto writeOnce = [this, write](const char* call, const std::string& key, const Values& event) {
        if (std::ranges::count(record_.sentOnce, key) > 0) return Value();
        record_.sentOnce.push_back(key);
        record_.Save();
        return write(call, event);
    };
    operations_["onNewEventOnlyOnce"] = [=](const Values& event) {
        return writeOnce("onNewEventOnlyOnce", event[0].ToText(), event);
    };
    operations_["onEventOnlyOnce"] = [=](const Values& event) {
        return writeOnce("onEventOnlyOnce", event[0].ToText() + " " + event[1].ToText(), event);
    };
}

}
