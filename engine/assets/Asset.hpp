#pragma once
#include "engine/base/Ref.hpp"
#include <string>

namespace engine {

// Data that scenes use: textures, sprites, sounds, templates. An asset from a bundle is destroyed when its bundle is
// unloaded, even while it is in use: references to it then read as null, and whatever uses it draws or plays nothing.
// An asset created in code lives until Destroy. Hold assets by Ref.
class Asset : public Object {
public:
    explicit Asset(std::string name = {}) : name_(std::move(name)) {}
    const std::string& Name() const { return name_; }

private:
    std::string name_;
};

}
