// The host's own operations for adverts.
#include "sdk/HostCalls.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace GameFramework {
namespace {

constexpr LogTAG Ads = LogTAG::Ads;
constexpr const HostClass& Template = AndroidClass::AdsManagerTemplate;
constexpr const HostClass& Views = AndroidClass::Cocos2dxAdsViewHelper;
constexpr const HostClass& Direct = AndroidClass::AdsManager;

}

void AdsManager::ShowBannerStatic(int pos) { Template.CallLogged(Ads, "showBannerStatic", "pos[{0}]", pos); }
void AdsManager::ShowBannerStatic(int pos, bool filterHighMemorySDK) {
    Template.CallLogged(Ads, "showBannerStatic", "pos[{0}]filterHighMemorySDK[{1}]", pos, filterHighMemorySDK);
}
void AdsManager::HideBannerStatic() { Template.CallLogged(Ads, "hideBannerStatic", ""); }
float AdsManager::GetBannerSizeScale(int pos) {
    return Template.CallLogged<float>(Ads, "getBannerSizeScale", "pos[{0}]", pos);
}

void AdsManager::ShowInterstitialStatic(const std::string& game) {
    Template.CallLogged(Ads, "showInterstitialStatic", "game[{0}]", game);
}
bool AdsManager::ShowInterstitialResult(const std::string& game, const std::string& interName,
                                        const std::string& mtype) {
    constexpr const char* arguments = "game[{0}]interName[{1}]mtype[{2}]";
    bool shown = Direct.CallLogged<bool>(Ads, "showInterstitialResult", arguments, game, interName, mtype);
    CLog::Log(Ads, Format("调用代理层showInterstitialResult:game[{0}]interName[{1}]mtype[{2}] 结果为:[{3}]", game,
                          interName, mtype, shown));
    return shown;
}
bool AdsManager::IsInterstitialReadyStatic(const std::string& game, const std::string& mtype) {
    bool ready = Direct.CallLogged<bool>(Ads, "isInterstitialReadyStatic", "game[{0}]mtype[{1}]", game, mtype);
    CLog::Log(Ads, Format("调用代理层isInterstitialReadyStatic:game[{0}]mtype[{1}] 结果为:[{2}]", game, mtype, ready));
    return ready;
}

bool AdsManager::IsShowVideoStatic() { return Template.CallLogged<bool>(Ads, "isShowVideoStatic", ""); }
bool AdsManager::IsVideoReadyStatic() { return Template.CallLogged<bool>(Ads, "isVideoReadyStatic", ""); }
void AdsManager::ShowVideoStatic(int flag) { Template.CallLogged(Ads, "showVideoStatic", " flag[{0}]", flag); }
int AdsManager::GetVideoStatus() { return Template.CallLogged<int>(Ads, "getVideoStatus", ""); }
int AdsManager::GetDrawVideoButtonStatusStatic() {
    int status = Direct.CallLogged<int>(Ads, "getDrawVideoButtonStatusStatic", "");
    CLog::Log(Ads, Format("调用代理层getDrawVideoButtonStatusStatic: 结果为:[{0}]", status));
    return status;
}
void AdsManager::ShowDrawVideoStatic() {
    Direct.CallLogged(Ads, "showDrawVideoStatic", "");
    CLog::Log(Ads, "调用代理层showDrawVideoStatic:");
}

void AdsManager::SetRemoveAdsStatic() { Template.CallLogged(Ads, "setRemoveAdsStatic", ""); }
int AdsManager::GetRemoveAdsState() { return Template.CallLogged<int>(Ads, "getRemoveAdsState", ""); }
bool AdsManager::IsOpenRemoveAds() { return Template.CallLogged<bool>(Ads, "isOpenRemoveAds", ""); }
void AdsManager::SetRestoreAdsStatic() { Template.CallLogged(Ads, "setRestoreAdsStatic", ""); }

int AdsManager::GetAdsStatusStatic(int scene, int id) {
    return Views.CallLogged<int>(Ads, "getAdsStatusStatic", "scene[{0}]id[{1}]", scene, id);
}
void AdsManager::RemoveAdsWidgetStatic(int index) {
    Views.CallLogged(Ads, "removeAdsWidgetStatic", "index[{0}]", index);
}
void AdsManager::SetAdsVisibleStatic(int index, bool visible) {
    Views.CallLogged(Ads, "setAdsVisibleStatic", "index[{0}]visible[{1}]", index, visible);
}
bool AdsManager::DelayShowBigAdsStatic() {
    return AndroidClass::GameActHelper.CallLogged<bool>(Ads, "delayShowBigAdsStatic", "");
}
void AdsManager::RequestGameOverBigAdsStatic() {
    AndroidClass::FeedAdsGameHelper.CallLogged(Ads, "requestGameOverBigAdsStatic", "");
}

}
