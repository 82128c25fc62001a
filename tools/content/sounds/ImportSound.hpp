#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A short sound from its recipe.
void ImportEffect(Import& import);
// Music from its notes.
void ImportMusic(Import& import);
// A recording, made as loud as the recipe that it replaces. Music is in the folder "Loop".
void ImportRecording(Import& import);

}
