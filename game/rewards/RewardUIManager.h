// Shows what the last answer has granted: in a window, after a chest has opened, or after new heroes have come in.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/GameDataSystem_rewards.h"

class ChestUIManager;
class RewardWindowManager;

class RewardUIManager : public Component {
  COMPONENT(RewardUIManager, Component)
  FIELD(Ref<RewardWindowManager>, rewardWindowMgr);
  FIELD(Ref<ChestUIManager>, chestUIMgr);
  FIELD(std::vector<Ref<SceneObject>>, nodeWindowTitle);  // the usual one, and one for results
  FIELD(std::vector<Ref<SceneObject>>, nodeUIShowType);   // by UI_SHOW_TYPE
  FIELD(Ref<UILabel>, labelDrawInfo);
  FIELD(Ref<UILabel>, m_lbEvoInfo);

  enum SHOW_TYPE {
    WINDOW,
    CHEST,
    DRAW_BOX,
    RECASTING_SUCCESS,
    DESTROY_SUCCESS,
    DRAW_BOX_ONE_CARD,
    EVOLUTION,
  };
  enum UI_SHOW_TYPE { NORMAL, DRAW_CARD_ONE };
  static inline Ref<RewardUIManager> instance;

  // The rewards of the last answer that granted any: ask for them only when this one has. Merged, equal things are one
  // cell. Without a screen there is nothing to show.
  static void Show(SHOW_TYPE type, bool merge, const std::string& chest = "");
  // The same for a gift that a table names: a parcel opens like a chest, all else comes in the window.
  static void ShowGift(int type, int item_id);
  static void EvolutionShow(SHOW_TYPE type, bool merge, const std::string& text);
  // Whoever has joined comes in first.
  static void Greet(const List<Row<t_reward_char>>& heroes, const Callback<>& then);
  // Once each: when the window closes in any way, or when its other button is pressed.
  static void RegisterWindowCloseCallback(const Callback<>& callback);
  static void RegisterNextActionCallBack(const Callback<>& callback);

  OPERATION(ShowRewardWindow);

 private:
  void Awake() override;
  void ReadyReward(const Row<t_reward_info>& reward);
  void SetTitle();
  void SetUIShowType();

  SHOW_TYPE m_type = WINDOW;
  bool m_bMerge = false;
  std::string m_chestName;
};
