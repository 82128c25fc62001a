#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "framework/core/Converter.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/core/Utils.hpp"
#include "support/TemporaryFolder.hpp"
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

TEST(Utils, DrawsAnIdThatIsFree) {
    for (int i = 0; i < 20; ++i) EXPECT_EQ(Utils::RandomId(0, 4, {0, 3, 1, 1, 7}), 2);
    EXPECT_EQ(Utils::RandomId(5, 5), 5);
    EXPECT_THROW(Utils::RandomId(0, 3, {0, 1, 2}), Error);
}

TEST(Utils, ConvertsValues) {
    EXPECT_EQ(Utils::Float("2.375"), 2.38f);
    EXPECT_EQ(Utils::Float(2.125), 2.12f);
    EXPECT_EQ(Utils::Uid("item_12_305"), "305");
    EXPECT_EQ(Utils::Uid("305"), "305");

    using Utility::Converter;
    Converter::ScreenDpi = 0;
    EXPECT_THROW(Converter::GetInchesFromPixels(320), GameFrameworkException);
    Converter::ScreenDpi = 160;
    EXPECT_EQ(Converter::GetInchesFromPixels(320), 2);
    EXPECT_EQ(Converter::GetCentimetersFromPixels(320), 5.08f);
}

TEST(Utils, ArrangesObjects) {
    Ref<SceneObject> screen = Utils::NewSceneObject(nullptr, "Screen"), title = Utils::NewSceneObject(screen, "Title");
    screen->SetLayer(5);
    title->transform.SetLocalScale(Vec3(3));
    Ref<SceneObject> copy = Utils::AddChildByGUI(screen, title);
    EXPECT_EQ(copy->Layer(), 5);
    EXPECT_EQ(copy->transform.LocalScale(), Vec3(1));
    EXPECT_EQ(Utils::Peer(copy, "Title"), title);
    EXPECT_EQ(Utils::Peer(screen, "Title"), nullptr);

    title->SetActive(false);
    Utils::SetLayerRecursively(screen, 7);
    EXPECT_EQ(copy->Layer(), 7);
    EXPECT_EQ(title->Layer(), 0);
    Utils::ClearChild(screen);
    RunFrame(0.01);
    EXPECT_EQ(screen->ChildCount(), 0);
}

TEST(MD5Utils, DigestsOfTextsAndFilesAgree) {
    TemporaryFolder folder;
    WriteFile(folder / "a", "message digest");
    std::int64_t size = 0;
    EXPECT_EQ(MD5Utils::MD5File(folder / "a", size), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(size, 14);
    EXPECT_EQ(MD5Utils::MD5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(MD5Utils::MD5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_THROW(MD5Utils::MD5File(folder / "b", size), FileError);
}

}
}
