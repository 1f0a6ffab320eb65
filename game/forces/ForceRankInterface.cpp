/*
 * Fills one line of the merit list from a ranking row and the place its caller counted.
 */
#include "game/forces/ForceRankInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/forces/ForceTitle.h"

REGISTER(ForceRankInterface)

void ForceRankInterface::Refresh(const ForceRankData& data) {
  const auto& member = *data.m_reward_data;
  m_labelName->SetText(Markup::Harmless(member.username));
  m_labelScore->SetText(Number(member.force_feat_point));
  m_lbRank->SetText(std::to_string(data.m_index));
  m_lbVIP->SetText(std::to_string(member.vip));
  m_lbOfficialRank->SetText(ForceTitle(data.m_index));
  // The player's own membership can be null; then no line is lit. Otherwise the guid decides, so
  // namesakes aren't confused.
  const auto& me = GameDataSystem::m_account_force;
  m_BackgroundLight->SetActive(me && member.guid == me->guid);
}
