#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "support/TemporaryFolder.hpp"
#include "tools/content/models/ModelFile.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace content;
using engine::MeshData;

namespace {

MeshData Build(const std::string& shapes) {
    ModelRecipe model = ReadModel("mesh piece\n" + shapes, [](const std::string& file) {
        return file == "flag.shapes" ? "box 2 2 2  red at 1 0 0" : "";
    });
    return BuildMesh(model.meshes[0], {{"red", {Vector(1, 0, 0)}}, {"camp", {Vector(1), 1}}});
}

// Sums up the volume of a body from its triangles. The result is right only if the body is closed and all faces point
// outwards.
double Volume(const MeshData& mesh) {
    double volume = 0;
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
        auto corner = [&](std::size_t k) {
            engine::Vec3 p = mesh.vertices[mesh.indices[i + k]].position;
            return Vector(p.x, p.y, p.z) * 100.0;
        };
        volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
    }
    return volume;
}

}

TEST(ModelTest, BuildsClosedBodies) {
    EXPECT_NEAR(Volume(Build("box 2 3 4 red")), 24, 1e-4);
    EXPECT_NEAR(Volume(Build("box 2 3 4 red mirrored at 5 0 0 copies 3")), 24 * 6, 1e-3);
    EXPECT_NEAR(Volume(Build("prism 2 3 red sides 4")), 24, 1e-4);
    EXPECT_NEAR(Volume(Build("plate 2  0 0  0 3  4 3  4 0 red turn 30 40 50")), 24, 1e-4);
    EXPECT_NEAR(Volume(Build("use flag.shapes at 0 0 7 scale 2")), 64, 1e-3);
    double cut = Volume(Build("box 2 3 4 red cut 0.2")); // the edges are gone, nothing else
    EXPECT_LT(cut, 24);
    EXPECT_GT(cut, 22);
    EXPECT_NEAR(Volume(Build("ball 3 3 3 red sides 64 rings 64")), 4.0 / 3 * M_PI * 27, 0.5);
}

// Triangles of each mesh. A change of the builder must not change them; after changing a model, update its numbers
// here.
TEST(ModelTest, BuildsThePiecesOfTheBattle) {
    const std::map<std::string, std::vector<std::size_t>> triangles{
        {"tower_normal", {552, 719, 1009}}, {"tower_defense", {973, 1017, 1125}},
        {"tower_attack", {678, 790, 888}},  {"tower_arrow", {871, 943, 1059}},
        {"soldier_normal", {352}},          {"soldier_defense", {357}},
        {"soldier_attack", {374}},
    };
    for (const auto& [name, counts] : triangles) {
        Import import(fs::current_path(), "");
        std::vector<std::size_t> built;
        for (const NamedMesh& mesh : BuildModelFile(import, import.root / "content/models" / (name + ".model")))
            built.push_back(mesh.data.indices.size() / 3);
        EXPECT_EQ(built, counts) << name;
    }
}

TEST(ModelTest, MovesPartsWithTheirParents) {
    ModelRecipe model = ReadModel("mesh man\n part body at 0 1 0\n  box 1 1 1 camp\n"
                                  " part arm of body at 2 0 0\n  box 1 1 1 camp",
                                  {});
    MeshData man =
        BuildMesh(model.meshes[0], {{"camp", {Vector(1), 1}}}, ReadClips("clip turn 1\n 0\n 1 body 0 90 0  lift 5"));
    ASSERT_EQ(man.clips.size(), 1u);
    const MeshData::Pose &first = man.clips[0].poses[1], &last = man.clips[0].poses.back();
    EXPECT_FLOAT_EQ(first.rows[0][3], 0);
    // The arm at (2, 1, 0) goes round to (0, 6, -2).
    auto along = [&](int row) { return last.rows[row][0] * 0.02f + last.rows[row][1] * 0.01f + last.rows[row][3]; };
    EXPECT_NEAR(along(0), 0, 1e-6);
    EXPECT_NEAR(along(1), 0.06, 1e-6);
    EXPECT_NEAR(along(2), -0.02, 1e-6);
}

TEST(ModelTest, TellsWhatIsWrong) {
    for (auto [text, line, fault] : std::vector<std::tuple<std::string, int, std::string>>{
             {"box 1 1 1 red", 1, "A mesh comes first"},
             {"mesh a\nbocks 1 1 1 red", 2, "\"bocks\" is no shape"},
             {"mesh a\nbox 1 1 red", 2, "another number of sizes"},
             {"mesh a\n\nbox 1 1 1 red turn 1 2", 3, "a turn is missing"},
             {"mesh a\nbox 1 1 1 red wide 3", 2, "\"wide\" is no option here; allowed: at bottom"},
             {"mesh a\npart arm of body", 2, "There is no part \"body\" above"},
             {"mesh a\nmesh b like a.model", 2, "\"a.model\" consists of itself"},
         }) {
        try {
            ReadModel(text, [&](const std::string&) { return text; });
            ADD_FAILURE() << text;
        } catch (const LineError& error) {
            EXPECT_EQ(error.line, line) << text;
            EXPECT_THAT(error.what(), testing::HasSubstr(fault));
        }
    }
    EXPECT_THROW(Build("box 1 1 1 purpel"), LineError);
    EXPECT_THROW(ReadClips("clip run 1\n0 arm 1 2 3"), LineError);
    EXPECT_THROW(ReadClips("clip run 1\n0\n0.5\n0.5"), LineError);
}

// A man with an arm, who turns by 90 degrees within a second, and a post with loose points.
TEST(ModelTest, ModelsOfOtherProgramsTakeThePlaceOfRecipes) {
    std::string json =
        R"({"asset": {"version": "2.0"}, "scenes": [{"nodes": [0, 2]}], "scene": 0,
        "nodes": [{"name": "man", "translation": [5, 1, 0], "children": [1]},
                  {"name": "arm", "translation": [0, 1, 1], "scale": [-1, 1, 1], "mesh": 0}, {"name": "post", "mesh": 1}],
        "meshes": [{"primitives": [{"attributes": {"POSITION": 0}, "material": 0}]},
                   {"primitives": [{"attributes": {"POSITION": 0}, "material": 1},
                                   {"attributes": {"POSITION": 0}, "mode": 0}]}],
        "materials": [{"name": "camp.001", "pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]}},
                      {"name": "wood", "pbrMetallicRoughness": {"baseColorFactor": [0.2140411, 1, 0, 1]}}],
        "animations": [{"name": "run", "channels": [{"sampler": 0, "target": {"node": 0, "path": "rotation"}}],
                        "samplers": [{"input": 1, "output": 2}]}],
        "accessors": [{"bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3"},
                      {"bufferView": 1, "componentType": 5126, "count": 2, "type": "SCALAR"},
                      {"bufferView": 2, "componentType": 5126, "count": 2, "type": "VEC4"}],
        "bufferViews": [{"buffer": 0, "byteLength": 36}, {"buffer": 0, "byteOffset": 36, "byteLength": 8},
                        {"buffer": 0, "byteOffset": 44, "byteLength": 32}],
        "buffers": [{"byteLength": 76}]})";
    const float numbers[] = {0, 0, 0, 1, 0,          0, 0,         1, 0, /* seconds */ 1, 2, /* turns */ 0,
                             0, 0, 1, 0, 0.7071068f, 0, 0.7071068f};
    auto write = [&](const std::string& file) {
        json.resize((json.size() + 3) / 4 * 4, ' ');
        engine::AssetWriter out;
        for (std::uint32_t head :
             {0x46546C67u, 2u, std::uint32_t(28 + json.size() + 76), std::uint32_t(json.size()), 0x4E4F534Au})
            out.Put(head);
        out.bytes += json;
        for (std::uint32_t head : {76u, 0x004E4942u}) out.Put(head);
        for (float number : numbers) out.Put(number);
        engine::WriteFile(file, out.bytes);
    };
    TemporaryFolder place;
    write(place / "man.glb");
    Import import(place.path, "");
    std::vector<NamedMesh> meshes = BuildModelFile(import, place / "man.model");
    ASSERT_EQ(meshes.size(), 2u);
    EXPECT_EQ(meshes[0].name, "man");
    const MeshData &man = meshes[0].data, &post = meshes[1].data;
    EXPECT_THAT(man.parts, testing::ElementsAre("man", "arm"));
    EXPECT_EQ(man.vertices[1].tag, 1); // the owner's colour, whatever colour the file has
    EXPECT_NEAR(man.vertices[1].color.g, 1, 0.001);
    EXPECT_NEAR(post.vertices[0].color.r, 0.5, 0.001);
    EXPECT_EQ(post.vertices[1].position, engine::Vec3(1, 0, 0));
    EXPECT_EQ(post.vertices[1].normal, engine::Vec3(0, 0, -1)); // towards the player
    for (const MeshData& mesh : {man, post}) {
        auto corner = [&](int k) { return mesh.vertices[mesh.indices[k]].position; };
        EXPECT_GT(Dot(Cross(corner(1) - corner(0), corner(2) - corner(0)), mesh.vertices[0].normal), 0.9);
    }
    ASSERT_EQ(man.clips.size(), 1u);
    EXPECT_FLOAT_EQ(man.clips[0].seconds, 1);
    const engine::Vec3 hand = man.vertices[1].position;
    EXPECT_EQ(hand, engine::Vec3(-1, 2, -1));
    const auto& rows = man.clips[0].poses.back().rows;
    auto along = [&](int row) {
        return rows[row][0] * hand.x + rows[row][1] * hand.y + rows[row][2] * hand.z + rows[row][3];
    };
    EXPECT_NEAR(along(0), 1, 1e-5);
    EXPECT_NEAR(along(1), 2, 1e-5);
    EXPECT_NEAR(along(2), -1, 1e-5);

    engine::WriteFile(place / "man.model", "clips man.clips");
    engine::WriteFile(place / "man.clips", "clip run 1\n 0\n 1\nclip dead 1\n 0\n 1");
    EXPECT_THROW(BuildModelFile(import, place / "man.model"), engine::Error); // the .glb has no clip "dead"
    engine::WriteFile(place / "man.model", "mesh man\nmesh woman");
    EXPECT_THROW(BuildModelFile(import, place / "man.model"), engine::Error);
    fs::remove(place / "man.model");
    json = engine::Replace(json, R"("baseColorFactor": [1, 0, 0, 1])", R"("baseColorTexture": {"index": 0})");
    json.insert(1, R"("images": [{"bufferView": 0, "mimeType": "image/png"}], "textures": [{"source": 0}],)");
    write(place / "man.glb");
    EXPECT_THROW(BuildModelFile(import, place / "man.model"), engine::Error);
}
