/*
 * Runs a hero's way to his next star: items are given into slots, and when the slots are full the
 * fold raises him. ShowSlots derives the state of the slots and the buttons from the hero's row;
 * the windows remember the chosen slot in m_select_fusion_slot. Fillings and the fold go through
 * Request, whose answer leads either to OnFilled, which shows the gains, or to PlayStarUp, which
 * plays the scene. That scene holds a lock until EndStarUp, called on closing or when the tab is
 * disabled.
 */
#include "game/heroes/RoleInfoSystem_StarUp.h"

#include "engine/core/Random.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/battle/CharData.h"
#include "game/cards/Cards.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/tutorial/TeachingManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(RoleInfoSystem_StarUp)

namespace {

using Theme::kBad, Theme::kPencil;
constexpr int kAllAtOnce = 24;  // a door of the VIP shop
// In the order in which ValuesOf returns its numbers; OnFilled pairs the two by index.
constexpr std::array kTypes{ITEM_EFFECT::HP, ITEM_EFFECT::ATK, ITEM_EFFECT::DEF};

// Reads a missing list, or a place past its end, as 0. With two entries, At(list, 2) is 0, so
// callers needn't check lists that are shorter than the row of cells.
int At(const List<int>& list, std::size_t i) { return list && i < list->size() ? (*list)[i] : 0; }

// An id without a record counts as no gain at all: three zeros.
std::array<int, 3> ValuesOf(int value_id) {
  const auto value = Lookup(GameDataSystem::m_star_up_value, value_id);
  return value ? std::array{value->hp, value->atk, value->def} : std::array{0, 0, 0};
}

}  // namespace

void RoleInfoSystem_StarUp::Awake() {
  m_roleInfoSystem = object().GetComponent<RoleInfoSystem>();
  labelStarMaxTip->SetText(StringTable::GetStringByKey("CHAR_STAR_MAX_LEVEL_B"));
  // A merge may have turned a slot into one that can be filled, so the states are worked out
  // again.
  mergeFusionMgr->mergeFusionCallback = {this, [this] {
                                           ShowSlots();
                                           m_roleInfoSystem->Refresh_CharInfo_SkillUp(m_now_char);
                                         }};
  // Goes on from merging to giving: the merge window makes way for the fill window of the same
  // slot, which ShowMergeWindow left in m_select_fusion_slot.
  mergeFusionMgr->equipFusionCallback = {this, [this] {
                                           mergeFusionMgr->object().SetActive(false);
                                           ShowFillWindow(m_select_fusion_slot);
                                         }};
  const auto lesson = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, action});
  };
  constexpr std::array kFill{TeachingFuncID::CLICK_STAR_UP,   TeachingFuncID::CLICK_STAR_UP_2,
                             TeachingFuncID::CLICK_STAR_UP_3, TeachingFuncID::CLICK_STAR_UP_4,
                             TeachingFuncID::CLICK_STAR_UP_5, TeachingFuncID::CLICK_STAR_UP_6};
  for (std::size_t i = 0; i < kFill.size(); ++i) {
    // The index is captured by value, so the lesson at index 2 opens slot 2 long after the loop
    // has ended.
    lesson(kFill[i], [this, i] {
      ShowFillWindow(i);
      MenuSoundManager::PlaySound("CLICK_PAGE");
    });
  }
  lesson(TeachingFuncID::CLICK_EQUIP_STAR_UP, [this] { OnClick_ConfirmEquipFusion(); });
  lesson(TeachingFuncID::CLICK_CHAR_STAR_UP, [this] { OnClick_ConfirmStarUp(); });
  lesson(TeachingFuncID::CLICK_SHOW_STAR_UP_INFO, [this] {
    ShowMergeWindow(1);
    MenuSoundManager::PlaySound("CLICK_PAGE");
  });
}

void RoleInfoSystem_StarUp::OnDisable() {
  // If the tab goes away in the middle of the scene, the lock, the music and the preview must
  // still be put back.
  if (nodeAnimation->activeSelf()) EndStarUp();
}

// ---- The slots

void RoleInfoSystem_StarUp::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  ShowSlots();
}

void RoleInfoSystem_StarUp::ShowSlots() {
  // After the last fold there are no slots any more.
  GameDataSystem::TryGetStarUpSlotInfo(m_now_char->cid, m_now_char->star, m_fusion_ids, m_fusion_numbers, m_value_ids);
  const bool unlocked = GameDataSystem::IsOpen(TeachingDef::RISE_RANK);
  m_can_equip_pos.clear();
  std::size_t filled = 0;
  for (std::size_t i = 0; i < fusionItemInfo.size(); ++i) {
    const auto state = ShowSlot(i, unlocked);
    // Adds 1 for a filled slot and 0 otherwise. A cell without an item counts as unfilled, so the
    // fold needs an item given in every cell: with six cells, five filled are not enough.
    filled += state == FUSION_STATE::EQUIPPED;
    // Collected in rising order, which is why the single button can take the front as the lowest
    // slot.
    if (unlocked && state == FUSION_STATE::CAN_EQUIP) m_can_equip_pos.push_back(i);
  }
  const auto most = GameDataSystem::GetGameCostData("char_star_up_max");
  // If the table has no highest star, no hero is held to be at it.
  const bool at_most = most && m_now_char->star >= most->_value, full = !at_most && filled == fusionItemInfo.size();
  labelStarMaxTip->object().SetActive(at_most);
  btnStarUp->SetActive(full);
  int vip = 0, level = 0;
  // Giving everything at once takes two or more slots ready and the VIP right. One ready slot
  // shows the single button; three show the multi button with the right and the single one without
  // it.
  const bool at_once = m_can_equip_pos.size() > 1 && GameDataSystem::GetVipUnlockByType(kAllAtOnce, vip, level);
  btnAutoEquipFusion_Single->SetActive(!at_most && !m_can_equip_pos.empty() && !at_once);
  btnAutoEquipFusion_Multi->SetActive(!at_most && at_once);
  m_roleInfoSystem->SetGreenPointHint(GreenPointHintType::strengthUp, full || !m_can_equip_pos.empty());
}

// Draws one slot and returns its state, from which ShowSlots counts. The state picks both the mark
// and the operation that a press will call.
FUSION_STATE RoleInfoSystem_StarUp::ShowSlot(std::size_t slot, bool unlocked) {
  struct Look {
    const char *mark, *click;
  };
  static const std::map<FUSION_STATE, Look> kLooks{{FUSION_STATE::NONE, {"", "OnClick_ShowMergeFusion"}},
                                                   {FUSION_STATE::CAN_EQUIP, {"plus", "OnClick_EquipStarFusion"}},
                                                   {FUSION_STATE::LOCK_LEVEL, {"plus03", "OnClick_EquipStarFusion"}},
                                                   {FUSION_STATE::CAN_MERGE, {"plus02", "OnClick_ShowMergeFusion"}},
                                                   {FUSION_STATE::EQUIPPED, {"", "OnClick_ShowFusionDetail"}}};
  const auto item = GameDataSystem::GetItemDef(At(m_fusion_ids, slot));
  auto& cell = fusionItemInfo[slot]->object();
  // A slot without an item disappears together with its counterpart in the scene of the fold, and
  // leaves before the item is read.
  cell.SetActive(static_cast<bool>(item));
  animFusionItem.at(slot)->object().SetActive(static_cast<bool>(item));
  if (!item) return FUSION_STATE::NONE;
  // A slot already given counts as filled whatever is in stock; otherwise the stock and the hero's
  // level decide.
  const auto state = At(m_now_char->star_ups, slot) >= 1
                         ? FUSION_STATE::EQUIPPED
                         : GameDataSystem::CheckStarUpFusion(item->guid, At(m_fusion_numbers, slot), m_now_char->level);
  const auto& look = kLooks.at(state);
  fusionItemInfo[slot]->Refresh(item, 1);
  fusionItemInfo[slot]->m_textureIcon->SetGrey(state != FUSION_STATE::EQUIPPED);
  // Some are grey by themselves.
  fusionItemInfo[slot]->m_textureIcon->SetAlpha(state == FUSION_STATE::EQUIPPED ? 1 : 0.45f);
  animFusionItem[slot]->Refresh(item, 1);
  const auto mark = cell.FindChild("Sprite - Add")->GetComponent<UISprite>();
  mark->SetSprite(look.mark);
  Cards::Show(mark, unlocked && *look.mark);
  cell.FindChild("Sprite - Lock")->SetActive(!unlocked);
  cell.GetComponent<UIButton>()->SetClick(&object(), look.click);
  // The click is bound even while the feature is locked, so the tap area has to be what stops the
  // press.
  cell.GetComponent<UITapArea>()->SetEnabled(unlocked);
  return state;
}

// ---- Their windows

std::size_t RoleInfoSystem_StarUp::SlotOf(const Ref<ItemInfoUnit>& cell) const {
  // The index is the distance from the first cell. A cell that isn't among them gives the size,
  // one past the last slot.
  return std::ranges::find(fusionItemInfo, cell) - fusionItemInfo.begin();
}

void RoleInfoSystem_StarUp::CloseWindows() {
  nodeFusionDetail->object().SetActive(false);
  nodeEquipFusion->object().SetActive(false);
  mergeFusionMgr->object().SetActive(false);
}

void RoleInfoSystem_StarUp::OnClick_CloseWindow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  CloseWindows();
  // The same operation ends the scene of the fold. The answer to a fold leaves the screen
  // unrefreshed, so the hero with his new star is first passed to it here.
  if (!nodeAnimation->activeSelf()) return;
  EndStarUp();
  m_roleInfoSystem->Refresh_Char(m_now_char);
}

void RoleInfoSystem_StarUp::ShowPlusValues(const Ref<SceneObject>& node, std::size_t slot) {
  const auto values = ValuesOf(At(m_value_ids, slot));
  constexpr std::array kNames{"HP", "ATK", "DEF"};
  int lines = 0;
  const auto write = [&](const std::string& name, const std::string& value) {
    // Counted up before use, because the labels' names are numbered from 1.
    const auto line = std::to_string(++lines);
    UITools::GetComponentInChild<UILabel>(node, "Label - PlusName" + line)->SetText(name);
    UITools::GetComponentInChild<UILabel>(node, "Label - PlusValue" + line)->SetText(value);
  };
  for (std::size_t i = 0; i < values.size(); ++i) {
    if (values[i] != 0) write(StringTable::GetStringByKey(kNames[i]), "+" + Number(values[i]));
  }
  while (lines < std::ssize(kNames)) write("", "");
}

void RoleInfoSystem_StarUp::OnClick_ShowFusionDetail(Ref<ItemInfoUnit> slot) {
  MenuSoundManager::PlaySound("SELECT2");
  nodeFusionDetail->Refresh(slot->refreshVal<t_item_data>(), 1);
  ShowPlusValues(&nodeFusionDetail->object(), SlotOf(slot));
  nodeFusionDetail->object().SetActive(true);
}

void RoleInfoSystem_StarUp::OnClick_EquipStarFusion(Ref<ItemInfoUnit> slot) {
  MenuSoundManager::PlaySound("SELECT2");
  ShowFillWindow(SlotOf(slot));
}

std::string RoleInfoSystem_StarUp::LockHint() const {
  const auto text = LanguageStringTable::GetText("CHARACTER_22_EQUIP_FUSION_LOCK_LEVEL");
  return StringUtility::StringFormat(text, m_iFusionLockLevel);
}

// Sets the slot and the level that OnClick_ConfirmEquipFusion relies on, so this has to run before
// a filling is confirmed.
void RoleInfoSystem_StarUp::ShowFillWindow(std::size_t slot) {
  m_select_fusion_slot = slot;
  const auto item = GameDataSystem::GetItemDef(At(m_fusion_ids, slot));
  // The item's id_tag is used as the level it asks for; without an item it is 0, which holds
  // nobody back.
  m_iFusionLockLevel = item ? item->id_tag : 0;
  auto& window = nodeEquipFusion->object();
  window.SetActive(true);
  nodeEquipFusion->Refresh(item, 1);
  ShowPlusValues(&window, slot);
  // A hero exactly at the level may give the item.
  const bool too_young = m_now_char->level < m_iFusionLockLevel;
  const auto notice = UITools::GetComponentInChild<UILabel>(&window, "Label - Notice");
  notice->SetText(too_young ? LockHint() : LanguageStringTable::GetText("CHARACTER_20_EQUIP_TIP"));
  notice->SetColour(too_young ? kBad : kPencil);
}

void RoleInfoSystem_StarUp::OnClick_ShowMergeFusion(Ref<ItemInfoUnit> slot) {
  MenuSoundManager::PlaySound("SELECT2");
  ShowMergeWindow(SlotOf(slot));
}

// Remembers the slot as well, so that the callback set in Awake can go on to the fill window for
// it.
void RoleInfoSystem_StarUp::ShowMergeWindow(std::size_t slot) {
  m_select_fusion_slot = slot;
  mergeFusionMgr->object().SetActive(true);
  ShowPlusValues(mergeFusionMgr->nodeFusionPlusValues, slot);
  mergeFusionMgr->Refresh(m_now_char->level, At(m_fusion_ids, slot), At(m_fusion_numbers, slot));
}

// ---- Giving back

void RoleInfoSystem_StarUp::OnClick_ConfirmEquipFusion() {
  // Stops here with the hint, and no request is sent for a hero below the level.
  if (m_now_char->level < m_iFusionLockLevel) return m_roleInfoSystem->SetFlashWindowHintActive(LockHint(), true);
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // Slots count from 0 here but from 1 in a request, where 0 means the fold: the first slot is
  // sent as 1.
  Request(static_cast<int>(m_select_fusion_slot) + 1);
}

void RoleInfoSystem_StarUp::OnClick_AutoEquipFusion_Single() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (!m_can_equip_pos.empty()) Request(static_cast<int>(m_can_equip_pos.front()) + 1);
}

void RoleInfoSystem_StarUp::OnClick_AutoEquipFusion_Multi() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // The request hangs on the yes callback of the VIP check and isn't sent by the press itself.
  dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kAllAtOnce, .btn_yes_callback = {this, [this] { Request(-1); }}});
}

void RoleInfoSystem_StarUp::OnClick_ConfirmStarUp() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  Request(0);
}

// A slot from 1 on, -1 for all that can be filled, 0 for the fold itself.
void RoleInfoSystem_StarUp::Request(int item_slot) {
  // The old figures are written before the request goes out; PlayStarUp writes the new ones beside
  // them after the answer.
  ShowValues(animOldValue);
  // The list of ready slots is copied as it stands now, because ShowSlots clears and refills
  // m_can_equip_pos.
  const auto answer = [this, item_slot, wanted = m_can_equip_pos](const Row<WWWResponse>&, int code,
                                                                  const std::string&) {
    if (code != 0) return;
    constexpr int kStars = 12;
    GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kStars, 0);
    dispatchEvent(Event::REFRESH_ACHIEVEMENT);
    // Achievements are brought up to date even when the tab has been left; windows, gains and the
    // scene are for a visible tab.
    if (!object().active()) return;
    CloseWindows();
    if (item_slot == 0) return StartRoutine(PlayStarUp());
    OnFilled(wanted);
  };
  AppNetworkSystem::StarUpChar(m_now_char->sn, item_slot, {this, answer});
}

// Adds up what the filled slots brought and shows it. If slot 0 gave HP 100 and ATK 20 while slot
// 2 is still empty, the types are HP and ATK with 100 and 20, and DEF is left out.
void RoleInfoSystem_StarUp::OnFilled(const std::vector<std::size_t>& wanted) {
  std::array<int, kTypes.size()> gained{};
  for (const auto slot : wanted) {
    // After a single filling the other ready slots are still in the list; they are passed over
    // here.
    if (At(m_now_char->star_ups, slot) < 1) continue;
    const auto more = ValuesOf(At(m_value_ids, slot));
    for (std::size_t i = 0; i < gained.size(); ++i) gained[i] += more[i];
  }
  std::vector<int> types, values;
  for (std::size_t i = 0; i < gained.size(); ++i) {
    if (gained[i] == 0) continue;
    types.push_back(kTypes[i]);
    values.push_back(gained[i]);
  }
  m_roleInfoSystem->plusValuesUI->Show(types, values);
  m_roleInfoSystem->Refresh_Char(m_now_char);
}

// ---- The fold

void RoleInfoSystem_StarUp::ShowValues(const std::vector<Ref<UILabel>>& labels) {
  // Computed anew from the hero's row at each call, so the same method gives the old figures
  // before a request and the new ones after it. The four labels must come as HP, attack, defence
  // and fight point; fewer would throw from at().
  const auto values = GameDataSystem::BuildCharData(m_now_char->cid, m_now_char->rank, m_now_char->level,
                                                    m_now_char->sn, GameMode::UI_MODE);
  if (!values) return;
  labels.at(0)->SetText(Number(values->m_hp_max_final));
  labels.at(1)->SetText(Number(values->m_atk_final));
  labels.at(2)->SetText(Number(values->m_def_final));
  labels.at(3)->SetText(Number(FightPoint::UpdateCharFightPoint(m_now_char->sn)));
}

Routine RoleInfoSystem_StarUp::PlayStarUp() {
  // Not released when this routine ends, since the last picture waits for the player: EndStarUp
  // gives it back.
  m_lock.Take();
  SoundManager::FadeOutBGM();
  ShowValues(animNewValue);
  m_roleInfoSystem->plusValuesUI->Reset();
  m_roleInfoSystem->SetDetailActive(false);
  // These three appear one after another later on, so whatever an earlier fold left visible is
  // hidden first.
  for (auto* later : {&animStarUpSuccess->object(), animDetailWindow.get(), animBtnConfirm.get()})
    later->SetActive(false);
  // The slide further down starts from where the model stands; without this reset a second fold
  // would carry it another 150 to the left.
  targetTexModel->SetLocalPosition(Vec3(0));
  MyBlackManModelStage::SetupPreviewData(m_now_char->cid, -1);
  MyBlackManModelStage::SetupPreviewMode(true, true, Random::Int(0, 3, Random::looks), false);
  // Switched on before the first wait, so OnDisable and OnClick_CloseWindow, which look at this
  // node, find the scene running whenever they get a turn.
  nodeAnimation->SetActive(true);
  animStarFusion->object().SetActive(true);
  animStarFusion->PlayFromStart();
  MenuSoundManager::PlaySound("UI_STAR_LEVEL_UP");
  co_await Until([this] { return !animStarFusion->IsPlaying(); });
  animStarFusion->object().SetActive(false);
  MyBlackManModelStage::SetupPreviewSolo(true);
  co_await Seconds(1);

  TweenPosition::Begin(*targetTexModel, 0.5f, targetTexModel->localPosition() - Vec3(150, 0, 0));
  animStarUpSuccess->object().SetActive(true);
  animStarUpSuccess->PlayFromStart();
  // Counted from the end of the star animation, the success sign comes after 1 second, the details
  // after 1.5 and the confirm button after 2.
  co_await Seconds(0.5f);
  animDetailWindow->SetActive(true);
  co_await Seconds(0.5f);
  animBtnConfirm->SetActive(true);
}

void RoleInfoSystem_StarUp::EndStarUp() {
  // Stopped first, or a scene closed halfway would go on to show its later parts over the restored
  // screen.
  StopRoutines();
  MyBlackManModelStage::HidePreview();
  SoundManager::FadeInBGM();
  // Also marks the scene as ended: both callers test this node, so a tab disabled after closing
  // doesn't release the lock twice.
  nodeAnimation->SetActive(false);
  m_roleInfoSystem->SetDetailActive(true);
  m_lock.Release();
}
