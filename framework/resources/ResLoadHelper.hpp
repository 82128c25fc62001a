#pragma once
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResourcesModule.hpp"

namespace GameFramework {

// Loads whole bundles through ResourcesModule by short names. The handler gets the bundle's handle, with the arguments.
struct ResLoadHelper {
    using Handler = LoadAssetCompleteHandler;

    static void LoadAsset(const std::string& path, Handler handler, Values args = {}) {
        Module().LoadAsset(path, std::move(handler), std::move(args));
    }
    // Doesn't wait for the next frame.
    static void LoadAssetNow(const std::string& path, Handler handler, Values args = {}) {
        Module().LoadAssetImmediate(path, std::move(handler), std::move(args));
    }
    static void LoadAssetNoExtName(const std::string& path, Handler handler, Values args = {}) {
        Module().LoadAssetNoExtName(path, std::move(handler), std::move(args));
    }
    static void LoadPrefab(const std::string& path, Handler handler, Values args = {}) {
        Module().LoadPrefab("Prefabs/" + path, std::move(handler), std::move(args));
    }
    static void LoadModelPrefab(const std::string& path, Handler handler, Values args = {}) {
        Module().LoadPrefab("Model/" + path, std::move(handler), std::move(args));
    }
    static void LoadMaterial(const std::string& path, Handler handler, Values args = {}) {
        LoadAsset("Materials/" + path + ".mat", std::move(handler), std::move(args));
    }
    // Takes the path with the texture's extension.
    static void LoadTexture(const std::string& path, Handler handler, Values args = {}) {
        LoadAsset("Textures/" + path, std::move(handler), std::move(args));
    }
    static void LoadScene(const std::string& path, Handler handler, bool isAdditive = false,
                          LoadProgressHandler progress = {}) {
        Module().LoadScene(path, std::move(handler), isAdditive, std::move(progress));
    }

private:
    static ResourcesModule& Module() { return GameFrameEntry::GetModule<ResourcesModule>(); }
};

}
