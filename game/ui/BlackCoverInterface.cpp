/*
 * Start scales four bars to the gaps that SetupSize works out from the screen's pixels.
 */
#include "game/ui/BlackCoverInterface.h"

#include "engine/ui/UIRoot.h"

REGISTER(BlackCoverInterface)

BlackCoverInterface::Sizes BlackCoverInterface::SetupSize(float pixels_wide, float pixels_high) const {
  const float ratio = pixels_high / pixels_wide;
  // Half of what is left over in design units, negative where the design is cut off. With
  // m_fitWidth and 1024 x 768 pixels, (1280 * 0.75 - 720) / 2 = 120 makes bars 121 high, while the
  // side bars get the least width, 1.
  const int up = static_cast<int>(std::ceil((m_designWidth * ratio - m_designHeight) * 0.5f));
  const int side = static_cast<int>(std::ceil((m_designHeight / ratio - m_designWidth) * 0.5f));
  const bool both = m_fitWidth ? up < 0 : side < 0;
  const auto bar = [](int length) { return length < 1 ? 1 : length + 1; };
  const int width = static_cast<int>(std::ceil(m_designWidth)), height = static_cast<int>(std::ceil(m_designHeight));
  return {{bar(width), bar(m_fitWidth || both ? up : 0)}, {bar(!m_fitWidth || both ? side : 0), bar(height)}};
}

void BlackCoverInterface::Start() {
  const Vec2 pixels = UIRoot::pixels();
  const auto [up_down, left_right] = SetupSize(pixels.x, pixels.y);
  const auto cover = [](const Ref<UISprite>& bar, Size size) {
    if (bar) bar->object().SetLocalScale({size.width / bar->width(), size.height / bar->height(), 1});
  };
  cover(m_UpCover, up_down);
  cover(m_DownCover, up_down);
  cover(m_LeftCover, left_right);
  cover(m_RightCover, left_right);
}
