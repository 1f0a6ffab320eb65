// A friend or an enemy in a line, or alone in a window.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/social.h"

class CharInfoUnit;

class FriendsListInterface : public Component {
  COMPONENT(FriendsListInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelInfo);  // when he was last there
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  Row<t_account_friends_info> FriendData;

  void Refresh(const Row<t_account_friends_info>& person);
};
