// A day on the older sign-in boards: its present has been taken, can be, or comes later.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

struct LoginReward;

class GiftGridControl : public Component {
  COMPONENT(GiftGridControl, Component)
  enum State { PASSED, ACCEPTABLE, TODAY, UNACCEPTABLE };
  FIELD(Ref<UITexture>, m_texture);
  FIELD(Ref<UISprite>, m_bkg);
  FIELD(Ref<UISprite>, m_frame);
  FIELD(Ref<UISprite>, m_upShadow);
  FIELD(Ref<UISprite>, m_downShadow);  // none where it keeps its colour
  FIELD(Ref<SceneObject>, m_banner);   // on the board's last day, as is the shine
  FIELD(Ref<SceneObject>, shine);
  FIELD_NAMED("signed", m_signed, Ref<SceneObject>);
  FIELD(Ref<UILabel>, m_amount);

  void Refresh(const LoginReward& reward, State state, bool last);
  void Pass();  // it has just been taken

 private:
  void SetState(State state);
};
