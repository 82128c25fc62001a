#include "engine/data/Saves.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Background.hpp"
#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <set>
#include <unistd.h>
#include <vector>

namespace engine {
namespace fs = std::filesystem;
namespace {

struct Save {
    fs::path path;
    std::string content;
    // Numbers the saves of one file, as an earlier one may still be in progress.
    int copy = 0;
    bool isBeside = false;
    fs::path Beside() const { return path.string() + ".new" + (copy == 0 ? "" : std::to_string(copy)); }
};
using Group = std::vector<Save>;

bool Has(const Group& group, const fs::path& path) {
    return std::ranges::find(group, path, &Save::path) != group.end();
}

// Never destroyed: background threads may still use it while the program ends.
struct Saves {
    std::mutex mutex;
    std::condition_variable changed;
    Group open; // not complete yet
    int together = 0;
    std::deque<Group> waiting; // the first is being flushed
    Group failed;              // refused, so not on disk; the next group includes it
};
Saves& TheSaves() {
    static Saves& saves = *new Saves;
    return saves;
}

void Write(Save& save) {
    FileStream stream(save.Beside());
    std::error_code ignored; // some file systems have no owners
    fs::permissions(save.Beside(), fs::perms::owner_read | fs::perms::owner_write, ignored);
    stream.Write(save.content);
    stream.Close();
    save.isBeside = true;
}

void Unwrite(Save& save) {
    std::error_code ignored;
    fs::remove(save.Beside(), ignored);
    save.isBeside = false;
}

// Flushes a file's content or a folder's entries.
void Flush(const fs::path& path) {
    const int file = open(path.c_str(), O_RDONLY);
    const bool flushed = file >= 0 && fsync(file) == 0;
    const int error = errno;
    if (file >= 0) close(file);
    if (!flushed) throw FileError(path.string() + ": " + std::strerror(error));
}

// Lists a group's files while they replace the old ones.
fs::path GroupList() { return fs::path(Folders().persistent) / "Saves.list"; }

// With paths relative to the list, as an update of the application may move everything.
void WriteList(const Group& group) {
    const fs::path list = GroupList(), beside = list.string() + ".new";
    FileStream stream(beside);
    for (const Save& save : group)
        for (const fs::path& path : {save.Beside(), save.path})
            stream.Write(path.lexically_proximate(list.parent_path()).string() + "\n");
    stream.Close();
    Flush(beside);
    fs::rename(beside, list);
    Flush(list.parent_path());
}

void RemoveList() {
    if (fs::remove(GroupList())) Flush(GroupList().parent_path());
}

// Whether `file` is new content for `path`, named as in Save::Beside.
bool IsBeside(std::string_view file, const std::string& path) {
    const std::string start = path + ".new";
    return file.starts_with(start) && file.find_first_not_of("0123456789", start.size()) == file.npos;
}

bool Finish(Group& group) {
    const bool together = group.size() > 1;
    try {
        for (Save& save : group) {
            if (!save.isBeside) Write(save);
            Flush(save.Beside());
        }
        if (together) WriteList(group);
        std::set<fs::path> folders;
        for (const Save& save : group) {
            fs::rename(save.Beside(), save.path);
            folders.insert(save.path.parent_path());
        }
        for (const fs::path& folder : folders) Flush(folder);
        if (together) RemoveList();
        return true;
    } catch (...) {
        LogError("Saving files", std::current_exception());
        // A leftover list would claim files that are saved later.
        if (together) Guarded("Saving files", RemoveList);
        std::ranges::for_each(group, Unwrite);
        return false;
    }
}

void TakeFailed(Group& group) {
    for (Save& save : std::exchange(TheSaves().failed, {}))
        if (!Has(group, save.path)) group.push_back(std::move(save));
}

void FlushWaiting() {
    Saves& saves = TheSaves();
    std::unique_lock lock(saves.mutex);
    while (!saves.waiting.empty()) {
        Group& group = saves.waiting.front(); // others only read its paths and contents
        lock.unlock();
        const bool finished = Finish(group);
        lock.lock();
        if (!finished) saves.failed = std::move(group);
        saves.waiting.pop_front();
        if (!saves.waiting.empty()) TakeFailed(saves.waiting.front());
        saves.changed.notify_all();
    }
}

// Hands the open group to the background.
void CloseGroup(std::unique_lock<std::mutex>& lock) {
    Saves& saves = TheSaves();
    if (saves.open.empty()) return;
    TakeFailed(saves.open);
    saves.waiting.push_back(std::exchange(saves.open, {}));
    if (saves.waiting.size() > 1) return;
    lock.unlock();
    RunInBackground(FlushWaiting);
    lock.lock();
}

fs::path Whole(const std::string& path) {
    const fs::path whole = fs::absolute(path).lexically_normal();
    return whole.has_filename() ? whole : whole.parent_path();
}

// True for the folder itself, too.
bool IsBelow(const fs::path& file, const fs::path& folder) {
    return std::mismatch(folder.begin(), folder.end(), file.begin(), file.end()).first == folder.end();
}

template<class Matches>
void WaitFor(const std::string& path, const Matches& matches) {
    Saves& saves = TheSaves();
    std::unique_lock lock(saves.mutex);
    if (saves.waiting.empty() && saves.open.empty()) return;
    const fs::path whole = Whole(path);
    auto concerns = [&](const Group& group) {
        return std::ranges::any_of(group, [&](const Save& each) { return matches(each.path, whole); });
    };
    if (concerns(saves.open)) CloseGroup(lock);
    saves.changed.wait(lock, [&] { return std::ranges::none_of(saves.waiting, concerns); });
}

}

void SaveFile(const std::string& path, std::string_view content) {
    Saves& saves = TheSaves();
    Save save{Whole(path), std::string(content)};
    std::unique_lock lock(saves.mutex);
    auto stepAside = [&](const Group& group) {
        for (const Save& each : group)
            if (each.path == save.path) save.copy = each.copy + 1;
    };
    stepAside(saves.failed); // a waiting group may include them
    std::ranges::for_each(saves.waiting, stepAside);
    std::erase_if(saves.open, [&](Save& each) { return each.path == save.path && (Unwrite(each), true); });
    try {
        if (fs::is_directory(save.path)) throw FileError(path + ": is a folder");
        Write(save);
    } catch (...) {
        Unwrite(save);
        // The rest of its group must not be saved without it.
        if (saves.together > 0) saves.open.push_back(std::move(save));
        throw;
    }
    saves.open.push_back(std::move(save));
    if (saves.together == 0) CloseGroup(lock);
}

SaveTogether::SaveTogether() {
    std::scoped_lock lock(TheSaves().mutex);
    ++TheSaves().together;
}

SaveTogether::~SaveTogether() {
    std::unique_lock lock(TheSaves().mutex);
    if (--TheSaves().together == 0) CloseGroup(lock);
}

void CompleteSaves() {
    const std::string list = GroupList();
    if (!FileExists(list)) return;
    Guarded("Completing the last saves", [&] {
        const std::vector<std::string> names = ReadLines(list);
        const fs::path folder = fs::path(list).parent_path();
        for (std::size_t i = 0; i + 1 < names.size(); i += 2) {
            // Players share their saves, and a manipulated list could move any file of theirs.
            if (!IsBeside(names[i], names[i + 1])) throw FileError(list + ": names a file that is no save");
            if (fs::exists(folder / names[i])) fs::rename(folder / names[i], folder / names[i + 1]);
            Flush((folder / names[i + 1]).parent_path());
        }
    });
    Guarded("Completing the last saves", RemoveList);
}

bool FinishSaves() {
    Saves& saves = TheSaves();
    {
        std::unique_lock lock(saves.mutex);
        CloseGroup(lock);
        saves.changed.wait(lock, [&] { return saves.waiting.empty(); });
        if (saves.failed.empty()) return true;
        saves.waiting.push_back(std::exchange(saves.failed, {}));
    }
    FlushWaiting();
    std::scoped_lock lock(saves.mutex);
    return saves.failed.empty();
}

void FinishSave(const std::string& path) { WaitFor(path, std::equal_to<fs::path>()); }
void FinishSavesBelow(const std::string& folder) { WaitFor(folder, IsBelow); }

std::optional<std::string> UnfinishedSave(const std::string& path) {
    Saves& saves = TheSaves();
    std::scoped_lock lock(saves.mutex);
    const Save* newest = nullptr;
    auto look = [&, whole = Whole(path)](const Group& group) {
        for (const Save& each : group)
            if (each.path == whole) newest = &each;
    };
    look(saves.failed);
    std::ranges::for_each(saves.waiting, look);
    look(saves.open);
    return newest ? std::optional(newest->content) : std::nullopt;
}

std::vector<std::string> RefusedSavesIn(const std::string& folder) {
    Saves& saves = TheSaves();
    std::scoped_lock lock(saves.mutex);
    std::vector<std::string> names;
    for (const Save& save : saves.failed)
        if (save.path.parent_path() == Whole(folder)) names.push_back(save.path.filename());
    return names;
}

RefusedSaves::RefusedSaves(const std::string& path) : path_(Whole(path)) {
    FinishSavesBelow(path);
    Saves& saves = TheSaves();
    std::scoped_lock lock(saves.mutex);
    auto concerns = [this](const Save& save) { return IsBelow(save.path, path_); };
    for (const Save& save : saves.failed)
        if (concerns(save)) contents_.emplace_back(save.path, save.content);
    std::erase_if(saves.failed, concerns);
}

RefusedSaves::~RefusedSaves() {
    Saves& saves = TheSaves();
    std::scoped_lock lock(saves.mutex);
    for (auto& [path, content] : contents_) saves.failed.push_back({path, std::move(content)});
}

void RefusedSaves::MoveTo(const std::string& path) {
    const std::string to = Whole(path);
    for (auto& [each, content] : contents_) each.replace(0, path_.size(), to);
}

}
