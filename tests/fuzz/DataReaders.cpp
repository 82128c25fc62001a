// Throws damaged input at the code that reads texts and packed data: JSON, dates, numbers, ciphers. Not part of ./test;
// run it after changing that code:
//
//     cmake -S . -B build/fuzz -G Ninja -DFUZZ=ON
//     ninja -C build/fuzz fuzz-DataReaders && build/fuzz/tests/fuzz-DataReaders -max_total_time=120
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"
#include "engine/time/Date.hpp"

using namespace engine;

namespace {

enum class Side : std::uint8_t { None, Left };
BOOST_DESCRIBE_ENUM(Side, None, Left)

struct Row {
    int id = 0;
    std::int64_t stamp = 0;
    float rate = 0;
    double exact = 0;
    bool open = false;
    Side side = Side::None;
    std::string name;
    std::optional<std::string> note;
    std::optional<std::int32_t> limit;
    Vec3 place;
    std::vector<std::vector<int>> costs;
    std::vector<Row> rows;
    OrderedMap<int, std::string> texts;
};
BOOST_DESCRIBE_STRUCT(Row, (), (id, stamp, rate, exact, open, side, name, note, limit, place, costs, rows, texts))

void Check(bool holds) {
    if (!holds) __builtin_trap();
}

void ReadJsonTexts(std::string_view text) {
    const Json loose = Json::Parse(text);
    const std::string again = loose.Write();
    Check(Json::Parse(again).Write() == again);
    const auto row = FromJson<Row>(text);
    Check(row.has_value() == IsJson(text));
    if (!row) return;
    const std::string written = ToJson(*row);
    Check(ToJson(*FromJson<Row>(written)) == written);
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    const std::string_view input(reinterpret_cast<const char*>(data) + 1, size - 1);
    switch (data[0] % 6) {
    case 0: Gunzip(input, 1 << 20); break;
    case 1:
        if (auto bytes = FromBase64(input)) Check(FromBase64(ToBase64(*bytes)) == bytes);
        break;
    case 2:
        DecryptXxtea(input, "key");
        Check(DecryptXxtea(EncryptXxtea(input, "key"), "key") == input);
        break;
    case 3:
        ToUtf16(input);
        Format(input, 1, "two", 0.5);
        FormatNumber(1234.5678, input);
        break;
    case 4:
        if (auto date = Date::Parse(input))
            Check(Date::Parse(date->Format(Date::GeneralPattern)) == date->AddMilliseconds(-date->Millisecond()));
        ParseDouble(input);
        ParseInt64(input);
        break;
    default: ReadJsonTexts(input);
    }
    return 0;
}
