// The panel that leads to the old hands.
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/growth/MasterUIManager.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/teams/TeamMenuUIManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/FadingHint.h"

static constexpr auto kMaster = TeachingDef::MASTER_SYSTEM;

// Puts the level at which kMaster opens into the given text, for the line on the panel and for the
// hint after a tap.
static std::string WithUnlockLevel(const char* text) {
  return LanguageStringTable::GetText(text, GameDataSystem::LevelOf(kMaster));
}

// Two conditions decide the look: without the function's open flag the whole panel is hidden, and
// with the flag but without IsOpen it is grey, has no bar and names the level it waits for. Both
// must hold for m_masterFlag, which OnClick_OpenMasterWindows reads later.
void TeamMenuUIManager::RefreshMaster() {
  m_lockHint->object().SetActive(false);
  const bool open = GameDataSystem::CheckFunctionOpenFlag(kMaster);
  m_masterNode->SetActive(open);
  m_masterFlag = open && GameDataSystem::IsOpen(kMaster);
  const Colour colour = m_masterFlag ? Colour(1) : Colour(0.31f, 0.31f, 0.31f, 1);
  m_masterIcon->SetColour(colour);
  m_masterTitle->SetColour(m_masterFlag ? Colour(1) : Colour(0.8f, 0.8f, 0.8f, 1));
  m_masterBar->object().SetActive(m_masterFlag);
  // Emptied first because ShowMasterProgress may return early, and old numbers would then stay on
  // the panel.
  for (const auto& label : {m_masterLevel, m_masterValue, m_masterFightPoint}) label->SetText("");
  Cards::Write(m_masterLock, m_masterFlag ? "" : WithUnlockLevel("MASTER_09_MASTER_UNLOCK_TIPS"));
  if (m_masterFlag) ShowMasterProgress();
  RefreshSlots();  // his level counts for the team's might
}

void TeamMenuUIManager::ShowMasterProgress() {
  const auto& master = GameDataSystem::m_account_master_level;
  if (!master) return;
  const auto row = [](int level) { return Lookup(GameDataSystem::m_master_level_data_dict, level); };
  m_masterLevel->SetText("[b]" + LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(master->lv) +
                         "[/b]");
  // The might comes from the row of the present level, the progress from the row of the next one.
  // At the last level there is no next row, so the bar is set to full.
  const auto now = row(master->lv), next = row(master->lv + 1);
  // A level without a row still shows its number, but no might and no progress.
  if (!now) return;
  m_masterFightPoint->SetText(LanguageStringTable::GetText("FORCE_WAR_COMMAND_FIGHT_POINT", now->fight_points));
  if (!next) {
    m_masterBar->SetValue(1);
    return m_masterValue->SetText(LanguageStringTable::GetText("STRENGTHEN_MAX"));
  }
  const MasterProgress way(*next);
  m_masterValue->SetText(way.text());
  m_masterBar->SetValue(way.part);
}

void TeamMenuUIManager::OnClick_OpenMasterWindows() {
  // A tap on the grey panel opens nothing and only shows the hint with the level.
  if (m_masterFlag) return dispatchEvent(Event::SHOW_MASTRER_WINDOW);
  ShowFadingHint(m_lockHint, WithUnlockLevel("MASTER_10_MASTER_UNLOCK_TIPS_CONTENT"));
}
