#include "game/ui/UILabelMulitLanguage.h"

#include "engine/assets/SceneLoader.h"
#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/data/LanguageStringTable.h"

REGISTER(UILabelMulitLanguage)
REGISTER(UILabelMulitLanguageFont)
REGISTER(UILabelMultiLanguageMgr)

void UILabelMulitLanguage::InitLanguage() {
  if (m_stringID.empty()) return LogWarning(object().name + " has no text id");
  if (!m_label) m_label = object().GetComponent<UILabel>();
  if (!m_label) return;
  const auto text = LanguageStringTable::GetText(m_stringID);
  if (text != LanguageStringTableBase::_FONT_SIZE_ONLY) m_label->SetText(text);
  if (const int size = LanguageStringTable::GetFontSize(m_stringID)) m_label->SetFontSize(static_cast<float>(size));
}

void UILabelMulitLanguageFont::InitFont() {
  if (!m_label) m_label = object().GetComponent<UILabel>();
  if (m_label && !LanguageFontManager::GetFont().empty()) m_label->SetFont(LanguageFontManager::GetFont());
}

void UILabelMultiLanguageMgr::Start() {
  Listen(this, GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH, &UILabelMultiLanguageMgr::OnEventRefreshAllLabel);
}
void UILabelMultiLanguageMgr::OnDestroy() {
  GameEventManager::removeEventListener(
      GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH,
      GameEventManager::FGameEventCallbackFunc(this, &UILabelMultiLanguageMgr::OnEventRefreshAllLabel));
}
void UILabelMultiLanguageMgr::OnEventRefreshAllLabel(GameEvent&) {
  for (auto& label : object().GetComponentsInChildren<UILabelMulitLanguage>()) label->InitLanguage();
  // Labels of layouts know their id or both wordings themselves. What the game has written there stays.
  for (auto& label : object().GetComponentsInChildren<UILabel>()) {
    const auto& wordings = label->m_wordings;
    if (!wordings.empty() && label->text() == wordings[!SceneLoader::chinese]) {
      label->SetText(wordings[SceneLoader::chinese]);
    }
    if (LanguageStringTable::m_StringDict.contains(label->m_textId)) {
      label->SetText(LanguageStringTable::GetText(label->m_textId));
    }
  }
}
