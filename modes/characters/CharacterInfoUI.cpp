#include "modes/characters/CharacterInfoUI.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/shared/GameDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu::UI::MainMenu {

using Fight::FightConst;

void CharacterInfoUI::InitializeComponent() {
    Listen(GlobalEventType::Input_MouseUp, {this, [this](const Values&) { ClearStars(); }});
    Listen(GlobalEventType::Fight_Start, {this, &CharacterInfoUI::OnFightStart});
}

Routine CharacterInfoUI::OpenCurtain() {
    co_await Await();
    Ref<SceneObject> curtain = Get("imgMask");
    FadeTo(curtain->Get<Image>(), 0, 0.5).OnDone([curtain] { curtain->SetActive(false); });
}

// Only for the first fight: later, the labels disappear with the drags.
void CharacterInfoUI::OnFightStart(const Values&) {
    if (!std::exchange(hasFought_, true)) ClearStars();
}

void CharacterInfoUI::ClearStars() {
    for (Ref<SceneObject> star : GetChildrenTransform(Get("objStar"))) Destroy(star);
}

Ref<SceneObject> CharacterInfoUI::Copy(const char* source, const char* parent) {
    Ref<SceneObject> copy = Instantiate(Get(source), Get(parent));
    copy->transform.SetLocalScale(Vec3(1));
    return copy;
}

Ref<SceneObject> CharacterInfoUI::GetCharacterStar(int characterId) {
    Ref<SceneObject> label = Copy("objCharacterStar", "objStar");
    const int stars = ConfigMgr::Instance().dicCharacter.Find(characterId)->stars;
    label->GetInTree<Text>(Inactive::Include)->SetText(std::to_string(stars));
    label->transform.Rect().SetAnchoredPosition(GameDefine::OutsideCamreaPos.XY());
    return label;
}

Ref<SceneObject> CharacterInfoUI::GetCharacterHP(Fight::CampType camp) {
    return Copy(camp == Fight::CampType::Player ? "objPlayerHP" : "objEnemyHP", "objHPPat");
}

void CharacterInfoUI::ShowHurt(Vec3 worldPoint, std::int64_t gold) {
    const Vec2 spread = FightConst::Hurt_RandomPos;
    const int across = static_cast<int>(spread.x), up = static_cast<int>(spread.y);
    const Vec2 place =
        GameDefine::WorldPosToUI(worldPoint) + Vec2(static_cast<float>(RandomHelper::Random(-across, across)),
                                                    static_cast<float>(RandomHelper::Random(0, up)));
    Ref<SceneObject> number = Copy("objHUrt", "objHurtPat");
    number->Get<Text>()->SetText("$" + GameDefine::LongToString(gold));
    number->transform.SetLocalScale({});
    number->transform.Rect().SetAnchoredPosition(place);
    number->SetActive(true);
    Sequence()
        .Append(ScaleTo(number, FightConst::Hurt_Scale, FightConst::Hurt_Scale_Time))
        .Wait(FightConst::Hurt_Scale_Time)
        .Append(ScaleTo(number, 1, FightConst::Hurt_Scale_Time))
        .Wait(FightConst::Hurt_Show_Time)
        .Append(MoveAnchoredTo(number, place + FightConst::Hurt_Anima_Pos, FightConst::Hurt_Move_Time))
        .Join(ColorTo(number->Get<Text>(), {1, 1, 1, 0}, FightConst::Hurt_Move_Time))
        .OnDone([number] { Destroy(number); });
}

}
