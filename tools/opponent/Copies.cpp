#include "tools/opponent/Copies.hpp"
#include <algorithm>
#include <atomic>
#include <cstdio>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

struct Header {
    int piece;
    std::size_t size;
};

// Runs in the copy.
void Work(int count, const std::function<Numbers(int)>& work, std::atomic<int>& next, std::FILE* results) {
    for (int piece = next++; piece < count; piece = next++) {
        const Numbers result = work(piece);
        const Header header{piece, result.size()};
        std::fwrite(&header, sizeof header, 1, results);
        std::fwrite(result.data(), sizeof(float), result.size(), results);
    }
}

}

std::vector<Numbers> DoInCopies(int count, const std::function<Numbers(int piece)>& work) {
    // The next piece that nobody is working on, in memory that all copies share.
    void* shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw std::runtime_error("No shared memory");
    auto& next = *new (shared) std::atomic<int>(0);
    std::vector<std::FILE*> files;
    std::fflush(nullptr); // or every copy would write what is still buffered
    const unsigned copies = std::max(std::thread::hardware_concurrency(), 1u);
    for (unsigned copy = 0; copy < copies; ++copy) {
        std::FILE* results = std::tmpfile();
        if (!results) throw std::runtime_error("No temporary file");
        const pid_t process = fork();
        if (process < 0) throw std::runtime_error("No more processes");
        if (process == 0) {
            try {
                Work(count, work, next, results);
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s\n", error.what());
            }
            std::fflush(results);
            _exit(0);
        }
        files.push_back(results);
    }
    while (wait(nullptr) > 0) {}
    munmap(shared, sizeof(std::atomic<int>));

    std::vector<Numbers> all(static_cast<std::size_t>(count));
    int done = 0;
    for (std::FILE* results : files) {
        std::rewind(results);
        for (Header header; std::fread(&header, sizeof header, 1, results) == 1; ++done) {
            Numbers& result = all.at(static_cast<std::size_t>(header.piece));
            result.resize(header.size);
            if (std::fread(result.data(), sizeof(float), result.size(), results) != result.size()) break;
        }
        std::fclose(results);
    }
    if (done != count) throw std::runtime_error("A copy of the game has failed");
    return all;
}
