// Looks every second where something waits for the player, and sets the lobby's red dots.
#pragma once

#include "game/cards/UIRedBall.h"

class UIRedBallRefresh : public Component {
  COMPONENT(UIRedBallRefresh, Component)
  static inline Ref<UIRedBallRefresh> Instance;

  // Whether there are encounters, and whether one of them is over.
  void Check_Meun_Adventure_Events();

 private:
  // A daily stage that drops one kind of thing.
  struct EventStage {
    int chapter;
    UIRedBallDef badge;
    bool cools_down = true;
    int unlock_level = 0;
    bool cool = false;  // as last known

    bool IsReady();
  };

  void Awake() override;
  void Update() override;
  void OnDestroy() override;
  void Initialise();
  void Refresh();

  void BooleanChecker();
  void Refresh_SpecActivity();
  void Refresh_CumulativeLogin();
  void Refresh_Summon();
  void Refresh_Event();
  void Refresh_EventSubMenu();
  void Refresh_Mail();
  void Refresh_Missions();
  void Refresh_Achievement();
  void Refresh_DailyMissionByTime();
  void Refresh_DailyMission();
  void Refresh_MasterLevelUp();
  void Refresh_Char();
  void Refresh_Warehouse();
  void Refresh_Pvp();
  void MergeMissions();

  std::array<EventStage, 6> m_event_stages{{{301, UIRedBallDef::EVENT_GOLDSTAGE},
                                            {302, UIRedBallDef::EVENT_HERO_EXP_STAGE},
                                            {200, UIRedBallDef::EVENT_DAILYBOSS, false},
                                            {305, UIRedBallDef::EVENT_FORGE_STAGE},
                                            {306, UIRedBallDef::EVENT_EQUIP_STAR_UP_STAGE},
                                            {309, UIRedBallDef::EVENT_EVOLUTION_STAGE}}};
  float m_update_timer = 0;
  bool m_bInit = false;
  bool m_summon = false;
  bool m_bCharCanStrengthen = false;
  bool m_bHadPieceToChar = false;
  bool m_bMasterLevelUp = false;
  bool b_RedBall_DailyMission = false;
  bool b_RedBall_Achievement = false;
  bool b_Shock_DailyMission = false;
};
