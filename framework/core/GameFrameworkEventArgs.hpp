#pragma once

namespace GameFramework {

// What an event of a manager carries. One record serves all raises of the event and is cleared as soon as the handlers
// return: copy what you keep.
class GameFrameworkEventArgs {
public:
    virtual ~GameFrameworkEventArgs() = default;
    virtual void Clear() = 0;
};

}
