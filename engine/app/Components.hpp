#pragma once

namespace engine {

// Makes the engine's components known to templates, and its kinds of assets to bundles. Programs without an Application
// call this first.
void RegisterEngineClasses();

}
