#include "framework/resources/DownloadCounter.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include <algorithm>

namespace GameFramework {

DownloadCounter::DownloadCounter(float updateInterval, float recordInterval)
    : updateInterval_(updateInterval), recordInterval_(recordInterval) {
    if (updateInterval <= 0) throw GameFrameworkException("Update interval is invalid.");
    if (recordInterval <= 0) throw GameFrameworkException("Record interval is invalid.");
}

void DownloadCounter::RecordDownloadedLength(int deltaLength) {
    if (deltaLength <= 0) return;
    if (records_.empty() || records_.back().age >= updateInterval_) records_.push_back({0, 0});
    records_.back().length += deltaLength;
}

void DownloadCounter::Update(float realElapseSeconds) {
    if (records_.empty()) return;
    span_ = std::min(span_ + realElapseSeconds, recordInterval_);
    untilUpdate_ -= realElapseSeconds;
    for (Record& record : records_) record.age += realElapseSeconds;
    while (!records_.empty() && records_.front().age >= recordInterval_) records_.pop_front();
    if (records_.empty()) {
        speed_ = span_ = untilUpdate_ = 0;
    } else if (untilUpdate_ <= 0) {
        float bytes = 0;
        for (const Record& record : records_) bytes += static_cast<float>(record.length);
        speed_ = span_ > 0 ? bytes / span_ : 0;
        untilUpdate_ += updateInterval_;
    }
}

}
