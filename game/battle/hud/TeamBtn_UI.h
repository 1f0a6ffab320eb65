// A hero of the team on the fight's screen: his portrait, element, level and health.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/game.h"

struct CharData;

class TeamBtn_UI : public Component {
  COMPONENT(TeamBtn_UI, Component)
  FIELD(Ref<UITexture>, m_char_icon);
  FIELD(Ref<UISprite>, m_hp_sprite);
  FIELD(Ref<UISprite>, m_char_type);
  FIELD(Ref<UILabel>, m_char_lv);
  FIELD(Ref<UILabel>, m_char_name);
  CHILDREN("Sprite - lose");

  void SetFighter(const Ref<SceneObject>& fighter);
  const Row<CharData>& GetCharData() const { return m_char_data; }
  void SetTouchable(bool touchable);
  void SetGrey(bool grey);
  void SetPulse(bool on);  // invites a tap

 protected:
  void Awake() override;
  void Update() override;
  virtual void SetUpHp();

  Row<CharData> m_char_data;
  float m_hp = 0;  // as drawn
  float m_max_hp = 0;

 private:
  bool m_over = false;
};
