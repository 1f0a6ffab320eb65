// A list of letters, and the window in which one lies open: they are read, answered, emptied and burnt here.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/data/records/social.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

// Base of the letter lists. It never fills itself: a derived class calls Refresh_Mail for what the
// store holds and AskForNewMail for what the server may add.
class LetterList : public Component {
  COMPONENT(LetterList, Component)
  FIELD(Ref<CustomGenericGrid>, genericGrid);
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<SceneObject>, nodeViewMailContent);
  FIELD(Ref<UILabel>, labelMailDialog);
  // Read at each Refresh_Mail, so a change shows at the next redraw.
  FIELD(bool, m_unreadFirst) = true;  // else only the date counts

  // Each gets the button, which stands on its letter.
  OPERATION(OnClick_AgreeInvite, Ref<SceneObject> button) { AnswerInvite(button, 1); }
  // 1 agrees and 0 rejects; AnswerInvite sends the number on as it is.
  OPERATION(OnClick_RejectInvite, Ref<SceneObject> button) { AnswerInvite(button, 0); }
  OPERATION(OnClick_ReceiveGift, Ref<SceneObject> button);
  OPERATION(OnClick_ViewSystemReply, Ref<SceneObject> button) { ViewMailContent(button); }
  OPERATION(OnClick_ViewSystemPost, Ref<SceneObject> button) { ViewMailContent(button); }
  // Confirming a letter means deleting it, so a locked one stays here too.
  OPERATION(OnClick_Confirm, Ref<SceneObject> button) { OnClick_DeleteMail(button); }
  OPERATION(OnClick_DeleteMail, Ref<SceneObject> button);
  OPERATION(OnClick_DeleteViewContentMail);
  OPERATION(OnClick_GrabArtifact, Ref<SceneObject> button);
  OPERATION(OnClick_CloseWindow);

 protected:
  using Mail = Row<t_account_mail_info>;
  // The button must sit inside a cell with a MailInfoInterface, and that cell must have been
  // filled.
  static Mail MailOf(const Ref<SceneObject>& button);
  static std::string TextOf(const t_account_mail_info& mail);
  // An override must call this one, or the grid has no filler for its cells.
  void Awake() override;
  void Refresh_Mail();
  void AskForNewMail();
  void OpenWindow(const Ref<SceneObject>& window, const std::string& text);
  void ViewMailContent(const Ref<SceneObject>& button);
  void Claim(const Mail& mail);
  // Ignores the code: after a refusal the list is simply drawn from the store again.
  void Response_Changed(const Row<WWWResponse>&, int, const std::string&) { Refresh_Mail(); }

  // Null until a letter is first opened, and kept after its window closes.
  Mail m_viewContent;  // the one that lies open

 private:
  void Refresh_MailContent(Ref<SceneObject> cell, const GridEntry& entry);
  void AnswerInvite(const Ref<SceneObject>& button, int answer);
  void Request_DeleteMail(const Mail& mail);
  void Response_Schedule(const Row<WWWResponse>&, int, const std::string&);
  void Response_Claim(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Grab(const Row<WWWResponse>&, int code, const std::string&);
};
