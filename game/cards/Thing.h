// What a reward, a ware or a price looks like, whatever table names it.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"

struct Thing {
  std::string name;
  std::string picture;
  int rank = 0;        // currencies and parcels have none
  int element = 0;     // of heroes and their corners
  std::string corner;  // the sprite that marks a corner, none on what is whole
};

// By its kind in MARKET_COST_TYPE. What the tables don't know has neither name nor picture.
Thing ThingOf(int type, int item_id, const std::string& cid = "");
Thing ThingOf(const t_item_data& item);
Thing ThingOf(const t_character_data& hero);

// With the frame of its kind, on a card that has one.
void DrawThing(const Ref<SceneObject>& card, const Ref<UITexture>& picture, const Ref<UISprite>& corner,
               const Thing& thing);
