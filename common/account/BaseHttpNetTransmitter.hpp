#pragma once
#include "common/account/HttpExchange.hpp"

namespace GameFramework {

// Sends requests for a set of protocols, each with its address and a handler for the answer. HttpManager creates,
// updates and owns it.
class BaseHttpNetTransmitter : public Counted {
public:
    using Handler = Callback<void(const std::string& answer)>;

    int Id() const { return id_; }
    const std::string& BaseUrl() const { return baseUrl_; }
    void SetBaseUrl(const std::string& url) { baseUrl_ = url; }

    // An id keeps its first address and handler.
    void AddHttpProtocol(int protocolId, const std::string& url, Handler handler);
    // ended is called last, however the request ends, and even if it can't be sent.
    void Send(int protocolId, const IRequesData& request, Callback<void(HttpOutcome)> ended = {});

    // After this it sends nothing more and ignores pending answers.
    virtual void Dispose();
    virtual void InitProtocol() {}
    virtual void Update() {}

private:
    void OnAnswer(int protocolId, const std::string& answer);
    struct Protocol {
        std::string url;
        Handler answered;
    };
    static inline int lastId_ = 0;

    int id_ = ++lastId_;
    std::string baseUrl_;
    OrderedMap<int, Protocol> protocols_;
    bool disposed_ = false;
};

}
