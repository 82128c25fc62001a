#include "framework/core/AIChat.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/ServiceSettings.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

struct AIPostData {
    std::vector<MessagesData> messages;
};
BOOST_DESCRIBE_STRUCT(AIPostData, (), (messages))

std::string ErrorLine(const std::string& error) { return "<color=#FF0500>[AI:]错误[" + error + "]</color>"; }

}

void AIChat::Ask(std::string question, AnswerHandler onAnswer) {
    if (!IsPrivateAddress(Services().chatAddress)) {
        onAnswer(ErrorLine("The chat service needs an https address"));
        return;
    }
    messages_.push_back({"user", std::move(question)});
    auto webRequest = Make<WebRequest>(Services().chatAddress);
    webRequest->SetHeader("Content-Type", "application/json;charset=UTF-8");
    webRequest->SetHeader("api-key", Services().chatAccessKey);
    webRequest->SetPostData(ToJson(AIPostData{messages_}));
    webRequest->Send();
    requests_.push_back({webRequest, std::move(onAnswer)});
}

void AIChat::Dispose() {
    for (const Request& request : std::exchange(requests_, {})) request.webRequest->Abort();
}

void AIChat::Check() {
    // One at a time, because a handler may ask the next question or end the conversation.
    auto isDone = [](const Request& request) { return request.webRequest->Done(); };
    for (auto done = requests_.begin(); (done = std::ranges::find_if(requests_, isDone)) != requests_.end();) {
        Request request = std::move(*done);
        requests_.erase(done);
        TakeAnswer(request);
    }
}

void AIChat::TakeAnswer(const Request& request) {
    if (!request.webRequest->Succeeded()) {
        request.onAnswer(ErrorLine(request.webRequest->ErrorText()));
        return;
    }
    const Json message = Json::Parse(request.webRequest->Answer())["choices"][0]["message"];
    if (!message.Has("content")) {
        LogWarning("解析服务器数据错误：the answer has no choices");
        return;
    }
    // A copy, because the list moves if the handler asks another question.
    const std::string answer = message["content"].ToText();
    messages_.push_back({"assistant", answer});
    request.onAnswer(answer);
}

}
