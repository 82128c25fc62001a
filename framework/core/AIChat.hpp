#pragma once
#include "engine/data/WebRequest.hpp"
#include "framework/core/GameFramework.hpp"
#include <boost/describe/class.hpp>

namespace GameFramework {

struct MessagesData {
    std::string role, content;
};
BOOST_DESCRIBE_STRUCT(MessagesData, (), (role, content))

// A conversation with the chat service that the settings name. It remembers what was said before.
//
//     AIMgr::Instance()->CreateAIChat()->Ask("Who are you?", [](const std::string& answer) { ... });
class AIChat : public Counted {
public:
    using AnswerHandler = Callback<void(const std::string& answer)>;

    // The handler gets the answer or, if the service can't be reached, an error text in colour. Malformed answers are
    // only logged.
    void Ask(std::string question, AnswerHandler onAnswer);
    // Cancels pending questions; their handlers are never called.
    void Dispose();

private:
    friend class AIMgr;
    struct Request {
        Own<WebRequest> webRequest;
        AnswerHandler onAnswer;
    };
    void Check();
    void TakeAnswer(const Request& request);

    std::vector<MessagesData> messages_;
    std::vector<Request> requests_;
};

}
