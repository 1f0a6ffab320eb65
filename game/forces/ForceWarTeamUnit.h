// A hero of the war's team in its lobby: how he is, and what has just done him good.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "game/pvp/ArenaMember.h"

class ForceWarTeamUnit : public ArenaMember {
  COMPONENT(ForceWarTeamUnit, ArenaMember)
  FIELD(Ref<UIProgressBar>, m_hp);
  FIELD(Ref<SceneObject>, m_mask);
  FIELD(Ref<SceneObject>, m_labelState);
  FIELD(Ref<SceneObject>, m_inspire);
  FIELD(Ref<SceneObject>, m_renascence);

  void Show(const Row<t_account_warehouse_char>& hero);  // nobody: an empty place
  void ShowInspire() { Replay(m_inspire); }
  void ShowRenascence() { Replay(m_renascence); }

 private:
  static void Replay(const Ref<SceneObject>& effect);
};
