// Boxes after a fight at a table, and for the table's dessert. The first one that is opened is the player's; the others
// cost Gold Leaf.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/net/WWWResponse.h"
#include "game/teams/TeamStageItemInfoUnit.h"

class ItemInfoUnit;
struct t_reward_item;

class TeamStageRewardAnimationMgr : public Component {
  COMPONENT(TeamStageRewardAnimationMgr, Component)
  struct Box {
    RECORD(Box)
    FIELD(Ref<ItemInfoUnit>, card);  // drops into it
    FIELD(Ref<SceneObject>, chest);  // the box with all that belongs to it
    FIELD(Ref<UISprite>, box);
    FIELD(Ref<TeamStageItemInfoUnit>, item);
    FIELD(Ref<SceneObject>, light);  // behind the item
    FIELD(Ref<SceneObject>, again);  // with the price
    bool open = false;
    int reward_time = 0;  // 0: not for sale
    int price = 0;
  };
  FIELD(std::array<Box, 3>, m_boxes);  // left, middle, right
  FIELD(Ref<SceneObject>, m_objBgPanel);
  FIELD(Ref<SceneObject>, m_objAnimationPanel);
  FIELD(Ref<SceneObject>, m_maskCollider);
  FIELD(Ref<SceneObject>, m_nodeChest);  // the cards before they drop into the boxes
  FIELD(Ref<SceneObject>, m_nodeLightBall);
  FIELD(Ref<SceneObject>, m_boxLight);
  FIELD(Ref<SceneObject>, m_lock_shop_hint);  // fades by itself

  OPERATION(OnClickOpenBoxL) { Press(kLeft); }
  OPERATION(OnClickOpenBoxC) { Press(kMiddle); }
  OPERATION(OnClickOpenBoxR) { Press(kRight); }

  // Each shows what the last answer has granted.
  void ShowThreeBoxRewardPanel() { Show(kExtra); }
  void ShowTwoBoxRewardPanel() { Show(kFight); }
  void HideRewardPanel();

 private:
  enum Place { kLeft, kMiddle, kRight };
  enum Kind { kFight = 1, kExtra = 2 };
  bool Has(int place) const { return kind_ == kExtra || place != kMiddle; }
  void Show(Kind kind);
  void DealCards();
  Routine DropCards();
  void Press(Place place);
  void Buy(Place place);
  void OnBought(Place place, int code);
  Routine Open(Place place);
  void OfferOthers(Place first);

  Kind kind_ = kExtra;
  Row<t_reward_item> granted_;
};
