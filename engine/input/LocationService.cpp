#include "engine/input/LocationService.hpp"

namespace engine {

LocationService& TheLocation() {
    static LocationService service;
    return service;
}

void LocationService::Start(float accuracy, float distance) {
    started_ = true;
    if (source) source->Start(accuracy, distance);
}
void LocationService::Stop() {
    if (started_ && source) source->Stop();
    started_ = false;
}

LocationService::Status LocationService::GetStatus() const {
    if (!started_) return Status::Stopped;
    if (!source) return Status::Failed;
    return source->LastFix() ? Status::Running : Status::Initializing;
}

LocationService::Fix LocationService::LastFix() const {
    return GetStatus() == Status::Running ? *source->LastFix() : Fix();
}

}
