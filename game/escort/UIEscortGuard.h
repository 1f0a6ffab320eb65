// Over a guarded road: how far the cart has come, what is left on it, and whom and what it meets. There is a new one in
// each block; what has to outlast it is in the store.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/UIStars.h"
#include "game/data/records/forces.h"
#include "game/net/WWWResponse.h"

struct EscortRobTeamData;

class UIEscortGuard : public Component {
  COMPONENT(UIEscortGuard, Component)
  // The road
  FIELD(Ref<MultiFilledSpriteManager>, m_MFSpriteMgr);
  FIELD(Ref<SceneObject>, m_spriteCart);
  FIELD(Ref<SceneObject>, m_nodeTrueStartPoint);
  FIELD(Ref<SceneObject>, m_nodeStartPoint);  // the cart's picture stands here until the cart has come so far
  FIELD(Ref<SceneObject>, m_nodeEndPoint);
  FIELD(Ref<SceneObject>, m_transFlagRoot);
  FIELD(Template<SceneObject>, m_templateWinFlag);
  FIELD(Template<SceneObject>, m_templateLoseFlag);
  FIELD(Ref<UILabel>, m_labelTime);
  FIELD(Ref<UISprite>, m_spriteGoodsValue);
  FIELD(Ref<UILabel>, m_labelGoodsValue);
  // What happens on it
  FIELD(Ref<SceneObject>, m_nodeEvent);
  FIELD(Ref<UITexture>, m_textureEventPic);
  FIELD(Ref<SceneObject>, m_nodeSelectEvent);
  FIELD(Ref<UILabel>, m_labelSelectDes);
  FIELD(Ref<UILabel>, m_labelSelectTimer);
  FIELD(Ref<SceneObject>, m_nodeDirectEvent);
  FIELD(Ref<UILabel>, m_labelDirectDes);
  FIELD(Ref<UILabel>, m_labelDirectTimer);
  FIELD(Ref<SceneObject>, m_nodeEndEvent);
  FIELD(Ref<UILabel>, m_labelEndDes);
  FIELD(Ref<UILabel>, m_labelResultTimer);
  FIELD(Ref<UITexture>, m_texEndReward);
  FIELD(Ref<UILabel>, m_labelEndReward);
  // Robbers
  FIELD(Ref<SceneObject>, m_objFightHint);
  FIELD(Ref<SceneObject>, m_objFightWin);
  FIELD(Ref<SceneObject>, m_objFightLose);
  FIELD(Ref<SceneObject>, m_objFightLogs);
  // Its end
  FIELD(Ref<SceneObject>, m_spriteMask);
  FIELD(Ref<SceneObject>, m_nodeResultAnime);
  FIELD(Ref<SceneObject>, m_nodeResult);
  FIELD(Ref<UILabel>, m_labelGoodsPercent);
  FIELD(Ref<SceneObject>, m_nodeResource);
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelHeroExp);
  FIELD(Ref<UILabel>, m_labelEscortPoint);
  FIELD(Ref<SceneObject>, m_nodeResource_piece);
  FIELD(Ref<UILabel>, m_labelMoney_piece);
  FIELD(Ref<UILabel>, m_labelEscortPoint_piece);
  FIELD(Ref<ItemInfoUnit>, m_nodeCharPiece);
  FIELD(Ref<UILabel>, m_labelCharPiece);

  OPERATION(OnClick_ToEndEvent);
  OPERATION(OnClick_SkipEvent) { CloseEvent(false); }
  OPERATION(OnClick_CloseEvent) { CloseEvent(true); }
  OPERATION(OnClick_ShowFightLogs) { dispatchEvent(Event::ESCORT_GUARD_SHOW_FIGHT_LOGS); }
  OPERATION(OnClick_EndResult);
  OPERATION(OnClick_GiveUpEscort);
  // At the ends of clips.
  OPERATION(OnFightHintEnd);
  OPERATION(OnWinHintEnd);
  OPERATION(OnLoseHintEnd) { OnWinHintEnd(); }
  OPERATION(OnResultAnimeEnd);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;

  void ShowClock();
  void ShowProgress();
  void ShowGoods();
  void PlaceFlag(std::size_t fight);
  void OnShowGuardEvent();

  // UIEscortGuard_events.cpp
  void ShowEvent();
  void RunEventTimer();
  void SetTimer(float seconds);
  void ShowSecondsLeft();
  void StopTimer() { m_bEventTimeStart = false; }
  void OnTimeOver();
  void Response_Event(const Row<WWWResponse>&, int code, const std::string&);
  void ShowResult();
  void CloseEvent(bool with_effect);

  // UIEscortGuard_fights.cpp
  Row<EscortRobTeamData> NextRobbers(int kind) const;
  void ShowFightHint(int kind);
  void BlackManShowEnd();

  void OnEscortGuardEnd();
  void Response_End(const Row<WWWResponse>&, int code, const std::string&);
  void ShowRewards();
  Routine Leave();

  float m_fNowBasePercent = 0;  // where this block begins, and how much of the way it is
  float m_fNowPercentPower = 1;
  float m_fNowAllPercent = 0;
  float m_frameTimer = 0;
  bool m_bCountDown = true;

  Row<t_escort_guard_event_data> m_NowEvent;
  Row<t_escort_guard_result_data> m_NowResult;
  bool m_bEventTimeStart = false;
  bool m_bAsking = false;            // what comes of the event
  bool m_bEventCloseResult = false;  // its result is up
  float m_fEventTimer = 0;
  float m_fLabelTimer = 0;
  float m_fNowEventTime = 0;

  Row<EscortRobTeamData> m_robbers;  // who attacks now
  int m_robbers_kind = 0;
};
