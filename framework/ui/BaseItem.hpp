#pragma once
#include "framework/ui/UIObject.hpp"

namespace GameFramework {

// The base of list cells.
//
//     class RankItem : public BaseItem {
//     public:
//         void SetRank(const RankData& rank) { name_->SetText(rank.name); }
//     private:
//         void InitializeComponent() override { name_ = Get<Text>("txtName"); }
//         Ref<Text> name_;
//     };
//     Own<RankItem> item = Make<RankItem>();
//     item->Instantiate(Get("rankItem"), Get("rows"));
//
// A cell lives as long as its node, even if nobody else holds it, and ends with it.
class BaseItem : public UIObject {
public:
    BaseItem() { ownsObject_ = true; }

    // Binds a copy of the source, or an existing object.
    void Instantiate(Ref<SceneObject> source, Ref<SceneObject> parent) {
        InstantiateNoNewItem(engine::Instantiate(source, parent));
    }
    void InstantiateNoNewItem(Ref<SceneObject> object);
    // For a node that is passed on to another cell.
    void LeaveNode();

    // Shows the cell's data again.
    virtual void Refresh() {}

private:
    Ref<Component> owner_; // on the node
};

}
