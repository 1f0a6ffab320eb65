// Another player in a line: his leader, his name, and when he was last there.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class CharInfoUnit;
struct t_account_friends_info;

class FriendInfoUnit : public Component {
  COMPONENT(FriendInfoUnit, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UILabel>, labelInfo);

  Callback<Ref<FriendInfoUnit>> onVisit;
  Callback<Ref<FriendInfoUnit>> onMail;
  Callback<Ref<FriendInfoUnit>> onSetting;

  OPERATION(OnVisit) { onVisit(this); }
  OPERATION(OnMail) { onMail(this); }
  OPERATION(OnSetting) { onSetting(this); }

  const Row<t_account_friends_info>& info() const { return m_info; }
  void SetInfo(const Row<t_account_friends_info>& info);

 private:
  Row<t_account_friends_info> m_info;
};
