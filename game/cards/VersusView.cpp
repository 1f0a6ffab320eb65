/*
 * Fills in the two leaders' pictures and names from an event and starts the fight clip, after
 * fading out the music and taking the escape lock. The objects are switched on before the clip
 * starts.
 */
#include "game/cards/VersusView.h"

#include "engine/ui/Markup.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/StringTable.h"

REGISTER(VersusView)

void VersusView::ShowLeaders(const GameEvent& evt, const std::string& clip) {
  SoundManager::FadeOutBGM();
  MenuSoundManager::PlaySound("UI_DB_fight");
  m_lock.Take();
  m_textureAtk->Load(evt.strDataArray[0] + "_bk");
  m_labelAtkName->SetText(Markup::Harmless(evt.strDataArray[1]));
  m_textureDef->Load(evt.strDataArray[2] + "_bk");
  m_labelDefName->SetText(Markup::Harmless(evt.strDataArray[3]));
  object().SetActive(true);
  m_animeFight->SetActive(true);
  m_animeFight_anime->PlayFromStart(clip);
}

std::string VersusView::Info(int level, int fight_points) {
  return StringTable::GetStringByKey("ARTIFACT_QUICK_FIGHT_INFO", level, fight_points);
}
