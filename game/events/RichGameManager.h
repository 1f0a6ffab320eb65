// Kite Island's board game. Dice move the hero round a road, and what lies on its points is hers. The server has walked
// the same way before it answers: the board shows it point by point, and asks where the player has a say.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/MenuManager.h"

class ItemInfoUnit;
class RichAnimationManager;
class RichGameEventManager;

// What an event has left on the board for some turns.
struct RichEventData {
  int m_Times = 0;   // turns left
  int m_Effect = 0;  // how strong it is
  int m_Type = 0;    // RichDataSystem::EventTypeData
};

class RichGameManager : public Component {
  COMPONENT(RichGameManager, Component)

  // ---- The main map and the two islands
  FIELD(Ref<UIScrollView>, m_board);
  FIELD(std::array<Ref<SceneObject>, 3>, m_ObjMap);
  FIELD(std::array<Ref<SceneObject>, 3>, m_ObjMapObject);
  FIELD(std::array<Ref<SceneObject>, 3>, m_ObjParent);  // their points, in the order of the road
  FIELD(Ref<SceneObject>, m_CharTexture);               // the hero who walks
  FIELD(Ref<TweenAlpha>, m_LoadingMask);
  FIELD(Ref<SceneObject>, m_PauseBtn);  // asks whether the player wants to leave
  FIELD(Ref<UILabel>, m_lbDiceLaveCount);
  FIELD(Ref<UILabel>, m_lbLuckyDiceLaveCount);

  // ---- A turn
  FIELD(Ref<SceneObject>, m_BothDiceButton);
  FIELD(Ref<UILabel>, m_lbDiceCount);
  FIELD(Ref<UILabel>, m_lbLuckyDiceCount);
  FIELD(Ref<SceneObject>, m_GoldDice);  // the faces of the lucky die
  FIELD(Ref<RichAnimationManager>, m_dice);
  FIELD(Ref<RichGameEventManager>, m_RichGameEventManager);
  FIELD(Ref<SceneObject>, m_ObjShop);
  FIELD(Ref<SceneObject>, m_ObjBuffTip);
  FIELD(Ref<UILabel>, m_BuffTip);

  // ---- Goals and chests
  FIELD(Ref<SceneObject>, m_nodeBgS);  // behind the closed list and the open one
  FIELD(Ref<SceneObject>, m_nodeBgL);
  FIELD(Ref<SceneObject>, m_missionObj);
  FIELD(Ref<UIGrid>, m_gridMission);
  FIELD(Template<SceneObject>, m_missionPrafeb);
  FIELD(Ref<UILabel>, m_questTotalNumber);
  FIELD(std::vector<Ref<UISprite>>, m_spirteFilledArray);
  FIELD(std::vector<Ref<SceneObject>>, m_closeBox);  // these four for each chest
  FIELD(std::vector<Ref<SceneObject>>, m_openBox);
  FIELD(std::vector<Ref<SceneObject>>, m_animBox);
  FIELD(std::vector<Ref<UILabel>>, m_boxNumLabel);
  FIELD(Ref<SceneObject>, m_rewardInfoWindow);
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_item);
  FIELD(Ref<SceneObject>, m_nodeRuleWindow);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(RefreshActiveUI);
  OPERATION(RichLoadingTweenFinish);
  OPERATION(OnClickShowPause);
  OPERATION(OnClickHidePause);
  OPERATION(OnClickHideRichGame);

  OPERATION(OnClickThrowDice);
  OPERATION(OnClickGoldDiceOpen);
  OPERATION(OnClickGoldDiceClose);
  OPERATION(OnClickSelectGoldDiceGo, Ref<SceneObject> face);
  OPERATION(OnCharTextureTweenFinish) { DelayToMove(); }
  OPERATION(OnClickSelectRoadLeft) { Choose(0); }
  OPERATION(OnClickSelectRoadRight) { Choose(1); }
  OPERATION(OnClickOk);
  OPERATION(OnClickEventFinish);
  OPERATION(OnClickShopClose) { m_ObjShop->SetActive(false); }

  OPERATION(OnClickArrowMission);
  OPERATION(OnClickCloseArrowMission);
  OPERATION(OnClickChestBox, Ref<SceneObject> chest);
  OPERATION(OnClickShowRuleWindow);

  bool isBusy() const { return m_isBusy; }
  int map() const { return m_MapCurrentSn; }
  int point() const { return m_CharPos; }

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void Update() override;

  // ---- Maps and view
  void LoadRecords();
  void GetRichRecordsCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void SetFakeLoading();
  void LoadingEffect();
  void SetModel();
  int GetRealMapType() const;  // which of the three is shown
  void SetTotalMapIcon();
  void StandOn(int map, int point);
  void SetMapObject();
  Vec3 PlaceOf(int point) const;
  void SetStartCorner();
  void GetSetScrollPos();
  void SetBlockBlack(bool black);

  // ---- A turn
  void SetBusy(bool busy);
  bool IsInTurn() const;
  void SetDiceCountLabel();
  void AskToBuy(int vip_type);
  void RichDiceCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void SendToMove();
  void RollLuckyDice(int steps, bool of_event);
  int CheckBuff(int steps) const;
  void Move(int steps);
  void CharGoToNext();
  void CheckRoadEnd();
  void SkipBranch();
  void SetRunningType(bool runs);
  void DelayToMove();
  void GoOn();
  bool CheckMoveingPointEvent();
  void MoveFinish();
  void CheckNormalEvent();
  void Choose(int way);
  void TakeRoad(int way);
  void RequestGetRichShopData(int shop_id);

  // ---- Events
  void CallHideEvent(GameEvent& event);
  void SetBuffNext();

  // ---- Goals and chests
  void SetMissionList();
  void RefreshQuestTotalNumber();
  void RefreshBarLineState(int points);
  void CheckQuestScore(int points);
  void RefreshRewardItem(int chest);

  int m_MapCurrentSn = 1;
  int m_CharPos = 0;
  int m_CharPosEnd = 0;         // where this move ends, past the last point if need be
  int m_RoadIndex = 0;          // of the next end of a road, or their number after the last one
  int m_BigMapTeleportEnd = 0;  // where the ferry comes back to
  int m_NowGridType = 0;        // of the point under the hero; nothing where it has no say
  int m_ItemParam = 0;
  int m_BlockType = 0;  // the part of the road that is in view
  float m_SleepTime = 0;
  double m_TimeToGetData = 0;
  bool m_NowShowing = false;  // the view hurries to its first place
  bool m_isBusy = false;
  bool m_atFork = false;    // until a road has been chosen
  bool m_isSelect = false;  // an answer is on its way to the server
  bool m_isSetBlack = false;
  RichEventData m_NowBuff;
  EscapeLock m_lock;  // nobody leaves in the middle of a turn
};
