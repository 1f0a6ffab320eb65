/*
 * Counts the damage done to a boss within a time limit and announces each prize as the shown total
 * reaches it. Start takes the limit and the prize thresholds from the force dungeon or the daily
 * boss, depending on the mode. Each frame Update lets the shown total run after the real one, then
 * calls the base Update, whose ticks bring UpdateClock. When the time is up and the fight is
 * undecided, the clock shows the full total and sends DAILY_BOSS_TIMES_UP.
 */
#include "game/battle/hud/DailyBossStageFightUI.h"

#include "engine/formats/Text.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/FightUIManager.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StartedFights.h"
#include "game/data/StringTable.h"

namespace {

// The first is paid to whoever comes.
template <class Bands> std::vector<int> GradesOf(const Bands& bands) {
  std::vector<int> grades;
  // The bands have to come in rising order, as ShowTotal compares with the next threshold alone.
  for (const auto& band : bands) grades.push_back(band->demage_1);
  // Erasing from an empty vector is undefined, and a stage without rewards gives one.
  if (!grades.empty()) grades.erase(grades.begin());
  return grades;
}

std::string& DamageLog() {
  return GameGlobalMode::IsForceDungeonMode() ? StartedForceStage::m_damage_logs : StartedDailyBoss::m_damage_logs;
}

}  // namespace

void DailyBossStageFightUI::Start() {
  BaseFightUI::Start();
  const bool cellar = GameGlobalMode::IsForceDungeonMode();
  const auto& stage = cellar ? StartedForceStage::m_stage_data : StartedDailyBoss::m_stage_data;
  if (stage) m_stage_time_limit = stage->time_limit;
  m_grades = cellar ? GradesOf(Lookup(GameDataSystem::m_force_stage_reward, StartedForceStage::m_stage_id))
                    : GradesOf(Lookup(GameDataSystem::m_daily_boss_rewards, StartedDailyBoss::m_stage_id));
  DamageLog() = "0";
  m_FightUIManager.m_obj_limit_time->SetActive(false);
  m_FightUIManager.m_StageInfo_DailyBoss->SetActive(true);
  ShowTotal(0);
  SetDailyBossTimeLimitLabel(m_stage_time_limit);
}

void DailyBossStageFightUI::Update() {
  const auto fight = StageCharSystem::instance;
  if (!fight) return;
  m_lerp_time += Time::real_delta;
  const double way = std::min(m_lerp_time, 1.0f);
  // Starts from the number last shown, so it runs fast at first: from 0 to 1000 it shows 100 at
  // 0.1 seconds and, with the next frame at 0.2, already 280. A second after the last new damage
  // it is exact. Doubles are used because a float cannot hold every whole number above 16777216.
  ShowTotal(CutToInt(std::lerp(double(m_curr_total_damage), double(m_next_total_damage), way)));
  const int damage = CutToInt(fight->m_roster.GetBossHitedDamage());
  if (damage > m_next_total_damage) {
    m_next_total_damage = damage;
    m_lerp_time = 0;
  }
  // Comes last, so that a tick of the clock already knows this frame's damage.
  BaseFightUI::Update();
}

void DailyBossStageFightUI::UpdateClock() {
  if (m_time_up || m_stage_time_limit <= 0) return;
  m_damage_logs += "," + std::to_string(m_next_total_damage);
  DamageLog() = m_damage_logs;
  const int left = std::max(m_stage_time_limit - FightingSeconds(), 0);
  SetDailyBossTimeLimitLabel(left);
  // While the fight counts as decided m_time_up stays unset, and the next tick asks again.
  if (left > 0 || !IsUndecided()) return;
  m_time_up = true;
  // The shown total may lag behind, so the rest is added before the end is announced.
  ShowTotal(m_next_total_damage);
  dispatchEvent(Event::DAILY_BOSS_TIMES_UP);
}

// One prize is announced at a time, the next one with the next frame.
void DailyBossStageFightUI::ShowTotal(int damage) {
  m_curr_total_damage = damage;
  m_FightUIManager.m_total_damege_label->SetText(Number(damage));
  if (m_next_grade < m_grades.size() && damage >= m_grades[m_next_grade]) PlayDamageAnimation(m_grades[m_next_grade++]);
}

// In tens of thousands: "35" and their name.
void DailyBossStageFightUI::PlayDamageAnimation(int damage) {
  auto& screen = m_FightUIManager;
  const auto digits = Format("{0:0000}", damage / 10000).text;
  // 350000 becomes "0035": the first two labels stay empty and the others show 3 and 5. For "0000"
  // nothing is found, and the limit keeps the last 0 visible.
  const auto first = std::min(digits.find_first_not_of('0'), digits.size() - 1);
  for (std::size_t i = 0; i < screen.m_label_number.size(); ++i) {
    const auto digit = i < first ? "" : digits.substr(i, 1);
    for (const auto& label : {screen.m_label_number[i], screen.m_label_number_light[i]}) label->SetText(digit);
  }
  const auto unit = StringTable::GetStringByKey("STR_NUM_10000");
  for (const auto& label : {screen.m_label_amount, screen.m_label_amount_light}) label->SetText(unit);
  // Switched off first, so that switching on is a change even while the last prize is still shown.
  screen.m_anim_damege->SetActive(false);
  screen.m_anim_damege->SetActive(true);
}

void DailyBossStageFightUI::SetDailyBossTimeLimitLabel(int seconds) {
  constexpr int kHurry = 4;
  const auto& label = m_FightUIManager.m_TimerLimit_DailyBoss;
  label->SetText(ConvertToTimerString(seconds));
  const bool hurries = seconds <= kHurry;
  // The exchange lets the label start growing once, over the 4 seconds that are left, although
  // this runs at each tick.
  if (hurries && !std::exchange(m_hurries, true)) TweenScale::Begin(label->object(), kHurry, Vec3(1.25f));
  label->SetColour(hurries ? Colour(1, 0.42f, 0.33f, 1) : Colour(1));
}
