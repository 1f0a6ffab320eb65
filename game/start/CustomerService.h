// Where a player writes to the people who look after the game.
#pragma once

#include "game/game.h"

namespace engine {
class UIInput;
class UILabel;
class UIScrollView;
}  // namespace engine
struct WWWResponse;

class CustomerService : public Component {
  COMPONENT(CustomerService, Component)
  FIELD(Ref<UILabel>, m_GMLabel);  // what those people have to say first
  FIELD(Ref<UIInput>, m_inputUI);  // keeps its own place for "write here"
  FIELD(Ref<UIScrollView>, m_inputScrollView);

  OPERATION(Submit);
  OPERATION(Cancle);
  void SetGMMessage(const std::string& text);

 private:
  void Start() override;
  void QACallBack(const Row<WWWResponse>& response, int err_code, const std::string& err_msg);
  void DefaultState();
  void ShowEnd();
};
