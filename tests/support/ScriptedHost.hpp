#pragma once
#include "engine/app/Frame.hpp"
#include "framework/storage/AppSetting.hpp"
#include "sdk/HostCalls.hpp"
#include <algorithm>
#include <map>

// A host application that answers what a test tells it to, and remembers the calls.
//
//     ScriptedHost host;
//     host.answers["isWifi"] = true;
//     host.replies["showVideoStatic"] = [](auto&) { GameFramework::HostAnswer("afterVideo", R"({"result":"0"})"); };
struct ScriptedHost : GameFramework::HostApplication {
    std::map<std::string, engine::Value, std::less<>> answers;
    std::map<std::string, std::function<void(const engine::Values&)>, std::less<>> replies;
    // "showVideoStatic(1)", in their order.
    std::vector<std::string> calls;

    ScriptedHost() { GameFramework::SetHostApplication(this); }
    ~ScriptedHost() override {
        GameFramework::SetHostApplication(nullptr);
        GameFramework::AppSetting::IsIgnoreSDK = false;
    }

    engine::Value Call(std::string_view, std::string_view method, const engine::Values& arguments) override {
        std::string call(method);
        for (const engine::Value& argument : arguments)
            call += (&argument == &arguments[0] ? "(" : ",") + argument.ToText();
        calls.push_back(arguments.empty() ? call : call + ")");
        if (auto reply = replies.find(method); reply != replies.end()) reply->second(arguments);
        auto answer = answers.find(method);
        return answer == answers.end() ? engine::Value() : answer->second;
    }
    std::size_t Count(std::string_view call) const { return std::count(calls.begin(), calls.end(), call); }

    // Sends an answer and lets it arrive.
    static void Answer(std::string callback, std::string text = {}) {
        GameFramework::HostAnswer(std::move(callback), std::move(text));
        engine::RunFrame(0.02);
    }
};
