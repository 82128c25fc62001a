#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/WebRequest.hpp"
#include "engine/time/Background.hpp"
#include "support/HttpServer.hpp"
#include "support/TemporaryFolder.hpp"
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

using namespace engine;

namespace {

std::atomic<bool> isAsked = false, hasGivenUp = false;

void RunUntilDone(const Own<WebRequest>& request) {
    for (int i = 0; i < 5000 && !request->Done(); ++i) {
        RunFrame(0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

}

// The search for an address, as libcurl calls it. No name server answers for "silent.test".
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    if (!name || std::string_view(name) != "silent.test")
        return reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"))(name, service, hints, found);
    isAsked = true;
    std::this_thread::sleep_for(std::chrono::seconds(3));
    hasGivenUp = true;
    return EAI_AGAIN;
}

TEST(WebRequest, AnswersComeBetweenFrames) {
    HttpServer server([](const std::string& head, const std::string& body) -> HttpServer::Answer {
        if (head.starts_with("GET /missing")) return {404, "no such page"};
        bool token = head.find("token: second") != std::string::npos;
        return {200, head.substr(0, 4) + (token ? "token " : "") + body};
    });
    auto request = Make<WebRequest>(server.Address());
    request->SetHeader("token", "first");
    request->SetHeader("token", "second");
    request->SetPostData("{\"a\":1}");
    Result<bool> sent = request->Send();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_FALSE(request->Done());
    RunUntilDone(request);
    EXPECT_TRUE(request->Succeeded() && sent.Get());
    EXPECT_EQ(request->Answer(), "POSTtoken {\"a\":1}");

    auto missing = Make<WebRequest>(server.Address("/missing"));
    missing->Send();
    RunUntilDone(missing);
    EXPECT_TRUE(missing->HttpError());
    EXPECT_EQ(missing->Code(), 404);
    EXPECT_EQ(missing->Answer(), "no such page");
}

TEST(WebRequest, StreamsInSmallPiecesAndStopsWhenAborted) {
    std::string content(1'000'000, 'x');
    HttpServer server([&](const std::string&, const std::string&) { return HttpServer::Answer{200, content}; });
    auto request = Make<WebRequest>(server.Address());
    std::string streamed;
    std::size_t largest = 0;
    request->received.Add([&](std::string_view piece) {
        streamed += piece;
        largest = std::max(largest, piece.size());
    });
    request->Send();
    RunUntilDone(request);
    EXPECT_EQ(streamed, content);
    EXPECT_EQ(largest, 4096u);
    EXPECT_EQ(request->BytesReceived(), 1'000'000);
    EXPECT_EQ(request->Answer(), "");

    auto aborted = Make<WebRequest>(server.Address());
    int pieces = 0;
    aborted->received.Add([&](std::string_view) {
        if (++pieces == 2) aborted->Abort();
    });
    Result<bool> answer = aborted->Send();
    RunUntilDone(aborted);
    RunFrame(0.02);
    EXPECT_EQ(pieces, 2);
    EXPECT_FALSE(answer.Get());
}

TEST(WebRequest, ASilentNameServerHoldsUpNobodyElse) {
    HttpServer server([](const std::string&, const std::string&) { return HttpServer::Answer{200, "here"}; });
    auto aborted = Make<WebRequest>("http://silent.test/"), next = Make<WebRequest>(server.Address());
    aborted->Send();
    while (!isAsked) std::this_thread::yield();
    aborted->Abort();
    next->Send();
    RunUntilDone(next);
    EXPECT_EQ(next->Answer(), "here");
    EXPECT_FALSE(hasGivenUp);
}

TEST(WebRequest, ReadsFilesAndReportsWhatCannotBeReached) {
    TemporaryFolder folder;
    WriteFile(folder / "a b.txt", "兵");
    for (std::string scheme : {"", "file://"}) {
        auto request = Make<WebRequest>(scheme + (folder / "a b.txt"));
        request->Send();
        RunUntilDone(request);
        EXPECT_EQ(request->Answer(), "兵");
    }
    for (std::string address : {folder / "missing", std::string("http://127.0.0.1:1/")}) {
        auto request = Make<WebRequest>(address);
        request->Send();
        RunUntilDone(request);
        EXPECT_TRUE(request->NetworkError()) << address;
        EXPECT_FALSE(request->ErrorText().empty());
    }
}

TEST(WebRequest, WithoutThreadsTheNextFrameHasTheAnswer) {
    HttpServer server([](const std::string&, const std::string&) { return HttpServer::Answer{200, "now"}; });
    SetBackgroundThreads(false);
    auto request = Make<WebRequest>(server.Address());
    request->Send();
    EXPECT_FALSE(request->Done());
    RunFrame(0.02);
    SetBackgroundThreads(true);
    EXPECT_EQ(request->Answer(), "now");
}

TEST(WebRequest, WithoutThreadsASilentServerDoesNotHoldUpTheFrames) {
    HttpServer server([](const std::string&, const std::string&) { return HttpServer::Answer{.silent = true}; });
    SetBackgroundThreads(false);
    auto request = Make<WebRequest>(server.Address());
    request->Send();
    RunFrame(0.02);
    SetBackgroundThreads(true);
    EXPECT_FALSE(request->Done());
}

TEST(WebRequest, SecretsStayWithTheAddressTheyAreFor) {
    HttpServer server([](const std::string& head, const std::string&) -> HttpServer::Answer {
        if (head.find(" /there ") != std::string::npos) return {200, "arrived"};
        return {.code = 302, .headers = "Location: /there\r\n"};
    });
    auto open = Make<WebRequest>(server.Address()), secret = Make<WebRequest>(server.Address());
    secret->SetHeader("token", "mine");
    for (const Own<WebRequest>& request : {open, secret}) {
        request->Send();
        RunUntilDone(request);
    }
    EXPECT_EQ(open->Answer(), "arrived");
    EXPECT_TRUE(secret->HttpError());
}
