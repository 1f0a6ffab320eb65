/*
 * Draws one activity of the list, with its frame, red ball and corner tip.
 */
#include "game/activities/SASelectionInterface.h"

#include "game/cards/Cards.h"
#include "game/data/LanguageStringTable.h"

REGISTER(SASelectionInterface)

namespace {
// The numbers matter, as they are compared with the tip in the schedule: 1 is new and 2 is hot.
enum Tip { kNone, kNew, kHot };
}

void SASelectionInterface::Refresh(const UISASelectionData& data) {
  m_labelName->SetText(data.m_schedule->title);
  Cards::Load(m_textureIcon, data.m_schedule->icon);
  m_spriteFrame->SetSprite(data.select ? "help_btn02" : "help_btn01");
  m_redBall->SetActive(data.red_ball);
  // An activity never looked at shows as new, even if its schedule says hot.
  SetTip(data.new_Tip ? kNew : data.m_schedule->tip);
}

void SASelectionInterface::SetTip(int tip) {
  // Other numbers hide the tip.
  const bool shown = tip == kNew || tip == kHot;
  m_spriteTip->SetAlpha(shown ? 1 : 0);
  m_LabelTip->SetText("");
  if (!shown) return;
  m_spriteTip->SetSprite(tip == kNew ? "icon_new" : "icon_hot");
  m_LabelTip->SetText(LanguageStringTable::GetText(tip == kNew ? "COMMON_TEXT_15_SPECIAL_ACTIVITY_TIPS_02"
                                                               : "COMMON_TEXT_14_SPECIAL_ACTIVITY_TIPS_01"));
}
