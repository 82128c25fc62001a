#pragma once
#include <string>
#include <string_view>

namespace GameFramework {

// Encrypted files. The general key is for lists that come with the game and for the host's records, the data key for
// saved games (ServiceSettings).
struct EncryptedFileStore {
    // These use the data key. Errors are logged; a missing or unreadable file gives "".
    static void SaveGameData(const std::string& path, std::string_view text);
    static std::string ReadGameData(const std::string& path);

    // These use the general key. A missing file gives "", a damaged one throws Error.
    static bool SaveFileByEncrypt(const std::string& path, std::string_view text);
    static std::string ReadFilByEncrypt(const std::string& path);
    static void EncryptFile(const std::string& path);
    static std::string DecryptString(std::string_view bytes);

    // Puts the header of an encrypted bundle in front of the bundle, which itself stays unchanged. An empty key means
    // the general one. Errors are logged.
    static void EncryptAssetBundle(const std::string& path, const std::string& key = {});

    // One data manager's saved data, in the running game's folder or in that of its user.
    static bool SaveDataFile(const std::string& name, std::string_view text, bool perUser);
    static std::string ReadDataFile(const std::string& name, bool perUser);
    static void KeepDamagedDataFile(const std::string& name, bool perUser);
    static void DeleteDataFile(const std::string& name, bool perUser);
    // Empties the running game's folder.
    static void DeleteGameFolder();
};

}
