#include "game/pvp/DuelCell.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/ui/ObjSetTexture.h"

REGISTER(DuelCell)

void DuelCell::Init(const std::string& char_icon, bool gray) {
  object().SetActive(true);
  CharIcon->Load(GameDataSystem::GetCharHeadTexName("Char_" + char_icon));
  SetGray(gray);
  m_spriteWinLose->object().SetActive(false);
}

void DuelCell::SetGray(bool gray) { CharIcon->object().GetOrAdd<RefUITexture_GraySwitch>()->SetGray(gray); }

void DuelCell::SetMark(const std::string& sprite) {
  m_spriteWinLose->SetSprite(sprite);
  m_spriteWinLose->object().SetActive(true);
}
