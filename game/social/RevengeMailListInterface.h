// An attack on the player, in a line: what happened, when, and what can be done about it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/social.h"
#include "game/ui/SwitchTabUI.h"

class RevengeMailListInterface : public Component {
  COMPONENT(RevengeMailListInterface, Component)
  FIELD(Ref<UILabel>, m_labelContent);
  FIELD(Ref<UILabel>, m_labelTime);
  FIELD(Ref<UILabel>, m_labelAddRevenge);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(std::vector<Ref<SwitchTabUI>>, m_tabs);  // remember him, get even
  FIELD(Ref<SceneObject>, m_objGoToRevenge);
  FIELD(Ref<UISprite>, m_costIcon);
  FIELD(Ref<UITapArea>, m_colliderGoToRevenge);
  FIELD(Ref<UITapArea>, m_colliderAddRevenge);

  const Row<t_account_revenge_mail_info>& info() const { return m_info; }
  void Refresh(const Row<t_account_revenge_mail_info>& mail);

 private:
  Row<t_account_revenge_mail_info> m_info;
};
