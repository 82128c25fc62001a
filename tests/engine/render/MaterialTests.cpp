#include "engine/app/Frame.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/scene/Layers.hpp"
#include <gtest/gtest.h>

using namespace engine;

TEST(MaterialTests, IsSharedUntilARendererTakesItsOwn) {
    Ref<Material> shared = new Material("light", "Light");
    auto first = NewObject("a")->Add<ModelRenderer>(), second = NewObject("b")->Add<ModelRenderer>();
    first->material = second->material = shared;

    shared->SetFloat("_Bright", 1.5f);
    EXPECT_EQ(second->material->GetFloat("_Bright"), 1.5f);

    first->OwnMaterial()->SetFloat("_Bright", 2);
    EXPECT_EQ(first->OwnMaterial(), first->material);
    EXPECT_EQ(first->material->GetFloat("_Bright"), 2);
    EXPECT_EQ(shared->GetFloat("_Bright"), 1.5f);

    Ref<Material> own = first->material;
    Destroy(&first->Node());
    RunFrame(0.02);
    EXPECT_FALSE(own);
    EXPECT_TRUE(shared);
    EXPECT_THROW(shared->SetShader("NoSuchShader"), Error);
    EXPECT_EQ(shared->ShaderName(), "Light");
}

TEST(LayerTests, HaveFixedNames) {
    EXPECT_EQ(LayerNumber("GameNPC1"), 9);
    EXPECT_EQ(LayerMask("Water"), 1 << LayerNumber("Water"));
    EXPECT_EQ(static_cast<unsigned>(LayerMask("Nowhere")), 1u << 31);
    EXPECT_NE(LayerMask("Scenes11"), LayerMask("Nowhere"));

    EXPECT_EQ(SortingLayerNamed("UIPopup"), SortingLayer::UIPopup);
    EXPECT_GT(SortingLayer::Top, SortingLayer::UIMessage);
}
