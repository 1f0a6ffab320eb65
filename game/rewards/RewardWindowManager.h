// A window full of rewards. It belongs to the RewardUIManager above it, or stands alone where a screen previews some.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/data/records/account.h"
#include "game/data/records/shops.h"
#include "game/ui/MenuManager.h"

class ItemInfoUnit;
class RewardUIManager;

class RewardWindowManager : public Component {
  COMPONENT(RewardWindowManager, Component)
  FIELD(Ref<SceneObject>, nodeWindow);
  FIELD(Ref<SceneObject>, nodeWindowBack);
  FIELD(Template<ItemInfoUnit>, cloneItemInfo);
  FIELD(Ref<UIGrid>, gridItems);
  FIELD(Ref<UIScrollView>, scrllView);
  FIELD(Ref<SceneObject>, hideObj);  // cells that are not needed wait here

  // Heroes first, then their corners, packages, currencies, and all other things; the best of each come first.
  void Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
               const List<Row<t_reward_char>>& heroes, const List<Row<t_reward_package>>& packages = nullptr);
  void Refresh(const List<Row<t_package_reward_data>>& rows);
  void Show();

  void RegisterWindowCloseCallBack(const Callback<>& callback) { m_windowCloseCallback = callback; }
  void RegisterNextActionCallBack(const Callback<>& callback) { m_nextActionCallback = callback; }
  OPERATION(OnClose);
  OPERATION(OnCallback);  // the other button

 private:
  void GoOnWithLesson();
  void Start() override;
  void OnEnable() override;
  void OnDisable() override;
  Ref<ItemInfoUnit> GetItemInfoUnit(int index);
  void HideOtherUI(int first);
  void PlaceCells(int count);
  void OnResetPosition();

  Ref<RewardUIManager> mainRewardUIMgr;
  std::vector<Ref<ItemInfoUnit>> m_cache_ui;
  Callback<> m_windowCloseCallback;
  Callback<> m_nextActionCallback;
  EscapeLock lock_;
  bool m_wanted = false;  // it may be shown before its first frame
};
