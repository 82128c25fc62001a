#pragma once
#include <cstdint>
#include <optional>

namespace engine {

// Where the device is. It uses power, so it is off until started.
class LocationService {
public:
    struct Fix {
        float latitude = 0, longitude = 0;                                // in degrees
        float altitude = 0, horizontalAccuracy = 0, verticalAccuracy = 0; // in metres
        double timestamp = 0;                                             // in seconds since 1970
    };
    // The device's own service. The device's application sets it while the player allows it, and keeps it alive.
    class Source {
    public:
        virtual ~Source() = default;
        virtual void Start(float accuracy, float distance) = 0;
        virtual void Stop() = 0;
        virtual std::optional<Fix> LastFix() const = 0; // nullopt until the first
    };
    Source* source = nullptr;

    bool IsEnabledByUser() const { return source != nullptr; }
    // In metres: how accurate a fix should be, and how far the device has to move before there is a new one.
    void Start(float accuracy, float distance);
    void Stop();

    enum class Status { Stopped, Initializing, Running, Failed };
    Status GetStatus() const;
    Fix LastFix() const;

private:
    bool started_ = false;
};

LocationService& TheLocation();

}
