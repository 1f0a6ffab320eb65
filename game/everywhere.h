// Precompiled for every source of the game: what most of them include, and what seldom changes.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <unordered_map>
#include <variant>

#include "engine/core/everywhere.h"
#include "engine/formats/Text.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/game.h"
