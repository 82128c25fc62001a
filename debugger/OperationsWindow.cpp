#include "debugger/OperationsWindow.hpp"
#include "engine/ui/Gui.hpp"

namespace GameFramework {

void OperationsWindow::OnDrawScrollableContent() {
    TheGui().Label("<b>Operations</b>");
    TheGui().BeginBox();
    TheGui().Label("<b>敬请期待</b>");
    TheGui().EndBox();
}

}
