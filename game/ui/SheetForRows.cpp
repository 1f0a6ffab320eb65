#include "game/ui/SheetForRows.h"

REGISTER(SheetForRows)

void SheetForRows::LateUpdate() {
  const float rows = m_list->bounds().height;
  const float unused = rows > 0 ? std::max(m_list->panel()->height() - rows, 0.0f) : 0;
  const float change = unused - std::exchange(m_unused, unused);
  if (change == 0) return;
  const auto sheet = object().GetComponent<UIWidget>();
  sheet->SetHeight(sheet->height() - change);
  object().SetLocalPosition(object().localPosition() + Vec3(0, change / 2, 0));
}
