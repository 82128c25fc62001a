#pragma once
#include <optional>
#include <string>

namespace GameFramework::Activity {

struct Activity {
    std::string name, mode, param;
    int progress = 0, maxProgress = 0;
};

// The activity that the player is in.
class ActivityManager {
public:
    static void EnterActivity(Activity activity) { current_ = std::move(activity); }
    static const std::optional<Activity>& Current() { return current_; }
    // Only logs a message if there is no activity.
    static void ChangeProgress(int progress, int maxProgress);

private:
    static inline std::optional<Activity> current_;
};

}
