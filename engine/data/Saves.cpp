#include "engine/data/Saves.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Background.hpp"
#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <unistd.h>
#include <vector>

namespace engine {
namespace fs = std::filesystem;
namespace {

struct Save {
    fs::path path;
    // Earlier content of the same file may still be on its way.
    int copy = 0;
    fs::path Beside() const { return path.string() + ".new" + (copy == 0 ? "" : std::to_string(copy)); }
};

// Never destroyed: the background may still work while the program ends.
struct Saves {
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<Save> waiting; // the first is being flushed
    std::vector<Save> failed;
};
Saves& TheSaves() {
    static Saves& saves = *new Saves;
    return saves;
}

// A file's content, or a folder's list of names.
void Flush(const fs::path& path) {
    const int file = open(path.c_str(), O_RDONLY);
    const bool flushed = file >= 0 && fsync(file) == 0;
    const int error = errno;
    if (file >= 0) close(file);
    if (!flushed) throw FileError(path.string() + ": " + std::strerror(error));
}

bool Finish(const Save& save) {
    try {
        Flush(save.Beside());
        fs::rename(save.Beside(), save.path);
        Flush(save.path.parent_path());
        return true;
    } catch (...) {
        LogError("Saving a file", std::current_exception());
        return false;
    }
}

void FlushWaiting() {
    Saves& saves = TheSaves();
    std::unique_lock lock(saves.mutex);
    while (!saves.waiting.empty()) {
        const Save save = saves.waiting.front();
        lock.unlock();
        const bool finished = Finish(save);
        lock.lock();
        std::erase_if(saves.failed, [&](const Save& each) { return each.path == save.path; });
        if (!finished) saves.failed.push_back(save);
        saves.waiting.pop_front();
        saves.changed.notify_all();
    }
}

fs::path Whole(const std::string& path) {
    const fs::path whole = fs::absolute(path).lexically_normal();
    return whole.has_filename() ? whole : whole.parent_path();
}

template<class Matches>
void WaitFor(const std::string& path, const Matches& matches) {
    Saves& saves = TheSaves();
    std::unique_lock lock(saves.mutex);
    if (saves.waiting.empty()) return;
    saves.changed.wait(lock, [&, whole = Whole(path)] {
        return std::ranges::none_of(saves.waiting, [&](const Save& each) { return matches(each.path, whole); });
    });
}

}

void SaveFile(const std::string& path, std::string_view content) {
    Saves& saves = TheSaves();
    Save save{Whole(path)};
    if (fs::is_directory(save.path)) throw FileError(path + ": is a folder");
    {
        std::scoped_lock lock(saves.mutex);
        for (const Save& each : saves.waiting)
            if (each.path == save.path) save.copy = each.copy + 1;
        FileStream stream(save.Beside());
        std::error_code ignored; // a file system without owners
        fs::permissions(save.Beside(), fs::perms::owner_read | fs::perms::owner_write, ignored);
        stream.Write(content);
        stream.Close();
        saves.waiting.push_back(std::move(save));
        if (saves.waiting.size() > 1) return;
    }
    RunInBackground(FlushWaiting);
}

bool FinishSaves() {
    Saves& saves = TheSaves();
    {
        std::unique_lock lock(saves.mutex);
        saves.changed.wait(lock, [&] { return saves.waiting.empty(); });
        if (saves.failed.empty()) return true;
        saves.waiting.assign(saves.failed.begin(), saves.failed.end());
    }
    FlushWaiting();
    std::scoped_lock lock(saves.mutex);
    return saves.failed.empty();
}

void FinishSave(const std::string& path) { WaitFor(path, std::equal_to<fs::path>()); }
void FinishSavesBelow(const std::string& folder) {
    WaitFor(folder, [](const fs::path& file, const fs::path& whole) {
        return std::mismatch(whole.begin(), whole.end(), file.begin(), file.end()).first == whole.end();
    });
}

}
