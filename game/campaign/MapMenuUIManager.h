// The map: its front with the story's chapters, its back with the hard ones, and the cellar that a force opens together.
#pragma once

#include <set>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIScrollView.h"
#include "game/campaign/ChapterLordsStageUIMgr.h"
#include "game/campaign/MapLordIconUnit.h"
#include "game/campaign/MapUnit.h"
#include "game/cards/CharInfoUnit.h"
#include "game/forces/DungoenMapStageUIMgr.h"
#include "game/forces/MapForceIconUnit.h"
#include "game/ui/MenuManager.h"

struct WWWResponse;

class MapMenuUIManager : public Component {
  COMPONENT(MapMenuUIManager, Component)
  enum Maps { Main_Map = 1, Challenge_Map, Dungeon_Map };

  FIELD(Ref<SceneObject>, m_objMainMap);
  FIELD(Ref<SceneObject>, m_objChallengeMap);  // the back, and the cellar
  FIELD(Ref<SceneObject>, ChallengesTownAnchor);
  FIELD(Ref<SceneObject>, DungeonTownAnchor);
  FIELD(Ref<UIScrollView>, m_MapScrollView);
  FIELD(Ref<UILabel>, m_labelTitle);
  FIELD(std::array<Ref<SceneObject>, 2>, m_MapUI);  // the tabs of the front and of the back
  FIELD(Ref<SceneObject>, m_objHintWindow);
  FIELD(Ref<UILabel>, m_labelHintLevel);
  FIELD(Ref<UILabel>, m_labelHintStage);
  FIELD(Ref<SceneObject>, m_objRuleWindow);
  FIELD(Ref<SceneObject>, m_spriteSwitchMask);
  FIELD(Ref<SceneObject>, m_animSwitchToNormal);
  FIELD(Ref<SceneObject>, m_animSwitchToChallenge);
  FIELD(std::array<Ref<MapLordIconUnit>, 9>, m_LordIconUnit);
  FIELD(Ref<ChapterLordsStageUIMgr>, m_objLordData);
  FIELD(std::array<Ref<MapForceIconUnit>, 7>, m_objDungeonMapTown);
  FIELD(Ref<DungoenMapStageUIMgr>, m_DungeonData);
  FIELD(Ref<SceneObject>, m_nodeTeamWindow);
  FIELD(std::array<Ref<CharInfoUnit>, 5>, charInfoUnit);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_labelStageFightPoint);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(HideItem, Ref<SceneObject> part);  // the window that it is part of
  OPERATION(OnClick_EnterFighting) { (this->*m_enter)(); }

  // ---- Chapters
  OPERATION(OnClickMapChapter, Ref<MapUnit> town);
  OPERATION(OnClickUnLockHint, Ref<MapUnit> town);
  OPERATION(OnClickGoToHintStage);
  OPERATION(OnClickHideHintWindow) { m_objHintWindow->SetActive(false); }
  OPERATION(OnClickShowRuleWindow);
  OPERATION(OnClick_SelectMainMap) { SwitchTo(Main_Map); }
  OPERATION(OnClick_SelectChallengeMap);
  OPERATION(OnClick_SelectDungeonMap) { SwitchTo(Dungeon_Map); }

  // ---- Lords
  OPERATION(OnClick_EnterLordFight, Ref<MapLordIconUnit> icon);
  OPERATION(ReadyPlayLordStage);
  OPERATION(OnClick_EditTeam);

  // ---- The cellar
  OPERATION(OnClick_EnterForceFight, Ref<MapForceIconUnit> door);
  OPERATION(OnClick_DungeonLock, Ref<MapForceIconUnit> door);
  OPERATION(ReadyPlayForceStage);
  OPERATION(OnClick_RecieveDungeonTreasure, Ref<SceneObject> box);

 private:
  void Awake() override;
  void Start() override;
  void OnDisable() override;

  void GetLordsDataCallBack(const Row<WWWResponse>& response, int err_code, const std::string& message);
  void SwitchTo(Maps map);
  Routine PlaySwitchAnim();
  void EndSwitch();
  void SelectDisplayMap();
  Vec2 PlaceToShow() const;
  void RecordScrollValue() const;

  void LoadMapData();
  void DrawWays(const Ref<SceneObject>& map, int first, const std::map<int, int>& reached);
  void OpenStageMenu(int chapter, int rank);
  int HintChapter() const;  // where the player should fight to open the one that he has tapped
  static std::string RankText(int rank);

  void RefreshLordData();
  void GetLordTexCallBack(const Row<WWWResponse>& response, int err_code, const std::string& message);
  void OnClick_EnterLordFighting();
  void OnClick_EnterDungoenFighting();
  void ShowTeam(const Row<t_stage_data>& stage);

  void AskForProgress();
  void RefreshForceData();
  void OnResponse_PlayDungoen(const Row<WWWResponse>& response, int err_code, const std::string& message);
  void Response_ReceiveGift(const Row<WWWResponse>& response, int err_code, const std::string& message);

  Maps Map_State = Main_Map;
  bool m_shown = false;                 // before that there is no place to remember
  std::map<int, Ref<MapUnit>> m_towns;  // by chapter
  std::set<int> m_waiting;              // chapters in which the story goes on
  int m_iHintChapter = 0;
  EscapeLock m_switching;

  void (MapMenuUIManager::*m_enter)() = nullptr;  // what the team window leads to
  int m_iLordStage = 0;                           // the lord tapped last
  int m_iCallbackStage = 0;
  bool m_bFightCallback = false;  // the player comes from the fight against that one
  bool m_bUnlockLord = false;
  std::string m_unlockText;
};
