#pragma once

namespace GameFramework {

// What a manager's event carries. The same record is used each time the event is raised, and is cleared as soon as the
// handlers return: copy what you want to keep.
class GameFrameworkEventArgs {
public:
    virtual ~GameFrameworkEventArgs() = default;
    virtual void Clear() = 0;
};

}
