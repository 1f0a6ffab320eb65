/*
 * Lets the player choose an artifact, pick others as its food and send both to the server.
 * m_bSelect_main decides what a click in the list means: the artifact to grow, or food for it.
 * Each change to m_subs ends in a redraw that adds up the food's worth and previews the level it
 * would give. Add guards the limits for single clicks and for the button that fills up with low
 * ranks. While m_bAnimPlaying is set, clicks are ignored.
 */
#include "game/upgrades/Strengthen_Artifact.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/ReadyButton.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(Strengthen_Artifact)

namespace {

constexpr int kLow = 3;  // the highest rank of odds and ends

// An artifact without a definition counts as rank 0, so it sorts first among the odds and ends.
int RankOf(const Row<t_account_warehouse_equip>& artifact) {
  const auto item = GameDataSystem::GetItemDef(artifact->equip_id);
  return item ? item->rank : 0;
}
bool IsAtMost(const t_account_warehouse_equip& artifact) { return artifact.equip_level >= GameDataSystem::MAX_LEVEL(); }
Row<t_account_warehouse_equip> GetArtifact(const std::string& sn) {
  return GameDataSystem::GetEquip(sn, ITEM_TYPE::EQUIP_ARTIFACT);
}

}  // namespace

void Strengthen_Artifact::Awake() {
  Listen(this, Event::STRENGTHEN_UI_SHOW, [this](GameEvent& evt) {
    // Other kinds share this event, and a screen that is not up must not take the choice.
    if (evt.iData == ITEM_TYPE::ARTIFACT && object().active()) SelectMain(GetArtifact(evt.strData));
  });
}

void Strengthen_Artifact::ShowMenu() {
  Strengthen_FeedUI::ShowMenu();
  // HideMenu stops the routines, so a feeding that was cut short could leave its flag and its
  // flashes on.
  m_bAnimPlaying = false;
  animSubItemInLight->SetActive(false);
  for (const auto& flash : animSubItem) flash->SetActive(false);
  Release();
}

void Strengthen_Artifact::HideMenu() {
  StopRoutines();
  m_ListMask->SetActive(false);
  Strengthen_FeedUI::HideMenu();
}

// ---- Which one

void Strengthen_Artifact::OnClick_Release() {
  if (m_bAnimPlaying) return;
  MenuSoundManager::PlaySound("SELECT2");
  Release();
}

void Strengthen_Artifact::Release() {
  m_main = nullptr;
  m_subs.clear();
  // Goes with the cleared m_main: while nothing is chosen, a click must choose the main artifact
  // and not food.
  m_bSelect_main = true;
  animReselectSpell->SetActive(false);
  ShowMain();
}

void Strengthen_Artifact::OnClick_ReSelectMainSpellBook() {
  if (m_bAnimPlaying) return;
  MenuSoundManager::PlaySound("SELECT2");
  // m_main and its food stay until another is picked. The mask has to go, since an artifact that
  // is fully grown covers the list with it; ShowMain would put it back, so just the list is drawn.
  m_bSelect_main = true;
  animReselectSpell->SetActive(true);
  m_ListMask->SetActive(false);
  ShowList();
}

void Strengthen_Artifact::SelectMain(const Equip& artifact) {
  const auto item = artifact ? GameDataSystem::GetItemDef(artifact->equip_id) : nullptr;
  // Leaves an earlier choice as it was, also when the artifact or its definition is not found.
  if (!item || item->sub_type == ITEM_TYPE::ARTIFACT_EXP) return;  // that is only food
  m_main = artifact;
  m_subs.clear();
  m_bSelect_main = false;
  animReselectSpell->SetActive(false);
  ShowMain();
}

void Strengthen_Artifact::ShowList() {
  List<Equip> listed;
  for (const auto& artifact : GameDataSystem::GetWarehouseArtifactList()) {
    // One at the highest level can't be chosen to grow, but it is still listed as food. The main
    // artifact is in neither list.
    if (artifact != m_main && !(m_bSelect_main && IsAtMost(*artifact))) listed.push_back(artifact);
  }
  WarehouseListUIManager::Keys selected;
  // Refresh gets the serials too, so that food already picked stays marked in the new list.
  for (const auto& sub : m_subs) selected.push_back(sub->sn);
  uiListGenerator->Refresh(listed, selected);
  m_NodeNoArtifact->SetActive(listed.empty());
}

void Strengthen_Artifact::ShowMain() {
  ShowDetail(static_cast<bool>(m_main));
  m_ListMask->SetActive(m_main && IsAtMost(*m_main));
  ShowList();
  if (!m_main) return;
  mainArtifact->GetComponentInChildren<WarehouseUnit>()->Refresh(m_main);
  UITools::GetComponentInChild<UILabel>(mainArtifact, "labelName")
      ->SetText(GameDataSystem::GetItemDef(m_main->equip_id)->c_name);
  nodeBtnStrengthen->SetActive(!IsAtMost(*m_main));
  ShowSubs();
}

// ---- What it is fed with

Strengthen_Artifact::Worth Strengthen_Artifact::WorthOf(const Equip& food) const {
  const auto item = GameDataSystem::GetItemDef(food->equip_id), main = GameDataSystem::GetItemDef(m_main->equip_id);
  if (!item || !main) return {};
  // Food made for this has a fixed worth: with an int_tag of 100 and an id_tag of 5 it gives 100
  // and costs 500.
  if (item->sub_type == ITEM_TYPE::ARTIFACT_EXP) return {item->int_tag, item->id_tag * item->int_tag};
  const auto row = Lookup(GameDataSystem::m_strengthen_data_artifact, Join("-", main->rank, item->rank));
  if (!row) return {};
  // The base for the two ranks, plus a percentage of what the food itself has taken in. With exp
  // 200, inherit_exp 50 and 300 taken in, that is 200 + 150 = 350; at money 3 it costs 1050.
  const int exp = row->exp + row->inherit_exp * food->strengthen_exp / 100;
  return {exp, row->money * exp};
}

Strengthen_Artifact::Worth Strengthen_Artifact::WorthOfAll() const {
  Worth all;
  for (const auto& sub : m_subs) {
    const auto worth = WorthOf(sub);
    all.exp += worth.exp;
    all.money += worth.money;
  }
  return all;
}

// The state after adding exp to what the main artifact already has; 0 gives the present state.
Row<Exp_Set> Strengthen_Artifact::StateWith(int exp) const {
  return GameDataSystem::Get_Artifact_ItemExpState(m_main->Get_id_tag(), m_main->strengthen_exp,
                                                   m_main->strengthen_exp + exp);
}
bool Strengthen_Artifact::IsLocked() const { return !GameDataSystem::m_CheckArtLevelLess(m_main); }
std::string Strengthen_Artifact::LockHint() const {
  return LanguageStringTable::GetText("STRENGTHEN_ARTIFACT_CONDITION", StateWith(0)->next_lockLevel);
}

void Strengthen_Artifact::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  const auto artifact = GetArtifact(sn);
  if (m_bAnimPlaying || !artifact) return;
  MenuSoundManager::PlaySound("SELECT2");
  // From here on m_main is set: Release raises the flag when it clears m_main, and SelectMain
  // lowers it once there is an artifact.
  if (m_bSelect_main) return SelectMain(artifact);
  // A second click takes the food out again. One whose equip_char_sn is not "0" is not free and is
  // passed over.
  if (const auto selected = std::ranges::find(m_subs, artifact); selected != m_subs.end()) {
    m_subs.erase(selected);
    uiListGenerator->OnSelectUI(sn, false);
  } else if (artifact->equip_char_sn == "0") {
    Add(artifact, true);
  }
  ShowSubs();
}

// What overflows the last level that is allowed is still taken, but nothing after it.
bool Strengthen_Artifact::Add(const Equip& food, bool tell) {
  if (m_subs.size() >= kMostSubs || IsAtMost(*m_main)) return false;
  const auto refuse = [tell](const std::string& reason) {
    if (tell) ShowMessageBox(reason);
    return false;
  };
  if (IsLocked()) return refuse(LockHint());
  const int selected = WorthOfAll().exp;
  // The state with the food picked so far and the state with this one added; the limits below
  // compare the two.
  const auto now = StateWith(selected);
  const auto next = StateWith(selected + WorthOf(food).exp);
  if (selected > 0 && now->target_level >= GameDataSystem::MAX_LEVEL()) {
    return refuse(StringTable::GetStringByKey("STR_ARTIFACT_MAX_LEVEL"));
  }
  // With 500 taken in, 100 picked and a target of 700, 600 falls short, so the food is taken
  // whatever it overflows. With 300 picked the target is passed, and the food is refused if the
  // team is below the level that the next state asks for. The first food skips both tests.
  if (selected > 0 && m_main->strengthen_exp + selected >= now->target_all_exp &&
      GameDataSystem::team_level() < next->target_LockLevel) {
    return refuse(LanguageStringTable::GetText("UI_EQUIP_ARTIFACT_WILL_LOCK_LEVEL_HINT",
                                               next->itemLimitLevel_lockByTeamLevel, next->target_level,
                                               next->target_LockLevel));
  }
  m_subs.push_back(food);
  uiListGenerator->OnSelectUI(food->sn, true);
  return true;
}

void Strengthen_Artifact::OnClick_SubArtifact(Ref<WarehouseUnit> cell) {
  // Cells and m_subs share their index. A cell that is not found gives the end, which the next
  // line turns away along with empty cells.
  const auto slot = static_cast<std::size_t>(std::ranges::find(subArtifact, cell) - subArtifact.begin());
  if (m_bAnimPlaying || slot >= m_subs.size()) return;
  MenuSoundManager::PlaySound("SELECT2");
  // Before the erase, because the serial is read from the entry that goes.
  uiListGenerator->OnSelectUI(m_subs[slot]->sn, false);
  m_subs.erase(m_subs.begin() + static_cast<int>(slot));
  ShowSubs();
}

// The lowest ranks first.
std::vector<Strengthen_Artifact::Equip> Strengthen_Artifact::OddsAndEnds() const {
  std::vector<Equip> low;
  for (const auto& artifact : GameDataSystem::GetWarehouseArtifactList()) {
    const bool is_free = artifact != m_main && artifact->equip_char_sn == "0";
    if (is_free && RankOf(artifact) <= kLow && std::ranges::find(m_subs, artifact) == m_subs.end()) {
      low.push_back(artifact);
    }
  }
  // Stable, so artifacts of one rank keep their order in the warehouse.
  std::ranges::stable_sort(low, {}, RankOf);
  return low;
}

// As far as they are of use.
void Strengthen_Artifact::OnClick_SelectLowRank() {
  if (m_bAnimPlaying || !m_main || m_bSelect_main) return;
  MenuSoundManager::PlaySound("SELECT2");
  // Higher ranks go first, so that their places and their worth are free for the low ones. Low
  // ranks picked by hand stay.
  std::erase_if(m_subs, [&](const Equip& sub) {
    if (RankOf(sub) <= kLow) return false;
    uiListGenerator->OnSelectUI(sub->sn, false);
    return true;
  });
  for (const auto& artifact : OddsAndEnds()) {
    // The first refusal ends the filling. It is told just when nothing is picked yet; otherwise
    // the player sees what did go in.
    if (!Add(artifact, m_subs.empty())) break;
  }
  ShowSubs();
}

void Strengthen_Artifact::ShowSubs() {
  for (std::size_t i = 0; i < subArtifact.size(); ++i) {
    subArtifact[i]->object().SetActive(i < m_subs.size());
    if (i < m_subs.size()) subArtifact[i]->Refresh(m_subs[i]);
  }
  if (!m_main) return;
  const auto worth = WorthOfAll();
  const auto state = StateWith(worth.exp);
  // At the highest level the lock no longer matters, and the text for that level wins over the
  // hint.
  const bool at_most = IsAtMost(*m_main), locked = !at_most && IsLocked();
  labelCost->SetText(Number(worth.money));
  spriteExpValue->SetFillAmount(state->percent);
  m_EXP->SetActive(!at_most && !locked);
  labelExpValue->SetText(at_most  ? StringTable::GetStringByKey("STR_ARTIFACT_MAX_LEVEL")
                         : locked ? LockHint()
                                  : Number(state->now_exp) + " / " + Number(state->target_exp));
  ShowValues(m_main->equip_level, at_most ? m_main->equip_level : state->next_level);
  const auto show_ready = [](const Ref<SceneObject>& button, bool ready, const char* sprite) {
    ShowReady(button->GetComponent<UISprite>(), button->GetComponentInChildren<UILabel>(), ready, sprite);
  };
  // A locked artifact looks ready even without food, because a click then answers with the hint.
  show_ready(nodeBtnStrengthen, locked || !m_subs.empty(), "btn_gold");
  show_ready(object().FindChild("Button - OnClick_SelectLowRank"), !OddsAndEnds().empty(), "btn_paper");
}

// ---- What the next level brings

void Strengthen_Artifact::ShowValues(int level, int next_level) {
  const bool at_most = IsAtMost(*m_main);
  ShowLine(0, StringTable::GetStringByKey("STRENGTHEN_LV_STRING"), std::to_string(level),
           at_most ? StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX") : std::to_string(next_level),
           at_most || next_level > level);
  // The level is changed on a copy, so that the values of both levels can be compared and m_main
  // keeps its own.
  const auto next = m_main->Copy();
  next->equip_level = next_level;
  const auto now_values = GameDataSystem::GetEquipValue(m_main), next_values = GameDataSystem::GetEquipValue(next);
  const auto row = Lookup(GameDataSystem::m_strengthen_artifact_value, Join("-", m_main->equip_id, next_level));
  const std::array types{row ? row->type_1 : 0, row ? row->type_2 : 0, 0};
  for (std::size_t i = 0; i < types.size(); ++i) {
    int place = 0;
    const auto key = EquipDesLabel::m_DesDict.find(types[i]);
    const bool known = GameDataSystem::TryGetEquipValuesIndexByType(types[i], place);
    if (!known || key == EquipDesLabel::m_DesDict.end()) {
      // Emptied, or the values of the artifact shown before would stay.
      ShowLine(i + 1, "", "", "", false);
      continue;
    }
    ShowLine(i + 1, StringTable::GetStringByKey(key->second), EquipDesLabel::Number(types[i], now_values.at(place)),
             EquipDesLabel::Number(types[i], next_values.at(place)), next_values.at(place) > now_values.at(place));
  }
}

// ---- Feeding

void Strengthen_Artifact::OnClick_Strengthen() {
  if (m_bAnimPlaying || !m_main) return;
  // Comes before the test for food, so the hint appears even when nothing is picked.
  if (IsLocked()) return ShowMessageBox(LockHint());
  if (m_subs.empty()) return;
  MenuSoundManager::PlaySound("SELECT2");
  if (GameDataSystem::game_money() < WorthOfAll().money)
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  // The request has a fixed number of places: with two picked, the first two hold their serials
  // and the rest stay "0". Add keeps m_subs within kMostSubs, so the copy can't run past the end.
  std::vector<std::string> sns(kMostSubs, "0");
  std::ranges::transform(m_subs, sns.begin(), [](const Equip& sub) { return sub->sn; });
  AppNetworkSystem::StrengthenArtifact(m_main->sn, sns, {this, &Strengthen_Artifact::OnAnswer});
}

void Strengthen_Artifact::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // On failure the food stays picked and can be sent again.
  if (code <= 0) return;
  // Counted before the clearing, as the animation needs to know how many cells were filled. The
  // food is dropped even if the screen has closed meanwhile.
  const auto count = m_subs.size();
  m_subs.clear();
  if (object().active()) PlayFeeding({subArtifact, animSubItem, animSubItemInLight}, count);
}

void Strengthen_Artifact::OnClick_JumpToHuntArtifact() {
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_HIDE);
  dispatchEvent(Event::ARTIFACT_FIGHT_MENU_SHOW);
}
