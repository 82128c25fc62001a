#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/EUIAnim.hpp"

namespace GameFramework {

struct UIUtils {
    // Plays the animation and waits until it ends. Follows scaled time, or real time if the game has paused itself.
    static Routine ObjectAnim(Ref<SceneObject> target, EUIAnim anim, float time);

    // Shows a list of data in the existing cells and hides the cells that are left over. Data without a cell goes to
    // onCreate, which creates one.
    //
    //     UIUtils::RefreshList(cells_, ranks, [](RankItem& cell, const Rank& rank) { cell.SetRank(rank); },
    //                          [&](const Rank& rank) { cells_.push_back(NewCell(rank)); });
    template<class Item, class Data, class OnRefresh, class OnCreate>
    static void RefreshList(const std::vector<Own<Item>>& items, const std::vector<Data>& datas, OnRefresh onRefresh,
                            OnCreate onCreate) {
        std::size_t count = items.size();
        for (std::size_t i = 0; i < count; ++i) {
            if (i < datas.size()) onRefresh(*items[i], datas[i]);
            items[i]->sceneObject->SetActive(i < datas.size());
        }
        for (std::size_t i = count; i < datas.size(); ++i) onCreate(datas[i]);
    }
};

}
