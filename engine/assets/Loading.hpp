#pragma once
#include "engine/time/Routine.hpp"

namespace engine {

// A result that arrives later and tells its progress. Never completes within the call that started it.
template<class T>
class Loading : public Result<T> {
public:
    // 0 to 1; 1 only when done.
    float Progress() const { return this->Done() ? 1 : *progress_; }
    const std::shared_ptr<float>& ProgressCell() const { return progress_; }

private:
    std::shared_ptr<float> progress_ = std::make_shared<float>(0.0f);
};

}
