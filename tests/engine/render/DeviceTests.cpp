#include "engine/app/Frame.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Screen.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include "support/TemporaryFolder.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr Pixel Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, Black{0, 0, 0, 255};

// Draws 64 x 64 pixels, which show 6.4 x 6.4 units with the origin in the middle.
struct DeviceTests : testing::Test {
    Ref<Camera> camera = AddCamera();

    static void SetUpTestSuite() { TheScreen().Open(Surface::Offscreen, 64, 64); }
    static void TearDownTestSuite() { TheScreen().Open(Surface::None, 1080, 1920); }

    static Ref<Camera> AddCamera() {
        auto camera = NewObject("Camera")->Add<Camera>();
        camera->orthographic = true;
        camera->orthographicSize = 3.2f;
        camera->Node().transform.SetPosition({0, 0, -10});
        return camera;
    }
    static Ref<SpriteRenderer> Show(Ref<Texture> texture, Vec3 place) {
        auto picture = NewObject("Picture")->Add<SpriteRenderer>();
        picture->Node().transform.SetPosition(place);
        Vec2 size{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
        picture->sprite = new Sprite("sprite", texture, {0, 0, size.x, size.y}, Vec2(0.5f), {}, 10);
        return picture;
    }
    static Ref<Texture> Filled(Pixel pixel, int size = 16) {
        return new Texture("filled", size, size, std::vector<Pixel>(static_cast<std::size_t>(size * size), pixel));
    }
    static Pixel At(int x, int y) {
        RunFrame(0.02);
        return TheScreen().ReadPixels()[static_cast<std::size_t>(y * 64 + x)];
    }
};

TEST_F(DeviceTests, ShowsTexturesAndTheirChanges) {
    auto texture = Filled(Red);
    Show(texture, {-1.6f, 1.6f, 0}); // the middle of the upper left quarter
    EXPECT_EQ(At(16, 48), Red);
    EXPECT_EQ(At(48, 48), Black);

    texture->WriteBlock(0, 0, 16, 8, std::vector<Pixel>(128, Green));
    EXPECT_EQ(At(16, 44), Red) << "before Upload";
    texture->Upload();
    EXPECT_EQ(At(16, 44), Green) << "the lower half";
    EXPECT_EQ(At(16, 52), Red);

    DestroyNow(texture);
    EXPECT_EQ(At(16, 44), Black);
}

TEST_F(DeviceTests, PicturesOfABundleLeaveTheMemoryAndComeBack) {
    TemporaryFolder folder;
    const std::string file = folder / "bundle";
    const std::vector<BundleAsset> assets{{"texture", "gem", WriteTexture(16, 16, std::vector<Pixel>(256, Red))}};
    WriteFile(file, PackBundle("gems", assets));
    Ref<Texture> texture = OpenBundleNow(file)->Load<Texture>("gem");
    Ref<SpriteRenderer> shown = Show(texture, {0, 0, 0});
    auto newDevice = [] { TheScreen().Open(Surface::Offscreen, 64, 64); };

    EXPECT_EQ(At(32, 32), Red);
    EXPECT_EQ(texture->MemorySize(), 0u);
    newDevice();
    EXPECT_EQ(At(32, 32), Red);
    EXPECT_EQ(texture->MemorySize(), 0u);
    EXPECT_EQ(CopyPicture(*shown->sprite)->Pixels()[255], Red);

    newDevice();
    At(32, 32);
    texture->WriteBlock(0, 0, 16, 8, std::vector<Pixel>(128, Green));
    texture->Upload();
    for (int device = 0; device < 2; ++device, newDevice()) {
        EXPECT_EQ(At(32, 28), Green) << "changed pixels stay";
        EXPECT_EQ(At(32, 36), Red);
    }

    Ref<Texture> second = OpenBundleNow(file)->Load<Texture>("gem");
    shown->sprite->texture = second;
    EXPECT_EQ(At(32, 32), Red);
    std::filesystem::resize_file(file, 20);
    newDevice();
    EXPECT_EQ(At(32, 32), Black) << "a damaged file";
}

TEST_F(DeviceTests, NearerPicturesCoverAndShineThrough) {
    Show(Filled(Red), {0, 0, 2});
    auto front = Show(Filled(Blue), {0, 0, 1});
    EXPECT_EQ(At(32, 32), Blue);
    front->color.a = 0.5f;
    Pixel mixed = At(32, 32);
    EXPECT_NEAR(mixed.r, 127, 2);
    EXPECT_NEAR(mixed.b, 128, 2);
}

TEST_F(DeviceTests, ARendererMayHaveValuesOfItsOwn) {
    auto bar = Show(Filled(Green), {0, 0, 0});
    bar->material = new Material("bar", "Progress");
    bar->material->SetFloat("_Progress", 1);
    EXPECT_EQ(At(36, 32), Green);
    bar->Own().SetFloat("_Progress", 0.5f);
    EXPECT_EQ(At(36, 32), Black);
    EXPECT_EQ(At(28, 32), Green);
}

TEST_F(DeviceTests, CamerasDrawIntoTextures) {
    Ref<RenderTexture> picture = RenderTexture::Take(32, 32);
    Ref<Camera> inner = AddCamera();
    inner->target = picture;
    inner->depth = -100;
    inner->background = {0, 1, 0, 1};
    inner->cullingMask = 1 << 5;
    Show(Filled(Red), {0, 1.6f, 0})->Node().SetLayer(5);
    camera->cullingMask = 1;
    Show(picture, {0, 0, 0}); // 3.2 units wide
    EXPECT_EQ(At(32, 40), Red) << "upright";
    EXPECT_EQ(At(32, 24), Green);
    EXPECT_EQ(At(2, 2), Black);
    RenderTexture::Release(picture);
    EXPECT_EQ(RenderTexture::Take(32, 32), picture);
}

TEST_F(DeviceTests, ModelsWearTheColoursOfTheirOwner) {
    // A plain square in the owner's main colour and, above it, one that marks camp 2.
    MeshData data;
    for (std::uint8_t tag : {std::uint8_t(1), std::uint8_t(1 + 4 * 3)}) {
        auto first = static_cast<std::uint32_t>(data.vertices.size());
        float y = tag == 1 ? -1 : 0;
        for (Vec2 corner : {Vec2(-1, 0), Vec2(-1, 1), Vec2(1, 1), Vec2(1, 0)})
            data.vertices.push_back({.position = {corner.x, corner.y + y, 0}, .tag = tag});
        for (std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) data.indices.push_back(first + corner);
    }
    auto model = NewObject("Model")->Add<ModelRenderer>();
    model->mesh = new Mesh("flag", std::move(data));
    model->material = new Material("camp", "Flat");
    model->material->SetColor("_Main", {1, 0, 0, 1});
    model->material->SetFloat("_Camp", 2);
    EXPECT_EQ(At(32, 27), Red);
    EXPECT_EQ(At(32, 37), Red);

    model->Own().SetColor("_Main", {0, 0, 1, 1});
    model->Own().SetFloat("_Camp", 1);
    EXPECT_EQ(At(32, 27), Blue);
    EXPECT_EQ(At(32, 37), Black) << "another camp's sign";
}

}
