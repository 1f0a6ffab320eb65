/*
 * Runs one window in two modes. After a fight, playAdventureEvent_lowerFrist takes encounters from
 * the front of recordList, and PopUp unfolds each and moves on when nobody answers. In the lobby
 * the grid holds all records, and show_Event_MenuMode_callback puts the chosen one into the same
 * window. Buttons go to m_view, which is empty while nothing is ready to answer. ShowMenu and
 * HideMenu stop the routines, or a pending pop-up would go on in the wrong mode.
 */
#include "game/events/AdventureUIManager.h"

#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/LanguageStringTable.h"
#include "game/events/AdventureEvent_Base.h"
#include "game/events/EventUI_Interface.h"
#include "game/events/TimeCountDownUI.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/UIRedBallRefresh.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(AdventureUIManager)

bool AdventureData::IsOver() const {
  const auto end = TimeTool::FindDateTime(disappear_time);
  // Without an end time an encounter is never over. At the very moment of its end it already is.
  return end && *end <= AppTime::CurrentDateTime();
}

void AdventureUIManager::Awake() {
  Listen(this, Event::ADVENTURE_CHECK_EVENT, &AdventureUIManager::start_check_adventure_event);
  Listen(this, Event::ADVENTURE_MENU_SHOW, &AdventureUIManager::ShowMenu);
  for (const auto event : {Event::MARKET_UI_ONSALE_SHOW, Event::EVENT_STAGE_PREPARE_SHOW, Event::PVPB_MAIN_MENU_SHOW,
                           Event::MARKET_UI_SUMMON_SHOW, Event::FIGHT_PREPARE_SHOW}) {
    // HideMenu also stops a pop-up that is still unfolding.
    Listen(this, event, &AdventureUIManager::HideMenu);
  }
  grid->OnSetValue = {this, [this](Ref<SceneObject> cell, const GridEntry& entry) {
                        const auto data = entry.As<AdventureData>();
                        cell->GetComponent<EventUI_Interface>()->SetValue(data, data == m_AdventureData);
                      }};
  // Read before anything moves the window: pop-ups centre it, and ShowMenu puts it back here.
  m_place = Window_Set->localPosition();
  object().SetActive(false);
}

// Sits here so that the back step is removed whichever way the object is switched off.
void AdventureUIManager::OnDisable() { MenuManager::RemoveShowingMenu(object().name); }

static Row<AdventureData> DataOf(const t_account_adventure_record& record) {
  static constexpr std::array kTitles{"ADVENTURE_UI_16_TYPE1", "ADVENTURE_UI_17_TYPE2", "ADVENTURE_UI_18_TYPE3",
                                      "ADVENTURE_UI_19_TYPE4", "ADVENTURE_UI_20_TYPE5"};
  const auto data = MakeRow<AdventureData>();
  // Copies only the record's part. Each call makes a new row, so Used starts at false again.
  static_cast<t_account_adventure_record&>(*data) = record;
  data->title = std::to_string(record.type);
  // Types 1 to 5 index the titles one lower, so type 2 takes kTitles[1]. Any other type keeps its
  // number as the title and gets no sprite.
  if (record.type < 1 || record.type > std::ssize(kTitles)) return data;
  data->title = LanguageStringTable::GetText(kTitles[record.type - 1]);
  data->SpriteName = "adventure_" + std::to_string(record.type);
  return data;
}

Ref<AdventureEvent_Base> AdventureUIManager::ViewOf(const Row<AdventureData>& data) {
  if (data->type < 1 || data->type > std::ssize(m_views)) return nullptr;
  const auto& view = m_views[data->type - 1];
  // Set before the view is used, since its content and its buttons are read from this row.
  view->ref_AdventureData = data;
  return view;
}

void AdventureUIManager::HideViews() {
  m_view = nullptr;
  for (const auto& view : m_views) view->object().SetActive(false);
  for (const auto& part : {windowClipRoot, cloudRoot, buttonClipRoot}) part->SetActive(false);
  countDownUI->object().SetActive(false);
}

// With how long it stays, or that it is too late.
void AdventureUIManager::ShowView(const Ref<AdventureEvent_Base>& view) {
  windowClipRoot->SetActive(true);
  view->object().SetActive(true);
  view->setContent();
  countDownUI->AdventureBase = view;
  // Types 2 and 3 lose the countdown once they are over, while an offer keeps it.
  countDownUI->object().SetActive(view->ref_AdventureData->CheckEventReward_CanGet());
}

void AdventureUIManager::SetButtons(const std::string& blue, const std::string& brown) {
  constexpr float kBeside = 120;
  buttonClipRoot->SetActive(true);
  blueBtnTransform->SetActive(!blue.empty());
  brownBtnTransform->SetActive(!brown.empty());
  // Two buttons stand at -120 and 120. If one text is empty, the other button moves to 0.
  blueBtnTransform->SetLocalPosition({brown.empty() ? 0 : -kBeside, 0, 0});
  brownBtnTransform->SetLocalPosition({blue.empty() ? 0 : kBeside, 0, 0});
  blue_Label->SetText(blue);
  brown_Label->SetText(brown);
}

void AdventureUIManager::Onclick_blueButton() {
  if (m_view) m_view->blueBtnFunc();
}
void AdventureUIManager::Onclick_brownButton() {
  if (m_view) m_view->brownBtnFunc();
}

// ---- After a fight

void AdventureUIManager::start_check_adventure_event() {
  recordList.clear();
  for (const auto& record : GameDataSystem::m_after_stage_adv_records) recordList.push_back(DataOf(*record));
  // Stable, so encounters of the same type keep the order of their records.
  std::ranges::stable_sort(recordList, {}, [](const auto& data) { return data->type; });
  object().SetActive(true);
  currentMode = ADV_MODE::POP_MODE;
  Grid_Set->SetActive(false);
  Mask->SetActive(true);
  Window_Set->SetLocalPosition({0, m_place.y, 0});
  if (!MenuManager::IsAnyMenuInPopupList()) GameUISystem::HideMainMenu();  // its icons would lie over them
  playAdventureEvent_lowerFrist();
}

void AdventureUIManager::playAdventureEvent_lowerFrist() {
  HideViews();
  if (recordList.empty()) {
    object().SetActive(false);
    if (!MenuManager::IsAnyMenuInPopupList()) MenuManager::instance->ReturnToMainMenu();
    return;
  }
  const auto data = recordList.front();
  recordList.pop_front();
  if (auto& met = GameDataSystem::own::m_after_stage_adv_records) {  // a fight that was asked for has forgotten them
    // Taken out as it comes up, whether or not the player answers it.
    std::erase_if(*met, [&](const auto& record) { return record->sn == data->sn; });
  }
  const auto view = ViewOf(data);
  // A type without a view is skipped. The queue is one shorter by now, so this ends at the latest
  // when it is empty.
  if (!view) return playAdventureEvent_lowerFrist();
  MenuManager::AddShowingMenu(object().name, {this, &AdventureUIManager::Next});
  StartRoutine(PopUp(view));
}

void AdventureUIManager::Next() {
  // Without this the old PopUp would run on and skip the next encounter when its time is up.
  StopRoutines();
  playAdventureEvent_lowerFrist();
}

// Clouds part before it, and who does nothing for a while meets the next one.
Routine AdventureUIManager::PopUp(Ref<AdventureEvent_Base> view) {
  constexpr float kClouds = 0.5f, kUnfolds = 0.3f, kPause = 0.2f, kPatience = 20;
  cloudRoot->SetActive(true);
  co_await Seconds(kClouds);
  windowClipRoot->SetActive(true);
  co_await Seconds(kUnfolds + kPause);
  ShowView(view);
  co_await Seconds(kUnfolds + kPause);
  // Set only now, so presses while the window unfolds find no view and do nothing.
  m_view = view;
  view->SettingButtons();
  // The player has 20.3 seconds from here. StopWaiting ends this routine, and then only a button
  // or the back step moves on.
  co_await Seconds(kUnfolds + kPatience);
  playAdventureEvent_lowerFrist();
}

// ---- All of them

void AdventureUIManager::ShowMenu() {
  StopRoutines();
  currentMode = ADV_MODE::MENU_MODE;
  // Added only when it was closed, so that a second call doesn't register the menu twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  Grid_Set->SetActive(true);
  Mask->SetActive(false);
  Window_Set->SetLocalPosition(m_place);
  InitGrid();
}

void AdventureUIManager::InitGrid() {
  std::vector<Row<AdventureData>> all;
  for (const auto& [sn, record] : GameDataSystem::m_account_adventure_records_dict) all.push_back(DataOf(*record));
  const auto first = all.empty() ? nullptr : all.front();
  // False sorts before true, so what is ready to be collected stands at the top.
  std::ranges::stable_sort(all, {}, [](const auto& data) { return data->CheckEventReward_CanGet(); });
  grid->GetListData().assign(all.begin(), all.end());
  ShowList();
  HideViews();
  if (first) show_Event_MenuMode_callback(first);
}

void AdventureUIManager::ShowList() {
  grid->Refresh();
  grid->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

// A countdown that ends calls it, too: then there is more to do than before.
void AdventureUIManager::show_Event_MenuMode_callback(const Row<AdventureData>& data) {
  // After a fight the list isn't in use, and a call then changes nothing.
  const auto view = listed() ? ViewOf(data) : nullptr;
  if (!view) return;
  m_AdventureData = data;
  // Two encounters of one type share a view, which then only needs its new content.
  if (m_view != view) HideViews();
  m_view = view;
  ShowView(view);
  view->SettingButtons();
  grid->Refresh();
}

void AdventureUIManager::RemoveFromList(const Row<AdventureData>& data) {
  std::erase(grid->GetListData(), GridEntry(data));
  ShowList();
}

void AdventureUIManager::RemoveGridItem_ResetPosition_ShowFirstData(const Row<AdventureData>& data) {
  if (!listed()) return;
  RemoveFromList(data);
  const auto& entries = grid->GetListData();
  if (!entries.empty()) {
    // The answer may come after the player has picked another encounter, and that one then stays
    // on the screen.
    if (m_AdventureData == data) show_Event_MenuMode_callback(entries.front().As<AdventureData>());
    return;
  }
  if (const auto badges = UIRedBallRefresh::Instance) badges->Check_Meun_Adventure_Events();
  MenuManager::instance->ReturnToMainMenu();
}

void AdventureUIManager::HideMenu() {
  if (!object().activeSelf()) return;
  StopRoutines();
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  HideViews();
  object().SetActive(false);
}
