// The show when a hero lights another star.
#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/battle/CharData.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/warehouse.h"
#include "game/heroes/RoleInfoSystem.h"

// Called twice for a star: with false before the request, with true once the hero has his new one.
// The first call stores what growth has brought up to his level, the second turns that into the
// difference. Afterwards m_gains holds differences, so the next star needs a call with false
// again.
void RoleInfoSystem::SetValueByStrengthen(bool isNewValue) {
  if (!m_now_char || !m_now_charData) return;
  const auto growth = GameDataSystem::Get_Growth_Values(m_now_char->cid, m_now_char->rank, m_now_char->strengthen);
  const std::array values{growth->hp, growth->atk, growth->def};
  const std::array names{"HP", "ATK", "DEF"};
  for (std::size_t i = 0; i < values.size(); ++i) {
    const auto& label = (isNewValue ? newValueStrengthen : nowValueStrengthen).at(i);
    label->SetText(StringUtility::StringFormat("{0:0.00}", values[i]));
    // Growth counts for each level after the first. At level 21 a growth of 10 stores 200; a new
    // growth of 12.5 gives 250, and the gain shown is 50. At level 1 both are 0 and the label
    // stays hidden.
    const float before = std::exchange(m_gains[i], values[i] * static_cast<float>(m_now_char->level - 1));
    if (isNewValue) m_gains[i] -= before;
    const auto& plus = plusValueStrengthen.at(i);
    plus->SetText(StringUtility::StringFormat("(+{0} {1:0.00})", StringTable::GetStringByKey(names[i]), m_gains[i]));
    plus->object().SetActive(isNewValue && m_gains[i] > 0);
  }
}

void RoleInfoSystem::PlayStrengthenUp(const Row<t_account_warehouse_char>& hero) {
  // The lock is held for as long as the show is up, even after the routine has run out;
  // EndStrengthenUp gives it back.
  m_lock.Take();
  StartRoutine(StrengthenUp(hero));
}

// What the star has taught him, or which one will. Nothing when he has learnt everything.
bool RoleInfoSystem::ShowNewSkill(const t_account_warehouse_char& hero) {
  const auto panel = animSkillWindow->GetComponent<CharSkillInfoUnit>();
  panel->Refresh_PassiveSpell(GameDataSystem::GetCharacterDef(hero.cid), m_now_char);
  const auto learnt = animSkillWindow->FindChild("Node - NewSkill"),
             hint = animSkillWindow->FindChild("Label - HintText");
  const auto* passives = GameDataSystem::GetCharacterPassive(hero.cid);
  for (const auto& [key, stars] : GameDataSystem::m_character_passive_unlock_data) {
    // The walk ends at the first key that the hero does not have, so the order of the table
    // matters.
    if (!passives || !passives->contains(key)) return false;
    // Passes over skills from earlier stars. With unlocks at 2 and 4, a hero at 3 stars gets the
    // hint for 4, and at 4 stars the same skill is shown as learnt.
    if (stars < hero.strengthen) continue;
    learnt->SetActive(stars == hero.strengthen);
    hint->SetActive(stars > hero.strengthen);
    hint->GetComponent<UILabel>()->SetText(LanguageStringTable::GetText("CHARACTER_68_LEVEL_UNLOCK_SKILL", stars));
    return true;
  }
  return false;
}

// Takes the row by value, because the routine lives on across its waits after the caller has
// returned. All parts are hidden first, as an earlier show may have left them on. The windows come
// up after 4.5 seconds, and the star takes another 1.5.
Routine RoleInfoSystem::StrengthenUp(Row<t_account_warehouse_char> hero) {
  animStrengthenSuccess->SetActive(false);
  detailWindowStrengthen->SetActive(false);
  SetDetailActive(false);
  animFlyStar->SetActive(false);
  spriteModelOldStar->object().SetActive(false);
  spriteModelNewStar->object().SetActive(false);
  animSkillWindow->SetActive(false);
  modelParticle->SetActive(false);
  const bool new_skill = ShowNewSkill(*hero);
  SetValueByStrengthen(true);
  SoundManager::FadeOutBGM();
  nodeStrengthenAnim->SetActive(true);
  MyBlackManModelStage::SetupPreviewData(hero->cid, -1);
  MyBlackManModelStage::SetupPreviewMode(true, false, 0, true);
  // The tween below leaves the picture 150 to the left, so each show has to put it back first.
  targetTexture->SetLocalPosition(Vec3(0));
  targetTexture->SetActive(true);
  co_await Seconds(1);

  MyBlackManModelStage::SetupPreviewSolo(true);
  co_await Seconds(1);
  MenuSoundManager::PlaySound("UI_BREAKTHROUGH");
  modelParticle->SetActive(true);
  co_await Seconds(2);
  modelParticle->SetActive(false);
  TweenPosition::Begin(*targetTexture, 0.5f, targetTexture->localPosition() - Vec3(150, 0, 0));
  // As long as the tween takes, so that the windows open when the picture has arrived.
  co_await Seconds(0.5f);

  animStrengthenSuccess->SetActive(true);
  detailWindowStrengthen->SetActive(true);
  animSkillWindow->SetActive(new_skill);
  co_await ShineStar(hero->strengthen);
}

// The new one flies to the end of the row.
Routine RoleInfoSystem::ShineStar(int count) {
  constexpr float kStar = 63;
  const auto stars = static_cast<float>(count);
  spriteModelOldStar->object().SetLocalPosition({354.5f, 280, 0});
  // For the third star the old row is 126 wide, the new one 189, and the flying star waits at x
  // 448. For the first star the old row has no width.
  spriteModelOldStar->SetWidth(kStar * (stars - 1));
  spriteModelOldStar->object().SetActive(true);
  Vec3 place = animFlyStar->localPosition();
  place.x = 31 * stars + 355;
  animFlyStar->SetLocalPosition(place);
  spriteModelNewStar->object().SetActive(false);
  spriteModelNewStar->SetWidth(kStar * stars);
  co_await Seconds(0.5f);
  animFlyStar->SetActive(true);
  co_await Seconds(0.5f);
  animFlyStar->SetActive(false);
  spriteModelOldStar->object().SetActive(false);
  spriteModelNewStar->object().SetActive(true);
  co_await Seconds(0.5f);
}

void RoleInfoSystem::OnClick_CloseAnim() {
  EndStrengthenUp();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void RoleInfoSystem::EndStrengthenUp() {
  // Stopping comes first, so that a show closed halfway cannot wake up and switch its windows on
  // again. The rest undoes what PlayStrengthenUp and StrengthenUp set: preview, music, details and
  // lock.
  StopRoutines();
  MyBlackManModelStage::HidePreview();
  SoundManager::FadeInBGM();
  nodeStrengthenAnim->SetActive(false);
  SetDetailActive(true);
  m_lock.Release();
}
