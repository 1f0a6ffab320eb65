// Where pawn tickets are drawn: things on one side, people on the other, some of them free.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/account.h"
#include "game/net/WWWResponse.h"
#include "game/shops/FriendPointsChestAnim.h"
#include "game/shops/SummonCharData.h"

class OpenChestAnim;
struct t_reward_info;
class UIMarketSummonAnimationMgr;

// The methods are split over two source files, one for offers and draws, the other for showing the
// last reward as cards. They meet in OfferAgain, which a successful draw calls and which fills
// m_drawn for the second half.
class UIMarketSummonMgr : public Component {
  COMPONENT(UIMarketSummonMgr, Component)
  FIELD(Ref<SceneObject>, m_SummonPanel);
  FIELD(std::vector<Ref<SceneObject>>, m_SummonNode);
  FIELD(Ref<UITexture>, m_TextureSummonLeft);
  FIELD(Ref<UITexture>, m_TextureSummonRight);
  // ---- Things come first, people second.
  FIELD(std::array<Ref<SceneObject>, 2>, m_FreeObj);
  // Shown exactly when its partner in m_FreeObj is hidden.
  FIELD(std::array<Ref<SceneObject>, 2>, m_NoFreeObj);
  // The hero label's parent is hidden while a hero is free; the label for things is covered by
  // m_CountDownTimer instead.
  FIELD(std::array<Ref<UILabel>, 2>, m_FreeTimeLabel);
  // Visible only while free item draws are left but the timer still runs.
  FIELD(Ref<SceneObject>, m_CountDownTimer);
  FIELD(Ref<UILabel>, m_FreeMoneyTimesLabel);
  FIELD(Ref<UILabel>, m_Peferential);  // draws left of the opening offer
  FIELD(Ref<UILabel>, m_WordText);     // how many until a hero of five stars
  FIELD(Ref<UILabel>, m_DrawOnceCost);
  FIELD(Ref<UILabel>, m_DrawTenCost);
  FIELD(Ref<UILabel>, m_DrawOnceMoney);
  FIELD(Ref<UILabel>, m_DrawTenMoney);
  // ---- Results as cards
  FIELD(Ref<SceneObject>, m_GetCharWindow_I);
  // Holds the grid of several cards, while m_GetCharWindow_I is for a single one.
  FIELD(Ref<SceneObject>, m_GetCharWindow_II);
  FIELD(Ref<SceneObject>, m_SummomGotCharList);
  FIELD(Ref<UIGrid>, m_SummonGrid);
  FIELD(Template<SceneObject>, m_SummonCharTemplate);
  // The one card of the single window, filled with either a hero or an item.
  FIELD(Ref<SceneObject>, m_GotCharObj);
  FIELD(Ref<OpenChestAnim>, m_DrawOnceItemMgr);
  FIELD(Ref<FriendPointsChestAnim>, m_DrawTenTimeItemMgr);
  FIELD(std::array<Ref<SceneObject>, 2>, m_AgainObj);  // beside what was drawn last
  FIELD(Ref<UIMarketSummonAnimationMgr>, m_Reveal);

  OPERATION(ShowMenu);
  // Waiting calls are not cancelled here; ShowMenu does that on the next opening.
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClickSummon_1_1);
  OPERATION(OnClickSummon_1_10);
  OPERATION(OnClickSummon_3_1);
  OPERATION(OnClickSummon_3_10);
  OPERATION(OnClickShowAgain);
  void OnTutorialClickSummon_1_1() { OnClickSummon_1_1_Tutorial(); }
  void OnTutorialClickSummon_3_1() { OnClickSummon_3_1_Tutorial(); }
  void OnClickSummon_1_1_Tutorial();
  void OnClickSummon_3_1_Tutorial();
  static std::string TimeConvert(int seconds);

 private:
  void Awake() override;
  // Hides the screen at first. The listener set up in Awake is what brings it back.
  void Start() override { object().SetActive(false); }
  void Update() override;
  void OnDestroy() override;
  void MarketUI_SummonShow(GameEvent& evt);
  void ActiveSummonMainUI(bool active);

  void DrawHero(int box, int count, int tutorial, const _OnResponseCallback& callback);
  void DrawThing(int box, int count, int tutorial);
  void DrawCardCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void DrawCardTutorialCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void DrawItemCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void CheckFreeGoldDrawAp_Callback(const Row<WWWResponse>& response, int code, const std::string& message);
  void RefreshFreeMoneyDrawAp_Callback(const Row<WWWResponse>& response, int code, const std::string& message);

  void CheckFreeGoldDraw();
  void CheckFreeMoneyDraw();
  void SetGoldFreeTime();
  void SetMoneyFreeTime();
  void SetFreeMoneyDrawTimes(bool active);
  void SetGoldDrawCost();
  void CheckPeferentialHint();
  void CheckGetGoldHeroHint();

  // ---- The last draw, as cards
  void OfferAgain(std::optional<int> side);
  std::vector<SummonCharData> ParseGotCharIdArray() const;
  void ShowCards();
  void SetGetOneCharData();
  void SetGetTenCharData();
  void SetOneItemChestData();
  void SetTenItemChestData();
  void SetCharObjData(const Ref<SceneObject>& card, const SummonCharData& hero);
  void SetItemObjData(const Ref<SceneObject>& card, int item_id, int amount);
  void OpenGotOneItemWindow();

  // The reward as it stood at the last OfferAgain. The card methods read it without a null check,
  // so OfferAgain must have run before them.
  Row<t_reward_info> m_drawn;
  // The box of the latest request, overwritten by the next one.
  int m_BoxId = 0;
  // Seconds as last read from the timers. The click handlers decide by these stored values and do
  // not ask the timer again.
  int m_GoldCountDown = 0;
  int m_MoneyCountDown = 0;
  // While true, Update polls the timer for that side. The Check methods clear it once a draw is
  // free.
  bool m_GoldIsCountDown = true;
  bool m_MoneyIsCountDown = true;
  // Up from a single paid or free draw until its reply. Draws of ten and lesson draws do not raise
  // it.
  bool m_bGoldDrawProcess = false;
  bool m_bMoneyDrawProcess = false;
  // Set by hero draws alone; 10 selects the window for many cards.
  int m_iNowDrawCardCount = 1;
  // No method here sets it back to false, so the lesson's free hero is offered until its draw
  // succeeds and not afterwards.
  bool m_bIsNormalDraw = false;  // the lesson's draw is done
};
