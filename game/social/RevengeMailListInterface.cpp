/*
 * Shows one attack as a line in the list and decides which of its two buttons can be pressed.
 * Refresh keeps the record, so that a click on a button can get it back through info(), and
 * derives everything else from the record, the list of enemies and the clock.
 */
#include "game/social/RevengeMailListInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/StringUtility.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MultilanguageManager.h"

REGISTER(RevengeMailListInterface)

// The server writes it, with the name that a player has given himself.
static std::string TextOf(const t_account_revenge_mail_info& mail) {
  std::string text = MultilanguageManager::ConvertText(mail.mail_content);
  if (!mail.sender_username.empty()) {
    // Only the name inside the text is made harmless, so markup that the server put around it
    // stays. An empty name is left out, as there would be nothing to look for.
    StringUtility::Replace(text, mail.sender_username, Markup::Harmless(mail.sender_username));
  }
  return text;
}

void RevengeMailListInterface::Refresh(const Row<t_account_revenge_mail_info>& mail) {
  m_info = mail;
  m_labelContent->SetText(TextOf(*mail));
  static const std::array kPictures{"ICON_C_B067", "ICON_C_B101", "ICON_C_B094"};  // by kind
  // The mail's own icon comes first. Without one the kind picks the picture, and a kind outside 0
  // to 2 makes at() throw.
  m_textureIcon->Load(mail->mail_icon.empty() ? kPictures.at(mail->mail_tag) : mail->mail_icon);

  const bool enemy = GameDataSystem::m_my_hatreds_dict.contains(mail->sender_guid);
  m_tabs.at(0)->Select(!enemy);
  m_colliderAddRevenge->SetEnabled(!enemy);
  m_labelAddRevenge->SetText(
      LanguageStringTable::GetText(enemy ? "COMMUNITY_34_ALREADY_HATRED" : "COMMUNITY_33_ADD_HATRED"));

  // Three days are time enough.
  constexpr int kArena = 0, kEscort = 1;
  const auto now = AppTime::CurrentDateTime();
  // A time that cannot be read counts as now, which gives an age of zero and leaves the revenge
  // open.
  const bool late = now - TimeTool::FindDateTime(mail->mail_time).value_or(now) >= std::chrono::days(3);
  const bool open = mail->revenge_flag != 1 && !late;
  m_objGoToRevenge->SetActive(mail->mail_tag != kEscort);
  m_costIcon->SetSprite(mail->mail_tag == kArena ? "pvp_ap" : "blood_books");
  m_tabs.at(1)->Select(open);
  m_colliderGoToRevenge->SetEnabled(open);

  static constexpr TimeSinceTexts kTexts{"COMMUNITY_21_LAST_LOGIN_YEARS", "COMMUNITY_22_LAST_LOGIN_MONTHS",
                                         "COMMUNITY_23_LAST_LOGIN_DAYS", "COMMUNITY_24_LAST_LOGIN_HOURS",
                                         "COMMUNITY_25_LAST_LOGIN_MINUTES"};
  const auto time = TimeSince(mail->mail_time, kTexts, 60);
  m_labelTime->SetText(late ? "[B8402F]" + time + "[-]" : time);
}
