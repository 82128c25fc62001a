#pragma once

namespace GameFramework {

// Makes the framework's components known to templates and scenes. Each program calls it after the engine's.
void RegisterFrameworkClasses();

}
