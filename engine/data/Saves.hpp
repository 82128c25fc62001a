#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Writes a file that must survive a power cut and that only its owner may read. Flushing it takes as long as a frame,
// so that happens in the background, in the order of the calls; all functions in Files.hpp see the new content at once.
// Throws FileError if the disk refuses.
void SaveFile(const std::string& path, std::string_view content);

// For files that must agree, such as the player's gold and the tasks that paid it. Of everything saved while one of
// these exists, either all files get their new content or none does, whenever the program is killed. If the disk
// refuses one of them, SaveFile throws and the whole group waits for the next save. Copying, moving, deleting or
// listing them in between ends the group there.
//
//     SaveTogether group;
//     SaveFile(gold, ...);
//     SaveFile(tasks, ...);
class SaveTogether {
public:
    SaveTogether();
    ~SaveTogether();
    SaveTogether(const SaveTogether&) = delete;
};
// Call this at program start, before anything is read: it finishes the saves that a kill has interrupted.
void CompleteSaves();

// Waits until everything saved is safely on disk. Call it before the application may be ended, and before the host
// hears that a purchase was delivered. Returns false if something can't be written; the next call tries again.
bool FinishSaves();
// Waits for one file, or for everything below a folder.
void FinishSave(const std::string& path);
void FinishSavesBelow(const std::string& folder);
// What was saved last, as long as it isn't on disk or the disk refuses it. Readers get it here without waiting.
std::optional<std::string> UnfinishedSave(const std::string& path);
// The names of this folder's refused files. They may not be on disk at all.
std::vector<std::string> RefusedSavesIn(const std::string& folder);

// Like FinishSavesBelow, for code that deletes, replaces or moves a file or folder. It holds back what the disk has
// refused there. Once the operation has succeeded, call Forget, so that this doesn't come back, or MoveTo, so that it
// waits for room in the new place. Otherwise, it goes on waiting as before.
class RefusedSaves {
public:
    explicit RefusedSaves(const std::string& path);
    ~RefusedSaves();
    RefusedSaves(const RefusedSaves&) = delete;

    bool Empty() const { return contents_.empty(); }
    void Forget() { contents_.clear(); }
    void MoveTo(const std::string& path);

private:
    std::string path_;
    std::vector<std::pair<std::string, std::string>> contents_; // by path
};

}
