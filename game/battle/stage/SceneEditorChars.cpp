#include "game/battle/stage/SceneEditorChars.h"

REGISTER(SceneEditorChars)
