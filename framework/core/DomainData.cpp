#include "framework/core/DomainData.hpp"

namespace GameFramework {

std::string DomainData::GetValue(const std::string& gameName, DType type, const std::string& businessName) const {
    std::string value;
    for (const DomainConfig& row : Datas) {
        if (row.GN != gameName || row.BN != businessName) continue;
        if (type == DType::RTD) value = row.RD;
        if (type == DType::TD) value = row.TD;
    }
    return value;
}

}
