#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/EUIAnim.hpp"

namespace GameFramework {

struct UIUtils {
    // Plays the animation and waits for its end, in scaled time; above a game that has paused itself, in real time.
    static Routine ObjectAnim(Ref<SceneObject> target, EUIAnim anim, float time);

    // Shows a list of data in the cells that there are and hides the cells that are left over. Data without a cell go to
    // onCreate, which makes one.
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
