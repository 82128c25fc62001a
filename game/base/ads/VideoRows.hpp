#pragma once

namespace Proj_vekt {

// Rows of the table "VideoBtnConfig" for groups of buttons. Add the number of the skill or of the kind of skin.
enum VideoRow { SkillVideo = 100, SkinVideo = 1001, ConsolationVideo = 1200 };

}
