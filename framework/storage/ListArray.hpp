#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace GameFramework {

// Table cells that hold a list of lists: [{"datas": [1, 2]}, {"datas": [3]}]
struct ListArrayInt {
    std::vector<int> datas;
};
BOOST_DESCRIBE_STRUCT(ListArrayInt, (), (datas))
struct ListArrayString {
    std::vector<std::string> datas;
};
BOOST_DESCRIBE_STRUCT(ListArrayString, (), (datas))

}
