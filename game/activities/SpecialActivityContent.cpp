/*
 * Shows one activity at a time: title, banner, remaining time, and either a grid of steps or a
 * text with a button to another screen. Refresh clears everything through Close, stores the
 * schedule row and its type, and picks one of the two layouts; the later methods work from those
 * two stored rows. Update then only keeps the countdown going. Claims and fund payments share
 * Request_ConfirmReward, which notes the activity in m_asked, so that an answer arriving after the
 * player has moved on does not redraw the wrong page.
 */
#include "game/activities/SpecialActivityContent.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Text.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/activities/SAConditionInterface.h"
#include "game/activities/SpecialActivityMgr.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/rewards/RewardUIManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(SpecialActivityContent)

static std::string WithLines(std::string text) {
  StringUtility::Replace(text, "[br]", "\n");
  return text;
}

void SpecialActivityContent::Awake() {
  // The grid fills its cells through this callback, so it has to be set before
  // SetContent_Condition refreshes the grid.
  m_gridCondition->OnSetValue = {this, &SpecialActivityContent::RefreshCondition};
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_GET_ACTIVITY_BOUNS_1,
                                            {this, &SpecialActivityContent::OnClick_Confirm_1_Tutorial});
}
void SpecialActivityContent::OnEnable() { nodeNotice->SetActive(false); }
void SpecialActivityContent::OnDestroy() { Web::Cancel(m_bannerLoader); }

void SpecialActivityContent::Close() {
  // With m_end_date empty, Update leaves the counter alone, so the cleared label stays blank. The
  // banner is not touched here; LoadTexBanner replaces it when the next name differs.
  m_now_activity_schedule = nullptr;
  m_now_activity_type = nullptr;
  m_end_date.reset();
  for (const auto& part : {m_nodeScrollCondition, m_nodeScrollTextOnly, btnBuy}) part->SetActive(false);
  for (const auto& label : {m_labelTitle, m_labelDes, m_labelVaildTime, m_labelCounter}) label->SetText("");
}

void SpecialActivityContent::Refresh(const Row<t_activity_schedule>& schedule) {
  Close();
  m_now_activity_schedule = schedule;
  // An unknown type_id gives no type. Then neither layout is switched on, but title, time and
  // banner are still shown, as they need only the schedule.
  m_now_activity_type = Lookup(GameDataSystem::m_activity_type_dict, schedule->type_id);
  if (m_now_activity_type) {
    const int content = m_now_activity_type->type;
    // Contents 1 to 5 are made of steps and all others of text. The exception is
    // BUY_GOLD_PER_DAY_CONTINUE, which shows text although its content is 3.
    const bool has_steps =
        content >= 1 && content <= 5 && !(content == 3 && schedule->type_id == ACTIVITY_ID::BUY_GOLD_PER_DAY_CONTINUE);
    has_steps ? SetContent_Condition() : SetContent_TextOnly();
  }
  m_labelTitle->SetText(schedule->title);
  SetVaildTime();
  LoadTexBanner(schedule->banner);
}

void SpecialActivityContent::SetContent_TextOnly() {
  m_nodeScrollTextOnly->SetActive(true);
  m_labelTextOnly->SetText(WithLines(m_now_activity_schedule->description));
  m_scrollTextOnly->ResetPosition();
  const int way = m_now_activity_type->goto_ui;
  // A goto_ui of 0 or less leads nowhere, and the button also stays hidden while the condition for
  // that screen is not met.
  m_btnGoTo->SetActive(way > 0 && GameUISystem::CheckGoToCondition(way, false));
}

// ---- Steps

void SpecialActivityContent::SetContent_Condition() {
  const auto& sn = m_now_activity_schedule->sn;
  const auto records = GameDataSystem::m_account_activity_records_dict.find(sn);
  std::vector<Row<UISAConditionData>> rows;
  // Worked out anew on each call, so the buy button goes away once the record says that the fund
  // is paid.
  condition_Fund = nullptr;
  for (const auto& condition : GameDataSystem::GetActivityCondition(sn)) {
    // An account without any records for this activity gets an empty grid, even for
    // LOGIN_MISSION_PERMANENT.
    if (records == GameDataSystem::m_account_activity_records_dict.end()) break;
    const auto record = Lookup(records->second, condition->order);
    const int type = m_now_activity_type->id;
    // Steps without a record are left out, except for LOGIN_MISSION_PERMANENT, whose coming days
    // are listed too.
    if (!record && type != ACTIVITY_ID::LOGIN_MISSION_PERMANENT) continue;
    // Only the first listed step decides whether the fund still waits for payment; its row also
    // brings the vip level and the price for the notice.
    if (rows.empty() && type == ACTIVITY_ID::FUND && record->buy < 1) condition_Fund = condition;
    rows.push_back(std::make_shared<UISAConditionData>(m_now_activity_type, condition, record));
  }
  // Order puts steps that can be taken first, then unfinished ones, then taken ones, each group by
  // step number. If 1 is taken, 2 is unfinished and 3 can be taken, the grid shows 3, 2, 1.
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->Order(); });
  m_nodeScrollCondition->SetActive(true);
  m_labelDes->SetText(WithLines(m_now_activity_schedule->description));
  btnBuy->SetActive(condition_Fund != nullptr);
  m_gridCondition->GetListData().assign(rows.begin(), rows.end());
  m_gridCondition->Refresh();
  m_scrollCondition->ResetPosition();
}

void SpecialActivityContent::RefreshCondition(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto data = entry.As<UISAConditionData>();
  cell->name = "Step-" + std::to_string(data->m_condition->order);
  cell->GetComponent<SAConditionInterface>()->Refresh(data);
}

// ---- Until when

void SpecialActivityContent::SetVaildTime() {
  const auto& schedule = *m_now_activity_schedule;
  m_end_date = GameDataSystem::FindActivityEnd(schedule.start_date, schedule.end_date);
  // Without an end there is neither a period nor a countdown, and both labels keep the empty text
  // from Close.
  if (!m_end_date) return;
  m_labelVaildTime->SetText(StringTable::GetStringByKey("ACTIVITY_VALID_TEXT", schedule.start_date, schedule.end_date));
  UpdateCounter();
}

void SpecialActivityContent::Update() {
  if (m_end_date && Time::real_now - m_lastRefreshCounter >= 1) UpdateCounter();
}
void SpecialActivityContent::UpdateCounter() {
  m_lastRefreshCounter = Time::real_now;
  // Rounded down to whole seconds and held at 0 from below, so an activity that ends while it is
  // shown stays at zero instead of counting into negative numbers.
  const auto left = std::chrono::floor<std::chrono::seconds>(*m_end_date - AppTime::CurrentDateTime()).count();
  const int seconds = static_cast<int>(std::max<std::int64_t>(left, 0)), days = seconds / 86400;
  // 90061 seconds give 1 day, 1 hour, 1 minute and 1 second. Below 86400 the text without days is
  // used.
  const int hour = seconds / 3600 % 24, minute = seconds / 60 % 60, second = seconds % 60;
  m_labelCounter->SetText(
      days < 1 ? TimeLeft(StringTable::GetStringByKey("ACTIVITY_COUNTER_2"), hour, std::to_string(minute), second)
               : StringTable::GetStringByKey("ACTIVITY_COUNTER_1", days, hour, minute, second));
}

// ---- The banner comes from the game server, and is kept as long as this screen

void SpecialActivityContent::LoadTexBanner(const std::string& name) {
  // Nothing is noted while the object is inactive, so a later Refresh with the same name still
  // loads the banner.
  if (name == m_cacheLoadTexName || !object().active()) return;
  // LoadTexBannerDone reads the name from m_cacheLoadTexName, so the former load has to be given
  // up before that name changes. Otherwise its picture could be kept under the new name.
  Web::Cancel(m_bannerLoader);
  m_cacheLoadTexName = name;
  // The former activity's picture goes at once, replaced by a kept one or by none until the answer
  // is there.
  m_textureBanner->SetTexture(Lookup(m_bannerTex_dict, name));
  if (m_bannerTex_dict.contains(name) || name.empty()) return;
  m_bannerLoader = Web::Start({.address = AppNetworkSystem::GetGameServerUrl("activity/") + EscapeUrl(name) + ".png"},
                              {this, &SpecialActivityContent::LoadTexBannerDone});
}
void SpecialActivityContent::LoadTexBannerDone(const WebAnswer& answer) {
  const auto name = m_cacheLoadTexName;
  // A failed request and bytes that give no texture end the same way, in the branch below.
  const auto texture =
      answer.error.empty() ? Assets::MakeTexture(name, std::make_shared<std::string>(answer.bytes)) : nullptr;
  if (!texture) {
    m_cacheLoadTexName.clear();  // the next look tries again
    return LogWarning("no banner \"" + name + "\": " + answer.error);
  }
  m_bannerTex_dict[name] = texture;
  m_textureBanner->SetTexture(texture);
}

// ---- Taking what a step brings

void SpecialActivityContent::OnClick_Confirm(Ref<SceneObject> button) {
  const auto data = button->GetComponentInParents<SAConditionInterface>()->ui_data();
  // A fund pays out only after it has been paid into; until then the click does nothing.
  if (data->IsFund() && !data->confirm_buy()) return;
  // Only steps that are bought are checked against the player's gold. For a fund m_cost_value is
  // set as well, but collecting from it costs nothing.
  if (data->m_ui_buy_tag && GameDataSystem::game_gold() < data->m_cost_value) {
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  Request_ConfirmReward(data->m_condition->order, false);
}
void SpecialActivityContent::OnClick_Confirm_1_Tutorial() { Request_ConfirmReward(1, false); }

void SpecialActivityContent::Request_ConfirmReward(int order, bool buys) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // The player may choose another activity before the answer comes, so the answers look at m_asked
  // and not at the current row.
  m_asked = m_now_activity_schedule;
  AppNetworkSystem::ConfirmActivityReward(
      m_asked->sn, m_asked->type_id, order, buys,
      {this, buys ? &SpecialActivityContent::Response_BuyFund : &SpecialActivityContent::Response_ConfirmReward});
}

void SpecialActivityContent::Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&) {
  constexpr int kClosed = -8598;
  if (code == kClosed) {
    // The activity has closed in the meantime. Its row is marked first, because the Refresh that
    // follows builds the list from the same data.
    m_asked->state = 0;
    return m_specialActivityMgr->Refresh();
  }
  if (code < 1) return;
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  // SetContent_Condition draws the current activity and switches the step area on, so running it
  // after a change of activity could lay steps over a text page.
  if (m_asked == m_now_activity_schedule) SetContent_Condition();
  m_specialActivityMgr->Refresh_SelectionRedBalls();
  dispatchEvent(Event::SPEC_ACTIVITY_RED_BALL_REFRESH);
  if (m_asked->type_id == ACTIVITY_ID::LOGIN_MISSION_PERMANENT) dispatchEvent(Event::DAILY_REWARD_SPECIAL_TIPS);
}

// ---- Paying into a fund

void SpecialActivityContent::ShowNotice(const Ref<SceneObject>& variant, const char* icon) {
  nodeNotice->SetActive(true);
  // Both variants lie in the same notice, so showing one has to hide the other.
  for (const auto& other : {nodeNoticeVipNotEnough, nodeNoticeBuyFund}) other->SetActive(other == variant);
  UITools::GetComponentInChild<UILabel>(variant, "Label - Tip")
      ->SetText(StringTable::GetStringByKey("VIP_TEXT_BUY_FUND"));
  uiTexNoticeIcon->Load(icon);
}
void SpecialActivityContent::OnClick_CloseNotice() { nodeNotice->SetActive(false); }

void SpecialActivityContent::OnClick_Buying() {
  if (!condition_Fund) return;
  const auto write = [](const Ref<SceneObject>& variant, const char* label, const std::string& text) {
    UITools::GetComponentInChild<UILabel>(variant, label)->SetText(text);
  };
  // The vip level comes before the price: with 3 required and 2 reached, the player sees the vip
  // notice and no cost at all.
  if (GameDataSystem::vip() < condition_Fund->vip) {
    write(nodeNoticeVipNotEnough, "Label - Vip", StringTable::GetStringByKey("VIP_TEXT_BUY_TIP", condition_Fund->vip));
    return ShowNotice(nodeNoticeVipNotEnough, "ICON_Z_A001");
  }
  write(nodeNoticeBuyFund, "Label - BuyTip", StringTable::GetStringByKey("VIP_TEXT_BUY_FUND_TIP"));
  // For a fund the price is in tag, the same field that OnClick_BuyFund compares with the player's
  // gold.
  write(nodeNoticeBuyFund, "Label - CostValue", Number(condition_Fund->tag));
  ShowNotice(nodeNoticeBuyFund, "ICON_C_B007");
}

void SpecialActivityContent::OnClick_BuyFund() {
  if (GameDataSystem::game_gold() < condition_Fund->tag) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  // The flag tells a payment from a claim of step 1, and also sends the answer to
  // Response_BuyFund.
  Request_ConfirmReward(1, true);
}
void SpecialActivityContent::Response_BuyFund(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  nodeNotice->SetActive(false);
  ShowMessageBox(StringTable::GetStringByKey("BUY_SUCCESS"));
  // This also looks for condition_Fund again and sets btnBuy by it.
  if (m_asked == m_now_activity_schedule) SetContent_Condition();
  m_specialActivityMgr->Refresh_SelectionRedBalls();
}

// ---- Where it leads

void SpecialActivityContent::OnClick_GoTo() {
  MenuSoundManager::PlaySound("OPEN");
  const int way = m_now_activity_type ? m_now_activity_type->goto_ui : 0;
  if (way < 1) return;
  if (const auto menus = MenuManager::instance) menus->TurnOffAutoDisplayActivityMenu();
  const bool on_top = way == UI_DEF::ACTIVITY_TREASURE || way == UI_DEF::ACTIVITY_PIECE_FUSION;
  // The daily payment screen has to know which activity it is for, so it is opened by an event
  // with type_id and sn instead of by GoToUI.
  if (way == UI_DEF::ACTIVITY_DAILY_PAY) {
    const auto& schedule = *m_now_activity_schedule;
    dispatchEvent(Event::SHOW_ACTIVITY_DAILYPAY, {.iData = schedule.type_id, .strData = schedule.sn});
  } else if (GameUISystem::GoToUI(way) && on_top) {
    // Noted only if the screen did open, so that HideSmallUI closes it later. The button stays
    // hidden until SetContent_TextOnly decides about it again.
    m_QueueIndex = way;
    m_btnGoTo->SetActive(false);
  }
}

void SpecialActivityContent::HideSmallUI() {
  // The number is reset before the events go out, so a second call finds 0 and sends nothing.
  const int open = std::exchange(m_QueueIndex, 0);
  if (open == UI_DEF::ACTIVITY_TREASURE) dispatchEvent(Event::HIDE_ACTIVITY_TREASURE, {.bFlag = true});
  if (open == UI_DEF::ACTIVITY_PIECE_FUSION) dispatchEvent(Event::HIDE_ACTIVITY_PIECE_FUSION, {.bFlag = true});
}
