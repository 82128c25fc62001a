#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu::Skin {

// The saved record. The file uses the same names.
struct SkinData {
    std::vector<int> choosedSkinList; // one of each kind
    std::vector<int> areUnlockedSkin;
};
BOOST_DESCRIBE_STRUCT(SkinData, (), (choosedSkinList, areUnlockedSkin))

// The skins that the player owns and wears. The first skin of each kind is there from the start.
class SkinManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};

    // Skins 1000 to 1999 are of kind 1.
    static int KindOf(int skinId) { return skinId / 1000; }

    SkinData skinData;
    // The rows of the table by kind and id.
    using Kinds = OrderedMap<int, OrderedMap<int, const SkinConfig*>>;
    Kinds type_id_configMapping;

    void OnInit() override;
    void OnSave() override;
};

}
