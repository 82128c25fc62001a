#include "engine/app/Frame.hpp"
#include "engine/animation/Animated.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/audio/AudioDevice.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/ColliderPress.hpp"
#include "engine/physics/PhysicsBody.hpp"
#include "engine/render/Rendering.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Background.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Routine.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Gui.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

void RunFrame(double realSeconds) {
    World& world = TheWorld();
    Time().Advance(realSeconds);

    // What arrived from elsewhere: host messages, web answers, finished loads.
    RunPosted();

    TheInput().Advance();
    TheGui().TakeInput();
    UpdatePointerEvents();
    UpdateColliderPress();

    world.StartNew();
    while (Time().NextFixedStep()) {
        world.FixedUpdate();
        UpdatePhysics();
    }

    world.StartNew();
    world.Update();

    ResumeRoutines();
    UpdateAnimations();
    UpdateTweens();

    world.DestroyMarked();
    TheGui().Update();
    RefreshTexts();
    UpdateCanvases();
    DrawFrame();

    UpdateAudio();

    ResumeAtEndOfFrame();
    world.DestroyMarked();
    CollectBuried();
}

void ResetEngine() {
    FinishBackground();
    TheWorld().Clear();
    UnloadAllBundles();
    DropAllRoutines();
    DropAllTweens();
    CollectBuried();
    TheInput().Reset();
    Time().Reset();
}

}
