/*
 * Runs a hero's experience bar from its old to its new state and celebrates each level on the way.
 * SetChar supplies the star and highest level that the level label and the bar need, so it comes
 * before SetCharLevelExp. The bar then calls back by name for each level passed, either to
 * OnLevelUp with a flying flash or to OnLevelUp_Value. For the gains in values, InitCacheChar sets
 * the range of levels, and each finished flash shows one step of it.
 */
#include "game/campaign/FightAwardMemberUnit.h"

#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/cards/PlusValuesUI.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"

REGISTER(FightAwardMemberUnit)

void FightAwardMemberUnit::ShowGain(const Row<t_account_warehouse_char>& before,
                                    const Row<t_account_warehouse_char>& after) {
  // Both states are looked up under the new rank, so the two totals belong to the same table
  // entry.
  const auto key = after->cid + '-' + std::to_string(after->rank);
  int old_exp = 0, old_total = 0, new_exp = 0, new_total = 0;
  GameDataSystem::GetCharExp(key, before->level, before->add_exp, old_exp, old_total);
  GameDataSystem::GetCharExp(key, after->level, after->add_exp, new_exp, new_total);
  SetChar(after);
  SetCharLevelExp(before->level, old_exp, old_total, after->level, new_exp, new_total, 0);
}

void FightAwardMemberUnit::SetChar(const Row<t_account_warehouse_char>& hero) {
  if (!charInfoUnit || !hero) return;
  charInfoUnit->Refresh(hero);
  // Kept for SetCharLV and RunBar, which have no hero at hand.
  m_iCharStar = hero->star;
  m_iCharMaxLevel = GameDataSystem::GetCharMaxLevel(hero->sn);
}

void FightAwardMemberUnit::SetCharLV(int level) {
  ListUITools::SetCharLevel(m_CharLvLabel, m_iCharStar, level, m_iCharMaxLevel);
}

void FightAwardMemberUnit::SetCharLevelExp(int oldLV, int oldExp, int oldTotalExp, int newLV, int newExp,
                                           int newTotalExp, int showLvU_andValue) {
  old_ = {oldLV, oldExp, oldTotalExp};
  new_ = {newLV, newExp, newTotalExp};
  // The bar runs now, and once more when the unit is next enabled, in case it was hidden until
  // then.
  m_bRefreshExp = true;
  RunBar(showLvU_andValue == 1);
}

void FightAwardMemberUnit::OnEnable() {
  // The flag is cleared as it is read, so later enabling does not repeat the run.
  if (std::exchange(m_bRefreshExp, false)) RunBar(false);
}

void FightAwardMemberUnit::RunBar(bool with_values) {
  m_iCurrLV = old_.level;
  SetCharLV(m_iCurrLV);
  m_ExpBar->isMax = new_.level == m_iCharMaxLevel && new_.ratio() >= 0;
  // The third number is how often the bar fills up: from level 5 to 7 it does so twice.
  m_ExpBar->Set(old_.ratio(), new_.ratio(), new_.level - old_.level);
  // The methods are found by their names, so renaming one means changing the text here.
  m_ExpBar->SetLoopTimesListener(&object(), with_values ? "OnLevelUp_Value" : "OnLevelUp");
}

// ---- A level more

void FightAwardMemberUnit::RaiseLevel() {
  // The label never passes the highest level, however many calls the bar makes.
  m_iCurrLV = std::min(m_iCurrLV + 1, m_iCharMaxLevel);
  SetCharLV(m_iCurrLV);
}

// Several levels may come faster than a flash goes.
void FightAwardMemberUnit::OnLevelUp() {
  RaiseLevel();
  // Each level gets a copy of its own, so a new flash does not cut off the one still rising.
  const auto flash = Copy(*m_levelUpAni, &object());
  flash->SetActive(true);
  TweenPosition::Begin(*flash, 0.9f, flash->localPosition() + Vec3(0, 24, 0))
      ->AddFinishListener({this, [](Ref<UITweener> end) { end->object().Destroy(); }});
}

void FightAwardMemberUnit::OnLevelUp_Value() {
  RaiseLevel();
  // Here a single flash is used again. Switching it off and on and rewinding its tweens starts it
  // afresh, even if the last level's flash is still running.
  m_levelUpAni->SetActive(false);
  m_levelUpAni->SetActive(true);
  for (const auto& tween : m_levelUpAni->GetComponentsInChildren<UITweener>()) {
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}

// ---- What it brings him

void FightAwardMemberUnit::InitCacheChar(const Row<t_account_warehouse_char>& old_char,
                                         const Row<t_account_warehouse_char>& new_char) {
  cache_old_char = old_char;
  cache_new_char = new_char;
  m_current_level = old_char->level;
  m_target_level = new_char->level;
}

void FightAwardMemberUnit::Listener_LvUp_TweenFinish(Ref<SceneObject> flash) {
  if (flash) flash->SetActive(false);
  if (m_PlusValueUI) ShowEquipPlusValue();
}

void FightAwardMemberUnit::ShowEquipPlusValue() {
  // Each call shows one level and stops at the target. From 5 to 7 the first shows 5 to 6, the
  // second 6 to 7, and a third does nothing.
  if (!cache_old_char || m_current_level >= m_target_level) return;
  const auto at = [&](int level) {
    // Both sides are built from the old rank, so the difference comes from the level alone.
    return GameDataSystem::BuildCharData(cache_old_char->cid, cache_old_char->rank, level, cache_old_char->sn,
                                         GameMode::UI_MODE);
  };
  const auto before = at(m_current_level), after = at(++m_current_level);
  if (!before || !after) return;
  m_PlusValueUI->Show({ITEM_EFFECT::HP, ITEM_EFFECT::ATK, ITEM_EFFECT::DEF},
                      {static_cast<int>(after->m_hp - before->m_hp), static_cast<int>(after->m_atk - before->m_atk),
                       static_cast<int>(after->m_def - before->m_def)});
}
