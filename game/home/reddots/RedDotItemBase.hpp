#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/base/Value.hpp"
#include "engine/scene/BoundCall.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Where a dot sits on what it marks.
enum class AnchorType { RightTop, RightBottom, LeftTop, LeftBottom };
BOOST_DESCRIBE_ENUM(AnchorType, RightTop, RightBottom, LeftTop, LeftBottom)

// On a node that something new may hide behind. A template names the question, and the dot that shows for a yes:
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
    std::vector<BoundCall> CheckActionBool; // they get this component and set IsShowRedDot

    bool IsShowRedDot = false;
    // For those who answer.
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

// The same for dots that other code shows.
class RedDotData : public Component {
public:
    Ref<SceneObject> DotPrefab;
    AnchorType RectAnchorType = AnchorType::RightTop;
    Vec2 PosOffset;

private:
    BOOST_DESCRIBE_CLASS(RedDotData, (Component), (DotPrefab, RectAnchorType, PosOffset), (), ())
};

struct RedDotConst {
    // Into a corner of the parent, and so far away from it.
    static void SetRectAnchor(RectTransform& rect, AnchorType type, Vec2 offset);
};

}
