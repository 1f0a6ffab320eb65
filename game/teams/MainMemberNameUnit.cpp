/*
 * Shows a hero's name as picture or as text; each setter switches the other's widget off, so the
 * last call wins.
 */
#include "game/teams/MainMemberNameUnit.h"

REGISTER(MainMemberNameUnit)

void MainMemberNameUnit::SetCharNameTex(const std::string& picture) {
  m_CharNameLabel->object().SetActive(false);
  m_CharNameTex->object().SetActive(!picture.empty());
  if (picture.empty()) return;
  m_CharNameTex->Load(picture, {this, [](Ref<UITexture> shown) { shown->MakePixelPerfect(); }});
}

void MainMemberNameUnit::SetCharNameLabel(const std::string& text) {
  // A layout may lack the picture, but the label is needed by both setters.
  if (m_CharNameTex) m_CharNameTex->object().SetActive(false);
  m_CharNameLabel->object().SetActive(true);
  m_CharNameLabel->SetText(text);
}
