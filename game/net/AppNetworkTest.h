// A scene for the makers: fetches one address and shows what came.
#pragma once

#include "game/app/WWWTestTool.h"

namespace engine {
class UILabel;
}

class AppNetworkTest : public Component {
  COMPONENT(AppNetworkTest, Component)
  FIELD(std::string, m_ip) = "127.0.0.1";
  FIELD(int, m_port) = 80;
  FIELD(std::string, m_web_root);
  FIELD(std::string, m_php);
  FIELD(Ref<UILabel>, m_label);

 private:
  void Start() override;
  void OnWWWTestCallback(int result_code);
  void OnSocketTestCallback(int result_code);
  void Show(const std::string& more);

  WWWTestTool m_wwwTestTool;
  SocketTestTool m_socketTestTool;
  std::string m_url;
};
