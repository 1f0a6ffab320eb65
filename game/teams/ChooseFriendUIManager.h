// The last screen before a fight: who helps out? This is the campaign's way to start; other kinds of stages have theirs.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIModel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/net/WWWResponse.h"
#include "game/teams/ChooseFriendUnit.h"

class ChooseFriendUIManager : public Component {
  COMPONENT(ChooseFriendUIManager, Component)
  FIELD(Template<ChooseFriendUnit>, m_cloneStageFriendUnit);
  FIELD(Ref<UIScrollView>, m_scrollView);
  FIELD(Ref<UIGrid>, m_gridList);
  FIELD(Ref<UISprite>, m_Tick);   // who helps is asked to become a friend
  FIELD(Ref<UIModel>, m_helper);  // the hero who would come

  OPERATION(HideMenu);
  OPERATION(OnClick_ReadyToFight);
  OPERATION(OnClick_Close);
  OPERATION(OnClick_AutoAddFriend);

 protected:
  void Awake() override { object().SetActive(false); }
  // `stage` tells chapter, stage and rank.
  void Open(const std::vector<int>& stage, GameMode mode, int element_ratio);
  void Choose(const std::vector<int>& stage, GameMode mode, int element_ratio);
  void ReadyToFight();
  // Asks the server for the fight; false when there is nothing to ask for.
  virtual bool SendStart(const std::string& friend_guid, const std::string& hero_sn, const _OnResponseCallback& answer);
  void Response_Start(const Row<WWWResponse>&, int code, const std::string&);
  void SelectFirst();
  bool IsSystemLocked() const;  // then it says so
  void SetupMode() const;
  void LoadStage();

  int m_NowChapter = 0;
  int m_NowStage = 0;
  int m_NowRank = 1;
  GameMode m_mode = GameMode::STAGE_MODE;
  int m_element_ratio = 1;
  bool m_mayEnterFight = true;  // no start is on its way

 private:
  void RequestSupporters();
  void Response_Supporters(const Row<WWWResponse>&, int code, const std::string&);
  void ShowSupporters(const List<Row<t_account_friends_info>>& supporters);
  void Select(Ref<ChooseFriendUnit> row);

  std::vector<Ref<ChooseFriendUnit>> m_list;  // the spare ones are off
  Ref<ChooseFriendUnit> m_select_friend;
};
