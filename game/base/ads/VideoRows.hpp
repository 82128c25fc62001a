#pragma once

namespace Proj_vekt {

// Rows of the table "VideoBtnConfig" for buttons of which there are many. The number of the skill or of the kind of skin
// is added.
enum VideoRow { SkillVideo = 100, SkinVideo = 1001, ConsolationVideo = 1200 };

}
