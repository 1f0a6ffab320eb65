// A sheet that ends where the rows on it end, when there are fewer than it has room for.
#pragma once

#include "engine/ui/UIScrollView.h"

class SheetForRows : public Component {
  COMPONENT(SheetForRows, Component)
  FIELD(Ref<UIScrollView>, m_list);

 private:
  void LateUpdate() override;

  float m_unused = 0;
  float m_height = 0;  // that it has given the sheet
};
