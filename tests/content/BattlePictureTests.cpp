#include "content/BattleScene.hpp"
#include "engine/app/Frame.hpp"
#include "engine/render/Rendering.hpp"
#include "support/ReferencePicture.hpp"

using namespace engine;

TEST(BattlePictureTest, LooksLikeThePaintedBattle) {
    TheScreen().Open(Surface::Offscreen, 1080, 1920);
    BattleScene battle;
    RunFrame(0);
    EXPECT_LT(LastDrawStatistics().calls, 60u);
    ExpectPicture("battle");
    TheScreen().Open(Surface::None, 1080, 1920);
}
