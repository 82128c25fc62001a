#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorController.hpp"
#include "engine/assets/TextAsset.hpp"
#include "tools/content/Importer.hpp"
#include "tools/content/fonts/ImportFont.hpp"
#include "tools/content/ground/Ground.hpp"
#include "tools/content/levels/ImportLevel.hpp"
#include "tools/content/materials/ImportMaterial.hpp"
#include "tools/content/models/ModelFile.hpp"
#include "tools/content/pictures/ImportAtlas.hpp"
#include "tools/content/sounds/ImportSound.hpp"
#include "tools/content/tables/ImportTable.hpp"
#include "tools/content/templates/ImportTemplate.hpp"

namespace content {
namespace {

void ImportText(Import& import) { import.Add("text", import.Name(), engine::WriteText(import.Read(import.source))); }

// For texts that the engine reads itself: they are checked here and stored as they are.
template<class Data>
void ImportChecked(Import& import, const char* kind) {
    const std::string text = import.Read(import.source);
    Data::Parse(text);
    import.Add(kind, import.Name(), engine::WriteText(text));
}
void ImportClip(Import& import) { ImportChecked<engine::ClipData>(import, "clip"); }
void ImportAnimator(Import& import) { ImportChecked<engine::AnimatorData>(import, "animator"); }

constexpr std::string_view Own = "tools/content/Importers.cpp";
constexpr std::string_view Models = "tools/content/models tools/content/SourceText.cpp engine/assets/Mesh.cpp";
constexpr std::string_view Pictures = "tools/content/pictures tools/content/models tools/content/SourceText.cpp "
                                      "engine/assets/Sprite.cpp engine/assets/Texture.cpp";
constexpr std::string_view Sounds = "tools/content/sounds tools/content/SourceText.cpp engine/audio/AudioClip.cpp";
constexpr std::string_view Recordings = ".flac .mp3 .ogg .wav";

}

std::span<const Importer> Importers() {
    static const Importer importers[] = {
        {".bytes", ImportText, Own},
        {".clip", ImportClip, "engine/animation"},
        {".controller", ImportAnimator, "engine/animation"},
        {".flac", ImportRecording, Sounds, ".ogg"},
        {".font", ImportFont, "tools/content/fonts engine/text/Font.cpp", ".otf"},
        {".glb", ImportModel, Models, ".model"},
        {".ground", ImportGround, "tools/content/ground tools/content/SourceText.cpp engine/assets/Mesh.cpp"},
        {".Json", ImportLevel, "tools/content/levels tools/content/tables game/battle/level/LevelInfoCfg.hpp"},
        {".json", ImportTable, "tools/content/tables framework sdk common game modes"},
        {".mat", ImportMaterial, {}, {}, "material"},
        {".model", ImportModel, Models, ".model", {}, ".glb"},
        {".mp3", ImportRecording, Sounds, ".ogg"},
        {".music", ImportMusic, Sounds, ".ogg", {}, Recordings},
        {".ogg", ImportRecording, Sounds, ".ogg"},
        {".picture", ImportTexture, Pictures, ".png", {}, ".png"},
        {".png", ImportPng, Pictures, ".png"},
        {".prefab", ImportTemplate, {}, {}, "template"},
        {".sound", ImportEffect, Sounds, ".ogg", {}, Recordings},
        {".spriteatlas", ImportAtlas, Pictures},
        {".txt", ImportText, Own},
        {".vessa", ImportScene, {}, {}, "scene"},
        {".wav", ImportRecording, Sounds, ".ogg"},
    };
    return importers;
}

}
