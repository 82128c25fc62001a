#include "engine/app/Frame.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Background.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using namespace engine;
namespace {

struct BundleTest : testing::Test {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("bundles-" + std::to_string(getpid()));

    void SetUp() override { std::filesystem::create_directories(folder); }
    void TearDown() override { std::filesystem::remove_all(folder); }

    std::string Write(const std::string& file, const std::string& bytes) const {
        std::string path = (folder / file).string();
        std::ofstream(path, std::ios::binary) << bytes;
        return path;
    }
    // An atlas of one red sprite, its page, and a text.
    std::string Pictures() const {
        std::vector<Pixel> red(16, Pixel{255, 0, 0, 255});
        SpriteData gem{.name = "gem stone", .texture = "page", .rectangle = {1, 0, 2, 3}, .border = {1, 0, 1, 0}};
        return PackBundle("uiatlas/common", std::vector<BundleAsset>{{"atlas", "Common", WriteAtlas({{gem}})},
                                                                     {"texture", "page", WriteTexture(4, 4, red)},
                                                                     {"text", "Notes", WriteText("héllo")}});
    }
    template<class T>
    static T Await(const Loading<T>& loading) {
        for (int frame = 0; frame < 100 && !loading.Done(); ++frame) {
            FinishBackground();
            RunFrame(0.02);
        }
        return loading.Get();
    }
};

TEST_F(BundleTest, GivesItsAssetsByNameAndClassAtOnceAndWithoutBlocking) {
    std::string path = Write("b", std::string(512, 'x') + Pictures());
    Loading<Ref<Bundle>> opening = OpenBundle(path, 512);
    EXPECT_FALSE(opening.Done());
    EXPECT_EQ(opening.Progress(), 0);
    Ref<Bundle> bundle = Await(opening);
    ASSERT_TRUE(bundle);
    EXPECT_EQ(opening.Progress(), 1);
    EXPECT_EQ(FindOpenBundle("uiatlas/common"), bundle);
    EXPECT_EQ(bundle->AssetNames(), (std::vector<std::string>{"Common", "page", "Notes"}));

    Loading<Ref<Atlas>> loading = bundle->LoadLater<Atlas>("Common");
    Loading<Ref<Texture>> wrongClass = bundle->LoadLater<Texture>("Common");
    EXPECT_FALSE(loading.Done());
    Ref<Atlas> atlas = Await(loading);
    ASSERT_TRUE(atlas);
    EXPECT_FALSE(Await(wrongClass));
    EXPECT_FALSE(Await(bundle->LoadLater("missing")));
    Ref<Sprite> gem = atlas->Find("gem stone");
    ASSERT_TRUE(gem);
    EXPECT_EQ(gem->textureRect, (Rect{1, 0, 2, 3}));
    EXPECT_EQ(gem->texture, bundle->Load<Texture>("page"));
    EXPECT_EQ(gem->texture->Pixels()[3], (Pixel{255, 0, 0, 255}));

    EXPECT_EQ(bundle->Load<TextAsset>("Notes")->text, "héllo");
    EXPECT_EQ(bundle->Load<Atlas>("Common"), atlas);
    EXPECT_FALSE(bundle->Load<Texture>("Notes"));
    EXPECT_FALSE(bundle->Load("common"));
}

TEST_F(BundleTest, TakesAllItsObjectsAlongWhenUnloaded) {
    Ref<Bundle> bundle = OpenBundleNow(Write("b", Pictures()));
    Ref<Atlas> atlas = bundle->Load<Atlas>("Common");
    Ref<Sprite> sprite = atlas->Find("gem stone");
    Ref<Texture> page = sprite->texture;
    Loading<Ref<TextAsset>> late = bundle->LoadLater<TextAsset>("Notes");
    bundle->Unload();
    EXPECT_FALSE(atlas || sprite || page || bundle || FindOpenBundle("uiatlas/common"));
    EXPECT_FALSE(Await(late));
}

TEST_F(BundleTest, WhatShowsAndPlaysItGoesOnWithoutIt) {
    RegisterAssetKind({"beep", [](const std::string& name, AssetReader&) -> MakeAsset {
                           return [name](const UsedAssets&) { return new AudioClip(name, 60); };
                       }});
    std::vector<BundleAsset> assets{{"texture", "page", WriteTexture(1, 1, std::vector<Pixel>(1))},
                                    {"beep", "Horn", {}}};
    Ref<Bundle> bundle = OpenBundleNow(Write("b", PackBundle("b", assets)));
    UIScene scene;
    Ref<Sprite> sprite = new Sprite("all", bundle->Load<Texture>("page"), {0, 0, 1, 1});
    Ref<Image> image = scene.Picture("Picture", scene.root, {0, 0, 10, 10})->Get<Image>();
    image->SetSprite(sprite);
    Ref<AudioSource> source = NewObject("Horn")->Add<AudioSource>();
    source->clip = bundle->Load<AudioClip>("Horn");
    source->Play();
    RunFrame(0.02);
    EXPECT_TRUE(source->IsPlaying());

    LogRecorder log;
    bundle->Unload();
    EXPECT_FALSE(source->clip || sprite->texture);
    for (int i = 0; i < 3; ++i) RunFrame(0.02);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_TRUE(log.lines.empty());
    Destroy(sprite);
}

TEST_F(BundleTest, RefusesDamagedFilesAndSaysWhy) {
    LogRecorder log;
    std::string good = Pictures();
    EXPECT_FALSE(OpenBundleNow((folder / "none").string()));
    EXPECT_TRUE(log.Has("cannot be read"));
    EXPECT_FALSE(Await(OpenBundle(Write("text", "not a bundle at all"))));
    EXPECT_TRUE(log.Has("it is no bundle"));
    EXPECT_FALSE(OpenBundleNow(Write("b", good), 512));
    EXPECT_TRUE(log.Has("it ends too early"));

    // Whichever byte is wrong, nothing crashes, and each asset loads completely or not at all.
    for (std::size_t at = 0; at < good.size(); ++at) {
        std::string bad = good;
        bad[at] = static_cast<char>(bad[at] ^ 0x41);
        for (const std::string& file : {bad, good.substr(0, at)}) {
            Ref<Bundle> bundle = OpenBundleNow(Write("bad", file));
            if (!bundle) continue;
            Ref<Texture> page = bundle->Load<Texture>("page");
            Ref<TextAsset> notes = bundle->Load<TextAsset>("Notes");
            EXPECT_TRUE(!page || page->Pixels()[15] == (Pixel{255, 0, 0, 255}));
            EXPECT_TRUE(!notes || notes->text == "héllo");
            bundle->Unload();
        }
    }
}

// An intact file from elsewhere may still ask for more memory than there is.
TEST_F(BundleTest, RefusesAssetsWithoutWhatTheyCount) {
    AssetWriter material, picture;
    material.PutText("UI");
    material.Put(UINT32_MAX);
    picture.Put(60'000);
    picture.Put(60'000);
    picture.PutList(std::span<const Pixel>());
    const std::vector<BundleAsset> assets{{"material", "Look", material}, {"texture", "Page", picture}};
    Ref<Bundle> bundle = OpenBundleNow(Write("b", PackBundle("b", assets)));
    LogRecorder log;
    EXPECT_FALSE(bundle->Load<Object>("Look"));
    EXPECT_TRUE(log.Has("ends too early"));
    EXPECT_FALSE(bundle->Load<Object>("Page"));
    EXPECT_TRUE(log.Has("number of pixels"));
}

TEST_F(BundleTest, SpritesOfTemplatesAskForTheirAtlasUntilItComes) {
    Ref<Bundle> bundle = OpenBundleNow(Write("b", Pictures()));
    Ref<Sprite> sprite = new Sprite("gem stone", "Common");
    EXPECT_FALSE(sprite->Ready());

    std::vector<std::string> asked;
    Callback<void(Ref<Atlas>)> answer;
    Token token = AtlasRequested().Add([&](const std::string& atlas, Callback<void(Ref<Atlas>)> callback) {
        asked.push_back(atlas);
        answer = callback;
    });
    EXPECT_FALSE(sprite->Ready());
    EXPECT_FALSE(sprite->Ready());
    EXPECT_EQ(asked, std::vector<std::string>{"Common"});
    answer(bundle->Load<Atlas>("Common"));
    EXPECT_TRUE(sprite->Ready());
    EXPECT_EQ(sprite->Size(), Vec2(2, 3));

    // The atlas is unloaded and comes back.
    bundle->Unload();
    EXPECT_FALSE(sprite->Ready());
    EXPECT_EQ(asked.size(), 2u);
    RunFrame(6);
    EXPECT_FALSE(sprite->Ready());
    EXPECT_EQ(asked.size(), 3u);
    OpenBundleNow((folder / "b").string())->Load("Common");
    EXPECT_TRUE(sprite->Ready());
    AtlasRequested().Remove(token);
    Destroy(sprite);
}

}
