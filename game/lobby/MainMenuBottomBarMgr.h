// The row of buttons through which every feature of the game is reached.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"

struct WWWResponse;

class MainMenuBottomBarMgr : public Component {
  COMPONENT(MainMenuBottomBarMgr, Component)
  // Named by the feature that unlocks them: "110.Arena". Each button's picture is its child "Sprite".
  FIELD(std::vector<Ref<SceneObject>>, m_lock_buttons);
  FIELD(std::vector<Ref<SceneObject>>, m_unlock_animes);
  FIELD(Ref<SceneObject>, m_cover);  // keeps touches away while something unlocks
  // ---- A stage is new: the button to the map shines, and somebody says so
  FIELD(Ref<Animation>, m_ani_hint_on);
  FIELD(Ref<Animation>, m_ani_hint_off);
  FIELD(Ref<Animation>, m_ani_dialog);
  // ---- The hand that shows where to go on
  FIELD(Ref<Animation>, m_ani_icon_loop);
  FIELD(Ref<Animation>, m_ani_icon_move);
  FIELD(Ref<SceneObject>, m_node_leader_info);
  FIELD(Ref<UISprite>, m_UnlockHint);
  // ---- The arena of all servers
  FIELD(Ref<SceneObject>, m_cross_show_ender);
  FIELD(Ref<UILabel>, m_cross_date);
  FIELD(Ref<SceneObject>, m_cross_champion_obj);
  FIELD(Ref<UILabel>, m_cross_champion_server_name);
  FIELD(Ref<UILabel>, m_cross_champion_user_name);

  static inline Ref<MainMenuBottomBarMgr> instance;
  static void OffOtherMenu();
  static bool CheckRewardCount();  // whether the missions, and not the achievements, have the player's next reward

  // ---- Features
  OPERATION(OnClickedBtnPlay);
  OPERATION(OnClickTeam);
  OPERATION(OnClickCharacter);
  OPERATION(OnClickComposite);
  OPERATION(OnClickFriend);
  OPERATION(OnClickSummon);
  OPERATION(OnClickMarket);
  OPERATION(OnClickWarehouse);
  OPERATION(OnClickVip);
  OPERATION(OnClickMissions) { OnClickDailyMission(false, 0); }
  OPERATION(OnClickAdventure);
  OPERATION(OnClick_RankingBoardShow);
  OPERATION(OnClickedBtnPvp);
  OPERATION(OnClickForce);
  OPERATION(OnClickMagicWeapon);
  OPERATION(OnClickRecast);
  OPERATION(OnClickEventStage);
  OPERATION(OnClickedCrossArena);
  OPERATION(OnClickedAfterCrossArenaEnd);
  // A tab of the missions' own screen asks for its page: 0 the missions of the day, 1 the travels.
  void OnClickDailyMission(bool page, int type);
  void OnClickAchievement();

  OPERATION(OnUnlockAmineEnd);  // the last moment of an unlock animation

 private:
  using Buttons = std::map<int, Ref<SceneObject>>;

  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDisable() override;
  void OnDestroy() override;

  static Buttons ByKey(const std::vector<Ref<SceneObject>>& objects);
  void ShowUnlockedButtons();
  bool IsUnlocked(int unlock_level, const Vec3& hint_place);
  void OpenExchangeTrain();
  void UnlockBottomMenu(GameEvent& evt);
  void ResetBottomMenu(GameEvent& evt);
  void SetupCrossArena();
  void OnChampion(const Row<WWWResponse>& response, int code, const std::string& message);
  void HintAtNewStage();
  Routine PlayNewStageHint();
  void MoveHelpHand();

  Buttons m_lock_button_dict, m_unlock_anime_dict;
  int m_now_unlock_key = 0;
  float m_fMovingTime = 0;  // since the hand last moved
  int m_iMovingSec = 30;
  bool m_bPlayMovingNow = false;
  bool m_bNewTag = false;  // a stage is new
  bool m_bPlayNewStageHint = false;
  float m_animTime = 0;
};

// A mark that nobody shows.
class MenuEventNoticeCounter : public Component {
  COMPONENT(MenuEventNoticeCounter, Component)
  FIELD(Ref<UISprite>, m_notice_sprite);
  FIELD(Ref<Animation>, m_anim_RedBall);
  void SetActiveNotice(bool active);

 private:
  void Start() override { SetActiveNotice(false); }
};
