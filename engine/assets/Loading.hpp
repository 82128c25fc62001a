#pragma once
#include "engine/time/Routine.hpp"

namespace engine {

// An answer that is on its way and tells how far it is. Never complete within the call that started it.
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
