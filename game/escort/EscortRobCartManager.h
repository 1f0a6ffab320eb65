// Whose cart to stop: the server proposes one, and another one if it has to.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/escort/SlidingCards.h"
#include "game/net/WWWResponse.h"

// Keeps the labels and pictures for one proposed cart, but not the target itself, which is read
// from shared data at each ShowMenu. Opening the screen and a granted change both go through
// ShowMenu, so the two always show the same things.
class EscortRobCartManager : public Component {
  COMPONENT(EscortRobCartManager, Component)
  FIELD(std::vector<std::string>, m_textureCartArray);                                                       // by cart
  // Ranks count from 1, so rank 2 takes the second; other ranks give an empty title.
  FIELD(std::vector<std::string>, m_title_str_array) = {"ESCORT_CART01", "ESCORT_CART02", "ESCORT_CART03"};  // by rank
  FIELD(Ref<UITexture>, m_textureCart_Tex);
  FIELD(Ref<UITexture>, m_textureCharIcon);  // who leads the guards
  FIELD(Ref<UISprite>, m_textureHatred);     // he's a friend, or an enemy
  FIELD(Ref<UILabel>, m_labelCarTitle);
  FIELD(Ref<UILabel>, m_labelDes);
  FIELD(Ref<UILabel>, m_labelFightPoints);
  // This and the next two show a tenth of the cart's own value, rounded up.
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelHeroExp);
  FIELD(Ref<UILabel>, m_labelEscortPoints);
  FIELD(Ref<UILabel>, m_labelRobCount);
  FIELD(Ref<UILabel>, m_labelTimer);
  // Takes turns with m_nodeFree, depending on the free changes left.
  FIELD(Ref<SceneObject>, m_nodeCost);
  FIELD(Ref<SceneObject>, m_nodeFree);
  FIELD(Ref<UILabel>, m_labelFreeInfo);
  FIELD(Ref<UILabel>, m_labelCostMoney);
  FIELD(Ref<SlidingCards>, m_cards);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_ChangeCart);
  // Starts the robbery, in spite of its name.
  OPERATION(OnClick_StartGuard);

 private:
  void Awake() override;
  void Update() override;
  void RobCartMenuShow();
  void ShowTarget();
  void ShowRobCount();
  void ShowChangeCost();
  void Response_ChangeCart(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Augur(const Row<WWWResponse>&, int code, const std::string&);
};
