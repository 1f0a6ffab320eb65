/*
 * Select gives the listed sprites and labels of a tab one of two looks, and Mark does so for a
 * whole row of tabs. A click changes no look by itself: it sends the tab's object to the target,
 * which can get an index from IndexOf and pass it to Mark. The star widget is filled by Init and
 * then needs SetEffectOn to choose between its two nodes.
 */
#include "game/ui/SwitchTabUI.h"

REGISTER(SwitchTabUI)
REGISTER(SwithStarEffectUI)

void SwitchTabUI::Select(bool selected) {
  for (const auto& one : switchSprites) {
    if (one.sprite) one.sprite->SetSprite(selected ? one.onSelected_SpriteName : one.unSelected_SpriteName);
  }
  for (const auto& one : switchLabels) {
    if (!one.label) continue;
    one.label->SetColour(selected ? one.onSelected_Color : one.unSelected_Color);
    const auto words = one.label->object().GetComponent<UILabel>();
    // The check keeps a second call from wrapping the text in tags again.
    if (one.boldEffect && !words->text().starts_with("[b]")) words->SetText("[b]" + words->text() + "[/b]");
  }
  for (const auto& one : switchSpritesColor) {
    if (one.sprite) one.sprite->SetColour(selected ? one.onSelected_Color : one.unSelected_Color);
  }
}

// An index past the end leaves no tab selected.
void SwitchTabUI::Mark(const std::vector<Ref<SwitchTabUI>>& tabs, std::size_t selected) {
  for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(i == selected);
}

std::size_t SwitchTabUI::IndexOf(const std::vector<Ref<SwitchTabUI>>& tabs, const Ref<SceneObject>& tab) {
  const auto found = std::ranges::find_if(tabs, [&](auto& each) { return tab.get() == &each->object(); });
  return found == tabs.end() ? 0 : found - tabs.begin();
}

void SwitchTabUI::OnClick() {
  if (target && !functionName.empty()) target->Send(functionName, Ref<SceneObject>(&object()));
}

void SwithStarEffectUI::Init(int star, const std::string& effect) {
  const bool shown = star != 0 && !effect.empty();
  // Switches both nodes on or both off, so SetEffectOn has to come after Init. If nothing is to be
  // shown, it must not follow, as it would switch one node on again.
  SetDisable(shown);
  if (!shown) return;
  for (const auto& label : {m_labelStarOn, m_labelStarOff}) label->SetText(std::to_string(star));
  for (const auto& label : {m_labelValueOn, m_labelValueOff}) label->SetText(effect);
}

void SwithStarEffectUI::SetEffectOn(bool on) {
  m_NodeOn->SetActive(on);
  m_NodeOff->SetActive(!on);
  for (const auto& one : m_SwitchSprite) {
    if (one.sprite) one.sprite->SetSprite(on ? one.onSpriteName : one.offSpriteName);
  }
}

// True shows the nodes and sprites, false hides them.
void SwithStarEffectUI::SetDisable(bool shown) {
  m_NodeOn->SetActive(shown);
  m_NodeOff->SetActive(shown);
  for (const auto& one : m_SwitchSprite) {
    if (one.sprite) one.sprite->object().SetActive(shown);
  }
}
