/*
 * Shows each slot's heart lit, dark or transparent by the matching list entry; slots past the end
 * of the list are transparent.
 */
#include "game/cards/UIKarma.h"

REGISTER(UIKarma)

void UIKarma::SetAchieve(const List<int>& achieves) {
  for (std::size_t i = 0; i < spriteKarmaBall.size(); ++i) {
    const auto& heart = spriteKarmaBall[i];
    if (!heart) continue;
    const int achieved = i < achieves.size() ? achieves[i] : -1;
    heart->SetAlpha(achieved < 0 ? 0 : 1);
    if (achieved >= 0) heart->SetSprite(achieved > 0 ? "karma_light" : "karma_dark");
  }
}
