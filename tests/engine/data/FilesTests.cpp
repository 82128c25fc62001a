#include "engine/data/Files.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "engine/time/Background.hpp"
#include "support/TemporaryFolder.hpp"
#include <csignal>
#include <future>
#include <gtest/gtest.h>
#include <sys/ptrace.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace engine;

TEST(Files, WritesWholeFilesAndMakesTheirFolders) {
    TemporaryFolder folder;
    const std::string path = folder / "a/b/c.txt";
    WriteFile(path, "old");
    WriteFile(path, "\xEF\xBB\xBFone\r\ntwo\n");
    AppendToFile(path, "three");
    EXPECT_EQ(ReadLines(path), (std::vector<std::string>{"one", "two", "three"}));
    EXPECT_EQ(FileSize(path), 17);
    EXPECT_EQ(FilesIn(folder / "a/b"), std::vector{path}) << "nothing else is left beside it";

    CopyFile(path, folder / "copy.txt");
    MoveFile(folder / "a", folder / "moved");
    EXPECT_EQ(FilesBelow(folder.path), (std::vector{folder / "copy.txt", folder / "moved/b/c.txt"}));
    DeleteFolder(folder / "moved");
    DeleteFile(folder / "missing.txt");
    EXPECT_FALSE(FolderExists(folder / "moved"));
}

TEST(Files, WhatTheDiskRefusesIsAnErrorOfItsOwnKind) {
    TemporaryFolder folder;
    WriteFile(folder / "file", "x");
    EXPECT_THROW(ReadFile(folder / "missing"), FileError);
    EXPECT_THROW(ReadFile(folder.path), FileError);
    EXPECT_THROW(WriteFile(folder / "file/below", "y"), FileError);
    EXPECT_THROW(FilesIn(folder / "missing"), FileError);
    EXPECT_THROW(MoveFile(folder / "missing", folder / "x"), FileError);
}

TEST(Preferences, AreThereInTheNextRun) {
    TemporaryFolder folder;
    Preferences preferences(folder / "p.json");
    EXPECT_EQ(preferences.GetInt("language", -1), -1);
    preferences.Set("language", 3);
    preferences.Set("scale", 1.5f);
    preferences.Set("name", "兵");
    preferences.Save();
    Preferences next(folder / "p.json");
    EXPECT_EQ(next.GetInt("language"), 3);
    EXPECT_EQ(next.GetFloat("scale"), 1.5f);
    EXPECT_EQ(next.GetText("name"), "兵");
    EXPECT_EQ(next.GetText("language", "none"), "none");
}

TEST(Saves, AreReadAtOnceAndSafeWhenFinished) {
    TemporaryFolder folder;
    const std::string path = folder / "a/save";
    std::promise<void> read;
    const std::shared_future isRead = read.get_future().share();
    for (int i = 0; i < 4; ++i) // until then, no thread is free to flush
        RunInBackground([isRead] { isRead.wait_for(std::chrono::seconds(5)); });
    for (int i = 0; i < 20; ++i) {
        SaveFile(path, std::to_string(i));
        SaveFile(folder / "other", std::to_string(i));
    }
    EXPECT_EQ(ReadFile(path), "19");
    EXPECT_FALSE(std::filesystem::exists(path)) << "the reader waited for the disk";
    read.set_value();
    EXPECT_TRUE(FinishSaves());
    EXPECT_EQ(FilesBelow(folder.path), (std::vector{folder / "other", path})) << "nothing else is left beside them";
}

TEST(Saves, ThatBelongTogetherWaitForEachOtherOnAFullDisk) {
    TemporaryFolder folder;
    const std::string before = std::exchange(Folders().persistent, folder.path);
    const std::string gold = folder / "gold", tasks = folder / "tasks", more(1000, '.');
    rlimit room;
    getrlimit(RLIMIT_FSIZE, &room);
    signal(SIGXFSZ, SIG_IGN);
    auto setRoom = [&](rlim_t bytes) {
        const rlimit limit{bytes, room.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    };
    auto buy = [&](const std::string& number) {
        const SaveTogether group;
        SaveFile(gold, number);
        SaveFile(tasks, number + more);
    };
    buy("1");
    EXPECT_TRUE(FinishSaves());
    setRoom(500);
    EXPECT_THROW(buy("2"), FileError);
    SaveFile(gold, "2, and some earned");
    EXPECT_THROW(SaveFile(tasks, "3" + more), FileError);
    EXPECT_FALSE(FinishSaves());
    EXPECT_EQ(std::filesystem::file_size(gold), 1u);
    EXPECT_EQ(ReadFile(gold), "2, and some earned") << "for who reads it before there is room";
    setRoom(room.rlim_cur);
    SaveFile(folder / "other", "");
    EXPECT_TRUE(FinishSaves());
    EXPECT_EQ(ReadFile(gold), "2, and some earned");
    EXPECT_EQ(ReadFile(tasks), "2" + more);
    EXPECT_EQ(FilesBelow(folder.path).size(), 3u);

    // Refused content moves with its file, even if none of it is on disk. A failed attempt to replace it changes
    // nothing.
    setRoom(500);
    EXPECT_THROW(buy("4"), FileError);
    {
        const SaveTogether group;
        EXPECT_THROW(SaveFile(folder / "user/new", "5" + more), FileError);
    }
    EXPECT_THROW(WriteFile(tasks, "6" + more), FileError);
    EXPECT_FALSE(FileExists(tasks + ".new")) << "it takes the room that is left";
    EXPECT_EQ(ReadFile(tasks), "4" + more);
    AppendToFile(gold, ", and one found");
    EXPECT_EQ(ReadFile(gold), "4, and one found");
    EXPECT_THROW(MoveFile(folder / "user/new", folder / "user/new/below"), FileError);
    MoveFile(tasks, folder / "moved");
    MoveFile(folder / "user", folder / "other user");
    EXPECT_EQ(FilesIn(folder / "other user"), std::vector{folder / "other user/new"});
    MoveFile(folder / "other user/new", folder / "new");
    EXPECT_FALSE(FileExists(tasks));
    setRoom(room.rlim_cur);
    EXPECT_TRUE(FinishSaves());
    EXPECT_EQ(ReadFile(folder / "moved"), "4" + more);
    EXPECT_EQ(ReadFile(folder / "new"), "5" + more);
    EXPECT_FALSE(FileExists(tasks));

    setRoom(500);
    EXPECT_THROW(buy("7"), FileError);
    DeleteFile(tasks);
    setRoom(room.rlim_cur);
    EXPECT_TRUE(FinishSaves());
    EXPECT_FALSE(FileExists(tasks)) << "it came back";
    Folders().persistent = before;
}

// Another process saves two files again and again. Each time it is killed one system call later.
TEST(Saves, ThatBelongTogetherAgreeAfterAKillAtAnyMoment) {
    TemporaryFolder folder;
    const std::string before = std::exchange(Folders().persistent, folder.path);
    const std::string gold = folder / "user/gold", tasks = folder / "tasks";
    auto save = [&](const std::string& content) {
        const SaveTogether group;
        for (const std::string& path : {gold, tasks}) {
            SaveFile(path, content);
            ReadFile(path); // doesn't separate them
        }
    };
    int completed = 0;
    bool ended = false;
    for (int calls = 1; !ended; ++calls) {
        int status = 0;
        save("old");
        ASSERT_TRUE(FinishSaves());
        const pid_t child = fork();
        if (child == 0) {
            SetBackgroundThreads(false);
            if (ptrace(PTRACE_TRACEME) != 0) _exit(1);
            raise(SIGSTOP);
            save("new");
            _exit(0);
        }
        waitpid(child, &status, 0);
        if (WIFEXITED(status)) {
            Folders().persistent = before;
            GTEST_SKIP() << "no process may watch another one here";
        }
        for (int i = 0; i < 2 * calls && WIFSTOPPED(status); ++i) { // it stops before and after a call
            ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
            waitpid(child, &status, 0);
        }
        ended = WIFEXITED(status);
        if (!ended) {
            kill(child, SIGKILL);
            waitpid(child, &status, 0);
        }
        const bool wasCommitted = FileExists(folder / "Saves.list");
        completed += wasCommitted;
        CompleteSaves();
        ASSERT_EQ(ReadFile(gold), ReadFile(tasks)) << "after " << calls << " calls";
        if (wasCommitted || ended) ASSERT_EQ(ReadFile(gold), "new");
    }
    EXPECT_GT(completed, 5) << "kills while the files were being replaced";
    Folders().persistent = before;
}

TEST(Saves, FromSomebodyElseMoveNoOtherFiles) {
    TemporaryFolder folder;
    const std::string before = std::exchange(Folders().persistent, folder / "saves");
    for (const char* list : {"gift\n../start\n", "../letter\ngift\n"}) {
        WriteFile(folder / "saves/gift", "gift");
        WriteFile(folder / "letter", "letter");
        WriteFile(folder / "saves/Saves.list", list);
        CompleteSaves();
        EXPECT_EQ(FilesBelow(folder.path), (std::vector{folder / "letter", folder / "saves/gift"})) << list;
        EXPECT_EQ(ReadFile(folder / "saves/gift"), "gift");
    }
    Folders().persistent = before;
}
