// What leads into fights and does not exist yet.
#pragma once

#include "game/game.h"

namespace StageLoadingSystem {
inline Ref<SceneObject> instance;  // none where a fight's scene is opened on its own
inline std::string m_stage_name;
inline bool m_is_teaching_stage = false;
}  // namespace StageLoadingSystem
