// A burst's cut-in: the hero's portrait and the name of his burst cross the screen while the world stands still.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"

class FightCutInManager : public Component {
  COMPONENT(FightCutInManager, Component)
  FIELD(Ref<Camera>, m_CutInCamera);  // shows all of it
  FIELD(Ref<UITexture>, m_CutInCharTexture);
  FIELD(Ref<UILabel>, m_SkillTextLabel);
  FIELD(Ref<Animation>, m_CutAnim);
  CLIP(m_CutAnim, "CutInEndPlay");
  OPERATION(CutInEndPlay);

 private:
  void Awake() override;
  void CutInShow(GameEvent& event);
  void LoadCutInTextureDone(Ref<UITexture> shown);

  TexturePtr m_texture2d_backup;  // for a hero without a portrait
  int m_element = 0;
};
