// Throws damaged input at the readers of stored and delivered files and of the host's answers:
//
//     cmake -S . -B build/fuzz -G Ninja -DFUZZ=ON
//     ninja -C build/fuzz fuzz-StoredFiles && build/fuzz/tests/fuzz-StoredFiles -len_control=0 -max_total_time=120
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "framework/resources/PatchManifest.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/Json.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/Util.hpp"
#include "sdk/purchases/ProductTable.hpp"
#include <filesystem>
#include <unistd.h>

using namespace GameFramework;

namespace {

struct Setting {
    int level = 0;
    std::int64_t stamp = 0;
    float volume = 0;
    double exact = 0;
    bool open = false;
    std::string name;
    std::optional<std::string> note;
    std::vector<Setting> parts;
    OrderedMap<int, std::string> texts;
};
BOOST_DESCRIBE_STRUCT(Setting, (), (level, stamp, volume, exact, open, name, note, parts, texts))

// The first character chooses the reader.
constexpr std::string_view Seeds[] = {
    R"(0{"level":3,"stamp":1700000000000,"volume":0.5,"exact":1e-7,"open":true,"name":"a\u0022b","note":null,)"
    R"("parts":[{"level":1}],"texts":{1:"x","2":"y"}})",
    "1[{\"dataKey\":\"Player\",\"versionNumber\":3}]",
    "212|2024|x|1\nui/main|a1b2|0cc175b9c0f1b6a831c399e269772661|1024|11\nmodel/tower|c3|92eb5ffe|77",
    R"(3<Products ProductKey="k"><Product GameKey="gold" productID="gold.1" productType="1" GameName="g"/></Products>)",
    R"(4{"code":"0","token":"abc","data":"{\"password\":\"x\",\"userId\":7}"})",
    "4{userId=12, userName=Tom, token=a,b=c}",
    R"(4[{"orderId":"1","orderSign":"s"},null])",
};

void Check(bool holds) {
    if (!holds) __builtin_trap();
}

void ReadSettings(const std::string& text) {
    if (auto node = Tools::Json::ToObject(text)) Tools::Json::ToJson(*node);
    auto setting = Tools::Json::ToObject<Setting>(text);
    if (!setting) return;
    const std::string written = Tools::Json::ToJson(*setting);
    Check(Tools::Json::ToJson(*Tools::Json::ToObject<Setting>(written)) == written);
}

void ReadEnciphered(const std::string& bytes) {
    static const std::string path = std::filesystem::temp_directory_path() / ("fuzz" + std::to_string(getpid()));
    EncryptedFileStore::SaveGameData(path, bytes);
    const std::string text = EncryptedFileStore::ReadGameData(path);
    Check(text == bytes);
    FromJson<std::vector<GameDataVersion>>(text);
    WriteFile(path, bytes);
    EncryptedFileStore::ReadGameData(path);
    EncryptedFileStore::DecryptString(bytes);
}

void ReadBundleList(const std::string& text) {
    const PatchManifest list(text);
    Check(list.ResourceVersion >= 0);
    for (const auto& [name, bundle] : list.DicPatchInfo) Check(bundle.Version >= 0 && list.ContainsByMD5(bundle));
}

void ReadHostAnswer(const std::string& text) {
    Util::DataParse(text);
    Util::DataParses(text);
    Util::ResolveUserInfo(text);
    auto answer = [](const std::string& secret) {
        std::string inner = ToJson(OrderedMap<std::string, std::string>{{"password", secret}, {"id", "7"}});
        return ToJson(OrderedMap<std::string, std::string>{{"token", secret}, {"data", inner}});
    };
    Check(WithoutSecrets(answer(text)) == answer(""));
}

}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t maxSize);

// Starts over with an undamaged text now and then.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t maxSize,
                                               unsigned seed) {
    if (size > 1 && seed % 256 != 0) return LLVMFuzzerMutate(data, size, maxSize);
    return Seeds[seed / 256 % std::size(Seeds)].copy(reinterpret_cast<char*>(data), maxSize);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    SetConsoleLog(ConsoleLog::Nothing);
    const std::string input(reinterpret_cast<const char*>(data) + 1, size - 1);
    try {
        switch (data[0] % 5) {
        case '0' % 5: ReadSettings(input); break;
        case '1' % 5: ReadEnciphered(input); break;
        case '2' % 5: ReadBundleList(input); break;
        case '3' % 5: ProductTable::Read(input); break;
        default: ReadHostAnswer(input);
        }
    } catch (const Error&) { // expected for damaged data
    }
    return 0;
}
