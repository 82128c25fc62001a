#include "game/battle/scene/ScreenModel.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/scene/Layers.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt {
namespace {

template<class Visitor>
void ForEachNode(SceneObject& node, const Visitor& visit) {
    visit(node);
    for (SceneObject* child : node.Children()) ForEachNode(*child, visit);
}

}

void HideFromScreens(SceneObject& model) {
    const int scene = LayerNumber(Constant::Layers::Scenes1);
    ForEachNode(model, [=](SceneObject& node) {
        if (node.Layer() == 0) node.SetLayer(scene);
    });
}

void BringNear(SceneObject& model, const SceneObject& parent) {
    ForEachNode(model, [&](SceneObject& node) { node.SetLayer(parent.Layer()); });
    for (const Ref<NearMesh>& fine : model.GetAllInTree<NearMesh>(Inactive::Include))
        if (Ref<ModelRenderer> renderer = fine->Get<ModelRenderer>(); renderer && fine->mesh)
            renderer->mesh = fine->mesh;
}

void PutOnScreen(SceneObject& model, const SceneObject& parent) {
    BringNear(model, parent);
    Ref<Canvas> canvas = parent.GetUpwards<Canvas>();
    if (!canvas) return;
    for (const Ref<Drawable>& drawable : model.GetAllInTree<Drawable>(Inactive::Include)) {
        drawable->sortingLayer = canvas->sortingLayer;
        drawable->sortingOrder += canvas->sortingOrder + 1;
    }
}

}
