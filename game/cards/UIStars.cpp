/*
 * Turns numbers and ids into what sprites show. UIStars and MultiFilledSpriteManager spread one
 * value over a row of sprites, and UISpriteNameList finds a sprite's name by id or index.
 * UISpriteFilledAnim hands its own fillAmount on to a filled sprite whenever the two differ, and
 * goes back to 0 when it is disabled.
 */
#include "game/cards/UIStars.h"

REGISTER(UIStars)
REGISTER(MultiFilledSpriteManager)
REGISTER(UISpriteNameList)
REGISTER(UISpriteFilledAnim)

void UIStars::SetCharStar(int lit, int most) {
  for (int i = 0; i < static_cast<int>(m_Stars.size()); ++i) {
    const auto& star = m_Stars[i];
    if (!star) continue;
    // With 6 lit of at most 5, six stars are still shown.
    star->object().SetActive(i < std::max(lit, most));
    star->SetSprite(i < lit ? "ico_star_02" : "ico_star_02_bg");
  }
}

void MultiFilledSpriteManager::SetRatio(float ratio) {
  const float count = static_cast<float>(m_spirteFilledArray.size());
  for (std::size_t i = 0; i < m_spirteFilledArray.size(); ++i) {
    // Four pieces at a ratio of 0.6 give 2.4, 1.4, 0.4 and -0.6, clamped to 1, 1, 0.4 and 0.
    const float part = (ratio - static_cast<float>(i) / count) * count;
    if (m_spirteFilledArray[i]) m_spirteFilledArray[i]->SetFillAmount(std::clamp(part, 0.0f, 1.0f));
  }
}

std::string UISpriteNameList::GetSpriteName(const std::string& id) const {
  const auto found = std::find_if(m_list.begin(), m_list.end(), [&](const auto& pair) { return pair.id == id; });
  return found == m_list.end() ? "" : found->sprite_name;
}
void UISpriteNameList::SetupSpriteName(const Ref<UISprite>& sprite, const std::string& id) const {
  // An unknown id leaves the sprite as it was.
  const auto name = GetSpriteName(id);
  if (sprite && !name.empty()) sprite->SetSprite(name);
}
void UISpriteNameList::SetupSpriteName(const Ref<UISprite>& sprite, int index) const {
  if (sprite && index >= 0 && index < static_cast<int>(m_list.size())) sprite->SetSprite(m_list[index].sprite_name);
}

void UISpriteFilledAnim::Awake() {
  if (!sprite) sprite = object().GetComponent<UISprite>();
}
void UISpriteFilledAnim::LateUpdate() {
  const bool filled = sprite && sprite->m_kind == UISprite::Kind::Filled;
  if (filled && sprite->fillAmount() != fillAmount) sprite->SetFillAmount(fillAmount);
}
void UISpriteFilledAnim::OnDisable() {
  fillAmount = 0;
  if (sprite && sprite->m_kind == UISprite::Kind::Filled) sprite->SetFillAmount(0);
}
