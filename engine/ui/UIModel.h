// A figure among the widgets: it stands on its feet and is as high as its widget.
#pragma once

#include "engine/ui/UIWidget.h"

namespace engine {

class UIModel : public UIWidget {
  COMPONENT(UIModel, UIWidget)
  FIELD(std::string, m_model);          // "Char_QVMB0001"
  FIELD(std::string, m_clip) = "idle";  // played all the time
  FIELD(bool, m_flip) = false;

  void SetModel(const std::string& name);
};

}  // namespace engine
