#include "engine/time/Background.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/FilePathHelper.hpp"
#include "framework/storage/StringTools.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include "support/LogRecorder.hpp"
#include "support/StorageTest.hpp"
#include <csignal>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace GameFramework;

namespace {

std::string FromHex(std::string_view hex) {
    std::string bytes;
    for (std::size_t i = 0; i < hex.size(); i += 2)
        bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    return bytes;
}

FileManager& Files() { return FileManager::Instance(); }

using StoredFiles = StorageTest;

}

// The bytes were written by another program.
TEST_F(StoredFiles, EncipheredFormsStayReadable) {
    EXPECT_EQ(XXTEAHelper::Encrypt("Towers", "KipRaxon"), FromHex("55bccdbaa4b25aef343ad01e"));
    std::string path = GamePath::Instance().ReruRizaDataBasePath() + "Known.txt";
    WriteFile(path, FromHex("98f6b6e1a637463c439017a498639d79b994364a4cbfc2d84e24e21f"));
    EXPECT_EQ(EncryptedFileStore::ReadDataFile("Known", false), R"({"gold":5,"name":"塔"})");

    WriteFile(path, "bundle");
    EncryptedFileStore::EncryptAssetBundle(path);
    std::string bundle = ReadFile(path);
    EXPECT_EQ(bundle.size(), 512u + 6);
    EXPECT_EQ(bundle.substr(0, 16), FromHex("afa2225b09250c626f89bac746725c92"));
    EXPECT_EQ(bundle.substr(512), "bundle");
}

TEST_F(StoredFiles, DamageIsLoggedAndKeptForAnotherLook) {
    LogRecorder log;
    std::string path = GamePath::Instance().ReruRizaDataBasePath() + "Broken.txt";
    for (std::string bytes : {std::string("x"), std::string("no cipher text at all"), std::string(4000, '\xFF')}) {
        WriteFile(path, bytes);
        EXPECT_EQ(EncryptedFileStore::ReadDataFile("Broken", false), "");
        EXPECT_EQ(ReadFile(path + ".bad"), bytes);
    }
    EXPECT_TRUE(log.Has("读取[, Broken, ]本地文件发生异常:"));
    EXPECT_EQ(EncryptedFileStore::ReadDataFile("Missing", false), "");
    EXPECT_THROW(EncryptedFileStore::DecryptString("12345"), Error);
}

// The system stops the writer at various lengths of the file.
TEST_F(StoredFiles, AWriteThatIsCutLeavesTheOldContent) {
    std::string path = GamePath::Instance().ReruRizaDataBasePath() + "Cut.txt", old(300, 'o'), fresh(1000, 'n');
    for (rlim_t bytes = 0; bytes <= fresh.size(); bytes += 50) {
        WriteFile(path, old);
        pid_t writer = fork();
        if (writer == 0) {
            SetBackgroundThreads(false); // this process has none
            signal(SIGXFSZ, SIG_DFL);
            rlimit limit{bytes, bytes};
            setrlimit(RLIMIT_FSIZE, &limit);
            Files().SaveFile(path, fresh);
            _exit(0);
        }
        waitpid(writer, nullptr, 0);
        EXPECT_EQ(ReadFile(path), bytes < fresh.size() ? old : fresh) << bytes;
    }
}

TEST_F(StoredFiles, FailedSavesShowOneNoticeInThreeSeconds) {
    // There is a folder where the file should go.
    std::string path = GamePath::Instance().ReruRizaDataBasePath() + "folder";
    MakeFolder(path + "/inside");
    auto passFourSeconds = [] {
        for (int i = 0; i < 20; ++i) engine::Time().Advance(0.2);
    };
    passFourSeconds();
    EXPECT_FALSE(Files().SaveFile(path, "text"));
    EXPECT_FALSE(Files().SaveFile(path, "text"));
    EXPECT_EQ(host.toasts.size(), 1u);
    passFourSeconds();
    EXPECT_FALSE(Files().SaveFile(path, "text"));
    EXPECT_EQ(host.toasts.size(), 2u);
}

TEST_F(StoredFiles, FoldersAreMadeListedAndEmptied) {
    std::string root = GamePath::Instance().ReruRizaDataBasePath() + "tree/";
    WriteFile(root + "x/y", "a plain file where a folder is needed");
    EXPECT_TRUE(Files().SaveFile(root + "x/y/z.txt", "z"));
    Files().SaveLine(root + "log.TXT", "one");
    Files().SaveLine(root + "log.TXT", "two");
    EXPECT_EQ(Files().ReadAllLines(root + "log.TXT"), (std::vector<std::string>{"one", "two"}));
    EXPECT_EQ(Files().GetAllFiles(root, "txt"), (FileManager::Files{root + "log.TXT", root + "x/y/z.txt"}));
    EXPECT_EQ(Files().GetAllFilesExcept(root, "txt"), FileManager::Files{root + "log.TXT"});
    EXPECT_EQ(Files().GetAllFiles(root + "missing", ""), std::nullopt);

    MakeFolder(root + "empty/empty/empty");
    EXPECT_FALSE(Files().RemoveEmptyDirectory(root));
    EXPECT_FALSE(FolderExists(root + "empty"));
    EXPECT_TRUE(FolderExists(root + "x/y"));
    EXPECT_THROW(Files().RemoveEmptyDirectory(""), Error);
}

TEST_F(StoredFiles, NamesFromOutsideStayInTheirFolder) {
    EXPECT_EQ(AsPathPart("../a\\b:c"), "..%2Fa%5Cb%3Ac");
    EXPECT_EQ(AsPathPart(".."), "%..");
    AppSetting::SetReruRizaName("..");
    GamePath::Instance().ReshReruRizaDataPath();
    EXPECT_EQ(GamePath::Instance().ReruRizaDataPath(), GamePath::Instance().RootPath() + "%../");
}

TEST(FilePathHelper, TakesPathsApart) {
    using F = FilePathHelper;
    EXPECT_EQ(F::GetExName("a/b/name.ext"), "ext");
    EXPECT_EQ(F::GetExName("a/b.c/name"), "name");
    EXPECT_EQ(F::GetExName("a/name"), "me");
    EXPECT_EQ(F::GetExName("name.ext"), std::nullopt);
    EXPECT_EQ(F::GetFileName("a/b/name.ext"), "name.ext");
    EXPECT_EQ(F::GetPackName("a\\b\\name"), "name");
    EXPECT_EQ(F::GetPackName("a\\b\\name.ext"), std::nullopt);
    EXPECT_EQ(F::GetTableName("a\\b\\name.ext"), "name");
    EXPECT_EQ(F::RemoveExName("a/b/name.ext"), "a/b/name");
    EXPECT_EQ(F::RemoveExName("name"), "name");
}

TEST(StringTools, FollowsItsCases) {
    using S = StringTools;
    EXPECT_EQ(S::GetExName("data/config.bytes"), "bytes");
    EXPECT_EQ(S::GetExName("config."), std::nullopt);
    EXPECT_EQ(S::RemoveExName("a.b.c"), "a.b");
    EXPECT_EQ(S::RemoveExName(".c"), ".c");
    EXPECT_EQ(S::Replace("a1b2", "[0-9]", "-"), "a-b-");
    EXPECT_EQ(S::Replace("a1", "[0-9]", ""), std::nullopt);
    EXPECT_EQ(S::Split("a1b22c", "[0-9]"), (std::vector<std::string>{"a", "b", "", "c"}));
    EXPECT_EQ(S::RemoveReturn("a\r\nb\rc\n"), "abc");
    EXPECT_EQ(S::Format("{1}{0} {5}", {"x", 2}), "2x {5}");
    EXPECT_EQ(S::Format("{5}", {"x"}), "{5}");
    for (auto [n, expected] : std::map<int, std::string>{{-1, "a.b.c"}, {0, "a"}, {1, "a.b"}, {5, "a.b"}})
        EXPECT_EQ(S::SubstringIndexOf("a.b.c", '.', n), expected);
    for (const char* number : {"1", "-2.5", "1."}) EXPECT_TRUE(S::IsNumber(number)) << number;
    for (const char* text : {"", "-", ".5", "+1", "1.2.3", "1x"}) EXPECT_FALSE(S::IsNumber(text)) << text;
    EXPECT_TRUE(S::isNeedUpdata("1.2.10", "1.2.9"));
    EXPECT_FALSE(S::isNeedUpdata("1.2", "1.2.0"));
    EXPECT_FALSE(S::isNeedUpdata("1.3", "1.10"));
    EXPECT_TRUE(S::isNeedUpdata("0", ""));
    EXPECT_THROW(S::isNeedUpdata("1.x", "1.0"), Error);
    EXPECT_EQ(S::String2Unicode("A"), 65);
}
