#include "game/base/goods/EffectControl.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/ui/TemplatePool.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt {
namespace {

constexpr float SecondsBetweenIcons = 0.025f, ScatterSeconds = 0.4f, FlySeconds = 0.5f;
// Flights that take longer than this are ended.
constexpr float StaleSeconds = 4;
constexpr float LongestFrame = 1.0f / 3;
constexpr int MostIcons = 10;

int IconsFor(int num) { return std::min(5 + (num > 100 ? 1 + (num - 100) / 50 : 0), MostIcons); }

const char* IconOf(ToolType type) {
    if (type == ToolType::Gold) return "Entity/GoldItem";
    return type == ToolType::Diamond ? "Entity/DiamondItem" : nullptr;
}

}

int EffectControl::NewFlyTool(ToolType type, Ref<Text> moneyText, int num, Ref<SceneObject> root, Vec3 start,
                              bool addMoney, Action callback, bool addMoneyShow) {
    if (addMoney) ToolControl::I().ToolChange(type, num, false, "");
    const char* icon = IconOf(type);
    if (!moneyText || !icon) {
        MsgDispatcher::SendToAll(GlobalEventType::ToolChange, {type, true}); // so that it is right when it reappears
        callback();
        return -1;
    }
    const int id = ++lastId_;
    Flight& flight = flights_[id];
    flight.type = type;
    flight.counter = moneyText;
    flight.root = root ? root : GameModule::UI()._GetUINode("UIMessage");
    flight.start = start;
    flight.count = IconsFor(num);
    flight.num = num;
    flight.showMoney = addMoneyShow;
    flight.callback = std::move(callback);
    if (addMoneyShow) moneyText->SetText(std::to_string(Arrived(type, moneyText))); // it may already include them
    ResLoadHelper::LoadModelPrefab(icon, {this, [this, id](Own<ResourcesInfo> info) {
                                              auto flight = flights_.find(id);
                                              if (flight == flights_.end()) return;
                                              Ref<SceneObject> icon =
                                                  info ? info->mainObject().As<SceneObject>() : nullptr;
                                              if (!icon) return StopEffect(id);
                                              if (!std::ranges::count(templates_, icon)) {
                                                  TemplatePool::I().CreatePool(icon, MostIcons);
                                                  templates_.push_back(icon);
                                              }
                                              flight->second.icon = icon;
                                              flight->second.time = 0;
                                          }});
    return id;
}

void EffectControl::Updata(float, float realElapseSeconds) {
    // A video's reward starts flying in the frame that waited for the video, which is very long.
    realElapseSeconds = std::min(realElapseSeconds, LongestFrame);
    std::vector<int> running;
    for (const auto& [id, flight] : flights_) running.push_back(id);
    for (int id : running) {
        auto found = flights_.find(id);
        if (found == flights_.end()) continue;
        Flight& flight = found->second;
        flight.time += realElapseSeconds;
        if (flight.time > StaleSeconds || !flight.counter || !flight.root) {
            StopEffect(id);
            continue;
        }
        while (flight.icon && flight.launched < flight.count &&
               flight.time >= static_cast<float>(flight.launched) * SecondsBetweenIcons)
            Launch(id, flight);
    }
}

void EffectControl::Launch(int flyId, Flight& flight) {
    ++flight.launched;
    Ref<SceneObject> icon = TemplatePool::I().Spawn(flight.icon, flight.root);
    icon->transform.SetPosition(flight.start);
    float angle = static_cast<float>(RandomHelper::Random(0, 360)) * 0.017f;
    float distance = static_cast<float>(RandomHelper::Random(10, 20)) / 10;
    Vec3 scatter = flight.start + Vec3(std::cos(angle), std::sin(angle), 0) * distance;
    Sequence way;
    way.Append(MoveTo(icon, scatter, ScatterSeconds).SetEase(Ease::OutCirc).SetUnscaled());
    way.Append(
        MoveTo(icon, flight.counter->Node().transform.Position(), FlySeconds).SetEase(Ease::InCirc).SetUnscaled());
    way.SetUnscaled();
    way.OnDone(Action(this, [this, flyId, icon] { Land(flyId, icon); }));
    flight.tweens.push_back(way);
}

void EffectControl::Land(int flyId, Ref<SceneObject> icon) {
    TemplatePool::I().Recycle(icon);
    auto found = flights_.find(flyId);
    if (found == flights_.end()) return;
    Flight& flight = found->second;
    bool last = ++flight.landed == flight.count;
    if (flight.counter) {
        if (flight.showMoney) flight.counter->SetText(std::to_string(Arrived(flight.type, flight.counter)));
        flight.pulse.Kill();
        Ref<SceneObject> counter = &flight.counter->Node();
        Sequence pulse;
        pulse.Append(ScaleTo(counter, 1.2f, 0.2).SetUnscaled()).Append(ScaleTo(counter, 1, 0.2).SetUnscaled());
        pulse.SetUnscaled();
        flight.pulse = pulse;
    }
    if (!last) return;
    Action callback = std::move(flight.callback);
    flights_.erase(found);
    callback();
}

int EffectControl::Arrived(ToolType type, Ref<Text> counter) const {
    int sum = type == ToolType::Gold ? LocalDataControl::I().GetCoinNum() : LocalDataControl::I().GetJewelNum();
    for (const auto& [id, flight] : flights_)
        if (flight.counter == counter && flight.showMoney && flight.landed < flight.count)
            sum -= flight.num - flight.num / flight.count * flight.landed;
    return std::max(sum, 0);
}

void EffectControl::StopEffect(int flyId) {
    auto found = flights_.find(flyId);
    if (found == flights_.end()) return;
    // Icons that are still waiting to start count as landed.
    found->second.landed += found->second.count - found->second.launched;
    found->second.launched = found->second.count;
    for (const Tween& tween : std::vector(found->second.tweens)) tween.Complete();
    // Icons whose screen has closed don't land by themselves.
    if (found = flights_.find(flyId); found == flights_.end()) return;
    found->second.landed = found->second.count - 1;
    Land(flyId, nullptr);
}

void EffectControl::DestoryPool() {
    for (const auto& [id, flight] : flights_)
        for (const Tween& tween : flight.tweens) tween.Kill();
    flights_.clear();
    templates_.clear();
}

// --- Several rewards

struct EffectControl::Rewards {
    std::vector<int> items, counts;
    Action completed;
    Callback<Vec3(int)> position;
    std::size_t next = 0;
};

void EffectControl::PlaySequenceEffect(std::vector<int> itemIds, std::vector<int> counts, Action completed,
                                       Callback<Vec3(int index)> position) {
    PlayNext(
        std::make_shared<Rewards>(std::move(itemIds), std::move(counts), std::move(completed), std::move(position)));
}

void EffectControl::PlayNext(std::shared_ptr<Rewards> rewards) {
    const std::size_t index = rewards->next++;
    if (index >= std::min(rewards->items.size(), rewards->counts.size())) return rewards->completed();
    FlyGoods(rewards->items[index], rewards->counts[index], nullptr, rewards->position(static_cast<int>(index)),
             {this, [this, rewards] { PlayNext(rewards); }});
}

// --- The counters of the top bar

int EffectControl::FlyGoods(int goodsId, int num, Ref<SceneObject> root, Vec3 start, Action callback) {
    const auto type = static_cast<ToolType>(goodsId);
    if (type == ToolType::Gold) return FlyMoney(num, root, start, false, std::move(callback));
    if (type == ToolType::Diamond) return FlyDiamonds(num, root, start, false, std::move(callback));
    callback();
    return -1;
}

int EffectControl::FlyMoney(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback,
                            bool addMoneyShow) {
    Extension::PlayerVoice(AudioDefine::goldFly);
    return NewFlyTool(ToolType::Gold, GoldText(), num, root, start, addMoney, std::move(callback), addMoneyShow);
}

int EffectControl::FlyDiamonds(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback,
                               bool addMoneyShow) {
    Extension::PlayerVoice(AudioDefine::diamondFly);
    return NewFlyTool(ToolType::Diamond, DiamondsText(), num, root, start, addMoney, std::move(callback), addMoneyShow);
}

}
