// A drawn ticket, turned over: who or what it belongs to.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

struct t_item_data;

class UISummonGotCharMgr : public Component {
  COMPONENT(UISummonGotCharMgr, Component)
  FIELD(Ref<UISprite>, m_PieceSprite);
  FIELD(Ref<UISprite>, m_PieceIconSprite);
  FIELD(Ref<UILabel>, m_PieceCntLabel);
  FIELD(Ref<UISprite>, m_Element);
  FIELD(Ref<UISprite>, m_RankFrame);
  FIELD(Ref<SceneObject>, m_Star);
  FIELD(Ref<UIWidget>, m_Lv);

  // Both setups set every part that the other may have switched, so one card can be filled again
  // for the next draw.
  void SetupGotCharData(bool is_piece, int piece_count);
  void SetupGotItemData(const t_item_data& item, int amount);

 private:
  // With counted, the amount takes the place of star and level.
  void Show(bool hero, bool counted);
};
