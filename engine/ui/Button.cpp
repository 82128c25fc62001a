#include "engine/ui/Button.hpp"

namespace engine {

void Button::Click() {
    if (!Active() || !Interactable()) return;
    Ref<Button> self = this;
    RunCalls(onClick_, *this);
    if (self) clicked();
}

}
