#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/ranking/RankData.hpp"

namespace Proj_vekt {

// Stores the player's rank and score on the level leaderboard. RankControl changes them.
class RankManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    RankData rankData;

    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;

    // Converts displayed text to hundredths: "1.23K" to "123000". Saved scores are no more precise than what is
    // displayed.
    static std::string DisplayTextToDigits(std::string_view text);
};

}
