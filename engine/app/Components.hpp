#pragma once

namespace engine {

// Makes the engine's components known to templates, and its kinds of assets to bundles. Each program calls it first.
void RegisterEngineClasses();

}
