/*
 * Runs a cut-in in three steps that follow one another by callback. START_CUT_IN sets the name and
 * asks for the portrait. The end of the load starts the sound, the camera and the animation.
 * CutInEndPlay, called from the clip, clears the screen and sends END_CUT_IN. m_element carries
 * the element from the first step to the second.
 */
#include "game/battle/hud/FightCutInManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/battle/GameTypes.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/LanguageStringTable.h"

REGISTER(FightCutInManager)

namespace {

// In the order of the elements.
constexpr std::array kSounds{"", "POWER_EXPLOSION_POWER", "POWER_EXPLOSION_SKILL", "POWER_EXPLOSION_SPEED"};
constexpr std::array kNames{"", "STR_bkw", "SKILL_bkw", "SPEED_bkw"};

}  // namespace

void FightCutInManager::Awake() {
  // Whatever the widget shows at the start is kept as the portrait for loads that fail.
  m_texture2d_backup = m_CutInCharTexture->texture();
  m_CutInCamera->SetEnabled(false);
  Listen(this, Event::START_CUT_IN, &FightCutInManager::CutInShow);
}

void FightCutInManager::CutInShow(GameEvent& event) {
  // Keeps m_element within the two arrays of four: 2 stays 2, while 4 or -1 becomes None.
  m_element = event.iData >= 0 && event.iData < 4 ? event.iData : ElementEffect::None;
  auto name = LanguageStringTable::GetText(event.strData + "_bkW");
  // A hero whose burst has no name of its own gets the general one of his element.
  if (name == LanguageStringTableBase::_NOT_FOUND) name = LanguageStringTable::GetText(kNames[m_element]);
  m_SkillTextLabel->SetText(name);
  m_CutInCharTexture->Load(event.strData + "_bk", {this, &FightCutInManager::LoadCutInTextureDone});
}

void FightCutInManager::LoadCutInTextureDone(Ref<UITexture> shown) {
  if (shown) {
    shown->SetAlphaTexture(CachedTextureLoader::GetAlphaTexOfTexture(shown->wanted()));
  } else {
    m_CutInCharTexture->SetTexture(m_texture2d_backup);
  }
  if (m_element != ElementEffect::None) MenuSoundManager::PlaySound(kSounds[m_element]);
  m_CutInCamera->SetEnabled(true);
  auto& clip = m_CutAnim->state("CharTextureCutIn");
  clip.time = 0;
  clip.speed = 1800;  // the game runs a thousand times slower
  m_CutAnim->Play();
}

void FightCutInManager::CutInEndPlay() {
  m_CutInCamera->SetEnabled(false);
  m_CutInCharTexture->SetTexture(nullptr);
  m_CutInCharTexture->SetAlphaTexture(nullptr);
  dispatchEvent(Event::END_CUT_IN);
}
