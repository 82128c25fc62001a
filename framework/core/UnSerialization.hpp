#pragma once
#include <boost/describe/class.hpp>
#include <vector>

namespace GameFramework {

// The form in which tables are stored in files: {"Datas":[ ...rows... ]}
template<class T>
struct UnSerialization {
    std::vector<T> Datas;

    BOOST_DESCRIBE_CLASS(UnSerialization, (), (Datas), (), ())
};

}
