#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/RectMask.hpp"
#include "support/UIScene.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

struct PictureTest : testing::Test, UIScene {
    static constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

    PictureTest() { TheScreen().Open(Surface::Offscreen, 64, 64); }
    ~PictureTest() override { TheScreen().Close(); }

    Ref<SceneObject> Plain(Ref<SceneObject> parent, Rect place, Color color) {
        Ref<SceneObject> node = Picture("plain", parent, place);
        node->Get<Image>()->SetColor(color);
        return node;
    }
};

}

TEST_F(PictureTest, MasksAndClipsCutWhatIsBelowThem) {
    NewObject("eye")->Add<Camera>()->background = {0, 0, 0, 1};
    // On the left, a mask within a mask; on the right, a clip. After each of them comes a picture that nothing cuts
    // off.
    Ref<SceneObject> outer = Plain(root, {0, 0, 24, 24}, Red), inner = Plain(outer, {8, 8, 32, 32}, Green);
    outer->Add<Mask>();
    inner->Add<Mask>()->showGraphic = false;
    Plain(inner, {-32, 4, 64, 64}, Blue);
    Plain(root, {0, 40, 24, 8}, Green);
    Ref<SceneObject> window = Box("window", root, {40, 0, 16, 16});
    window->Add<RectMask>();
    window->Add<CanvasGroup>()->SetAlpha(0.5f);
    Plain(window, {-8, 8, 64, 64}, Red);
    Plain(root, {40, 40, 8, 8}, Blue);
    RunFrame(0.02);
    RunFrame(0.02);

    struct Case {
        const char* what;
        int x, y;
        Pixel seen;
    };
    auto pixels = TheScreen().ReadPixels();
    for (const Case& each : std::vector<Case>{{"the outer mask's own picture", 4, 4, {255, 0, 0, 255}},
                                              {"the inner mask is not seen", 12, 10, {255, 0, 0, 255}},
                                              {"within both masks", 12, 16, {0, 0, 255, 255}},
                                              {"within the outer one alone", 4, 16, {255, 0, 0, 255}},
                                              {"beyond the outer one", 30, 16, {0, 0, 0, 255}},
                                              {"after the masks", 12, 44, {0, 255, 0, 255}},
                                              {"half faded in the window", 44, 12, {128, 0, 0, 255}},
                                              {"below it in the window", 44, 4, {0, 0, 0, 255}},
                                              {"beside the window", 60, 12, {0, 0, 0, 255}},
                                              {"above the window", 44, 20, {0, 0, 0, 255}},
                                              {"after the window", 44, 44, {0, 0, 255, 255}}}) {
        Pixel seen = pixels[static_cast<std::size_t>(each.y * 64 + each.x)];
        EXPECT_TRUE(std::abs(seen.r - each.seen.r) < 3 && std::abs(seen.g - each.seen.g) < 3 &&
                    std::abs(seen.b - each.seen.b) < 3)
            << each.what << ": " << int(seen.r) << " " << int(seen.g) << " " << int(seen.b);
    }
}
