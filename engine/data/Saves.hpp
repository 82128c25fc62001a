#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Writes a file that has to outlive a power cut and that only its owner may read. Flushing takes the disk a frame's time,
// so that goes on in the background, in the order of the calls; all functions of Files.hpp find the new content at once.
// Raises FileError where the disk refuses.
void SaveFile(const std::string& path, std::string_view content);

// Files that have to agree, such as the player's gold and the tasks that paid it: of all that is saved while one of
// these lives, everything gets its new content or nothing does, whenever the program is killed. While the disk refuses
// one of them, SaveFile raises its error and the whole group waits for the next save. Reading one of the files
// meanwhile ends the group there.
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
// At the start of the program, before anything is read: ends what a kill has interrupted.
void CompleteSaves();

// Waits until all that was saved lies safe: before the application may be ended, before the host hears that a purchase was
// given. False while something can't get there; the next call tries again.
bool FinishSaves();
// Waits for one file, or for all below a folder.
void FinishSave(const std::string& path);
void FinishSavesBelow(const std::string& folder);
// After FinishSave: what the disk has refused is the file's content all the same, for who reads it before there is room.
std::optional<std::string> RefusedSave(const std::string& path);
// The names of files in this folder that the disk may have nothing of yet.
std::vector<std::string> RefusedSavesIn(const std::string& folder);

// FinishSavesBelow for who deletes, replaces or moves a file or a folder. What the disk has refused there is held back until
// that has worked; then it won't come back, or waits for room in the new place. Otherwise it goes on waiting as before.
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
