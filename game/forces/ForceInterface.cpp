/*
 * Fills a member's card. The rank decides whether a title or a number is shown and how the fight
 * points are worded.
 */
#include "game/forces/ForceInterface.h"

#include "engine/ui/Markup.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceTitle.h"

REGISTER(ForceInterface)

void ForceInterface::Refresh(const Row<t_force_ranking>& member) {
  const int place = member->force_rank;
  m_labelName->SetText(Markup::Harmless(member->username));
  m_lbLV->SetText(std::to_string(member->team_level));
  m_lbVIP->SetText(std::to_string(member->vip));

  constexpr std::size_t kLastElder = 8, kLastQuickHand = 9;  // of the places at which titles end
  const auto& bounds = GameDataSystem::m_force_rank_range;
  // If the two bounds are 20 and 50, place 23 is counted and shown as 3, while place 20 still gets
  // its title. The size is tested first so that neither index runs past the list.
  const bool counted = bounds.size() > kLastQuickHand && place > bounds[kLastElder] && place <= bounds[kLastQuickHand];
  constexpr int kLeaders = 3;
  const bool leads = place <= kLeaders;
  const auto title = counted ? std::to_string(place - bounds[kLastElder]) : ForceTitle(place);
  if (!title.empty()) m_lbOfficialRank->SetText(leads ? "[b]" + title + "[/b]" : title);
  m_TransformInt->SetActive(counted);
  m_TransformRank->SetActive(!counted);
  m_labelScore->SetText(
      LanguageStringTable::GetText(leads ? "FORCE_FIGHT_POINT" : "FORCE_TEAM_FIGHT_POINT", member->fight_points));
}
