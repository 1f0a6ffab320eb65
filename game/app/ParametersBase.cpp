/*
 * Registers the settings component, whose JSON is empty unless overridden.
 */
#include "game/app/ParametersBase.h"

REGISTER(ParametersBase)
