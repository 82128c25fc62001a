#include "game/ranking/RankControl.hpp"

namespace Proj_vekt {

void RankControl::OnInit() {}
void RankControl::OnDispose() {}
void RankControl::AddScore() {}
void RankControl::ReduceScore() {}
void RankControl::DecRank(int days) {}
void RankControl::StartMove() {}
void RankControl::StopMove(bool finished) {}
void RankControl::RecycleRankItems() {}
const std::string& RankControl::PlayerName() { static std::string none; return none; }
Routine RankControl::InitRandomRankData(int listShowNum, int lowPlayerNum) { return {}; }
Routine RankControl::InitRandomRankData_ReplyLv(int listShowNum) { return {}; }
Result<RankControl::Rows> RankControl::GetRandomRankInfo_HM() { return {}; }
Result<std::string> RankControl::GetCurPlayerCountryInfo() { return {}; }

}
