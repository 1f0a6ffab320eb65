/*
 * Labels with an id take their text and size from the language table when they awake, and others
 * take the current font. On the refresh event the manager goes through all that is below its
 * object: first the labels with an id component, then the pictures, then the plain labels that
 * carry wordings or an id themselves.
 */
#include "game/ui/UILabelMulitLanguage.h"

#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/data/LanguageStringTable.h"

REGISTER(UILabelMulitLanguage)
REGISTER(UILabelMulitLanguageFont)
REGISTER(UILabelMultiLanguageMgr)

void UILabelMulitLanguage::InitLanguage() {
  if (m_stringID.empty()) return LogWarning(object().name + " has no text id");
  if (!m_label) m_label = object().GetComponent<UILabel>();
  if (!m_label) return;
  const auto text = LanguageStringTable::GetText(m_stringID);
  // This marker in place of a text means that the entry gives a size only, and the label keeps its
  // words.
  if (text != LanguageStringTableBase::_FONT_SIZE_ONLY) m_label->SetText(text);
  // A size of 0 leaves the label's own.
  if (const int size = LanguageStringTable::GetFontSize(m_stringID)) m_label->SetFontSize(static_cast<float>(size));
}

void UILabelMulitLanguageFont::InitFont() {
  if (!m_label) m_label = object().GetComponent<UILabel>();
  if (m_label && !LanguageFontManager::GetFont().empty()) m_label->SetFont(LanguageFontManager::GetFont());
}

// "logo_en" is "logo_zh" in Chinese, and as high.
static void ShowInLanguage(const Ref<UITexture>& picture) {
  const auto& name = picture->wanted();
  // Pictures without one of these endings are left as they are.
  if (!name.ends_with("_en") && !name.ends_with("_zh")) return;
  picture->Load(
      name.substr(0, name.size() - 2) + (SceneLoader::chinese ? "zh" : "en"), +[](Ref<UITexture> shown) {
        const auto& texture = shown->texture();
        // A height of 0 would make the ratio below a division by zero.
        if (!texture || texture->height == 0) return;
        const float ratio = static_cast<float>(texture->width) / static_cast<float>(texture->height);
        // The height stays and the width follows the new picture: one of 300 by 100 on a widget 40
        // high becomes 120 wide.
        shown->SetSize(shown->height() * ratio, shown->height());
      });
}

void UILabelMultiLanguageMgr::Start() {
  Listen(this, GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH, &UILabelMultiLanguageMgr::OnEventRefreshAllLabel, true);
}
// Names the same event, object and method as Start, so that the listener goes with its object.
void UILabelMultiLanguageMgr::OnDestroy() {
  GameEventManager::removeEventListener(
      GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH,
      GameEventManager::FGameEventCallbackFunc(this, &UILabelMultiLanguageMgr::OnEventRefreshAllLabel));
}
void UILabelMultiLanguageMgr::OnEventRefreshAllLabel(GameEvent&) {
  for (auto& label : object().GetComponentsInChildren<UILabelMulitLanguage>()) label->InitLanguage();
  for (auto& picture : object().GetComponentsInChildren<UITexture>()) ShowInLanguage(picture);
  // Labels of layouts know their id or both wordings themselves. What the game has written there stays.
  for (auto& label : object().GetComponentsInChildren<UILabel>()) {
    const auto& wordings = label->m_wordings;
    // Index 0 is the English wording and 1 the Chinese, so a list that isn't empty needs both. The
    // text is exchanged only if it is still exactly the wording of the other language.
    if (!wordings.empty() && label->text() == wordings[!SceneLoader::chinese]) {
      label->SetText(wordings[SceneLoader::chinese]);
    }
    // Comes last, so an id found in the table wins over the wordings.
    if (LanguageStringTable::m_StringDict.contains(label->m_textId)) {
      label->SetText(LanguageStringTable::GetText(label->m_textId));
    }
  }
}
