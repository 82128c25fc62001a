#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/app/Frame.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Image.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

struct ClipListener : Component {
    std::string heard;
    void Hear(const std::string& what) { heard += what + ";"; }
    void Fail() { throw Error("broken"); }
    BOOST_DESCRIBE_CLASS(ClipListener, (Component), (Hear, Fail), (), ())
};

struct AnimationPlayerTest : testing::Test {
    Ref<SceneObject> panel = NewObject("Panel");
    Ref<SceneObject> title = NewObject("Big Title (2)", panel);
    Ref<ClipListener> listener = panel->Add<ClipListener>();
    Ref<AnimationPlayer> player = panel->Add<AnimationPlayer>();
    std::vector<Ref<AnimationClip>> clips;

    void AddClip(const char* name, const char* text) {
        clips.push_back(new AnimationClip(name, ClipData::Parse(text)));
        player->clips = clips;
    }
    void TearDown() override {
        for (const Ref<AnimationClip>& clip : clips) Destroy(clip);
    }
};

TEST_F(AnimationPlayerTest, MovesNodesAndCallsOperations) {
    title->transform.MakeRect();
    title->Add<Image>();
    title->Add<CanvasGroup>();
    AddClip("Show", "# opens\n"
                    "length 1\n"
                    "Big Title (2) position: 0 = 0 300, 0.5 = 10 100 Linear\n"
                    "Big Title (2) alpha: 0.25 = 0, 0.75 = 1 Linear\n"
                    "Big Title (2) color: 0 = #000000, 1 = #ffffff80 Linear\n"
                    "rotation: 0 = 0, 1 = 360 Linear\n"
                    "scale: 0 = 2\n"
                    "Missing scale: 0 = 5\n"
                    "at 0.5 call Hear half way\n"
                    "at 0 call Hear start\n"
                    "at 0.6 call Fail\n"
                    "at 1 call Hear end\n"
                    "at 1 call SwitchOff\n");
    RunFrame(0.25);
    EXPECT_FALSE(player->IsPlaying()) << "never by itself";
    EXPECT_FALSE(player->Play("Hide"));
    EXPECT_TRUE(player->Play());
    RunFrame(0.25);
    EXPECT_EQ(title->transform.Rect().AnchoredPosition(), Vec2(0, 300));
    EXPECT_EQ(panel->transform.LocalScale(), Vec3(2));
    RunFrame(0.25);
    EXPECT_EQ(title->transform.Rect().AnchoredPosition(), Vec2(5, 200));
    EXPECT_EQ(title->Get<CanvasGroup>()->Alpha(), 0);
    EXPECT_NEAR(panel->transform.LocalEuler().z, 90, 0.01);
    EXPECT_EQ(listener->heard, "start;");
    RunFrame(0.25);
    EXPECT_EQ(title->Get<CanvasGroup>()->Alpha(), 0.5f);
    EXPECT_EQ(listener->heard, "start;half way;");
    RunFrame(0.3);
    EXPECT_TRUE(player->IsPlaying());
    RunFrame(0.3);
    EXPECT_EQ(listener->heard, "start;half way;end;");
    EXPECT_EQ(title->Get<Image>()->GetColor().r, 1);
    EXPECT_FALSE(player->Enabled()) << "the clip's own last call did that";
    player->Play();
    EXPECT_TRUE(player->IsPlaying());
    player->Show("Show", 0.5f);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_EQ(title->transform.Rect().AnchoredPosition(), Vec2(10, 100));
}

TEST_F(AnimationPlayerTest, LoopsWithoutLosingCalls) {
    AddClip("Beat", "loop\nposition: 0 = 0, 0.5 = 5 Linear\nat 0 call Hear a\nat 0.4 call Hear b");
    player->playAtStart = true;
    player->SetEnabled(false);
    player->SetEnabled(true);
    for (int i = 0; i < 5; ++i) RunFrame(0.3);
    EXPECT_EQ(listener->heard, "a;b;a;b;a;");
    EXPECT_NEAR(panel->transform.LocalPosition().x, 2, 1e-4);
    DestroyNow(clips[0]);
    RunFrame(0.3);
    EXPECT_FALSE(player->IsPlaying());
}

TEST(AnimationClip, TellsTheLineThatIsWrong) {
    for (const char* text : {"loop\nalpha: 0 = x", "loop\nalpha 0 = 1", "loop\nalfa: 0 = 1",
                             "loop\nalpha: 1 = 0, 0 = 1", "loop\ncolor: 0 = red", "loop\nalpha: 0 = 1 OutBak",
                             "loop\nat 1 do Hear", "loop\nalpha: 0 =", "\nlength a"}) {
        try {
            ClipData::Parse(text);
            ADD_FAILURE() << text;
        } catch (const LineError& error) {
            EXPECT_EQ(error.line, 2) << error.what();
        }
    }
}

Ref<Mesh> NewFigure() {
    const std::vector<MeshData::Pose> pose(1);
    return new Mesh(
        "Figure",
        {{{}}, {0, 0, 0}, {"body"}, {{"run", 0.5f, true, pose}, {"jump", 0.3f, false, pose}, {"idle", 1, true, pose}}});
}

TEST(Animator, LetsTheControllerChooseTheClip) {
    Ref<AnimatorController> controller =
        new AnimatorController("Soldier", AnimatorData::Parse("idle: idle\n"
                                                              "run: run\n"
                                                              "jump: jump, then run\n"
                                                              "greet: run, then idle\n"
                                                              "any to run when Role = 1\n"
                                                              "any to idle when Role = 0\n"
                                                              "run to jump when Tap\n"));
    Ref<Mesh> mesh = NewFigure();
    Ref<SceneObject> node = NewObject("Soldier");
    Ref<ModelRenderer> model = NewObject("Body", node)->Add<ModelRenderer>();
    model->mesh = mesh;
    Ref<Animator> animator = node->Add<Animator>();
    animator->SetInteger("Role", 1); // no controller yet
    RunFrame(0.1);
    animator->SetController(controller);
    EXPECT_EQ(animator->State(), "idle");
    EXPECT_EQ(animator->Parameters(), (std::vector<std::string>{"Role", "Tap"}));
    animator->SetInteger("Roll", 1);
    animator->SetTrigger("Tap"); // waits for the state that uses it
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "idle");
    animator->SetInteger("Role", 1);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "run");
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "jump");
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "jump") << "though Role is still 1";
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "run") << "after the end of the jump, and the trigger is used up";
    animator->Play("idle");
    EXPECT_EQ(animator->State(), "idle");
    animator->Play("swim");
    EXPECT_EQ(animator->State(), "idle");
    animator->Play("greet");
    RunFrame(0.3);
    EXPECT_EQ(animator->State(), "greet");
    RunFrame(0.3);
    EXPECT_EQ(animator->State(), "idle") << "once, though the clip repeats";
    DestroyNow(controller);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "");
    DestroyNow(mesh);
    EXPECT_THROW(AnimatorData::Parse("idle: idle\nany to run when Role = 1"), Error);
}

}
}
