#include "framework/core/MD5Utils.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Packing.hpp"

namespace GameFramework {

std::string MD5Utils::MD5(std::string_view text) { return engine::Md5(text); }

std::string MD5Utils::MD5File(const std::string& path, std::int64_t& size) {
    std::string bytes = engine::ReadFile(path);
    size = static_cast<std::int64_t>(bytes.size());
    return engine::Md5(bytes);
}

}
