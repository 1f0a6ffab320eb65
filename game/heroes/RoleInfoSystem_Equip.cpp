/*
 * Runs the equipment of the hero on his screen. Refresh reads his pieces into m_now_wear_equips in
 * the order of GetWearEquipTypes, and the slots, the green dots and m_select_equip_pos all count
 * in that order. A click on a place opens the window, FillWindow lists the warehouse pieces of
 * that kind, and Select marks one and sets the buttons to suit it. Wearing or taking off goes to
 * the server first; only a good answer leads to ShowChange, which redraws the hero and shows what
 * he gained or lost. The other buttons take the selected piece to the workbench.
 */
#include "game/heroes/RoleInfoSystem_Equip.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/ReadyButton.h"
#include "game/upgrades/StrengthenManager.h"

REGISTER(RoleInfoSystem_Equip)

namespace {

constexpr int kUnlockLesson = 1004;

bool CanBeStrengthened(const Row<t_account_warehouse_equip>& equip, bool artifact) {
  return artifact ? GameDataSystem::m_CheckArtLevelLess(equip) : GameDataSystem::m_CheckWAALevelLess(equip);
}

// There must be a row for the next star, the piece's level must be above that row's lock_level,
// and its stars must not be at the maximum. With a lock_level of 20, level 20 is not enough and 21
// is.
bool CanHaveStar(const Row<t_account_warehouse_equip>& equip) {
  const auto stars = Lookup(GameDataSystem::m_star_up_data_equip_exp, equip->Get_id_tag());
  const auto next = stars ? Lookup(stars->data_dict, equip->star + 1) : nullptr;
  return next && next->lock_level < equip->equip_level && equip->star != GameConstant("equip_star_up_max");
}

}  // namespace

void RoleInfoSystem_Equip::Awake() {
  for (const auto& grid : gridWearType) {
    // Both grids fill their cells alike; an entry has to be the UIWearEquipData that FillWindow
    // puts into the list.
    grid->OnSetValue = {this, [](Ref<SceneObject> cell, const GridEntry& entry) {
                          const auto listed = entry.As<WearEquipInterface::UIWearEquipData>();
                          cell->name = listed->sortName;
                          cell->GetComponentInChildren<WearEquipInterface>()->Refresh(listed);
                        }};
  }
  const auto lesson = [this](int step, auto action) {
    TeachingManager::RegisterTeachingFuncByID(step, {this, action});
  };
  // Lessons open the window directly, without the unlock check that OnClick_ChangeEquip makes. The
  // kind is copied into the inner function, as that runs long after Awake.
  const auto open = [this](int kind) {
    return [this, kind] {
      OpenChangeEquipWindow(kind);
      MenuSoundManager::PlaySound("SELECT2");
    };
  };
  constexpr int kWeapon = 1305, kFirst = 1306, kWear = 1307, kStrengthen = 1340, kArtifact = 1357;
  lesson(kWeapon, open(ITEM_TYPE::WEAPON));
  lesson(kArtifact, open(ITEM_TYPE::ATK_ARTIFACT));
  lesson(kWear, [this] { OnClick_WearEquip(); });
  lesson(kStrengthen, [this] { OnClick_GoToStrengthen(); });
  lesson(kFirst, [this] {
    // Grid 0 serves a place that has a piece and grid 1 an empty one, as in FillWindow. With an
    // empty list there is no first cell and the lesson step does nothing.
    const auto cell = gridWearType.at(m_now_wear_equips[m_select_equip_pos] ? 0 : 1)->GetChild(0);
    if (cell) OnClick_SelectEquip(cell->GetComponentInChildren<WearEquipInterface>());
  });
}

// ---- The places

void RoleInfoSystem_Equip::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  const auto sns = GameDataSystem::GetEquipsOfChar(hero->sn);
  for (std::size_t i = 0; i < sns.size(); ++i) {
    // The sn at i is looked up as the kind at i, so both lists must keep the same order.
    const auto& equip = m_now_wear_equips[i] = GameDataSystem::GetEquip(sns[i], GameDataSystem::GetWearEquipTypes()[i]);
    auto& slot = equipSlot.at(i)->object();
    slot.SetActive(static_cast<bool>(equip));
    slot.parent()->FindChild("Texture - Kind")->SetActive(!equip);  // what could be there
    if (equip) equipSlot[i]->Refresh(equip);
  }
  // An open window lists pieces in comparison with the worn one, so it is out of date once the
  // pieces are read again.
  if (nodeWearEquipWindow->activeSelf()) FillWindow();
  CheckBetterEquipExist();
}

bool RoleInfoSystem_Equip::CheckEquipSlotUnlock(bool show_msg) {
  const bool unlocked = GameDataSystem::CheckChallengeStageUnlock();
  if (!unlocked && show_msg) ShowMessageBox(StringTable::GetStringByKey("UI_CHALLENGE_STAGE_UNLOCK_HINT"));
  return unlocked;
}

void RoleInfoSystem_Equip::CheckUnlock() {
  OnClick_CloseWearWindow();
  const bool unlocked = CheckEquipSlotUnlock(false);
  // While this lesson runs the places are shown even if they are still locked.
  const bool lesson = TeachingManager::IsTutorialRunning() && TeachingManager::GetCurTeachingId() == kUnlockLesson;
  nodeEquipWindow->SetActive(unlocked || lesson);
  if (lesson) {  // they slide in
    const Vec3 place = nodeEquipWindow->localPosition();
    nodeEquipWindow->SetLocalPosition(place - Vec3(0, 170, 0));
    TweenPosition::Begin(*nodeEquipWindow, 1.5f, place);
  }
  // The lock hangs on the parent, because Refresh switches the slot itself off when nothing is
  // worn there.
  for (const auto& slot : equipSlot) slot->object().parent()->FindChild("Sprite - Lock")->SetActive(!unlocked);
}

// A dot where something can be done: a level more, a star more, or a better piece.
void RoleInfoSystem_Equip::CheckBetterEquipExist() {
  using namespace GameDataSystem;
  const bool unlocked = CheckEquipSlotUnlock(false), stars = IsOpen(TeachingDef::EQUIP_STAR);
  // Counts up along with the kinds: the first gets dot 1, Equip_Weapon, the next dot 2. The enum
  // must therefore list the places in the order of GetWearEquipTypes.
  int dot = static_cast<int>(GreenPointHintType::Equip_Weapon);
  for (const int kind : GetWearEquipTypes()) {
    const auto& sn = m_now_char->sn;
    // A possible level counts in any case, a better piece only once the places are unlocked, a
    // star only once that feature is open. The namespace is spelled out for CheckBetterEquipExist
    // because the plain name would mean this method.
    const bool useful = CheckEquipLevelLess(kind, sn) ||
                        (unlocked && GameDataSystem::CheckBetterEquipExist(kind, sn)) ||
                        (stars && CheckEquipLessStar(kind, sn));
    object().GetComponent<RoleInfoSystem>()->SetGreenPointHint(dot++, useful);
  }
}

// ---- The window

void RoleInfoSystem_Equip::OnClick_ChangeEquip(Ref<SceneObject> place) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const int number = ToInt(place->name.substr(0, place->name.find('-')));  // "0-Weapon"
  if (CheckEquipSlotUnlock(true)) OpenChangeEquipWindow(GameDataSystem::GetWearEquipTypes().at(number));
}

void RoleInfoSystem_Equip::OpenChangeEquipWindow(int kind) {
  const auto kinds = GameDataSystem::GetWearEquipTypes();
  const auto found = std::ranges::find(kinds, kind);
  // A kind that is not among the places falls back to the first place.
  m_select_equip_pos = found == kinds.end() ? 0 : found - kinds.begin();
  nodeWearEquipWindow->SetActive(true);
  FillWindow();
}

void RoleInfoSystem_Equip::FillWindow() {
  const auto& worn = m_now_wear_equips[m_select_equip_pos];
  const std::size_t type = worn ? 0 : 1;
  for (std::size_t i = 0; i < windowWearType.size(); ++i) windowWearType[i]->SetActive(i == type);
  const auto bonds = GameDataSystem::GetKarmaEquipIds(m_now_char->sn);
  const auto is_worn = [this](int id) {
    return std::ranges::any_of(m_now_wear_equips, [=](const auto& equip) { return equip && equip->equip_id == id; });
  };
  // With a piece worn the list goes by sortName, highest first. With none worn, pieces that nobody
  // wears come before those on another hero, and sortName decides within each group.
  std::vector<Listed> listed;
  for (const auto& equip : GameDataSystem::GetWarehouseWeaponList(kind())) {
    const int id = equip->equip_id;
    // Marks a piece tied to this hero, unless he already wears one with the same equip_id; a
    // second copy of it is not marked.
    const bool bond = bonds && std::ranges::find(*bonds, id) != bonds->end() && !is_worn(id);
    // The worn piece has its own cell, nowUIWearEquip, and would otherwise show up twice.
    if (worn && equip->sn == worn->sn) continue;
    if (const auto data = WearEquipInterface::Describe(equip, worn, bond, true)) listed.push_back(data);
  }
  // Whoever wears nothing has the first one chosen for him: it is free, as the green dot means that.
  std::ranges::sort(listed, std::greater(),
                    [&](const auto& data) { return std::pair(!worn && !data->m_wear_char, data->sortName); });
  const auto& grid = gridWearType.at(type);
  grid->GetListData().assign(listed.begin(), listed.end());
  grid->Refresh();
  scrollWearType.at(type)->ResetPosition();

  const auto now = worn ? WearEquipInterface::Describe(worn, nullptr, false, false) : nullptr;
  if (now) nowUIWearEquip->Refresh(now);
  // The worn piece is chosen first, else the head of the list, else nothing. This comes after the
  // grid is filled, so that the new cells show the mark, and before the tip below, which appears
  // only if nothing could be selected.
  Select(now ? now : listed.empty() ? nullptr : listed.front());
  nodeSourceTip->SetActive(!m_selected);
  const auto write = [this](const char* label, const std::string& text) {
    nodeSourceTip->FindChild(label)->GetComponent<UILabel>()->SetText(text);
  };
  auto source = StringTable::GetStringByKey(IsArtifact() ? "SOURCE_TIP_ARTIFACT" : "SOURCE_TIP_EQUIP");
  // The table text carries its line breaks as "[br]".
  StringUtility::Replace(source, "[br]", "\n");
  write("Label - Tip", StringTable::GetStringByKey("SOURCE_TIP_NOT_WEAR_EQUIP"));
  write("Label - Source", source);
}

// The mark lives in the listed data, not in the cell. So the old data is cleared and the new one
// set before the cells are told to draw it. Null clears the selection and hides the button.
void RoleInfoSystem_Equip::Select(const Listed& listed) {
  if (m_selected) m_selected->select = false;
  m_selected = listed;
  if (listed) listed->select = true;
  for (const auto& cell : nodeWearEquipWindow->GetComponentsInChildren<WearEquipInterface>()) cell->ShowSelect();

  btnWearEquip->SetActive(static_cast<bool>(listed));
  // The same button puts on and takes off; which of the two it says depends on whether the
  // selected piece is the one worn in this place.
  const bool worn = listed && listed->m_equip_data == m_now_wear_equips[m_select_equip_pos];
  btnWearEquip->GetComponent<UISprite>()->SetSprite(worn ? "btn_paper" : "btn_gold");
  const char* text = worn ? "CHARACTER_66_EQUIPMENT_OFF" : "CHARACTER_66_EQUIPMENT";
  btnWearEquip->FindChild("Label - Text")->GetComponent<UILabel>()->SetText(LanguageStringTable::GetText(text));
  ShowWaysOn(listed ? listed->m_equip_data : nullptr);
}

void RoleInfoSystem_Equip::OnClick_SelectEquip(Ref<WearEquipInterface> cell) {
  if (cell->data()) Select(cell->data());
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
void RoleInfoSystem_Equip::OnClick_NowWearEquip() { OnClick_SelectEquip(nowUIWearEquip); }

// ---- On and off

void RoleInfoSystem_Equip::OnClick_WearEquip() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (!m_selected) return;
  const auto& equip = m_selected->m_equip_data;
  const bool take_off = equip == m_now_wear_equips[m_select_equip_pos];
  // The hero and his values are captured now: the values must be those before the change, and
  // another hero may be on the screen when the answer comes.
  const auto answer = [=, this, hero = m_now_char, before = GameDataSystem::GetEquipValuesInChar(m_now_char)](
                          const Row<WWWResponse>&, int code, const std::string&) {
    // On an error, or if the screen has been closed meanwhile, nothing is redrawn.
    if (code == 0 && object().active()) ShowChange(hero, before);
  };
  AppNetworkSystem::AddEquipToChar(m_now_char->sn, equip->sn, kind(), take_off ? 1 : 0, {this, answer});
}

void RoleInfoSystem_Equip::ShowChange(const Row<t_account_warehouse_char>& hero, const EquipValues& before) {
  const auto screen = object().GetComponent<RoleInfoSystem>();
  // Closed before the redraw, since Refresh would fill an open window again.
  OnClick_CloseWearWindow();
  screen->Refresh_Char(hero);
  const auto now = GameDataSystem::GetEquipValuesInChar(hero);
  std::vector<int> types, values;
  for (const int type :
       {ITEM_EFFECT::HP, ITEM_EFFECT::ATK, ITEM_EFFECT::DEF, ITEM_EFFECT::CRI, ITEM_EFFECT::ANTI_CRI}) {
    int place = 0;
    GameDataSystem::TryGetEquipValuesIndexByType(type, place);
    // Only what changed is listed: 120 before and 150 now shows 30, and taking the piece off again
    // shows -30.
    if (now.at(place) == before.at(place)) continue;
    types.push_back(type);
    values.push_back(now[place] - before[place]);
  }
  screen->plusValuesUI->Show(types, values);
}

// ---- To the workbench

// Only what would do something for the piece is offered.
void RoleInfoSystem_Equip::ShowWaysOn(const Equip& equip) {
  nodeGoToStrengthen->SetActive(static_cast<bool>(equip));
  if (!equip) return;
  // Artifacts are offered neither stars nor polishing, only levels.
  const bool stars = !IsArtifact() && GameDataSystem::IsOpen(TeachingDef::EQUIP_STAR) && CanHaveStar(equip);
  const bool polish =
      !IsArtifact() && GameConstant("unlock_refining_func") != 0 && equip->forging != GameConstant("equip_forging_max");
  btnGoToFunction.at(0)->SetActive(CanBeStrengthened(equip, IsArtifact()));
  btnGoToFunction.at(1)->SetActive(stars);
  btnGoToFunction.at(2)->SetActive(polish);
  // Polishing is offered even before its feature is open, and the button is drawn by that state; a
  // click then goes through IsOldEnough. The star button, by contrast, stays hidden until its
  // feature is open.
  ShowReady(btnGoToFunction[2]->GetComponent<UISprite>(), btnGoToFunction[2]->GetComponentInChildren<UILabel>(),
            GameDataSystem::IsOpen(TeachingDef::EQUIP_FORGE), "btn_paper");
  // Comes last, as the buttons above have just been switched on or off.
  gridGoToStrengthen->Reposition();
}

void RoleInfoSystem_Equip::OnClick_GoToStrengthen() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (CheckEquipSlotUnlock(true)) GoTo(STRENGTHEN_TYPE::STRENGTHEN);
}
void RoleInfoSystem_Equip::OnClick_GoToRefining() {
  if (!IsOldEnough(TeachingDef::EQUIP_FORGE)) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  GoTo(STRENGTHEN_TYPE::REFINING);
}
void RoleInfoSystem_Equip::OnClick_GoToStarUp() {
  if (!IsOldEnough(TeachingDef::EQUIP_STAR)) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  GoTo(STRENGTHEN_TYPE::STAR_UP);
}

// The required level itself is enough: for 30, a team at 30 passes, and one at 29 is told the
// level it needs.
bool RoleInfoSystem_Equip::IsOldEnough(TeachingDef feature) {
  const int level = GameDataSystem::LevelOf(feature);
  if (GameDataSystem::team_level() >= level) return true;
  ShowMessageBox(StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK", level));
  return false;
}

void RoleInfoSystem_Equip::GoTo(STRENGTHEN_TYPE type) {
  if (!m_selected) return;
  // Artifacts for attack and defence are sent under the one type ARTIFACT, other pieces under
  // their own kind; the sn tells the workbench which piece is meant.
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = static_cast<int>(type),
                                                 .iData = IsArtifact() ? int(ITEM_TYPE::ARTIFACT) : kind(),
                                                 .strData = m_selected->m_equip_data->sn});
  // This component sits on the screen's own object, so the whole screen closes and
  // RoleInfoSystem::OnDisable hides the preview and the background.
  object().SetActive(false);
}
