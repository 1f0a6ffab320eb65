/*
 * Shows a model by name: one that the application has is looked up when asked for, another is
 * requested from model_source and kept once it comes.
 */
#include "engine/ui/UIModel.h"

#include "engine/core/Time.h"

namespace engine {

REGISTER(UIModel)

void UIModel::SetModel(const std::string& name) {
  m_model = name;
  AskForModel();
  MarkChanged();
}

void UIModel::AskForModel() {
  brought_ = nullptr;
  if (m_model.empty() || HasModel(m_model) || !model_source) return;
  model_source(m_model, [self = Ref<UIModel>(this), name = m_model](const ModelPtr& model) {
    // The answer can come late, when the widget is gone or wants another model.
    if (!self || self->m_model != name) return;
    self->brought_ = model;
    self->MarkChanged();
  });
}

ModelPtr UIModel::model() const {
  if (brought_) return brought_;
  return HasModel(m_model) ? FindModel(m_model) : nullptr;
}

void UIModel::SetClip(const std::string& clip) {
  if (m_clip == clip) return;
  m_clip = clip;
  MarkChanged();
}

void UIModel::SetAngle(float degrees) {
  if (m_angle == degrees) return;
  m_angle = degrees;
  MarkChanged();
}

// There is no check for the same clip, so a repeated call starts it afresh.
void UIModel::PlayOnce(const std::string& clip) {
  act_ = clip;
  act_since_ = Time::real_now;
  MarkChanged();
}

}  // namespace engine
