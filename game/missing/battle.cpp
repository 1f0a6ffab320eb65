/*
 * Registers SceneEditorChars, the component that carries the line-up of the first fight.
 */
#include "game/missing/battle.h"

REGISTER(SceneEditorChars)
