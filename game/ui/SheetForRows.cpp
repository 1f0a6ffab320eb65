/*
 * Once a frame, takes the room that the rows leave unused off the sheet's height.
 */
#include "game/ui/SheetForRows.h"

REGISTER(SheetForRows)

void SheetForRows::LateUpdate() {
  const float rows = m_list->bounds().height;
  const float unused = rows > 0 ? std::max(m_list->panel()->height() - rows, 0.0f) : 0;
  const auto sheet = object().GetComponent<UIWidget>();
  const bool whole = sheet->height() != m_height;  // again, as the screen has another size
  const float change = unused - std::exchange(m_unused, unused);
  if (!whole && change == 0) return;
  // Only the difference counts on a sheet already cut: if unused goes from 200 to 100, the sheet
  // grows by 100 and moves down by 50.
  sheet->SetHeight(sheet->height() - (whole ? unused : change));
  m_height = sheet->height();
  object().SetLocalPosition(object().localPosition() + Vec3(0, change / 2, 0));
}
