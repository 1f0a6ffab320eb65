/*
 * Runs two checks in a row when the component starts: it fetches a url built from the fields, then
 * tries a socket to the same host and port, and writes the outcome into a label.
 */
#include "game/net/AppNetworkTest.h"

#include "engine/ui/UILabel.h"

REGISTER(AppNetworkTest)

void AppNetworkTest::Start() {
  m_url = "http://" + m_ip + ":" + std::to_string(m_port) + "/" + m_web_root + "/" + m_php;
  m_wwwTestTool.Setup(m_url, {this, &AppNetworkTest::OnWWWTestCallback});
  m_wwwTestTool.StartWork();
  Show("");
}

// The result code is ignored, so the socket is tried even when the fetch failed.
void AppNetworkTest::OnWWWTestCallback(int) {
  m_socketTestTool.Setup(m_ip, m_port, {this, &AppNetworkTest::OnSocketTestCallback});
  m_socketTestTool.StartTest();
}

void AppNetworkTest::OnSocketTestCallback(int result_code) {
  Show("\nm_socket_result_code: " + std::to_string(result_code));
}

void AppNetworkTest::Show(const std::string& more) {
  if (m_label) m_label->SetText("url: " + m_url + "\ntext: " + m_wwwTestTool.text() + more);
}
