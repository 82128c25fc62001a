#include "engine/app/Frame.hpp"
#include "engine/scene/World.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>

using namespace engine;

namespace {

std::string calls;

struct Probe : Component {
    std::string name = "?";
    std::function<void(Probe&)> onCreated, onDisabled, onDestroyed;
    Ref<Probe> other;
    Ref<SceneObject> node;
    std::vector<Ref<SceneObject>> nodes;

    void Note(char hook) { calls += hook + name + ' '; }
    void OnCreated() override {
        Note('c');
        if (onCreated) onCreated(*this);
    }
    void OnEnabled() override { Note('e'); }
    void OnStarted() override { Note('s'); }
    void OnUpdate() override { Note('u'); }
    void OnFixedUpdate() override { Note('f'); }
    void OnDisabled() override {
        Note('d');
        if (onDisabled) onDisabled(*this);
    }
    void OnDestroyed() override {
        Note('x');
        if (onDestroyed) onDestroyed(*this);
    }
    void Rename(const std::string& to) { name = to; }
    BOOST_DESCRIBE_CLASS(Probe, (Component), (name, onCreated, other, node, nodes, Rename), (), ())
};

struct Fragile : Component {
    static inline bool isBroken = false;
    Fragile() {
        if (isBroken) throw Error("no more of them");
    }
    BOOST_DESCRIBE_CLASS(Fragile, (Component), (), (), ())
};

std::string TakeCalls() { return std::exchange(calls, {}); }

Ref<Probe> AddProbe(Ref<SceneObject> node, std::string name) {
    Ref<Probe> probe = node->Add<Probe>();
    probe->name = name;
    return probe;
}

struct LifeCycle : testing::Test {
    LifeCycle() { calls.clear(); }
};

}

TEST_F(LifeCycle, HooksComeInOrderAndStartedNeverWithinTheCreatingCall) {
    Ref<SceneObject> node = NewObject("node");
    AddProbe(node, "a");
    EXPECT_EQ(TakeCalls(), "c? e? ");
    RunFrame(0.01);
    EXPECT_EQ(TakeCalls(), "sa ua ");
    RunFrame(0.01);
    EXPECT_EQ(TakeCalls(), "fa ua ");
    node->SetActive(false);
    node->SetActive(false);
    node->SetActive(true);
    RunFrame(0.01);
    EXPECT_EQ(TakeCalls(), "da ea ua ");

    // Until the frame cleans up, a destroyed object still exists and works.
    Destroy(node);
    EXPECT_TRUE(node);
    RunFrame(0.01);
    EXPECT_EQ(TakeCalls(), "fa ua da xa ");
    EXPECT_FALSE(node);
    EXPECT_TRUE(node.WasSet());
    EXPECT_THAT(
        [&] { node->SetActive(true); },
        testing::ThrowsMessage<DeadReference>("A reference to engine::SceneObject was used after its object had gone"));
    Destroy(node);
    DestroyNow(node);
}

TEST_F(LifeCycle, InactiveObjectsWaitForActivation) {
    Ref<SceneObject> node = NewObject("node");
    node->SetActive(false);
    AddProbe(node, "a")->onCreated = [](Probe& self) { AddProbe(&self.Node(), "Q"); };
    AddProbe(NewObject("child", node), "b");
    RunFrame(0.02);
    EXPECT_EQ(TakeCalls(), "");
    node->SetActive(true);
    EXPECT_EQ(TakeCalls(), "ca c? e? cb ea eb ");
    RunFrame(0);
    EXPECT_EQ(TakeCalls(), "sQ sa sb uQ ua ub ");

    // If the first hook switches its own object off, the others wait until it is switched on again.
    Ref<SceneObject> shy = NewObject("shy");
    shy->SetActive(false);
    AddProbe(shy, "1")->onCreated = [](Probe& self) { self.Node().SetActive(false); };
    AddProbe(shy, "2");
    shy->SetActive(true);
    EXPECT_EQ(TakeCalls(), "c1 ");
    shy->SetActive(true);
    EXPECT_EQ(TakeCalls(), "c2 e1 e2 ");
}

TEST_F(LifeCycle, CopiesLeadToThemselvesAndKeepWhatLiesOutside) {
    Ref<SceneObject> original = NewTemplate("original");
    Ref<SceneObject> child = NewObject("child", original), outside = NewObject("outside");
    Ref<Probe> a = AddProbe(original, "a"), b = AddProbe(child, "b");
    a->other = b;
    a->node = outside;
    a->nodes = {child, outside, nullptr};
    child->transform.SetLocalPosition({1, 2, 3});
    EXPECT_EQ(TakeCalls(), "");

    Ref<SceneObject> copy = Instantiate(original);
    EXPECT_EQ(TakeCalls(), "ca cb ea eb ");
    Ref<Probe> twin = copy->Get<Probe>();
    EXPECT_EQ(&twin->other->Node(), copy->Child(0).Get());
    EXPECT_EQ(twin->node, outside);
    EXPECT_EQ(twin->nodes, (std::vector<Ref<SceneObject>>{copy->Child(0), outside, nullptr}));
    EXPECT_EQ(copy->Child(0)->transform.LocalPosition(), Vec3(1, 2, 3));

    // A hook that destroys its own tree leaves nothing behind.
    b->onCreated = [](Probe& self) { DestroyNow(self.Node().Parent()); };
    TakeCalls();
    EXPECT_FALSE(Instantiate(original));
    EXPECT_EQ(TakeCalls(), "ca cb xb xa ");
    DestroyNow(original);
}

TEST_F(LifeCycle, HooksMayChangeADyingTree) {
    Ref<SceneObject> node = NewObject("node"), other = NewObject("other"), late;
    Ref<Probe> a = AddProbe(NewObject("a", node), "a"), b = AddProbe(NewObject("b", node), "b");
    AddProbe(node, "n")->onDestroyed = [&](Probe& self) {
        late = NewObject("late", &self.Node());
        AddProbe(late, "l");
        self.Node().SetActive(false);
        self.Node().SetActive(true);
        DestroyNow(&self.Node());
    };
    a->onDestroyed = [=](Probe&) { b->Node().SetParent(other, KeepPose::Local); };
    TakeCalls();
    DestroyNow(node);
    EXPECT_EQ(TakeCalls(), "dn da db xa eb xn ");
    EXPECT_TRUE(late.WasSet() && !late) << "it would hang below nothing";
    EXPECT_EQ(b->Node().Parent(), other);
    DestroyNow(other);
    EXPECT_FALSE(b);
}

TEST_F(LifeCycle, WhatAHookTakesOutOfADyingTreeLivesOn) {
    Ref<SceneObject> node = NewObject("node"), saved = NewObject("saved", node);
    Ref<Probe> probe = AddProbe(saved, "p");
    AddProbe(node, "n")->onDisabled = [&](Probe&) { saved->SetParent(nullptr, KeepPose::Local); };
    TakeCalls();
    DestroyNow(node);
    EXPECT_EQ(TakeCalls(), "dn xn ");
    EXPECT_TRUE(probe->Active());
    DestroyNow(saved);
}

TEST_F(LifeCycle, ErrorsEndTheirOwnHookOnly) {
    LogRecorder log;
    Ref<SceneObject> node = NewObject("node");
    node->SetActive(false);
    AddProbe(node, "a")->onCreated = [](Probe&) { throw Error("broken"); };
    AddProbe(node, "b");
    node->SetActive(true);
    EXPECT_EQ(TakeCalls(), "ca cb ea eb ");
    EXPECT_TRUE(log.Has("Probe.OnCreated of \"node\": broken"));

    NewObject("child", node)->Add<Fragile>();
    Fragile::isBroken = true;
    const std::size_t objects = LivingObjects();
    EXPECT_THROW(Instantiate(node, node), Error);
    EXPECT_EQ(node->ChildCount(), 1u);
    EXPECT_EQ(LivingObjects(), objects) << "half of the copy stayed";
    Fragile::isBroken = false;
}

TEST_F(LifeCycle, MessagesReachEveryComponentThatKnowsTheOperation) {
    LogRecorder log;
    Ref<SceneObject> node = NewObject("Receiver");
    Ref<Probe> a = node->Add<Probe>(), b = node->Add<Probe>();
    TheWorld().SendMessage("Receiver", "Rename", "z");
    TheWorld().SendMessage("Receiver", "Explode");
    EXPECT_EQ(a->name, "?");
    RunFrame(0.02);
    EXPECT_EQ(a->name + b->name, "zz");
    EXPECT_TRUE(log.Has("Explode"));
}

TEST_F(LifeCycle, ScenesTakeTheirObjectsWithThemAndLeaveKeptOnes) {
    World& world = TheWorld();
    int battle = world.AddScene("Battle");
    world.SetActiveScene(battle);
    Ref<SceneObject> tower = NewObject("Tower"), music = NewObject("Music", tower);
    world.Keep(music);
    EXPECT_EQ(world.Find("Music"), music);
    world.UnloadScene(battle);
    EXPECT_FALSE(tower);
    EXPECT_TRUE(music);
    EXPECT_EQ(world.Find("Music"), music);
}
