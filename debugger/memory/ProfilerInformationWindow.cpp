#include "debugger/memory/ProfilerInformationWindow.hpp"
#include "debugger/information/InformationRows.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/render/GraphicsFacts.hpp"

namespace GameFramework {

// The engine has no profiler, and no heap besides the allocator's.
void ProfilerInformationWindow::OnDrawScrollableContent() {
    HeapMemory heap = ReadHeap();
    GraphicsFacts graphics = ReadGraphicsFacts();
    DrawBox("<b>Profiler Information</b>",
            {{"Supported", false},
             {"Enabled", false},
             {"Enable Binary Log", false},
             {"Area Count", 0},
             {"Max Used Memory", ""},
             {"Process Used Size", FormatByteSize(ProcessMemory())},
             {"Process Heap Size", FormatByteSize(heap.reserved)},
             {"Used Heap Size", FormatByteSize(heap.used)},
             {"Total Allocated Memory", FormatByteSize(heap.used)},
             {"Total Reserved Memory", FormatByteSize(heap.reserved)},
             {"Total Unused Reserved Memory", FormatByteSize(heap.reserved - heap.used)},
             {"Allocated Memory For Graphics Driver",
              graphics.exists ? FormatByteSize(static_cast<std::int64_t>(graphics.memory)) : ""},
             {"Temp Allocator Size", ""}});
}

}
