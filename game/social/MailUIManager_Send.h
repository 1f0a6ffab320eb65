// The tab of MailUISystem where letters to friends are written.
#pragma once

#include "engine/ui/UIInput.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/net/WWWResponse.h"
#include "game/social/PeopleOrder.h"

class ChooseFriendUnit;

// Open or OpenToWriteMail must come before anything is sent, and the form always belongs to the
// friend chosen last.
class MailUIManager_Send : public Component {
  COMPONENT(MailUIManager_Send, Component)
  FIELD(Ref<UIGrid>, gridFriendList);
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<SceneObject>, nodeWriteWindow);
  // Shown and hidden together with the form by ShowWindow.
  FIELD(Ref<SceneObject>, objWindowMask);
  FIELD_NAMED("Label - PlayerName", m_label_writeMail_playeName, Ref<UILabel>);
  FIELD_NAMED("Input - Subject", m_input_writeMail_subject, Ref<UIInput>);
  FIELD_NAMED("Input - Content", m_input_writeMail_content, Ref<UIInput>);

  void Open();
  // Needs no entry in the friend list, as guid and name come from the caller.
  void OpenToWriteMail(const std::string& guid, const std::string& name);
  void Close();

  OPERATION(OnClick_Sorting);
  OPERATION(OnClick_SendMail);
  OPERATION(OnClick_CloseWindow);

 private:
  void Refresh_Friends();
  void OnSelect_Friend(Ref<ChooseFriendUnit> cell);
  void Refresh_WriteMail(const std::string& guid, const std::string& name);
  void ShowWindow(bool shown);
  // Draws what the store holds, even when the request failed.
  void Response_GetFriendList(const Row<WWWResponse>&, int, const std::string&) { Refresh_Friends(); }
  void Response_SendMail(const Row<WWWResponse>&, int code, const std::string&);

  // Empty until a form is opened; kept after it closes.
  std::string m_send_guid;
  SORTING_TYPE m_sorting_type = SORTING_TYPE::LV;
};
