#pragma once
#include "engine/base/Event.hpp"
#include "engine/base/OrderedMap.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace GameFramework {

enum class BtnShowType {
    Condition,    // hidden until the game shows it
    SingleShow,   // checks for a ready video when it is shown
    MultipleShow, // and again after each video
};

// A row of the table "VideoBtnConfig": one button that offers a rewarded video.
struct VideoBtnData {
    int id = 0;
    VideFlag videFlag = VideFlag::Flag1;
    BtnShowType showType = BtnShowType::Condition;
    int AudioId = 0; // -1: none
    std::string Video_param1, Video_param2, ReportLable;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(VideoBtnData, (), (id, videFlag, showType, AudioId, Video_param1, Video_param2, ReportLable))

// Its argument says whether a video is ready, or was watched to its end.
using VideoBtnEvent = Event<void(bool)>;

// The rows, read on first use after each start of a game.
struct VideoBtnManager {
    // Null, with a line in the log, if there is no such row.
    static const VideoBtnData* GetVideoBtnData(int id);
    static void SetVideoBtnData(OrderedMap<int, VideoBtnData> rows);
    static void Reset();
};

}
