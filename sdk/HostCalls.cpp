#include "sdk/HostCalls.hpp"
#include "engine/scene/World.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"

namespace GameFramework {
namespace {

HostApplication* application = nullptr;

}

void SetHostApplication(HostApplication* host) { application = host; }
HostApplication* CurrentHostApplication() { return application; }
bool HostAnswers() { return application && !AppSetting::IsIgnoreSDK; }

void HostAnswer(std::string callback, std::string text) {
    engine::TheWorld().SendMessage("KZQSDKManager", std::move(callback), std::move(text));
}

std::string PersonalText(const std::string& text) {
    if (!GlobalData::IsReleaseVersion()) return text;
    std::u32string characters = ToCharacters(text);
    std::string end;
    for (std::size_t i = characters.size() > 4 ? characters.size() - 4 : characters.size(); i < characters.size(); ++i)
        AppendCharacter(end, characters[i]);
    return "***" + end;
}

Value HostClass::Call(std::string_view method, const Values& arguments) const {
    return HostAnswers() ? application->Call(name_, method, arguments) : Value();
}

}
