// A figure among the widgets: it stands on its feet and is as high as its widget.
#pragma once

#include "engine/assets/Model.h"
#include "engine/ui/UIWidget.h"

namespace engine {

class UIModel : public UIWidget {
  COMPONENT(UIModel, UIWidget)
  FIELD(std::string, m_model);          // "Char_QVMB0001"
  FIELD(std::string, m_clip) = "idle";  // played all the time
  FIELD(bool, m_flip) = false;
  FIELD(bool, m_turns) = false;  // it needs room all round
  FIELD(float, m_angle) = 0;     // to which it has turned, in degrees

  void SetModel(const std::string& name);
  void SetClip(const std::string& clip);
  void SetAngle(float degrees);
  // Once, from its beginning; then the clip of all the time goes on.
  void PlayOnce(const std::string& clip);

  // None while its file is on the way.
  ModelPtr model() const;
  const std::string& act() const { return act_; }
  double actSince() const { return act_since_; }  // in real time

 private:
  void Awake() override { AskForModel(); }
  void AskForModel();

  ModelPtr brought_;  // what the application itself lacks
  std::string act_;
  double act_since_ = 0;
};

}  // namespace engine
