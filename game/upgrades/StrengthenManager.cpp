#include "game/upgrades/StrengthenManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/heroes/CharInfoUnit.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(Strengthen_BaseUI)
REGISTER(StrengthenManager)
REGISTER(StrengthenDirector)
REGISTER(StrengthenOptionMenuUI)

namespace {

constexpr std::array kKinds{ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC, ITEM_TYPE::ARTIFACT};
constexpr int kStarUpLesson = 114, kRefiningLesson = 106;
constexpr float kTabWidth = 202;

}  // namespace

// ---- The bench

Ref<Strengthen_BaseUI> StrengthenManager::ScreenOf(STRENGTHEN_TYPE type, int kind) const {
  const bool artifact = type == STRENGTHEN_TYPE::STRENGTHEN && kind == ITEM_TYPE::ARTIFACT;
  const auto slot = static_cast<std::size_t>(type);
  const auto screen = artifact ? mainArtifactUI : slot < mainEquipUI.size() ? mainEquipUI[slot] : nullptr;
  return screen ? screen->GetComponent<Strengthen_BaseUI>() : nullptr;
}

void StrengthenManager::Refresh(STRENGTHEN_TYPE type, int kind, const std::string& sn) {
  if (!ScreenOf(type, ITEM_TYPE::WEAPON)) type = STRENGTHEN_TYPE::STRENGTHEN;
  m_type = type;
  PlaceTabs();
  const auto found = std::ranges::find(kKinds, kind);
  OnSelect_Tab(tabs.at(found == kKinds.end() ? 0 : found - kKinds.begin()));
  if (sn.empty()) return;
  constexpr std::array kEvents{Event::STRENGTHEN_UI_SHOW, Event::REFINING_UI_SHOW, Event::REFINING_UI_SHOW,
                               Event::EQUIP_STARUP_UI_SHOW};
  if (type != STRENGTHEN_TYPE::ENCHANT) {
    dispatchEvent(kEvents[static_cast<std::size_t>(type)], {.iData = kind, .strData = sn});
  }
}

// From the right to the left.
void StrengthenManager::PlaceTabs() {
  int shown = 0;
  for (std::size_t i = tabs.size(); i-- > 0;) {
    const bool offered = m_type != STRENGTHEN_TYPE::STAR_UP && ScreenOf(m_type, kKinds[i]) &&
                         (m_type == STRENGTHEN_TYPE::STRENGTHEN || kKinds[i] != ITEM_TYPE::ARTIFACT);
    tabs[i]->SetActive(offered);
    if (!offered) continue;
    const Vec3 place = tabs[i]->localPosition();
    tabs[i]->SetLocalPosition({-kTabWidth * static_cast<float>(shown++), place.y, place.z});
  }
  spriteTabFrame->SetAlpha(shown > 0 ? 1 : 0);
  if (shown > 0) spriteTabFrame->SetSize(kTabWidth * static_cast<float>(shown) + 31, spriteTabFrame->height());
}

void StrengthenManager::OnSelect_Tab(Ref<SceneObject> tab) {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    const bool selected = tabs[i] == tab;
    tabs[i]->GetComponent<UISprite>()->SetSprite(selected ? "btn_06_pressed" : "btn_06_normal");
    if (selected) OnSelect_StrengthKind(kKinds[i]);
  }
}

void StrengthenManager::OnSelect_StrengthKind(int kind) {
  static const std::map<int, std::string> kNames{{ITEM_TYPE::WEAPON, "WEAPON"},
                                                 {ITEM_TYPE::ARMOR, "ARMOR"},
                                                 {ITEM_TYPE::ACC, "ACC"},
                                                 {ITEM_TYPE::ARTIFACT, "ARTIFACT"}};
  const bool changed = std::exchange(m_kind, kind) != kind;
  const bool stars = m_type == STRENGTHEN_TYPE::STAR_UP;
  const std::string title =
      m_type == STRENGTHEN_TYPE::REFINING ? "BAGGAGE_POWERUP"
      : m_type == STRENGTHEN_TYPE::ENCHANT
          ? "CAP_FOLD_IN"
          : (stars ? "STRENGTHEN_TITLE_STAR_UP_" : "STRENGTHEN_TITLE_STRENGTHEN_") + kNames.at(kind);
  LabelTitle->SetText(LanguageStringTable::GetText(title));
  const auto screen = ScreenOf(m_type, kind);
  if (screen == m_curr_strengthen_ui && !changed) return;
  if (m_curr_strengthen_ui && screen != m_curr_strengthen_ui) m_curr_strengthen_ui->HideMenu();
  m_curr_strengthen_ui = screen;
  if (screen) screen->ShowMenu();
}

void StrengthenManager::OnDisable() {
  HideEquipChar();
  if (const auto screen = std::exchange(m_curr_strengthen_ui, nullptr)) screen->HideMenu();
}

// Beside the thing, towards the middle.
void StrengthenManager::ShowEquipChar(const Row<t_account_warehouse_char>& hero, const Ref<SceneObject>& anchor) {
  auto& card = equipCharUnit->object();
  card.SetActive(static_cast<bool>(hero));
  if (!hero) return;
  card.SetPosition(anchor->position());
  const Vec3 place = card.localPosition();
  card.SetLocalPosition({place.x + (place.x > 0 ? -150 : 150), place.y, place.z});
  equipCharUnit->Refresh(hero);
}
void StrengthenManager::HideEquipChar() { equipCharUnit->object().SetActive(false); }

// ---- Its window

void StrengthenDirector::Awake() {
  Listen(this, Event::STRENGTHEN_UI_MAIN_SHOW, &StrengthenDirector::Open);
  Listen(this, Event::STRENGTHEN_UI_MAIN_HIDE, &StrengthenDirector::HideMenu);
}

void StrengthenDirector::Open(GameEvent& evt) {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  strengthenMgr->Refresh(static_cast<STRENGTHEN_TYPE>(evt.id), evt.iData, evt.strData);
}

void StrengthenDirector::ShowMenu() {
  object().SetActive(true);
  strengthenMgr->Refresh(strengthenMgr->type(), strengthenMgr->kind());
}

// ---- The choice

void StrengthenOptionMenuUI::Awake() {
  Listen(this, Event::STRENGTHEN_UI_OPTION_SHOW, &StrengthenOptionMenuUI::ShowMenu);
  const auto lesson = [this](TeachingFuncID id, STRENGTHEN_TYPE type) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, [=, this] { OnSelect_Strengthen(type); }});
  };
  lesson(TeachingFuncID::OPEN_STRENGTH_MENU, STRENGTHEN_TYPE::STRENGTHEN);
  lesson(TeachingFuncID::OPEN_FORGING_MENU, STRENGTHEN_TYPE::REFINING);
  lesson(TeachingFuncID::OPEN_EQUIP_STAR_UP_MENU, STRENGTHEN_TYPE::STAR_UP);
}

void StrengthenOptionMenuUI::ShowMenu() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  const int polish = GameDataSystem::GetUnlockLevel(kRefiningLesson);
  const int stars = GameDataSystem::GetUnlockLevel(kStarUpLesson), level = GameDataSystem::team_level();
  m_objLock.at(0)->SetActive(!GameDataSystem::CheckChallengeStageUnlock());
  m_objLock.at(1)->SetActive(level < polish);
  m_objLock.at(2)->SetActive(level < stars);
  const auto from = StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK");
  m_labelDescription.at(0)->SetText(StringTable::GetStringByKey("UI_CHALLENGE_STAGE_UNLOCK_HINT"));
  m_labelDescription.at(1)->SetText(StringUtility::StringFormat(from, std::to_string(polish)));
  m_labelDescription.at(2)->SetText(StringUtility::StringFormat(from, std::to_string(stars)));
}

void StrengthenOptionMenuUI::OnClick_Strengthen(Ref<SceneObject> node) {
  constexpr std::array kNodes{"Node - Strengthen", "Node - Forging", "Node - Enchant", "Node - StarUp"};
  MenuSoundManager::PlaySound("SELECT2");
  const auto found = std::ranges::find(kNodes, node->name);
  if (found != kNodes.end()) OnSelect_Strengthen(static_cast<STRENGTHEN_TYPE>(found - kNodes.begin()));
}

void StrengthenOptionMenuUI::OnSelect_Strengthen(STRENGTHEN_TYPE type) {
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = static_cast<int>(type)});
  HideMenu();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
