#pragma once
#include <functional>
#include <netinet/in.h>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// A local web server for one test. It answers one request at a time, on its own thread.
class HttpServer {
public:
    struct Answer {
        int code = 200;
        std::string body;
        // Faults: the connection breaks after this many bytes, or the answer never comes.
        std::size_t cutAfter = SIZE_MAX;
        bool silent = false;
        std::string headers = {}; // more headers, as whole lines
    };
    // Gets the request's head and body as they were received.
    using Handler = std::function<Answer(const std::string& head, const std::string& body)>;

    explicit HttpServer(Handler handler) : handler_(std::move(handler)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        bind(listening_, reinterpret_cast<sockaddr*>(&place), size);
        listen(listening_, 20);
        getsockname(listening_, reinterpret_cast<sockaddr*>(&place), &size);
        port_ = ntohs(place.sin_port);
        thread_ = std::thread([this] { Serve(); });
    }
    HttpServer(const HttpServer&) = delete;
    ~HttpServer() {
        shutdown(listening_, SHUT_RDWR);
        thread_.join();
        close(listening_);
        for (int client : silent_) close(client);
    }
    std::string Address(const std::string& path = "/") const {
        return "http://127.0.0.1:" + std::to_string(port_) + path;
    }

private:
    void Serve() {
        for (int client; (client = accept(listening_, nullptr, nullptr)) >= 0; close(client)) {
            std::string request;
            char buffer[4096];
            std::size_t head = std::string::npos, length = 0;
            while (head == std::string::npos || request.size() < head + 4 + length) {
                ssize_t count = recv(client, buffer, sizeof buffer, 0);
                if (count <= 0) break;
                request.append(buffer, static_cast<std::size_t>(count));
                head = request.find("\r\n\r\n");
                if (std::size_t at = request.find("Content-Length: "); at < head)
                    length = std::stoul(request.substr(at + 16));
            }
            if (head == std::string::npos) continue;
            Answer answer = handler_(request.substr(0, head), request.substr(head + 4));
            if (answer.silent) {
                silent_.push_back(dup(client));
                continue;
            }
            std::string text = "HTTP/1.1 " + std::to_string(answer.code) +
                               " X\r\nConnection: close\r\nContent-Length: " + std::to_string(answer.body.size()) + "\r\n" +
                               answer.headers + "\r\n" + answer.body.substr(0, answer.cutAfter);
            for (std::size_t sent = 0; sent < text.size();) {
                ssize_t count = send(client, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
                if (count <= 0) break;
                sent += static_cast<std::size_t>(count);
            }
        }
    }
    Handler handler_;
    int listening_ = socket(AF_INET, SOCK_STREAM, 0);
    int port_ = 0;
    std::vector<int> silent_;
    std::thread thread_;
};
