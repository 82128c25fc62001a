#pragma once

namespace GameFramework {

// Registers the framework's components for templates and scenes. Each program calls this after the engine's.
void RegisterFrameworkClasses();

}
