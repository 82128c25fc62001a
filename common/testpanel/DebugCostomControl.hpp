#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// The debugger's page "GM": an input line, and a button for each command of the running game. It disappears with the
// game.
//
//     DebugCostomControl::AddFunction("胜利", [](const std::string& input) { Win(); });
class DebugCostomControl : public ScrollableDebuggerWindowBase {
public:
    using Handler = void (*)(const std::string& input);

    // Does nothing in runs without a debugger. A handler is listed once.
    static void AddFunction(const std::string& name, Handler handler);
    static void SetFunName(Handler handler, const std::string& name);

private:
    struct DebugCostomControlData {
        std::string functionName;
        Handler functionCallBack;
    };
    static void EnsurePanel();
    static void OnExitGame(const Values&);
    void OnDrawScrollableContent() override;

    static inline Own<DebugCostomControl> panel_;
    static inline std::string inputText_ = "1";
    std::vector<DebugCostomControlData> commands_;
    Vec2 scroll_;
};

}
