#include "game/home/arena/ArenaAwards.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"

namespace Proj_vekt {

void ArenaAwards::SetSpriteAwardIcon(Ref<Image> image, int goodsId) {
    constexpr int gold = 1001, diamonds = 1002;
    if (goodsId == diamonds) return SetSprite(image, "diamonds_big", "PublicIcon");
    if (goodsId == gold) return SetSprite(image, "dajinbi", "PublicIcon");
    if (const GameItemConfig* goods = GameModule::Config().dicGameItem.Find(goodsId))
        SetSprite(image, goods->itemIcon, goods->atlasName);
}

void ArenaAwards::Show(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                       std::string_view format) {
    const int shown = static_cast<int>(std::min(goods.size(), counts.size()));
    while (static_cast<int>(row->ChildCount()) < shown) Instantiate(row->Child(0), row);
    for (int i = 0; i < static_cast<int>(row->ChildCount()); ++i) {
        Ref<SceneObject> award = row->Child(i);
        award->SetActive(i < shown);
        if (i >= shown) continue;
        SetSpriteAwardIcon(award->Child(0)->Get<Image>(), goods[i]);
        award->Child(1)->Get<Text>()->SetText(Format(format, counts[i]));
    }
}

void ArenaAwards::Fly(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                      Action completed) {
    EffectControl::I().PlaySequenceEffect(goods, counts, std::move(completed), [row](int i) {
        return row && i < static_cast<int>(row->ChildCount()) ? row->Child(i)->transform.Position() : Vec3();
    });
}

}
