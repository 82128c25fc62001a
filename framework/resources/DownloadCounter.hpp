#pragma once
#include <deque>

namespace GameFramework {

// The recent speed in bytes per second, recalculated at regular intervals.
class DownloadCounter {
public:
    // In seconds, both above 0.
    DownloadCounter(float updateInterval, float recordInterval);
    void RecordDownloadedLength(int deltaLength);
    void Update(float realElapseSeconds);
    float CurrentSpeed() const { return speed_; }

private:
    struct Record {
        int length;
        float age;
    };
    std::deque<Record> records_;
    float updateInterval_, recordInterval_;
    float speed_ = 0, span_ = 0, untilUpdate_ = 0;
};

}
