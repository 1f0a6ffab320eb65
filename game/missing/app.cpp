#include "game/missing/app.h"

REGISTER(AssetBundleUpdater)
REGISTER(PowerExplosionProcess)
