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

// The root of the bridge to the phone's host application. Its object "KZQSDKManager" outlives the scenes and carries the
// managers, so that the host's answers reach them. A manager is found by its class and describes exactly its callbacks
// as functions; nothing else can be called from outside.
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
    // At the start of every game. The first call starts the bridge.
    static void InitSDK();
    static void Shutdown();

    // The manager of this class, added where it is missing.
    template<class T>
    static engine::Ref<T> AddSdkComponent() {
        return Instance()->Node().GetOrAdd<T>();
    }

    // The features that the host switches. An answer is kept until somebody asks with refresh.
    bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh);
    void SetSDKFunctionState(SDKOpenFunction function, bool state);
    // The buttons show while the feature is on, also when that changes, and trigger it.
    void BindFunctionBtn(SDKOpenFunction function, const std::vector<engine::Ref<engine::Button>>& buttons);
    void ReshsdkFunctionBtnState(SDKOpenFunction function);
    // Bring the video buttons up to date.
    void CheckVideoIsReady();
    void ChangeVideoBtnState(bool isReady);

    // What starts a game by its name when the host asks for it; one action at a time.
    void AdddStartGameAction(engine::Callback<void(const std::string&)> action) { startGame_ = std::move(action); }

    // The SDK of another distribution platform, where the build has one.
    std::shared_ptr<ISDK> OtherPlatformSdk;
    std::shared_ptr<WXSdkManager> wxSdkManager;

    // With the code of the host's back button.
    engine::Event<void(const std::string&)> BackPressed;
    // The game handles the back key by itself.
    bool IsIgnoreBackKey = false;
    // No toast when a video is asked for and none is ready.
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
