#pragma once
#include <functional>
#include <memory>
#include <string>

namespace accounts {

// The account service for play and tests: it speaks the protocol of common/account/HttpProtocol.hpp over plain http, to
// programs of this device only.
//
//     AccountService service("accounts.db");
//     service.Start();                       // at service.Address()
class AccountService {
public:
    // What goes wrong with a request. It takes effect at the service all the same, but for Refused.
    enum class Fault {
        None,
        Refused,  // the service has an error and does nothing
        Cut,      // the line is cut before the answer
        Twice,    // the request arrives twice
        Nonsense, // the answer is no JSON
        Empty,    // it says that all went well, and nothing else
        Held      // the answer waits until Release
    };

    // Its data lie in one file; ":memory:" forgets them.
    explicit AccountService(const std::string& file);
    ~AccountService();

    // Port 0 takes a free one.
    void Start(int port = 0);
    // "127.0.0.1:8311"
    std::string Address() const;

    // Asked for each request, on threads of the service.
    void SetFaults(std::function<Fault(const std::string& path)> faults);
    void Release(); // until all are on their way
    // How many answers are held.
    std::size_t Held() const;
    // All logins end, as after a long time.
    void ExpireTokens();
    // Nobody is known any more, as after an older backup.
    void ForgetUsers();
    // What is saved for the user of this id.
    std::string Stored(const std::string& userId, const std::string& key);

private:
    struct Server;
    std::unique_ptr<Server> server_;
};

}
