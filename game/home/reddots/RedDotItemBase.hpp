#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/base/Value.hpp"
#include "engine/scene/BoundCall.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The corner where a dot sits.
enum class AnchorType { RightTop, RightBottom, LeftTop, LeftBottom };
BOOST_DESCRIBE_ENUM(AnchorType, RightTop, RightBottom, LeftTop, LeftBottom)

// Marks a node that may lead to something new. The template names the check, and the dot to show if it succeeds:
//
//     tabOff objSkins
//       GlobalRedDotEvent
//       RedDotItemBase DotPrefab=imgSkinDot CheckActionBool=[objSkins.SkinShopUI_CheckNew]
class RedDotItemBase : public Component {
public:
    Ref<Sprite> DotSprite;
    Ref<SceneObject> DotPrefab;
    Vec2 Scale{1, 1};
    AnchorType RectAnchorType = AnchorType::RightTop;
    Vec2 PosOffset;
    std::vector<BoundCall> CheckActionBool; // called with this component; they set IsShowRedDot

    bool IsShowRedDot = false;
    // For use by the checks.
    Value DotRedParam;
    void InitRedDot(Value param) { DotRedParam = std::move(param); }

    virtual void CheackRedDot();
    virtual void ShowRedDot();

    void OnStarted() override;
    void OnDestroyed() override;

private:
    BOOST_DESCRIBE_CLASS(RedDotItemBase, (Component),
                         (DotSprite, DotPrefab, Scale, RectAnchorType, PosOffset, CheckActionBool), (), ())
};

// The same for dots that other code controls.
class RedDotData : public Component {
public:
    Ref<SceneObject> DotPrefab;
    AnchorType RectAnchorType = AnchorType::RightTop;
    Vec2 PosOffset;

private:
    BOOST_DESCRIBE_CLASS(RedDotData, (Component), (DotPrefab, RectAnchorType, PosOffset), (), ())
};

struct RedDotConst {
    // Moves a node into a corner of its parent, with this offset.
    static void SetRectAnchor(RectTransform& rect, AnchorType type, Vec2 offset);
};

}
