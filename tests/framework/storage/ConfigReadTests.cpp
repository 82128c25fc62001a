#include "framework/storage/ConfigRead.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"

namespace GameFramework {
namespace {

struct CaretRow {};
struct TwiceRow {};
struct MissingRow {};

TEST_F(ContentTest, TablesWithCaretsAreReadByTheFirstField) {
    AddBundle("data/config",
              {Text("CaretRow", R"({"id":"7","name":"a"}^^{"id":8,"name":"b"}^{"id":"","name":"c"}^rest)"),
               Text("TwiceRow", R"({"id":1,}^{"id":1,}^)")});
    OpenContent();
    GameFrameEntry::GetModule<ResourcesModule>().LoadAsset(
        "data/config", [](Own<ResourcesInfo> info) { ConfigRead::configRes = info; });
    RunUntil([] { return bool(ConfigRead::configRes); });

    LogRecorder log;
    const OrderedMap<std::string, std::string> rows = ConfigRead::readConfigB<CaretRow>();
    EXPECT_EQ(rows.Keys(), (std::vector<std::string>{"7", "8"}));
    EXPECT_EQ(rows.Get("8"), R"({"id":8,"name":"b"})");
    EXPECT_TRUE(log.Has(R"(配置文件CaretRow 中数据[{"id":"","name":"c"}]不合法)"));
    EXPECT_THROW(ConfigRead::readConfigB<TwiceRow>(), Error);
    EXPECT_TRUE(ConfigRead::readConfigB<MissingRow>().Empty());
    ConfigRead::configRes = nullptr;
}

}
}
