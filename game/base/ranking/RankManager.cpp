#include "game/base/ranking/RankManager.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {

void RankItemData::Read(int rank, std::string_view row) {
    std::size_t first = row.find(';'), last = row.rfind(';');
    if (first == last) throw Error("A row of the leaderboard has no three parts: " + std::string(row));
    rankIndex = rank;
    countryN = row.substr(0, first);
    name = row.substr(first + 1, last - first - 1);
    score = row.substr(last + 1);
}

void RankManager::OnSave() {
    rankData.curPlayerScore = DisplayTextToDigits(BigNumExtension::BigToString(RankControl::I().CurPlayerScore));
    SaveLocalData(ToJson(rankData));
}

void RankManager::UpdateDataCallBack(const std::string& json) {
    int today = LocalNow().DayOfYear();
    rankData = FromJson<RankData>(json).value_or(
        RankData{ConfigMgr::Instance().newRankSettingConfig.intPlayerRank, "", today});
    RankControl::I().CurPlayerScore = BigInteger::Parse(rankData.curPlayerScore).value_or(0);
    if (int days = today - rankData.playerDay; days != 0) RankControl::I().DecRank(days > 0 ? days : 1);
    rankData.playerDay = today;
}

std::string RankManager::DisplayTextToDigits(std::string_view text) {
    if (text.empty()) return {};
    std::size_t end = text.find_last_of("0123456789") + 1;
    int zeros = std::max(2, ConfigHelper::GetMagByMagName(text.substr(end)) + 2);
    std::string digits(text.substr(0, end));
    if (std::size_t dot = digits.find('.'); dot != std::string::npos) {
        digits.erase(dot, 1);
        zeros -= static_cast<int>(digits.size() - dot);
    }
    if (zeros < 0) digits.resize(digits.size() + zeros);
    return BigInteger::Parse(digits).value_or(0).ToText() + std::string(std::max(zeros, 0), '0');
}

}
