#pragma once
#include <functional>
#include <memory>
#include <string>

namespace accounts {

// The account service for play and tests. It speaks the protocol of common/account/HttpProtocol.hpp over plain HTTP,
// and only to programs on this device.
//
//     AccountService service("accounts.db");
//     service.Start();                       // at service.Address()
class AccountService {
public:
    // How a request fails. The service still carries it out, except for Refused.
    enum class Fault {
        None,
        Refused,  // the service reports an error and does nothing
        Cut,      // the connection breaks before the answer
        Twice,    // the request arrives twice
        Nonsense, // the answer isn't JSON
        Empty,    // the answer says that all went well, and nothing else
        Held      // the answer waits for Release
    };

    // Keeps its data in this file, or only in memory with ":memory:".
    explicit AccountService(const std::string& file);
    ~AccountService();

    // Port 0 picks a free port.
    void Start(int port = 0);
    // "127.0.0.1:8311"
    std::string Address() const;

    // `faults` is called for each request, on the service's threads.
    void SetFaults(std::function<Fault(const std::string& path)> faults);
    void Release(); // returns when all held answers are on their way
    // How many answers are held.
    std::size_t Held() const;
    // Ends all logins, as if a long time had passed.
    void ExpireTokens();
    // Forgets all users, as if an old backup had been restored.
    void ForgetUsers();
    // What is saved for the user with this id.
    std::string Stored(const std::string& userId, const std::string& key);

private:
    struct Server;
    std::unique_ptr<Server> server_;
};

}
