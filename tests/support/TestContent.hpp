#pragma once
#include "engine/app/Frame.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Template.hpp"
#include "engine/assets/TextAsset.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/KeywordEncryption.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/resources/VersionMondule.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include "support/StorageTest.hpp"

// A game whose content is written by the test.
//
//     AddBundle("ui/menu.prefab", {Template("Menu")}, {"uiatlas/common.spriteatlas"});
//     OpenContent();
struct ContentTest : StorageTest {
    using Assets = std::vector<engine::BundleAsset>;
    using Names = std::vector<std::string>;
    std::string folder = engine::Folders().persistent + "/content";
    bool enciphered = false;

    ContentTest() {
        // Each test is another game, since the names under which games are stored are read once and kept.
        static int game = 0;
        GameFramework::AppSetting::SetReruRizaName("TestGame" + std::to_string(++game));
        engine::Folders().streamingAssets = folder;
        GameFramework::AppSetting::IsReleaseAB = false; // the application sets it
    }

    static engine::BundleAsset Text(const std::string& name, std::string_view text) {
        return {"text", name, engine::WriteText(text)};
    }
    static engine::BundleAsset Template(const std::string& name) {
        engine::TemplateNode node;
        node.name = name;
        return {"template", name, engine::WriteTemplate(node)};
    }

    void AddBundle(const std::string& path, const Assets& assets, const Names& needs = {}) {
        std::string name = path + ".vessa3d";
        Write(name, engine::PackBundle(name, assets));
        for (const std::string& each : needs) dependencies_[name].push_back(each + ".vessa3d");
    }
    void AddLine(const std::string& line) { list_ += line + "\n"; }

    // Writes only the files, for a game that starts by itself.
    void WriteContent() {
        const std::string& game = GameFramework::AppSetting::ReruRizaName();
        Write(game, engine::PackBundle(
                        game, Assets{{"manifest", "AssetBundleManifest", engine::WriteManifest(dependencies_)}}));
        engine::WriteFile(GameFolder() + GameFramework::AppSetting::ABFiles,
                          std::string(enciphered ? "3|data|x|y\n" : "3|data\n") + list_);
        list_.clear();
        dependencies_.clear();
        files_ = 0;
    }
    void OpenContent() {
        WriteContent();
        StartModules();
    }
    void StartModules() {
        using namespace GameFramework;
        int ready = 0;
        GameFrameEntry::Initialize(GameFrameEntry::GetModule<VersionMondule>(), [&] { ++ready; });
        RunUntil([&] { return ready == 1; });
        GameFrameEntry::Initialize(GameFrameEntry::GetModule<AssetbundleModule>(), [&] { ++ready; });
        GameFrameEntry::Initialize(GameFrameEntry::GetModule<ResourcesModule>(), [&] { ++ready; });
        RunUntil([&] { return ready == 3; });
        GameFrameEntry::Start();
    }

    // Runs frames with the modules until the condition holds; the test fails if it never does.
    template<class Condition>
    void RunUntil(const Condition& condition) {
        for (int frame = 0; frame < 5000 && !condition(); ++frame) {
            Frame();
            if (frame > 100) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }
    static void Frame(double seconds = 0.02) {
        GameFramework::GameFrameEntry::Update(static_cast<float>(seconds), static_cast<float>(seconds));
        engine::RunFrame(seconds);
    }
    std::string GameFolder() const { return folder + "/Android/" + GameFramework::AppSetting::ReruRizaName() + "/"; }

private:
    void Write(const std::string& name, const std::string& bytes) {
        std::string file = "f" + std::to_string(++files_);
        engine::WriteFile(GameFolder() + file, bytes);
        if (enciphered) GameFramework::EncryptedFileStore::EncryptAssetBundle(GameFolder() + file);
        AddLine(name + "|" + file + "|digest|" + std::to_string(bytes.size()) + "|1");
    }
    engine::BundleManifest::Dependencies dependencies_;
    std::string list_;
    int files_ = 0;
};
