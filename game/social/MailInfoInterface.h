// A letter in the mail box's list. Each kind of letter has a panel of its own.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/social.h"

class MailInfoInterface : public Component {
  COMPONENT(MailInfoInterface, Component)
  FIELD(Ref<UILabel>, labelSubject);
  FIELD(Ref<UILabel>, labelContent);
  FIELD(std::vector<Ref<SceneObject>>, nodeType);  // text, friend, reward, answer, notice, raid, from a friend, parcel
  FIELD(Template<UISprite>, cloneResIcon);
  FIELD(Template<UILabel>, cloneGiftDes);
  FIELD(float, m_giftContentlimit) = 400;  // the width of what is told of the contents

  const Row<t_account_mail_info>& info() const { return m_info; }
  virtual void Refresh(const Row<t_account_mail_info>& mail);

 private:
  void SetSender(const Ref<SceneObject>& panel);
  void SetEnvelope(const Ref<SceneObject>& panel);
  // ---- What is in it, from left to right
  void SetGifts(const Ref<SceneObject>& panel);
  void SetReward(int type, int item_id, const std::string& cid, int amount);
  void AddText(const std::string& text);
  void AddIcon(const std::string& sprite);
  void Place(UIWidget& widget);

  Row<t_account_mail_info> m_info;
  std::vector<Ref<UISprite>> m_spriteResIcon;
  std::vector<Ref<UILabel>> m_labelGiftDes;
  std::size_t m_iTemp_giftResIcon = 0;  // how many this letter uses
  std::size_t m_iTemp_giftDes = 0;
  Ref<SceneObject> m_giftContentDes;
  float m_giftContentLength = 0;
};
