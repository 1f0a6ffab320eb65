// A hero made of pieces comes out of the dark, in three steps.
#pragma once

#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/game.h"
#include "game/ui/MenuManager.h"

// ReadyChar chooses the hero, Show plays him; the steps hand over to each other inside PlayAnim.
class PieceToCharAnim : public Component {
  COMPONENT(PieceToCharAnim, Component)
  FIELD(Ref<Animation>, animBlackManAll);
  FIELD(Ref<Animation>, animCharBgCircle);
  FIELD(Ref<Animation>, animModelName);
  FIELD(Ref<UIWidget>, texTakeOffClothShine);
  FIELD(Ref<SceneObject>, nodeCharModel);
  FIELD(Ref<SceneObject>, nodeCharBgShine);
  FIELD(Ref<SceneObject>, nodeBtnOK);
  FIELD(Ref<UITexture>, model_Name_Tex);
  FIELD(std::vector<Ref<SceneObject>>, particalEffect);  // below rank 5, and from there on

  void ReadyChar(const std::string& cid, int rank);
  void Show();
  OPERATION(OnClick_OK);

 private:
  void Awake() override { object().SetActive(false); }
  // Whichever way the panel is switched off, the lock that Show took is given back here, so
  // OnClick_OK need not do it.
  void OnDisable() override { m_lock.Release(); }
  Routine PlayAnim();
  Routine StepOneAnim();
  Routine StepTwoAnim();
  Routine StepThreeAnim();

  std::string m_Cid;
  // Decides the effect and its length in the third step; until ReadyChar sets it, 0 counts as a
  // low rank.
  int m_iRank = 0;
  EscapeLock m_lock;
};
