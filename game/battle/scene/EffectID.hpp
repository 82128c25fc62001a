#pragma once

// Effects of the battle and its screens, by their numbers in EffectConfig.
namespace Proj_vekt::EffectID {

inline constexpr int TowerScoreReduce = 104;
inline constexpr int TowerUpgrade_1 = 105, TowerUpgrade_2 = 106;
inline constexpr int CampRemid = 107;
inline constexpr int Skill2_1 = 121, Skill2_2 = 122;
inline constexpr int Skill3_1 = 131, Skill3_2 = 132, Skill3_3 = 133;
inline constexpr int Skill6 = 231;
inline constexpr int Skill4_1 = 411, Skill4_3_1 = 431, Skill4_3_2 = 432, Skill4_3_3 = 433;
inline constexpr int Skill5_2 = 521, Skill5_3_1 = 531, Skill5_3_2 = 532;
inline constexpr int Skill6_3 = 631, Skill6_3_2 = 632;
// Here the storm is boss 2 and the mountain boss 3.
inline constexpr int boss1_1 = 301;
inline constexpr int boss2_1 = 303;
inline constexpr int boss3_1 = 302, boss3_2 = 306, boss3_3 = 309;
inline constexpr int boss4_1 = 304, boss4_2 = 305;
inline constexpr int boss5_1 = 308;
inline constexpr int boss_start = 307;
inline constexpr int LimitedBagLight = 1001;
inline constexpr int LevelSuccess = 1002;
inline constexpr int ShopUIBtnEffect = 1003;
inline constexpr int SlideLightEffect = 1004;
inline constexpr int ValentineEffect = 1005;
inline constexpr int LoadingEffect = 1006;
inline constexpr int CoinLightEffect = 1007;
inline constexpr int SalesItem1Effect = 1008, SalesItem2Effect = 1009;
inline constexpr int GuildFingerEffect = 1010;
inline constexpr int OverSlightStar = 1011;
inline constexpr int CaiDaiEffect = 1012;
inline constexpr int UnlockCommanderEffect = 1013;
inline constexpr int RaceAwardEffect = 1014, RaceAct2 = 1015, RaceAct3 = 1016, RaceCaiDaiEffect = 1017;
inline constexpr int DiamondBagIconEffect = 1018, DiamondIconEffect = 1019;

}
