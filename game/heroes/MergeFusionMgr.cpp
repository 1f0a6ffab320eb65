/*
 * Shows what an item is put together from, and has it put together. m_process is the path from the
 * item first asked for to the one on show, its last entry; Enter lengthens it and
 * OnClick_ProcessFusion cuts it back, and Show then rebuilds the window from the game data. A
 * merge goes from OnClick_Merge through the answer and PlayMerge to
 * Listener_MergeFusionShineFinished, with m_bLockByAnim holding off clicks during the show.
 */
#include "game/heroes/MergeFusionMgr.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameEventManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MergeFusionMgr)

namespace {

constexpr int kPathShown = 4;  // its last steps
constexpr int kMostSteps = 4;  // that a dot looks ahead

// Reads what follows the first underscore, so Fusion3_2 gives 2. Without an underscore npos + 1
// wraps to 0 and the whole name is read.
int NumberOf(const Ref<SceneObject>& cell) { return ToInt(cell->name.substr(cell->name.find('_') + 1)); }

// Whether one can be made of what is held.
bool CanBeMade(int material, int steps) {
  const auto recipe = Lookup(GameDataSystem::m_merge_fusion_data, material);
  // What has no recipe of its own may still come from pieces.
  if (!recipe || recipe->fusion_ids.empty()) return GameDataSystem::ShowGreenHintByCheckFusion_Piece(material, 1);
  for (std::size_t i = 0; i < recipe->fusion_ids.size(); ++i) {
    const int id = recipe->fusion_ids[i];
    const auto held = GameDataSystem::GetFusionItem(std::to_string(id));
    if (!held) return false;
    // A short material is followed into its own recipe until no steps are left. The limit would
    // end the search even if recipes led round in a circle.
    if (held->numbers < recipe->numbers[i] && (steps == 0 || !CanBeMade(id, --steps))) return false;
  }
  return true;
}

}  // namespace

void MergeFusionMgr::Awake() {
  // Lessons go through the same methods as clicks, so the lock and the range checks hold for them
  // too; the one for equipping calls its callback directly.
  const auto lesson = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, action});
  };
  lesson(TeachingFuncID::CLICK_HIDE_STAR_UP_INFO, [this] { OnClick_Close(); });
  lesson(TeachingFuncID::CLICK_FUSION_ITEN_SUB_1, [this] { Enter(0); });
  lesson(TeachingFuncID::CLICK_MERGE_STAR_UP_ITEN, [this] { OnClick_Merge(); });
  lesson(TeachingFuncID::CLICK_EQUIP_STAR_UP_ITEN, [this] { equipFusionCallback(); });
}

// Whoever leaves during the show finds it done.
void MergeFusionMgr::OnDisable() {
  // Refresh doesn't clear the lock, so without this clicks would still be refused at the next
  // opening. The callback runs only if a merge was on show.
  if (std::exchange(m_bLockByAnim, false)) mergeFusionCallback();
}

void MergeFusionMgr::Refresh(int char_level, int fusion_id, int number) {
  m_now_char_level = char_level;
  // Drops any longer path. A length of 1 marks the item that was first asked for.
  m_process = {{fusion_id, number}};
  Show();
}

// ---- What is shown

void MergeFusionMgr::Show() {
  animMain->object().SetActive(false);
  animNodeFusion->SetActive(false);
  m_sub_fusions.clear();
  m_sub_cells.clear();
  m_cost_merge_money = 0;
  labelLockLevel->SetText("");
  const auto [id, number] = m_process.back();
  const auto item = GameDataSystem::GetItemDef(id);
  // The order counts: ShowMaterials fills m_sub_fusions, which can_be_made reads right after.
  // Without an item record it isn't called, and both are false.
  const bool ready = item && ShowMaterials(), can_be_made = !m_sub_fusions.empty(), is_pledge = m_process.size() == 1;
  ShowPath();
  nodeMergeInfo->SetActive(can_be_made);
  mainFusion->object().SetActive(can_be_made);
  btnMerge->SetActive(can_be_made);
  btnMerge->GetComponent<UIButton>()->SetClickable(ready);
  UITools::GetComponentInChild<UISprite>(btnMerge, "Sprite - Frame")
      ->SetSprite(ready ? "btn_noframe03" : "btn_noframe02_a");
  // The cost shows only when the merge can go ahead; otherwise the lock label has its place, empty
  // unless a level is missing.
  const bool costs = ready && m_cost_merge_money > 0;
  nodeCost->SetActive(costs);
  labelLockLevel->object().SetActive(!costs);
  fusionSourceHint->object().SetActive(item && !can_be_made);
  if (!item) return;
  // Without materials the source hint stands in for the recipe, and nothing below applies.
  if (!can_be_made) return fusionSourceHint->SetItemDetail(id, number);

  mainFusion->Refresh(item, 1);
  UITools::GetComponentInChild<UISprite>(&mainFusion->object(), "Sprite - Frame")
      ->SetSprite(item->sub_type == ITEM_TYPE::RANK_UP_FUSION ? "syn_pad_on" : "daypresent_pad_on");
  UITools::GetComponentInChild<UILabel>(nodeCost, "Label - Value")->SetText(Number(m_cost_merge_money));
  // id_tag is read as the level needed: with a tag of 20, a hero at level 15 gets the text with 20
  // in it. Materials further along the path aren't held to a level.
  if (is_pledge && m_now_char_level < item->id_tag) {
    const auto text = LanguageStringTable::GetText("CHARACTER_22_EQUIP_FUSION_LOCK_LEVEL");
    labelLockLevel->SetText(StringUtility::StringFormat(text, item->id_tag));
  }
  if (is_pledge && GameDataSystem::GetWarehouseFusionItemAmount(id) >= number) equipFusionCallback();
}

// Takes the needs from the recipe or, failing that, from the one kind of piece that turns into the
// item, which costs no money and is counted in another stock. held runs index for index with
// m_sub_fusions. True only if each material is there in full and has an item record.
bool MergeFusionMgr::ShowMaterials() {
  const int id = m_process.back().id;
  const auto recipe = Lookup(GameDataSystem::m_merge_fusion_data, id);
  const auto piece = Lookup(GameDataSystem::m_piece_to_fusion_dict, id);
  std::vector<int> held;
  if (recipe && !recipe->fusion_ids.empty()) {
    m_cost_merge_money = recipe->money;
    for (std::size_t i = 0; i < recipe->fusion_ids.size(); ++i) {
      m_sub_fusions.push_back({recipe->fusion_ids[i], recipe->numbers[i]});
      held.push_back(GameDataSystem::GetWarehouseFusionItemAmount(recipe->fusion_ids[i]));
    }
  } else if (piece) {
    m_sub_fusions.push_back({piece->guid, piece->int_tag});
    held.push_back(GameDataSystem::GetWarehousePiecesItemAmount(std::to_string(piece->guid)));
  }
  const auto count = m_sub_fusions.size();
  // Each layout serves one count: 3 materials switch on uiMergeFusion[2] and use its cells
  // Fusion3_1 to Fusion3_3. With no materials, or more than the largest layout takes, all roots
  // are off.
  for (std::size_t i = 0; i < uiMergeFusion.size(); ++i) uiMergeFusion[i]->FindChild("root")->SetActive(i + 1 == count);
  if (count == 0 || count > uiMergeFusion.size()) return false;
  bool ready = true;
  for (std::size_t i = 0; i < count; ++i) {
    const auto name = "Fusion" + std::to_string(count) + "_" + std::to_string(i + 1);
    const auto& cell = m_sub_cells.emplace_back(uiMergeFusion[count - 1]->FindChild(name));
    ShowMaterial(cell, m_sub_fusions[i], held[i]);
    ready &= held[i] >= m_sub_fusions[i].number && GameDataSystem::GetItemDef(m_sub_fusions[i].id);
  }
  return ready;
}

void MergeFusionMgr::ShowMaterial(const Ref<SceneObject>& cell, const Need& need, int held) {
  const auto item = GameDataSystem::GetItemDef(need.id);
  if (!item) return;
  const bool is_short = held < need.number;
  cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(item, 1);
  const auto amount = StringUtility::StringFormat(is_short ? "[B8402F]{0}[-]/{1}" : "{0}/{1}", held, need.number);
  UITools::GetComponentInChild<UILabel>(cell, "Label - Amount")->SetText(amount);
  const auto dot = cell->FindChild("GreenPointHints " + std::to_string(NumberOf(cell)));
  // The search through recipes stands last, so it runs only for materials that are short and
  // aren't pieces.
  dot->SetActive(is_short && item->item_type != ITEM_TYPE::PIECE && CanBeMade(need.id, kMostSteps));
}

void MergeFusionMgr::ShowPath() {
  // On a path of 6, first is 2: cells 3 to 6 are shown, and cell 3 has no arrow because nothing
  // before it is visible.
  const int length = static_cast<int>(m_process.size()), first = std::max(length - kPathShown, 0);
  for (const auto& cell : gridProcessFusion->object().children()) {
    const int i = NumberOf(cell.get()) - 1;
    cell->SetActive(i >= first && i < length);
    if (i < first || i >= length) continue;
    cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(GameDataSystem::GetItemDef(m_process[i].id), 1);
    Cards::Show(UITools::GetComponentInChild<UISprite>(cell.get(), "Sprite - Arrow"), i > first);
  }
  gridProcessFusion->Reposition();
  nodeFusionPlusValues->SetActive(length == 1);
}

// ---- Along the path

void MergeFusionMgr::OnClick_ProcessFusion(Ref<SceneObject> cell) {
  // Cell 2 on a path of 4 leaves 2 entries, so the second item is on show again. The last cell
  // changes nothing, and a negative number becomes a huge one in the cast and is refused.
  const auto step = static_cast<std::size_t>(NumberOf(cell));
  if (m_bLockByAnim || step < 1 || step >= m_process.size()) return;
  m_process.resize(step);
  Show();
}

// Cells count from 1, materials from 0. A cell number of 0 wraps to a huge index, which Enter
// refuses.
void MergeFusionMgr::OnClick_SubFusion(Ref<SceneObject> cell) { Enter(NumberOf(cell) - 1); }

void MergeFusionMgr::Enter(std::size_t material) {
  // Each step needs a cell of its own in the grid, so the path stops growing when they run out.
  const bool has_room = m_process.size() < gridProcessFusion->object().children().size();
  if (m_bLockByAnim || !has_room || material >= m_sub_fusions.size()) return;
  // Has to happen before Show, which clears the list that the entry comes from.
  m_process.push_back(m_sub_fusions[material]);
  Show();
}

// ---- Putting together

void MergeFusionMgr::OnClick_Merge() {
  if (m_bLockByAnim) return;
  // Too little money leads to the offer to buy some, and no request is sent.
  if (GameDataSystem::game_money() < m_cost_merge_money)
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  AppNetworkSystem::MergeFusion(m_process.back().id, {this, &MergeFusionMgr::OnAnswer});
}

void MergeFusionMgr::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  // If the window was closed before the answer came, there is no show and the callback runs at
  // once.
  if (object().active()) return StartRoutine(PlayMerge());
  mergeFusionCallback();
}

// The materials fly into what they make, which shines.
Routine MergeFusionMgr::PlayMerge() {
  constexpr float kFlight = 0.35f;
  // Stays set when the routine ends: the shine is still playing, and its listener or OnDisable
  // lifts the lock.
  m_bLockByAnim = true;
  animNodeFusion->SetActive(true);
  for (std::size_t i = 0; i < animFusions.size(); ++i) {
    auto& flying = animFusions[i]->object();
    // Flyers beyond the number of materials are hidden, as they may be left from a larger recipe.
    flying.SetActive(i < m_sub_cells.size());
    if (i >= m_sub_cells.size()) continue;
    animFusions[i]->Refresh(GameDataSystem::GetItemDef(m_sub_fusions[i].id), 1);
    flying.SetPosition(m_sub_cells[i]->position());
    // The goal is converted into the space of animNodeFusion, while the start is set from the
    // cell's own position.
    TweenPosition::Begin(flying, kFlight, animNodeFusion->ToLocal(mainFusion->object().position()));
  }
  co_await Seconds(kFlight);
  animNodeFusion->SetActive(false);
  animMain->object().SetActive(true);
  animMain->PlayFromStart();
}

void MergeFusionMgr::Listener_MergeFusionShineFinished() {
  m_bLockByAnim = false;
  // What was made is a material of the entry before it, so the path goes back there; the first
  // entry stays.
  if (m_process.size() > 1) m_process.pop_back();
  mergeFusionCallback();
  // Comes after the callback and the step back, so the window shows the new state. Back at the
  // first item, it may go straight on to equipFusionCallback if enough is held.
  Show();
}
