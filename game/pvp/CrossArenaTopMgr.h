// The poster of the Six-Street Fair: when one can sign up, how it works and what it pays.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"

class CrossArenaTopMgr : public Component {
  COMPONENT(CrossArenaTopMgr, Component)
  FIELD(Ref<SceneObject>, b_enterButton);
  // Stands in for b_enterButton: Sign_Show shows exactly one of the two.
  FIELD(Ref<SceneObject>, m_labelNotOpen);
  FIELD(Ref<UILabel>, m_labelSignDateTime);
  FIELD(Ref<SceneObject>, m_panelHintContent);
  FIELD(Ref<UILabel>, m_labelHintContent);
  FIELD(Ref<SceneObject>, m_panelRewardContent);
  FIELD(std::vector<Ref<UILabel>>, m_rewardContentAmount);
  FIELD(std::vector<Ref<UISprite>>, m_rewardContentSprite);
  // Lies under whichever window is open, and goes with it.
  FIELD(Ref<SceneObject>, m_mask);
  // Active only during the entrance; OnAnimationEnterEnd switches it off.
  FIELD(Ref<SceneObject>, m_AnimationEnterPanel);
  FIELD(Ref<UISprite>, m_sprite_shop);
  FIELD(Ref<SceneObject>, m_lock_shop_hint);
  // Written at a click on the locked shop, not when the poster opens.
  FIELD(Ref<UILabel>, m_label_lock_shop);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickedSign);
  OPERATION(OnClickedHintContent) { ShowWindow(m_panelHintContent); }
  OPERATION(OnClickedRewardContent) { ShowWindow(m_panelRewardContent); }
  // Serves both the click beside a window and the back button, which ShowWindow registers for it.
  OPERATION(OnClickedMask) { ShowWindow(nullptr); }
  OPERATION(OnClickedCrossShop);

 private:
  void Awake() override;
  void Start() override;
  // The event's bData asks for the entrance, its iData tells whether sign-up is open.
  void Sign_Show(GameEvent& event);
  void OnAnimationEnterEnd() { m_AnimationEnterPanel->SetActive(false); }
  void ShowWindow(const Ref<SceneObject>& window);
};
