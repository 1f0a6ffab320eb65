/*
 * Draws one door from its stage and the force's progress there: boss, lock, brightness, remaining
 * health and who struck the last blow. Progress is looked up at each call, so a change shows with
 * the next RefreshDetail.
 */
#include "game/forces/MapForceIconUnit.h"

#include "engine/ui/Markup.h"
#include "engine/ui/UITapArea.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"

REGISTER(MapForceIconUnit)

void MapForceIconUnit::RefreshDetail(const Row<t_stage_data>& stage, bool unlocked) {
  if (!stage) return;
  const auto boss = GameDataSystem::GetCharacterDef(stage->boss_cid);
  m_ChapterName->SetText(Join(" ", stage->stage_name, stage->stage_id));
  m_BossElement->SetSprite("icon_type_0" + std::to_string(boss ? boss->element : 1));

  // Chapter 3, stage 2, rank 1 gives the key "3-2-1".
  const auto key = Join("-", stage->chapter_id, stage->stage_id, stage->rank_id);
  const auto progress = Lookup(GameDataSystem::m_force_stage_progress_dict, key);
  const bool broken = progress && progress->win > 0;
  m_Locking->object().SetActive(!unlocked);
  m_Breaken->object().SetActive(broken);
  // Once there is progress, it alone decides: bright until the door is broken. Without any, the
  // lock decides.
  const bool bright = progress ? !broken : unlocked;  // somebody fights there, if only others
  m_Town->SetColour(bright ? Colour(1) : Colour(0.5f, 0.5f, 0.5f, 1));
  object().GetComponent<UITapArea>()->SetEnabled(!broken);

  // The test of the full health also guards the division below: 250 of 1000 gives 0.25, shown as
  // 25%.
  const bool fights = progress && !broken && progress->boss_max_hp > 0;
  m_BOSS_HP->SetActive(fights);
  if (fights) {
    const float part = static_cast<float>(progress->boss_hp) / progress->boss_max_hp;
    m_HP_Flow->SetValue(part);
    m_HP_Percent->SetText(part > 0 ? Format("{0:0.##}%", part * 100).text : "");
  }
  const bool named = progress && !progress->terminator_name.empty();
  m_LatestHitterName->object().SetActive(named);
  if (!named) return;
  const auto text = StringTable::GetStringByKey("DUNGEON_TERMINATOR_PLAYER");
  m_LatestHitterName->SetText(StringUtility::StringFormat(text, Markup::Harmless(progress->terminator_name)));
}
