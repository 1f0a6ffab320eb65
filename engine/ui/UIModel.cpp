#include "engine/ui/UIModel.h"

namespace engine {

REGISTER(UIModel)

void UIModel::SetModel(const std::string& name) {
  m_model = name;
  MarkChanged();
}

}  // namespace engine
