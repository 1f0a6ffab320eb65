// A toggle that takes all materials of some ranks at once.
#pragma once

#include "game/game.h"

enum class ItemRanks { None, White, Green, Blue, Purple, Golden, Red };

class Strenthen_ItemSelect : public Component {
  COMPONENT(Strenthen_ItemSelect, Component)
  FIELD(std::vector<ItemRanks>, m_rank);  // the highest first
  FIELD(Ref<SceneObject>, m_ticks);

  void Select() { Set(!Selected); }
  bool select() const { return Selected; }
  bool Has(int rank) const { return std::ranges::find(m_rank, ItemRanks(rank)) != m_rank.end(); }

 private:
  void Awake() override;
  void OnDisable() override { Set(false); }
  void Set(bool selected);
  bool Selected = false;
};
