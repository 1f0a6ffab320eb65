/*
 * Lets the player pick a free hero and either start him again or destroy him. A click in the list
 * goes through Select, which keeps the hero in m_select, and a preview button sets m_destroy
 * before the manager shows the returns. Confirm then sends the request, OnAnswer completes the
 * rewards and PlayResult shows them and resets the panel. m_bLock turns clicks away while the
 * request or the result is under way.
 */
#include "game/growth/Recasting_Char.h"

#include "engine/ui/UISprite.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_training.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/team.h"
#include "game/growth/RecastReturns.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/rewards/RewardUIManager.h"

REGISTER(Recasting_Char)

static bool HasGrown(const t_account_warehouse_char& hero) {
  const int filled =
      hero.star_up_1 + hero.star_up_2 + hero.star_up_3 + hero.star_up_4 + hero.star_up_5 + hero.star_up_6;
  const int destiny = hero.destiny_hp + hero.destiny_atk + hero.destiny_def + hero.destiny_anti_cri + hero.destiny_cri +
                      hero.destiny_cdr;
  // Strengthening counts from 1, so a hero at 1 has not grown, while the other values start at 0.
  return hero.strengthen > 1 || hero.add_exp > 0 || hero.star > 0 || filled > 0 || destiny > 0;
}

List<Row<t_account_warehouse_char>> Recasting_Char::FreeHeroes() {
  // Gathers the heroes in seven kinds of team and in the training rooms, who may not be chosen.
  // The set lets one hero stand in several teams, and a team that does not exist is passed over.
  std::set<std::string> busy;
  for (const int type : {TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::PVPB_TEAM, TEAM_TYPE::PVPC_TEAM, TEAM_TYPE::FORCE_WAR_TEAM,
                         TEAM_TYPE::CROSS_ARENA_TEAM_A, TEAM_TYPE::CROSS_ARENA_TEAM_B, TEAM_TYPE::CROSS_ARENA_TEAM_C}) {
    const auto team = GameDataSystem::GetFightTeam(type);
    for (int i = 0; team && i < 5; ++i) busy.insert(team->GetCharSn(i));
  }
  for (const auto& room : GameDataSystem::m_account_training_rooms) busy.insert(room->char_sn);
  List<Row<t_account_warehouse_char>> free;
  for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {
    if (!busy.contains(hero->sn)) free.push_back(hero);
  }
  return free;
}

Recasting_BaseUI::Tip Recasting_Char::tip() const {
  // The number picks the caption that the manager opens for this text.
  return m_destroy ? Tip{"STRENGTHEN_RECASTING_CHAR_DESTROY", 1} : Tip{"STRENGTHEN_RECASTING_CHAR_TIP", 0};
}

void Recasting_Char::ShowMenu() {
  // Comes first, as it takes over the shared list and releases the lock.
  Recasting_BaseUI::ShowMenu();
  m_destroy = false;
  animRecastingChar->object().SetActive(false);
  uiListGenerator->Refresh(FreeHeroes(), {});
  Select(nullptr);
}

void Recasting_Char::Select(const Row<t_account_warehouse_char>& hero) {
  // The old hero is unmarked while m_select still knows his sn. Choosing nobody just leaves the
  // list without a mark.
  if (m_select) uiListGenerator->OnSelectUI(m_select->sn, false);
  m_select = hero;
  if (hero) uiListGenerator->OnSelectUI(hero->sn, true);
  nodeOn->SetActive(static_cast<bool>(hero));
  nodeOff->SetActive(!hero);
  SetReady(btnPreview, static_cast<bool>(hero));
  SetReady(btnDestroy, static_cast<bool>(hero));
  ShowCard();
}

// Its frame shrinks while nobody is there.
void Recasting_Char::ShowCard() {
  // Searched from the parent, since the frame lies beside the card and stays visible when the card
  // is switched off.
  const auto frame = UITools::GetComponentInChild<UISprite>(recastingChar->object().parent(), "Sprite - Frame");
  frame->SetSprite(m_select ? "cardlight_pad" : "nocard_pad");
  frame->SetSize(m_select ? 238 : 174, m_select ? 244 : 174);
  recastingChar->object().SetActive(static_cast<bool>(m_select));
  if (!m_select) return;
  recastingChar->Refresh(m_select);
  // Filled in advance, so that PlayResult only has to switch it on.
  animRecastingChar->Refresh(m_select);
  m_labelName->SetText(GameDataSystem::GetCharacterName(m_select->cid));
}

void Recasting_Char::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  // A second click on the chosen hero lets him go.
  Select(m_select && m_select->sn == sn ? nullptr : GameDataSystem::GetMyChar(sn));
}
void Recasting_Char::OnClick_RemoveRecastingChar() {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  Select(nullptr);
}

void Recasting_Char::OnClick_Preview() {
  if (m_bLock || !m_select) return;
  // A hero without growth has nothing to start again from. Destroying does not ask this.
  if (!HasGrown(*m_select)) {
    return recastingMgr->ShowHint(LanguageStringTable::GetText("STRENGTHEN_RECASTING_TIPS03"), {305, -130, 0});
  }
  // Set before ShowPreview, which calls tip() and would otherwise show the text of the other
  // action.
  m_destroy = false;
  recastingMgr->ShowPreview(RecastReturns::OfHero(*m_select, false), "STRENGTHEN_RECASTING_TIPS02",
                            RecastReturns::CostOf(RECYCLE_TYPE::CHAR, m_select->rank), false);
}
void Recasting_Char::OnClick_Destroy() {
  if (m_bLock || !m_select) return;
  m_destroy = true;
  recastingMgr->ShowPreview(RecastReturns::OfHero(*m_select, true), "STRENGTHEN_CHAR_DES_TIPS03", 0, true);
}

bool Recasting_Char::Confirm() {
  if (m_bLock || !m_select) return false;
  // Only starting again costs gold. Returning false keeps the preview open behind the offer to buy
  // some.
  if (!m_destroy && GameDataSystem::game_gold() < RecastReturns::CostOf(RECYCLE_TYPE::CHAR, m_select->rank)) {
    dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
    return false;
  }
  // Locked before sending, so that an answer which comes at once still finds a lock to release.
  m_bLock = true;
  AppNetworkSystem::RecastingChar(std::vector{m_select->sn}, MARKET_CURRENCY::GOLD(), m_destroy ? 1 : 0,
                                  {this, &Recasting_Char::OnAnswer});
  return true;
}

void Recasting_Char::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // Released on failure too, or the panel would ignore clicks until it is opened again.
  m_bLock = false;
  // If the panel was closed in the meantime, no result is played.
  if (code != 1 || !object().active()) return;
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  if (!m_destroy && !rewards.empty()) {  // he is among what comes back
    const auto hero = MakeRow<t_reward_char>({.char_id = m_select->cid, .char_amount = 1});
    // The hero goes into the plain and the merged list, because merging is not run again here.
    rewards[0]->m_reward_chars.push_back(hero);
    rewards[0]->m_merged_reward_chars.push_back(hero);
  }
  StartRoutine(PlayResult());
}

Routine Recasting_Char::PlayResult() {
  using Type = RewardUIManager::SHOW_TYPE;
  // Taken again because OnAnswer has just released it. ShowMenu releases it at the end.
  m_bLock = true;
  MenuSoundManager::PlaySound("UI_REBIRTH");
  recastingChar->object().SetActive(false);
  animRecastingChar->object().SetActive(true);
  // Hiding the panel during this wait stops the routine, and the reward window does not appear.
  co_await Seconds(1.5f);
  // Must precede ShowMenu, which sets m_destroy back to false and would change the title chosen
  // here.
  RewardUIManager::Show(m_destroy ? Type::DESTROY_SUCCESS : Type::RECASTING_SUCCESS, true);
  ShowMenu();
}
