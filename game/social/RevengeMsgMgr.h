// Attacks on the player, and how he gets even.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/data/records/social.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class RevengeMsgMgr : public Component {
  COMPONENT(RevengeMsgMgr, Component)
  FIELD(Ref<CustomGenericGrid>, m_genericGrid);
  FIELD(Ref<UIScrollView>, m_scrollView);

  void Initial();
  void Refresh_Mail(int tag);  // 0: arena, 1: escort, 2: pieces of artifacts
  // These get the button, which stands on its line.
  OPERATION(OnClickAddHatred, Ref<SceneObject> button);
  OPERATION(OnClickRevenge, Ref<SceneObject> button);

 private:
  void Refresh_RevengeData(Ref<SceneObject> cell, const GridEntry& entry);
  void AddHatred();
  void Response_AddHatred(const Row<WWWResponse>&, int, const std::string&);
  void Response_Changed(const Row<WWWResponse>&, int, const std::string&) { Refresh_Mail(m_nowMailTag); }

  void Avenge();
  void Response_MyData(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Revenged(const Row<WWWResponse>&, int code, const std::string&);
  void Response_ArenaOpponent(const Row<WWWResponse>&, int code, const std::string&);
  void Response_ArtifactOpponent(const Row<WWWResponse>& answer, int, const std::string&);
  void Response_QuickMatch(const Row<WWWResponse>& answer, int code, const std::string&);

  int m_nowMailTag = 0;
  Row<t_account_revenge_mail_info> m_mail;  // the one that was acted on last
};
