// The second choice of a guard: the cart that the server has given to this road, or another one.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/escort/EscortGuardCartUnit.h"
#include "game/escort/SlidingCards.h"
#include "game/net/WWWResponse.h"

class EscortGuardCartManager : public Component {
  COMPONENT(EscortGuardCartManager, Component)
  FIELD(std::array<Ref<EscortGuardCartUnit>, 3>, m_EscortGuardCartUnitArray);  // carts 1 to 3
  FIELD(std::array<Ref<SceneObject>, 3>, m_objCartLightArray);
  FIELD(std::array<Ref<SceneObject>, 3>, m_objCartDarkArray);
  FIELD(Ref<SlidingCards>, m_cards);
  FIELD(Ref<UILabel>, m_labelGuardCount);
  FIELD(Ref<UILabel>, m_labelTimer);
  FIELD(Ref<SceneObject>, m_objAllMask);  // no touch gets through while the light runs
  FIELD(Ref<SceneObject>, m_nodeCost);
  FIELD(Ref<SceneObject>, m_nodeFree);
  FIELD(Ref<UILabel>, m_labelFreeInfo);
  FIELD(Ref<UILabel>, m_labelCostMoney);
  FIELD(Ref<UILabel>, m_labelRefreshTip);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_ChangeCart);
  OPERATION(OnClick_StartGuard);

 private:
  void Awake() override;
  void Update() override;
  void OnDisable() override;
  void GuardCartMenuShow(GameEvent& evt);
  void ShowCarts();
  void RefreshGuardPoints();
  void ShowChangeCartInfo();
  void AskForChances();
  void AskForCounts();
  void RefreshRefreshButtonTip();
  std::string NextChance() const;
  void Response_ChangeCart(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Augur(const Row<WWWResponse>&, int code, const std::string&);

  void ShowCartLight(int cart);
  void ShowCartDark(int cart);  // all but this one; 0: none
  void RunLight();
  Routine Bounce(int cart);

  int m_iNowCartId = 1;
  // The light that runs over the carts after a change.
  int m_steps_left = 0;
  int m_lit = 0;
  float m_step_seconds = 0;
  float m_step_timer = 0;
};
