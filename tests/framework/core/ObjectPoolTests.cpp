#include "engine/app/Frame.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/NormalPool.hpp"
#include "framework/core/ObjectPoolManager.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

struct NormalPoolTest : ContentTest {
    Ref<SceneObject> list = NewObject("List");
    ObjectPoolManager& manager = GameFrameEntry::GetModule<ObjectPoolManager>();
    NormalPool pool;

    NormalPoolTest() {
        AddBundle("ui/row.prefab", {Template("Row")});
        OpenContent();
        SetLocalNow({2024, 1, 1});
        pool.CreateObjectPool("rows", 2, 10, NewObject("Waiting"));
    }
    ~NormalPoolTest() override { FollowSystemClock(); }

    Ref<SceneObject> Spawn(const std::string& name = "UI/Row") {
        Result<Ref<SceneObject>> spawned = pool.Spawn(name);
        RunUntil([&] { return spawned.Done(); });
        return spawned.Get();
    }
};

TEST_F(NormalPoolTest, UsesCopiesAgain) {
    Ref<SceneObject> row = Spawn();
    EXPECT_FALSE(row->ActiveSelf());
    row->SetParent(list, KeepPose::Local);
    EXPECT_NE(Spawn(), row);
    EXPECT_EQ(Spawn("UI/Missing"), nullptr);

    pool.UnSpawn(row);
    pool.UnSpawn(row);
    EXPECT_EQ(row->Parent()->Name(), "Waiting");
    EXPECT_EQ(Spawn(), row);
    EXPECT_TRUE(row->ActiveSelf());
    EXPECT_EQ(row->Parent(), list);

    pool.UnSpawn(row);
    DestroyNow(row);
    Ref<SceneObject> fresh = Spawn();
    EXPECT_TRUE(fresh);

    pool.DestroyObjectPool();
    RunFrame(0.1);
    EXPECT_FALSE(fresh);
    EXPECT_THROW(Spawn(), GameFrameworkException);
}

TEST_F(NormalPoolTest, APoolThatGoesTakesAlongWhatIsStillLoading) {
    for (bool unloads : {false, true}) {
        NormalPool other;
        other.CreateObjectPool("others", 2, 10, NewObject("Waiting"), unloads);
        bool called = false;
        other.Spawn("UI/Row", [&](Ref<SceneObject>) { called = true; });
        Result<Ref<SceneObject>> spawned = other.Spawn("UI/Row");
        other.DestroyObjectPool();
        RunUntil([&] { return spawned.Done(); });
        for (int i = 0; i < 5; ++i) RunFrame(0.1);
        EXPECT_FALSE(spawned.Get());
        EXPECT_FALSE(called);
        EXPECT_FALSE(TheWorld().Find("Row"));
    }
    Ref<SceneObject> row = Spawn();
    DestroyNow(row);
    pool.UnSpawn(row);
}

TEST_F(NormalPoolTest, DropsWhatIsTooMuchOrTooOld) {
    std::vector<Ref<SceneObject>> rows{Spawn(), Spawn(), Spawn()};
    auto alive = [&] {
        engine::RunFrame(0.01); // without the modules, because the test sets their clock
        std::string text;
        for (auto& row : rows) text += row ? 'x' : '-';
        return text;
    };
    EXPECT_EQ(alive(), "xxx") << "those in use stay";
    pool.UnSpawn(rows[1]);
    EXPECT_EQ(alive(), "x-x");

    SetLocalNow({2024, 1, 1});
    pool.UnSpawn(rows[0]);
    SetLocalNow({2024, 1, 1, 0, 0, 9});
    pool.UnSpawn(rows[2]);
    manager.Update(9, 9);
    EXPECT_EQ(alive(), "x-x");
    SetLocalNow({2024, 1, 1, 0, 0, 11});
    manager.Update(10, 10);
    EXPECT_EQ(alive(), "--x");
    EXPECT_FALSE(manager.FindPool("rows")->GetAllObjectInfos().at(0).IsInUse());
    EXPECT_THROW(manager.FindPool("rows")->SetCapacity(-1), GameFrameworkException);
}

}
}
