/*
 * Draws one letter as a cell of the mail list. Refresh turns the mail's tag into a panel, shows
 * that panel alone and fills it with text, a sender, an envelope or gifts. Gifts are laid out from
 * left to right: SetGifts picks them, SetReward words each one, and AddText and AddIcon take
 * widgets from two pools that Place sets at the running length. Cells are used again for other
 * letters, so the pools' counters start at zero in each Refresh, and whatever is left over is
 * hidden at the end.
 */
#include "game/social/MailInfoInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ForceConstant.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AccountCode.h"

REGISTER(MailInfoInterface)

namespace {

// The values index nodeType, so their order must be that of the panels there; kNone stays last.
enum Panel { kText, kAskFriend, kReward, kReply, kPost, kGrab, kFriend, kParcel, kNone };

Panel PanelOf(int tag) {
  switch (tag) {
    case MAIL_TYPE::NORMAL:
      return kText;
    case MAIL_TYPE::AKS_FRIEND:
      return kAskFriend;
    case MAIL_TYPE::SYSTEM_RELPY:
      return kReply;
    case MAIL_TYPE::SYSTEM_POST:
      return kPost;
    case MAIL_TYPE::GRAB_ARTIFACT:
      return kGrab;
    case MAIL_TYPE::FRIEND_MAIL:
      return kFriend;
    case MAIL_TYPE::BACKEND_REWARD:
      return kParcel;
    case MAIL_TYPE::REWARD_SYSTEM:
    case MAIL_TYPE::REWARD_RECOUP:
    case MAIL_TYPE::REWARD_PVPB:
    case MAIL_TYPE::REWARD_FORCE_MISSION:
    case MAIL_TYPE::REWARD_EL_SCORE:
    case MAIL_TYPE::REWARD_EL_RANK:
    case MAIL_TYPE::REWARD_TOWER:
    case MAIL_TYPE::REWARD_LORD:
    case MAIL_TYPE::CROSS_ARENA_WIN:
    case MAIL_TYPE::CROSS_ARENA_UP:
    case MAIL_TYPE::CROSS_ARENA_BET:
      return kReward;
    // A tag without a case shows subject alone, with no panel.
    default:
      return kNone;
  }
}

// The first two lines that say something.
std::string Preview(const std::string& text) {
  auto lines = Split(text, "[br]");
  // Empty pieces go first, so "A[br][br]B[br]C" gives A and B, not A and a blank line.
  std::erase(lines, "");
  if (lines.empty()) return "";
  return lines.size() == 1 ? lines[0] : lines[0] + "\n" + lines[1];
}

// These two kinds carry their gifts in the letter itself; the others name a package in the shared
// table.
List<Row<t_package_reward_data>> Contents(const t_account_mail_info& mail) {
  const bool own = mail.mail_tag == MAIL_TYPE::REWARD_RECOUP || mail.mail_tag == MAIL_TYPE::BACKEND_REWARD;
  return own ? mail.ConvertPackageInfo() : Lookup(GameDataSystem::m_package_reward_dict, mail.package_id);
}

// Errands of a force pay by the office that one holds there.
int Bonus(const t_account_mail_info& mail) {
  if (mail.mail_tag != MAIL_TYPE::REWARD_FORCE_MISSION) return 100;
  return ForceConstant(Join("", "force_mission_rank_", mail.extra_rank, "_bouns"), 100);
}

}  // namespace

void MailInfoInterface::Refresh(const Row<t_account_mail_info>& mail) {
  // Set before the panels are filled, because the helpers below read m_info and not the argument.
  m_info = mail;
  m_iTemp_giftResIcon = m_iTemp_giftDes = 0;
  auto kind = PanelOf(mail->mail_tag);
  // A cell with fewer panels than kinds treats the missing ones as kNone, which keeps at() below
  // within range.
  if (kind >= std::ssize(nodeType)) kind = kNone;
  for (int i = 0; i < std::ssize(nodeType); ++i) nodeType[i]->SetActive(i == kind);
  std::string subject = mail->multiLan_mail_subject, content;
  const auto panel = kind == kNone ? nullptr : nodeType.at(kind);
  switch (kind) {
    case kText:
    case kGrab:
      content = mail->multiLan_mail_content;
      StringUtility::Replace(content, "[br]", "\n");
      break;
    case kAskFriend:
      content =
          Join("", Markup::Harmless(mail->sender_username),
               " ID : ", AccountCode::ConvertAccountGuidToCode(GameGlobalVariables::server_code, mail->sender_guid));
      SetSender(panel);
      break;
    case kReply:
      // A fixed line stands in the list; the reply's own words appear when it is opened.
      content = StringTable::GetStringByKey("UI_MAIL_SYSTEM_REPLY_SUBJECT");
      SetEnvelope(panel);
      break;
    case kPost:
      content = Preview(mail->multiLan_mail_content);
      SetEnvelope(panel);
      break;
    case kFriend:
      // Subject and text were both typed by another player, so both go through Harmless.
      subject = Markup::Harmless(subject);
      content = Markup::Harmless(Preview(mail->multiLan_mail_content));
      SetSender(panel);
      SetEnvelope(panel);
      break;
    case kReward:
    case kParcel:
      SetGifts(panel);
      break;
    case kNone:
      break;
  }
  labelSubject->SetText(subject);
  labelContent->SetText(content);
  // Runs for letters without gifts too, or the icons and labels of the cell's previous letter
  // would stay.
  for (auto i = m_iTemp_giftResIcon; i < m_spriteResIcon.size(); ++i) m_spriteResIcon[i]->object().SetActive(false);
  for (auto i = m_iTemp_giftDes; i < m_labelGiftDes.size(); ++i) m_labelGiftDes[i]->object().SetActive(false);
}

// Whoever has no hero shows an envelope, where there is one.
void MailInfoInterface::SetSender(const Ref<SceneObject>& panel) {
  const auto unit = UITools::GetComponentInChild<CharInfoUnit>(panel, "SenderCharUnit");
  const auto sender = m_info->ConvertSenderInfo();
  // The sender may be missing altogether, so that is checked before the cid.
  const bool shown = sender && !sender->cid.empty();
  unit->object().SetActive(shown);
  if (shown) unit->Refresh(sender);
  if (const auto envelope = panel->FindChild("Sprite - Mail")) envelope->SetActive(!shown);
}

// Panels that come here need the sprite; the label beside it is optional.
void MailInfoInterface::SetEnvelope(const Ref<SceneObject>& panel) {
  const bool read = m_info->read_flag >= 1;
  UITools::GetComponentInChild<UISprite>(panel, "Sprite - Mail")->SetSprite(read ? "mailicon_open" : "mailicon_close");
  if (const auto flag = UITools::GetComponentInChild<UILabel>(panel, "Label - flag")) {
    flag->SetText(LanguageStringTable::GetText(read ? "MAILBOX_UI_01_READED" : "MAILBOX_UI_02_UNREADED"));
  }
}

// ---- Contents

void MailInfoInterface::SetGifts(const Ref<SceneObject>& panel) {
  m_giftContentDes = panel->FindChild("Node - Content");
  m_giftContentLength = 0;
  const auto title = UITools::GetComponentInChild<UILabel>(m_giftContentDes, "Label - Title");
  // Gifts begin behind the title. Widths are scaled to the parent's units: a title 120 wide at
  // scale 0.5 takes up 60.
  m_giftContentLength = title->width() * title->object().localScale().x;
  const auto item = UITools::GetComponentInChild<ItemInfoUnit>(panel, "ItemInfo");
  // Without a package the extra_ fields describe one gift, which is told as it is, with no bonus.
  const bool single = m_info->package_id < 1;
  item->object().SetActive(single && m_info->extra_num > 0);  // else the parcel behind it is seen
  if (single) {
    item->Refresh(m_info->extra_type, m_info->extra_id, m_info->extra_num);
    return SetReward(m_info->extra_type, m_info->extra_id, "", m_info->extra_num);
  }
  const int bonus = Bonus(*m_info);
  for (const auto& gift : Contents(*m_info)) {
    if (gift->_amount < 1) continue;
    // Multiplied in 64 bits so that large amounts do not overflow, then rounded down: 7 at a bonus
    // of 150 gives 1050 / 100 = 10.
    SetReward(gift->_type, gift->_item_id, gift->_cid, static_cast<int>(std::int64_t{gift->_amount} * bonus / 100));
  }
}

void MailInfoInterface::SetReward(int type, int item_id, const std::string& cid, int amount) {
  // True only after AddText has cut a label or an icon has run over the edge; a row that ends
  // exactly at the limit still lets one more gift try.
  if (m_giftContentLength > m_giftContentlimit) return;
  std::string name, icon;
  if (type == 0) {
    if (item_id < 1) return;
    name = ThingOf(type, item_id).name;
    if (name.empty()) name = Join("", "ERROR_", item_id);
  } else if (type == MARKET_COST_TYPE::PACKAGE || type == MARKET_COST_TYPE::CHARACTER) {
    name = ThingOf(type, item_id, cid).name;
    // A package or hero without a name is left out, while an unknown item or type shows its
    // number.
    if (name.empty()) return;
  } else if (const auto currency = Lookup(GameDataSystem::m_market_cost_type, type)) {
    icon = currency->cost_fieldname;
  } else {
    name = Join("", "ERROR_", type);
  }
  // A label in use means that a gift stands before this one, so a comma is due.
  if (m_iTemp_giftDes > 0) name = StringTable::GetStringByKey("COMMA") + name;
  if (!icon.empty()) {
    // The icon splits the wording. As the second gift, a currency becomes a label with the comma,
    // the icon, and a label with " x " and the amount; as the first it has no comma label.
    if (!name.empty()) AddText(name);
    AddIcon(icon);
    name.clear();
  }
  AddText(name + " x " + Number(amount));
}

void MailInfoInterface::AddText(const std::string& text) {
  // The pool grows only when all its labels are in use, and the counter then points at the new
  // one.
  if (m_iTemp_giftDes == m_labelGiftDes.size()) m_labelGiftDes.push_back(Copy(cloneGiftDes, m_giftContentDes));
  UILabel& label = *m_labelGiftDes[m_iTemp_giftDes++];
  // A label used before may still be cut to an old width, so it is freed before its new text is
  // measured.
  label.SetOverflow(UILabel::Overflow::Free);
  label.SetText(text);
  // The room is in the label's own units: with the limit at 400, a length of 340 and scale 0.5, it
  // is 60 / 0.5 = 120. A label 150 wide is cut to 120, fills the row to 400, and the length then
  // becomes 401.
  const float room = (m_giftContentlimit - m_giftContentLength) / label.object().localScale().x;
  const bool full = label.width() > room;
  if (full) {
    label.SetOverflow(UILabel::Overflow::Cut);
    // An icon may already have passed the limit, which makes the room negative.
    label.SetWidth(std::max(room, 0.0f));
  }
  Place(label);
  if (full) m_giftContentLength = m_giftContentlimit + 1;  // nothing goes behind the dots
}

void MailInfoInterface::AddIcon(const std::string& sprite) {
  if (m_iTemp_giftResIcon == m_spriteResIcon.size()) m_spriteResIcon.push_back(Copy(cloneResIcon, m_giftContentDes));
  UISprite& icon = *m_spriteResIcon[m_iTemp_giftResIcon++];
  icon.SetSprite(sprite);
  Place(icon);
}

void MailInfoInterface::Place(UIWidget& widget) {
  SceneObject& object = widget.object();
  // Reward and parcel panels each have their own content node, so a pooled widget may have to
  // move. Its scale is put back afterwards, because the lengths are reckoned with it.
  if (object.parent() != m_giftContentDes) {
    const Vec3 scale = object.localScale();
    object.AttachTo(m_giftContentDes);
    object.SetLocalScale(scale);
  }
  object.SetActive(true);
  object.SetLocalPosition({m_giftContentLength, object.localPosition().y, 0});
  // Moves the running length on, so widgets must be placed in reading order and have their final
  // width by now.
  m_giftContentLength += widget.width() * object.localScale().x;
}
