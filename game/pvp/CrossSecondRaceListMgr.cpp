/*
 * Shows one round's bouts at a time and moves a line along the tabs. Refresh_List_All either shows
 * the running round at once or shows an older one and slides on; clicks and the end of the slide
 * come back to ShowRound, which pairs the sides from Stored and passes the bouts to Fill. Rounds
 * count from 1, the vectors from 0.
 */
#include "game/pvp/CrossSecondRaceListMgr.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_arenas.h"

REGISTER(CrossSecondRaceListMgr)

void CrossSecondRaceListMgr::SetRoundState(int now_round) {
  // With round 2 of 3 running, tab 2 is lit, tab 3 looks normal and tab 1 gets neither.
  for (int i = 0; i < std::ssize(RoundTime); ++i) {
    const auto tag = Stage() + std::to_string(i + 1);
    RoundTime[i]->SetText(GameDataSystem::GetCrossArenaRoundTime(tag, tag + "_result"));
    RoundLight.at(i)->SetActive(i + 1 == now_round);
    RoundNormal.at(i)->SetActive(i + 1 > now_round);
  }
}

void CrossSecondRaceListMgr::Refresh_List_All(int now_round) {
  constexpr float kMove = 0.5f;
  m_finalShowNowRound = now_round;
  // At the first look last is 0, so with round 3 running the list opens on round 1 and slides to
  // 3.
  const int last = std::exchange(m_lookRoundRecard, now_round);
  if (now_round == 1 || now_round == last) return ShowRound(now_round);
  ShowRound(std::max(last, 1));
  TweenPosition::Begin(*m_sprite_selectBG, kMove, PlaceOf(now_round))
      ->AddFinishListener({this, &CrossSecondRaceListMgr::RoundAnimCallBack});
  if (const auto flash = m_sprite_selectBG->GetComponent<TweenAlpha>()) {
    flash->ResetToBeginning();
    flash->PlayForward();
  }
}

void CrossSecondRaceListMgr::OnClickedRound(Ref<SceneObject> tab) {
  const int round = ToInt(tab->name);
  if (round >= 1 && round <= m_finalShowNowRound) ShowRound(round);
}

Vec3 CrossSecondRaceListMgr::PlaceOf(int round) const {
  const auto& line = *m_sprite_selectBG;
  // Only x comes from the tab, turned into the space of the line's parent; the line keeps its own
  // height.
  const Vec3 tab = line.parent()->ToLocal(RoundPos.at(round - 1)->position());
  return {tab.x, line.localPosition().y, 0};
}

// Whoever is left without an opponent is none of it.
void CrossSecondRaceListMgr::ShowRound(int round) {
  // A slide still under way would pull the line off the place it gets next.
  if (const auto move = m_sprite_selectBG->GetComponent<TweenPosition>()) move->Stop();
  m_sprite_selectBG->SetLocalPosition(PlaceOf(round));
  List<Row<CrossBout>> bouts = std::vector<Row<CrossBout>>();
  Row<CrossBout::Side> left;
  for (const auto& side : Stored()) {
    if (side->round_id != round) continue;
    if (!left) {
      left = side;
      continue;
    }
    // Neighbours in stored order meet: A, B, C, D give A-B and C-D. The exchange empties left for
    // the next pair.
    bouts.push_back(MakeRow(CrossBout{std::exchange(left, nullptr), side, bouts.empty()}));
  }
  Fill(bouts);
}

CrossSecondRaceListMgr::Sides CrossSecondRaceListMgr::Stored() const {
  Sides sides;
  for (const auto& row : GameDataSystem::m_cross_arena_records_semifinal_match) {
    sides.push_back(MakeRow(CrossBout::Side{.group_id = row->group_id,
                                            .round_id = row->round_id,
                                            .match_id = row->match_id,
                                            .pos_id = row->pos_id,
                                            .server_code = row->server_code,
                                            .guid = row->guid,
                                            .win_flag = row->win_flag,
                                            .team_data = row->team_data,
                                            .username = row->username}));
  }
  return sides;
}
