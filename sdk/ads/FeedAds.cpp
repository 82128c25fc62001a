// Adverts that the host draws over a frame of a screen.
#include "engine/render/Screen.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/UIOutlet.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/Util.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace GameFramework {
namespace {

constexpr int FeedAdId = 99, DefaultScene = 2;

Ref<SceneObject> AddPictureMask(Ref<SceneObject> picture) {
    Ref<SceneObject> mask = NewObject("PictureMask", picture);
    mask->Add<Image>();
    mask->transform.MakeRect().Stretch();
    return mask;
}

}

// The parts of a frame. In the old form, the mask and the text are children of the picture, so only the picture's own
// image is switched.
struct AdsManager::FeedAd {
    bool outlets;
    Ref<SceneObject> picture, footer, mask, snowflake, afterAd;

    void Show(bool showPicture, bool showMask, bool showFooter, bool showText) const {
        mask->SetActive(showMask);
        if (outlets) {
            picture->SetActive(showPicture);
            footer->SetActive(showFooter);
            afterAd->SetActive(showText);
        } else {
            picture->Get<Image>()->SetEnabled(showPicture);
            footer->Get<Image>()->SetEnabled(showFooter);
            picture->GetInTree<Text>(Inactive::Include)->SetAlpha(showText ? 1 : 0);
        }
    }
};

AdsManager::FeedAd AdsManager::PartsOf(Ref<SceneObject> frame, bool outlets) {
    if (outlets) {
        OutletMap parts = OutletsOf(*frame);
        return {true,
                parts.Get("PictureRect"),
                parts.Get("FooterRect"),
                parts.Get("PictureMask"),
                parts.Get("SnowflakeImg"),
                parts.Get("afterAd")};
    }
    Ref<SceneObject> picture = frame->Find("PictureRect"), mask = picture->Find("PictureMask");
    return {
        false,  picture, frame->Find("FooterRect"), mask ? mask : AddPictureMask(picture), frame->Find("SnowflakeImg"),
        nullptr};
}

int AdsManager::ShowInformationFlow(Ref<SceneObject> frame) { return ShowFeedAd(frame, false, DefaultScene); }
int AdsManager::ShowInformationFlowNew(Ref<SceneObject> frame, int sceneId) { return ShowFeedAd(frame, true, sceneId); }

int AdsManager::ShowFeedAd(Ref<SceneObject> frame, bool outlets, int scene) {
    feedAdFrame_ = frame;
    feedAdHasOutlets_ = outlets;
    feedAdScene_ = scene;
    FeedAd parts = PartsOf(frame, outlets);
    if (parts.snowflake) parts.snowflake->SetActive(false);

    int status = GetAdsStatusStatic(scene, FeedAdId);
    if (IsOpenRemoveAds_Override()) {
        if (outlets) CLog::Log(LogTAG::Ads, "Ads:去除广告，信息流状态设置成0");
        status = 0;
    }
    CLog::Log(LogTAG::Ads, "Ads:信息流状态=====" + std::to_string(status));
    bool hasPicture = status == 0 || status == 3;
    if (status >= 0 && status <= 3) parts.Show(hasPicture, !hasPicture, status >= 2, status == 3);
    if (status == 0) return -1;

    Ref<Camera> camera = GameFrameEntry::GetModule<UIModule>().UICamera;
    auto measure = [&](Ref<SceneObject> node) {
        return CalculationPlatformRect(GetRect4ScreenPointPoint(node, camera));
    };
    std::vector<int> whole = measure(frame), picture = measure(parts.picture), footer = measure(parts.footer);
    for (std::vector<int>* part : {&picture, &footer})
        for (int axis : {0, 1}) (*part)[axis] -= whole[axis];
    return feedAdIndex_ = ShowAdsStatic(scene, FeedAdId, whole, picture, footer, titleColor_, actionBackgroundColor_,
                                        actionColor_);
}

int AdsManager::ShowAdsStatic(int scene, int id, const std::vector<int>& rootRect, const std::vector<int>& pictureRect,
                              const std::vector<int>& footerRect, const Rgb& titleColor,
                              const Rgb& actionBackgroundColor, const Rgb& actionColor) {
    auto list = [](const Rgb& colour) { return std::vector<int>(colour.begin(), colour.end()); };
    return AndroidClass::Cocos2dxAdsViewHelper.CallLogged<int>(
        LogTAG::Ads, "showAdsStatic",
        "scene[{0}]id[{1}]rootRect[{2}]pictureRect[{3}]footerRect[{4}]titleColor[{5}]actionBackgroundColor[{6}]"
        "actionColor[{7}]",
        scene, id, rootRect, pictureRect, footerRect, list(titleColor), list(actionBackgroundColor), list(actionColor));
}

void AdsManager::RemoveInformationFlow(int id) {
    if (id < 0) return;
    CLog::Log(LogTAG::Ads, Format("Ads:InformationFlow====移除信息流[{0}]", feedAdIndex_));
    RemoveAdsWidgetStatic(std::exchange(feedAdIndex_, -1));
}

void AdsManager::SetInformationFlowUIColor(Rgb title, Rgb actionBackground, Rgb action) {
    titleColor_ = title;
    actionBackgroundColor_ = actionBackground;
    actionColor_ = action;
}

std::vector<int> AdsManager::CalculationPlatformRect(const std::array<Vec2, 4>& corners) {
    const auto& [topLeft, bottomLeft, topRight, bottomRight] = corners;
    float fromTop = static_cast<float>(TheScreen().Height()) - topLeft.y;
    return {static_cast<int>(topLeft.x), static_cast<int>(fromTop), static_cast<int>(topRight.x - topLeft.x),
            static_cast<int>(topLeft.y - bottomLeft.y)};
}

// The host has replaced the feed ad with a large advert.
void AdsManager::requestGameOverBigAdsCallback(std::string text) {
    CLog::Log(LogTAG::Ads, "Ads:requestGameOverBigAdsCallback" + text);
    if (feedAdIndex_ < 0 || !feedAdFrame_) return CLog::Log(LogTAG::Ads, "Ads:请求移除信息流失败，信息流ID为小于0");
    FeedAd parts = PartsOf(feedAdFrame_, feedAdHasOutlets_);
    if (Util::DataParse(text)["result"].ToInt() == 3) {
        parts.Show(true, false, false, false);
        RemoveAdsWidgetStatic(feedAdIndex_);
    } else if (parts.snowflake) {
        parts.snowflake->SetActive(false);
    }
}

void AdsManager::NotifyScreenSizeChanged() {
    if (feedAdIndex_ < 0 || !feedAdFrame_)
        return CLog::Log(LogTAG::Ads, "Ads:InformationFlow====信息流还没有显示，不用处理分辨率变化导致信息流错位问题");
    StartRoutine(ShowFeedAdAgain());
}

Routine AdsManager::ShowFeedAdAgain() {
    co_await Seconds(0.2);
    if (feedAdIndex_ < 0 || !feedAdFrame_) co_return; // closed meanwhile
    CLog::Log(LogTAG::Ads, Format("Ads:InformationFlow====屏幕分辨率发生变化,关闭信息流。重新打开一次[{0}][{1}]",
                                  TheScreen().Height(), TheScreen().Width()));
    RemoveInformationFlow(feedAdIndex_);
    ShowFeedAd(feedAdFrame_, feedAdHasOutlets_, feedAdScene_);
}

}
