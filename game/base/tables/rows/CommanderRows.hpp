#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Proj_vekt {

struct CommanderConfig {
    int id = 0;
    std::string name;
    int maxLevel = 0, unlockLevel = 0, unlockPrice = 0;
    std::vector<int> skills; // three rows of AllSkillConfig
    int EntityId = 0;
    std::string IconName, Headport;
    int usePercent = 0; // how likely arena opponents are to bring this commander
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CommanderConfig, (),
                      (id, name, maxLevel, unlockLevel, unlockPrice, skills, EntityId, IconName, Headport, usePercent))

// The price of a skill level.
struct CommanderUpgradeConfig {
    int id = 0, upgradeCost = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CommanderUpgradeConfig, (), (id, upgradeCost))

// The towers that a skill can target.
enum SkillTarget { OwnTowers = 0, OtherTowers = 2, AnyTower = 8 };

struct AllSkillConfig {
    int id = 0, gameItem = 0, unLockLevel = 0, diamondPrice = 0;
    int useType = 0;    // 0: tapped, 1: dragged onto a tower
    int targetType = 0; // a SkillTarget; other values target no tower
    std::vector<int> dataType;
    int price = 0; // unused
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AllSkillConfig, (),
                      (id, gameItem, unLockLevel, price, diamondPrice, useType, targetType, dataType))

// A skill at one level: id 1203 is skill 12 at level 3.
struct SkillConfig {
    int id = 0;
    double duration = 0; // seconds
    double data1 = 0, data2 = 0, data3 = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SkillConfig, (), (id, duration, data1, data2, data3))

}
