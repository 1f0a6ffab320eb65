// One who offers to help in a fight, with the hero who would come.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/records/social.h"

// A row for one helper, which holds his record and reports taps but does not mark itself. The
// owner sets onSelect and calls SetInfo, then answers a tap by calling Select on the row.
class ChooseFriendUnit : public Component {
  COMPONENT(ChooseFriendUnit, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UILabel>, labelInfo);
  FIELD(Ref<UILabel>, labelFriendPoint);
  FIELD(Ref<UISprite>, spriteSelect);
  FIELD(Ref<UISprite>, spriteFriendTag);
  Callback<Ref<ChooseFriendUnit>> onSelect;

  OPERATION(OnClick_Select) { onSelect(this); }

  // Empty until SetInfo has run, so a row must be filled before it is selected.
  const Row<t_account_friends_info>& info() const { return m_info; }
  void SetInfo(const Row<t_account_friends_info>& info);
  void Select(bool selected) { spriteSelect->SetAlpha(selected ? 1 : 0); }

 private:
  void SetFriendPoints(bool is_friend);
  Row<t_account_friends_info> m_info;
};
