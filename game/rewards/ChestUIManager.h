// A chest comes up, opens, and what is in it flies out, one thing after the other. The best heroes have a show of their
// own; a light and a window with all of it come last.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/account.h"
#include "game/ui/MenuManager.h"

class ItemInfoUnit;
class RewardWindowManager;

class ChestUIManager : public Component {
  COMPONENT(ChestUIManager, Component)
  FIELD(Ref<Animation>, animChest);
  FIELD(Ref<SceneObject>, nodeSingleItem);
  FIELD(Ref<SceneObject>, nodeMultiItem);
  FIELD(Ref<SceneObject>, nodeLight);
  FIELD(Ref<UISprite>, closeBox);
  FIELD(Ref<UISprite>, openBox);
  FIELD(Ref<RewardWindowManager>, rewardWindowMgr);  // with all of them, in the end

  // The chest is chosen by the name of its icon. A draw has more than things of the bag to show.
  void Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
               const List<Row<t_reward_char>>& heroes, const std::string& chest, bool draw_box);
  void Show();
  void Hide();

  static void SetChest(const Ref<UISprite>& open, const Ref<UISprite>& closed, const std::string& name);

  OPERATION(Listener_TweenFinish, Ref<SceneObject> cell);
  OPERATION(OnClick_Skip);
  OPERATION(OnClick_SkipLight);
  void Listener_ShowCharFinish();

 private:
  struct Thing {
    Ref<ItemInfoUnit> cell;
    std::string hero;  // that may have a show
    int pieces = 0;    // that came instead of him
  };
  void Awake() override;
  void OnEnable() override { m_lock.Take(); }
  void OnDisable() override;

  void PlayChestAnim();
  void StopChest();
  void FlyOut(const Ref<SceneObject>& cell);
  void ShowNext();
  static bool HasShow(const Thing& thing);
  bool TryPlayCharAnim(const Thing& thing);
  void PlayChestFinished();
  void PlayChestAnimFinish();

  std::vector<Thing> m_now_ui_list;
  int m_now_show_idx = 0;
  bool m_bSkip_show_items = false;
  bool shows_hero_ = false;
  EscapeLock m_lock;
};
