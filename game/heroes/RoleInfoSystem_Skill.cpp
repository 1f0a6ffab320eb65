/*
 * Raises a hero's skills for spell points and offers points or money for sale when they are
 * wanted. A press goes from OnClick_SkillUp to the server, and OnAnswer redraws the hero before it
 * plays the animation. Purchases leave through Buy as an event, with RefreshHere as the callback,
 * so that the numbers on the screen follow what was bought.
 */
#include "game/heroes/RoleInfoSystem_Skill.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/operations/heroes.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(RoleInfoSystem_Skill)
SPARE_WIDGETS(RoleInfoSystem_Skill);  // the panel's buttons choose among the operations

static constexpr int kMoney = 1, kSpellPoints = 5;  // what can be bought

void RoleInfoSystem_Skill::Awake() { Listen(this, Event::BUY_VIP_ITEM_SUCCESS, &RoleInfoSystem_Skill::OnBought); }

void RoleInfoSystem_Skill::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  skillInfoUnit->Refresh(hero);
}

// The list stays where it is.
void RoleInfoSystem_Skill::RefreshHere() {
  // A purchase can be announced before this tab has been given a hero.
  if (!m_now_char) return;
  object().GetComponent<RoleInfoSystem>()->Refresh_CharInfo_SkillUp(m_now_char);
  skillInfoUnit->Refresh(m_now_char, false);
}

void RoleInfoSystem_Skill::OnClick_SkillUp(std::string skill) {
  MenuSoundManager::PlaySound("SELECT2");
  // Without a point nothing is sent to the server; the purchase is offered in place of the
  // upgrade.
  if (GameDataSystem::GetAccountResource("spell_points") < 1) return Buy(kSpellPoints);
  const int pos = ToInt(skill);
  // Skill numbers start at 1, so 0 or less names no skill and is dropped.
  if (pos > 0) AppNetworkSystem::StrengthenSpell(m_now_char->sn, pos, {this, &RoleInfoSystem_Skill::OnAnswer});
}

void RoleInfoSystem_Skill::OnAnswer(const Row<WWWResponse>& response, int code, const std::string&) {
  // The cast gives null for an empty response as well as for one of another kind, so one test
  // covers both.
  const auto* answer = dynamic_cast<const StrengthenSpellHandler::Response*>(response.get());
  if (!answer || code != 0) return;
  RefreshHere();
  // The position comes from the answer, not from the press, and the list has already been redrawn
  // with the hero's present state.
  skillInfoUnit->ActiveSkillUpAnime(answer->spell_pos);
  MenuSoundManager::PlaySound("UI_LEVEL_UP");
}

void RoleInfoSystem_Skill::OnClick_AddSpellPoint() { Buy(kSpellPoints); }
void RoleInfoSystem_Skill::OnClick_SkillUp_BuyMoney() {
  MenuSoundManager::PlaySound("SELECT2");
  Buy(kMoney);
}
void RoleInfoSystem_Skill::Buy(int resource) {
  GameEvent evt(Event::VIP_BUY_RESOURCE);
  evt.id = resource;
  evt.btn_yes_callback = {this, &RoleInfoSystem_Skill::RefreshHere};
  dispatchEvent(evt);
}
void RoleInfoSystem_Skill::OnBought(GameEvent& evt) {
  // This event reaches the tab for other purchases too; those with another id don't concern it
  // here.
  if (evt.id == kMoney) RefreshHere();
}

void RoleInfoSystem_Skill::OnClick_SkillUp_LevelUnLock() {
  const auto hint = StringTable::GetStringByKey("UI_CHAR_LEVEL_HINT_FOR_SPELLUP", CharSkillInfoUnit::LevelGap());
  object().GetComponent<RoleInfoSystem>()->SetFlashWindowHintActive(hint, true);
  MenuSoundManager::PlaySound("SELECT2");
}
