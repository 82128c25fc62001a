#pragma once
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/PrivateTexts.hpp"

// The only way to reach the phone's host application: call its classes' static methods by name. Answers arrive as
// messages to the object "KZQSDKManager" in a later frame.
namespace GameFramework {

// The host application. The desktop, a phone and the tests each have their own.
class HostApplication {
public:
    virtual ~HostApplication() = default;
    // Arguments are std::string, bool, int, std::int64_t, float, or a vector of int or std::string; the result is one
    // of the first five, or null. Anything that takes time answers later, through HostAnswer.
    virtual Value Call(std::string_view hostClass, std::string_view method, const Values& arguments) = 0;
};

// Null removes the host; every call then returns its default. The caller keeps the host alive.
void SetHostApplication(HostApplication* host);
HostApplication* CurrentHostApplication();
// Whether calls reach a host: one is set, and the SDK is not ignored.
bool HostAnswers();

// For hosts, from any thread: delivers an answer in the next frame. The callback must be listed as a function in the
// class description of a manager on that object; managers list only their callbacks there.
void HostAnswer(std::string callback, std::string text = {});

// A class of the host application.
//
//     bool wifi = AndroidClass::GameActHelper.CallStatic<bool>("isWifi");
//     AndroidClass::GameActHelper.CallStatic("showToast", text);
//
// R is void, bool, int, std::int64_t, float, std::string, or std::optional<std::string> where a missing text differs
// from an empty one. While the SDK is ignored, nothing is called and the default of R is returned.
//
// CallLogged also logs the call, without secrets. The text says how the arguments appear in the log:
//
//     AndroidClass::GameActHelper.CallLogged<int>(LogTAG::SDK, "playEffect", "path[{0}]isLoop[{1}]", path, isLoop);
class HostClass {
public:
    explicit constexpr HostClass(std::string_view name) : name_(name) {}

    template<class R = void, class... Args>
    R CallStatic(std::string_view method, const Args&... arguments) const {
        Value answer = Call(method, {Value(arguments)...});
        if constexpr (std::is_same_v<R, bool>) return answer.ToBool();
        if constexpr (std::is_same_v<R, int>) return answer.ToInt();
        if constexpr (std::is_same_v<R, std::int64_t>) return answer.ToInt64();
        if constexpr (std::is_same_v<R, float>) return answer.ToFloat();
        if constexpr (std::is_same_v<R, std::string>) return answer.IsNull() ? std::string() : answer.ToText();
        if constexpr (std::is_same_v<R, std::optional<std::string>>)
            return answer.IsNull() ? std::nullopt : std::optional(answer.ToText());
    }

    template<class R = void, class... Args>
    R CallLogged(LogTAG tag, std::string_view method, std::string_view argumentTexts, const Args&... arguments) const {
        std::string line = "调用安卓" + std::string(method) + (std::is_void_v<R> ? ": " : ":: ");
        if constexpr (std::is_void_v<R>) {
            CallStatic(method, arguments...);
            if (HostAnswers()) CLog::Log(tag, WithoutSecrets(line + Format(argumentTexts, arguments...)));
        } else {
            R answer = CallStatic<R>(method, arguments...);
            if (HostAnswers())
                CLog::Log(tag, WithoutSecrets(line + Format(argumentTexts, arguments...) + " 返回值为：[" +
                                              Value(answer).ToText() + "]"));
            return answer;
        }
    }

private:
    Value Call(std::string_view method, const Values& arguments) const;
    std::string_view name_;
};

struct AndroidClass {
    static constexpr HostClass GameActHelper{"com.skelmor.game.GameActHelper"};
    static constexpr HostClass BaseActivityHelper{"com.skelmor.common.BaseActivityHelper"};
    static constexpr HostClass UserAppHelper{"com.skelmor.common.UserAppHelper"};
    static constexpr HostClass AdsManagerTemplate{"com.skelmor.ad.AdsManagerTemplate"};
    static constexpr HostClass Cocos2dxAdsViewHelper{"com.skelmor.game.feed.Cocos2dxAdsViewHelper"};
    static constexpr HostClass FeedAdsGameHelper{"com.skelmor.game.feed.FeedAdsGameHelper"};
    static constexpr HostClass AdsManager{"com.skelmor.ad.AdsManager"};
    static constexpr HostClass ShareHelper{"com.skelmor.game.helper.ShareHelper"};
    static constexpr HostClass PayManagerTemplate{"com.skelmor.ad.PayManagerTemplate"};
};

}
