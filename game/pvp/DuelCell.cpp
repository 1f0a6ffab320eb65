/*
 * Shows a hero's portrait, in colour or gray, with a mark over it once his duel is decided. Init
 * prepares the cell; SetMark puts up a bare sprite, and Stamp adds the word to it. WriteResult is
 * static because DuelSeries writes its own result label with it.
 */
#include "game/pvp/DuelCell.h"

#include "game/app/Theme.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/ui/ObjSetTexture.h"

REGISTER(DuelCell)

void DuelCell::Init(const std::string& char_icon, bool gray) {
  object().SetActive(true);
  CharIcon->Load(GameDataSystem::GetCharHeadTexName("Char_" + char_icon));
  SetGray(gray);
  // A cell that is filled again must not keep the mark of the hero before.
  m_spriteWinLose->object().SetActive(false);
}

void DuelCell::SetGray(bool gray) { CharIcon->object().GetOrAdd<RefUITexture_GraySwitch>()->SetGray(gray); }

void DuelCell::SetMark(const std::string& sprite) {
  m_spriteWinLose->SetSprite(sprite);
  m_spriteWinLose->object().SetActive(true);
}

void DuelCell::Stamp(bool won) {
  SetMark(won ? "win_stamp" : "lose_stamp");
  // The word is a child of the mark's sprite, so SetMark has to switch that on as well.
  const auto word = m_spriteWinLose->object().FindChild("Label - WinLost");
  word->SetActive(true);
  WriteResult(word->GetComponent<UILabel>(), won);
}

void DuelCell::WriteResult(const Ref<UILabel>& label, bool won) {
  label->SetText(LanguageStringTable::GetText(won ? "ESCORT_FIGHT_RESULT_WIN" : "ESCORT_FIGHT_RESULT_LOSE"));
  label->SetGradient(true, won ? Theme::kGoldLight : Theme::kPaper,
                     won ? Colour(1, 0.43f, 0.01f, 1) : Colour(0.05f, 0.47f, 0.65f, 1));
}
