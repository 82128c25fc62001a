#include "app/host/Desktop.hpp"
#include "app/host/SoundEffects.hpp"
#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/World.hpp"
#include "support/LogRecorder.hpp"
#include <gtest/gtest.h>

namespace host {
namespace {

using engine::AudioSource;
using engine::Ref;

std::vector<Ref<AudioSource>> Playing() {
    std::vector<Ref<AudioSource>> playing;
    if (auto node = engine::TheWorld().Find("SoundEffects"))
        for (engine::Component* component : node->Components())
            if (auto source = Ref(component).As<AudioSource>(); source && source->IsPlaying())
                playing.push_back(source);
    return playing;
}

TEST(SoundEffects, PlayByPathUntilTheyEnd) {
    engine::Folders().streamingAssets = "tests/fixtures";
    LogRecorder log;
    SoundEffects effects;
    effects.Preload("Beep.ogg");
    effects.SetVolume(0.5f);
    const int once = effects.Play("Beep.ogg", false), loop = effects.Play("Beep.ogg", true, 2, -1, 0.6f);
    EXPECT_TRUE(once != 0 && loop != 0 && once != loop);
    ASSERT_EQ(Playing().size(), 2);
    EXPECT_FLOAT_EQ(Playing()[1]->volume, 0.3f);
    effects.Pause(once);
    engine::RunFrame(0.4);
    EXPECT_EQ(Playing().size(), 1);
    EXPECT_FLOAT_EQ(Playing()[0]->Position(), 0.3f) << "0.8 of a loop of 0.5 seconds";
    effects.ResumeAll();
    engine::RunFrame(0.6);
    EXPECT_EQ(Playing().size(), 1) << "one has ended";
    effects.SetVolume(1);
    EXPECT_FLOAT_EQ(Playing()[0]->volume, 0.6f);
    effects.Stop(loop);
    effects.Stop(99);
    EXPECT_TRUE(Playing().empty());
    EXPECT_EQ(effects.Play("Missing.ogg", false), 0);
    EXPECT_TRUE(log.lines.empty());
}

TEST(Desktop, OpensOnlyWebAddresses) {
    LogRecorder log;
    OpenLink("file:///etc/passwd");
    EXPECT_TRUE(log.Has("Only web addresses"));
    SetClipboardText("Grüße");
    EXPECT_EQ(ClipboardText(), "Grüße");
}

}
}
