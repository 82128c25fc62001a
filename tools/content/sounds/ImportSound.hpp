#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A short sound from its recipe.
void ImportEffect(Import& import);
// Music from its notes.
void ImportMusic(Import& import);
// What was recorded, as loud as the recipe that it stands beside. The folder "Loop" has the music.
void ImportRecording(Import& import);

}
