#include "modes/fight/FightConst.hpp"
#include "framework/core/CLog.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/characters/CharacterKinds.hpp"
#include "modes/fight/skills/FlySkill.hpp"
#include "modes/fight/skills/MeleeSkill.hpp"
#include "modes/level/LevelControl.hpp"

namespace Proj_morlu::Fight {
namespace {

constexpr const char* WrongOrder = "系统配置的 怪物依次生成的坐标 错误";

const SettingConfig& Settings() { return ConfigMgr::Instance().settingConfig; }

// Lists may contain line breaks and end with a separator.
std::string WithoutEnd(std::string list) {
    std::erase(list, '\n');
    list = Trim(list);
    while (list.ends_with(';')) list.pop_back();
    return list;
}

std::vector<Cell> ReadGridIndexOrder() {
    std::vector<Cell> cells;
    for (const std::string& cell : Split(WithoutEnd(Settings().GridIndexOrder), ";"))
        cells.push_back(FightConst::GetGridIndex(cell));
    if (cells.size() == GameDefine::CellCount) return cells;
    CLog::Error(WrongOrder);
    return {};
}

}

float FightConst::Character_Rotate_Time() { return static_cast<float>(Settings().Character_Rotate_Time); }
float FightConst::Character_Collider_Dis() { return static_cast<float>(Settings().Character_Collider_Dis); }
float FightConst::Character_Touch_Time() { return static_cast<float>(Settings().Character_Touch_Time); }
float FightConst::Character_AttackTauntMul() { return static_cast<float>(Settings().Character_AttackTauntMul); }

const std::vector<Cell>& FightConst::GridIndexOrder() {
    static std::vector<Cell> order;
    if (order.empty()) order = ReadGridIndexOrder();
    return order;
}

Cell FightConst::GetGridIndex(const std::string& text) {
    std::vector<std::string> numbers = Split(text, ",");
    std::optional<int> x, y;
    if (numbers.size() == 2) x = ParseInt(Trim(numbers[0])), y = ParseInt(Trim(numbers[1]));
    if (!x || !y) CLog::Error(WrongOrder);
    return {x.value_or(-1), y.value_or(-1)};
}

Vec3 FightConst::GetPos(const std::string& text) {
    std::vector<std::string> numbers = Split(text, ";");
    if (numbers.size() != 3) return {};
    auto number = [&](std::size_t place) { return ParseFloat(Trim(numbers[place])).value_or(0); };
    return {number(0), number(1), number(2)};
}

Own<CharacterBase> FightConst::GetCharacter(int characterType) {
    switch (static_cast<CharacterType>(characterType)) {
    case CharacterType::MovableAttacker: return Make<MovableCharacter>();
    case CharacterType::UnMovableAttacker: return Make<UnMovableCharacter>();
    case CharacterType::Assassin: return Make<AssassinCharacter>();
    }
    return nullptr;
}

Own<SkillBase> FightConst::GetSkill(int skillType) {
    switch (static_cast<SkillType>(skillType)) {
    case SkillType::MeleeAttack: return Make<MeleeSkill>();
    case SkillType::FlyAttack: return Make<FlySkill>();
    }
    return nullptr;
}

int FightConst::GetOriginalCharacterId(CharacterType type) {
    for (const auto& [id, row] : ConfigMgr::Instance().dicCharacter)
        if (row.type == static_cast<int>(type)) return id;
    return 0;
}

int FightConst::GetLayerByCamp(CampType camp) {
    return camp == CampType::Player ? GameDefine::Layer_Player() : GameDefine::Layer_Enemy();
}

Ref<Renderer> FightConst::SetCharacterHP(CampType camp, Ref<SceneObject> bar) {
    Ref<SceneObject> own = bar->Find(camp == CampType::Player ? HP_Player : HP_Enemy);
    own->SetActive(true);
    Ref<Renderer> filling = own->Child(own->ChildCount() - 1)->Get<Renderer>();
    filling->Own().SetFloat(HP_MatProgress, 1);
    return filling;
}

float FightConst::GetCharacterDis(Ref<CharacterBase> a, Ref<CharacterBase> b) {
    if (!a || !b || !a->CharacterObject || !b->CharacterObject) return 0;
    return (a->CharacterObject->transform.Position() - b->CharacterObject->transform.Position()).Length();
}

bool FightConst::IsLoseCharacter(Ref<CharacterBase> character) { return !character || character->IsDead; }

std::vector<Vec3> FightConst::GetBeizerList(Vec3 start, Vec3 end, int n) {
    constexpr float Height = 0.2f;
    const Vec3 way = end - start;
    const Vec3 control = (start + end) / 2 + Cross(way, Cross({0, 1, 0}, way)).Normalized() * Height;
    std::vector<Vec3> points{start};
    for (int i = 1; i <= n; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(n), rest = 1 - t;
        points.push_back(start * (rest * rest) + control * (2 * rest * t) + end * (t * t));
    }
    return points;
}

Vec3 FightConst::GetAssassinEndPos(CampType camp, Cell cell) {
    constexpr float behind = 1.25f;
    LevelControl& level = LevelControl::I();
    if (camp == CampType::Player)
        return level.PlayerArea->transform.ToLocal(level.GetGridPos(CampType::Enemy, {0, cell.y}, false) +
                                                   Vec3(0, 0, behind));
    Cell last{GameDefine::AreaSize.x - 1, cell.y};
    return level.EnmeyArea->transform.ToLocal(level.GetGridPos(CampType::Player, last, false) - Vec3(0, 0, behind));
}

}
