#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A template (.prefab) or a scene (.vessa); content/ui/README.md tells how they are written.
void ImportTemplate(Import& import);
void ImportScene(Import& import);

}
