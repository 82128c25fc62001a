#include "common/shell/APPInfo.hpp"
#include "engine/data/Files.hpp"
#include "support/TemporaryFolder.hpp"
#include <gtest/gtest.h>

namespace GameCollection {
namespace {

TEST(APPInfoTest, KnowsTheGamesThatHaveContent) {
    const TemporaryFolder folder;
    const std::string before = std::exchange(Folders().streamingAssets, folder.path);
    EXPECT_FALSE(APPInfo::IsKnownGame("Third"));
    WriteFile(folder.path + "/GADConfig", R"([{"GameName": "First"}, {"GameName": "Third"}])");
    EXPECT_TRUE(APPInfo::IsKnownGame("Third"));
    for (const char* stranger : {"", "Second", "../Third"}) EXPECT_FALSE(APPInfo::IsKnownGame(stranger)) << stranger;
    Folders().streamingAssets = before;
}

}
}
