#pragma once
#include "engine/scene/World.hpp"
#include "engine/ui/Button.hpp"
#include "framework/core/HostServices.hpp"
#include <map>

namespace GameFramework {

class ISDK;
class WXSdkManager;

enum class BtnState { Hide, ActiveNotClick, Active };

// A button that offers a rewarded video.
class IKZQVideoBtn {
public:
    virtual ~IKZQVideoBtn() = default;
    virtual void SetButtonState(BtnState state) = 0;
    virtual void VideoBtnShow(bool show) = 0;
};

// The root of the bridge to the phone's host application. Its object "KZQSDKManager" outlives the scenes and holds the
// managers, so that the host's answers reach them. A manager is found by its class. It describes only its callbacks as
// functions; the host can't call anything else.
//
//     class ToolManager : public Component {
//     public:
//         static Ref<ToolManager> Instance() { return KZQSDKManager::AddSdkComponent<ToolManager>(); }
//     private:
//         void createQRcodeCallback(std::string path);
//         BOOST_DESCRIBE_CLASS(ToolManager, (Component), (), (), (createQRcodeCallback))
//     };
class KZQSDKManager : public engine::Component {
public:
    static engine::Ref<KZQSDKManager> Instance();
    // Call it at the start of every game. The first call starts the bridge.
    static void InitSDK();
    static void Shutdown();

    // Returns the manager of this class; adds it if missing.
    template<class T>
    static engine::Ref<T> AddSdkComponent() {
        return Instance()->Node().GetOrAdd<T>();
    }

    // Features that the host switches on or off. An answer is cached until somebody asks with refresh.
    bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh);
    void SetSDKFunctionState(SDKOpenFunction function, bool state);
    // The buttons trigger the feature, and are visible only while it is on.
    void BindFunctionBtn(SDKOpenFunction function, const std::vector<engine::Ref<engine::Button>>& buttons);
    void ReshsdkFunctionBtnState(SDKOpenFunction function);
    // Bring the video buttons up to date.
    void CheckVideoIsReady();
    void ChangeVideoBtnState(bool isReady);

    // Called with a game's name when the host asks to start that game. A new action replaces the old one.
    void AdddStartGameAction(engine::Callback<void(const std::string&)> action) { startGame_ = std::move(action); }

    // The SDK of another distribution platform, if the build has one.
    std::shared_ptr<ISDK> OtherPlatformSdk;
    std::shared_ptr<WXSdkManager> wxSdkManager;

    // Passes the code of the host's back button.
    engine::Event<void(const std::string&)> BackPressed;
    // True while the game handles the back key itself.
    bool IsIgnoreBackKey = false;
    // True: no toast if a video is requested and none is ready.
    static inline bool CloseAdsTips = false;

    void OnUpdate() override;

private:
    void onBackPressedCallback(std::string text);
    void onBackPressedCallbackIOS(std::string text) { onBackPressedCallback(std::move(text)); }
    void showReruRiza(std::string text);
    void notifyScreenSizeChanged(std::string text);
    void applicationWillResignActive();

    engine::Routine InitSDKOpenFunction();
    void CheckNull(SDKOpenFunction function);
    void CheckTestModeTaps();

    bool started_ = false;
    bool clickable_ = false; // buttons bound from now on trigger their features
    std::map<SDKOpenFunction, bool> states_;
    std::map<SDKOpenFunction, std::vector<engine::Ref<engine::Button>>> buttons_;
    engine::Callback<void(const std::string&)> startGame_;
    int edgeTaps_ = 0;
    double edgeTapsEnd_ = 0;

    BOOST_DESCRIBE_CLASS(KZQSDKManager, (Component), (), (),
                         (onBackPressedCallback, onBackPressedCallbackIOS, showReruRiza, notifyScreenSizeChanged,
                          applicationWillResignActive))
};

}
