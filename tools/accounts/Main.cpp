#include "engine/base/Text.hpp"
#include "tools/accounts/service/AccountService.hpp"
#include <csignal>
#include <cstdio>

// Runs until it is interrupted.
int main(int argc, char** argv) {
    const std::string file = argc > 1 ? argv[1] : "accounts.db";
    const std::optional<int> port = argc > 2 ? engine::ParseInt(argv[2]) : 8311;
    if (argc > 3 || file.starts_with("-") || !port) {
        std::puts("accounts [FILE [PORT]]: an account service to play against, on this computer only.\n"
                  "It keeps its data in FILE (accounts.db) and listens on PORT (8311).");
        return 1;
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    sigprocmask(SIG_BLOCK, &ends, nullptr);
    try {
        accounts::AccountService service(file);
        service.Start(*port);
        std::printf("Play with: ACCOUNT_SERVICE=%s ./play\n", service.Address().c_str());
        std::fflush(stdout);
        int signal = 0;
        sigwait(&ends, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
