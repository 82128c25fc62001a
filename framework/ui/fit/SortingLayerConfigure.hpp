#pragma once
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a canvas and puts it on a sorting layer.
class SortingLayerConfigure : public Component {
public:
    const std::string& SortinglayerName() const { return layerName_; }
    void SetSortinglayerName(const std::string& name);

    void OnCreated() override { Apply(); }

private:
    void Apply() { Get<Canvas>()->sortingLayer = SortingLayerNamed(layerName_); }

    std::string layerName_;
    BOOST_DESCRIBE_CLASS(SortingLayerConfigure, (Component), (), (), (layerName_))
};

inline void SortingLayerConfigure::SetSortinglayerName(const std::string& name) {
    if (name == layerName_) return;
    layerName_ = name;
    Apply();
}

}
