#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// The table contains these numbers.
enum class EffectType { Normal, Fly, Line, Scene };

// A row of the table "EffectConfig".
struct EffectData {
    int id = 0;
    int type = 0;        // an EffectType; anything else is shown like Scene
    std::string res;     // the template, below "Effect/" and the folder of its type
    double duration = 0; // seconds; 0: until it is closed

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(EffectData, (), (id, type, res, duration))

}
