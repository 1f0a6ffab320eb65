/*
 * Fills the window about one hero. SetRoleInfo writes how many of his pieces are held, has
 * Refresh_Char fill in the rest by his cid, and sets up the model. While the window is enabled the
 * back callback leads to HideItemSourceHint, and OnDisable takes it away again.
 */
#include "game/heroes/GetRoleInfoMenuManager.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/UIModel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/StringUtility.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/ui/MenuManager.h"

REGISTER(GetRoleInfoMenuManager)

// The way back leads out of this window first.
void GetRoleInfoMenuManager::OnEnable() {
  MenuManager::RegisterBackCallback(this, {this, &GetRoleInfoMenuManager::HideItemSourceHint});
}
void GetRoleInfoMenuManager::OnDisable() {
  MenuManager::RegisterBackCallback(nullptr, {});
  m_isAdventure = false;  // the way home hides it, too
}

void GetRoleInfoMenuManager::SetRoleInfo(int item_id, int amount, const std::string& cid, bool bFlag_Light) {
  const int owned = GameDataSystem::GetWarehousePiecesItemAmount(std::to_string(item_id));
  // Coloured only when an amount is asked for and reached: 20 of 20 is, 19 of 20 and 5 of 0 are
  // not.
  const char* format = amount > 0 && owned >= amount ? "[C4E08A]{0} / {1}[-]" : "{0} / {1}";
  m_pieceText->SetText(StringUtility::StringFormat(format, owned, amount));
  // An amount of 0 can't be divided by, so the bar then keeps its earlier value. 15 owned of 60
  // give 0.25.
  if (amount != 0) m_pieceSpriteValue->SetValue(static_cast<float>(owned) / static_cast<float>(amount));

  Refresh_Char(cid);
  const auto model = targetTexture->GetComponentInChildren<UIModel>();
  if (!model) return;
  model->SetModel(cid);
  model->SetColour(bFlag_Light ? Colour(1) : Colour(0.125f, 0.125f, 0.125f, 1));
}

void GetRoleInfoMenuManager::Refresh_Char(const std::string& cid) {
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  if (!hero) return;
  m_LableCharName->SetText(GameDataSystem::GetCharNameColorByCidAndRank(cid, 0) + "\n" +
                           LanguageStringTable::GetText("CHARACTER_23_Talent") + ": " + std::to_string(hero->talent));
  spriteElementBall->SetSprite("type_iconball0" + std::to_string(hero->element));
  spriteLight->SetColour(ListUITools::GetCharRankTintColor(hero->rank));
  skillInfoUnit->Refresh(hero, nullptr, true, false);
  karmaInfoUnit->Refresh_Info(hero);
  godWeaponInfoUnit->Refresh_Info(hero);
  godWeaponInfoUnit->PlaceBelow(karmaInfoUnit);
  // Closes the pages left open for the hero before.
  OnClose_DetailInfo();
}

void GetRoleInfoMenuManager::OnSelect_Button(Ref<SceneObject> button) {
  for (std::size_t i = 0; i < m_detailInfo.size(); ++i) {
    // Pages and buttons pair by index, so there must be a button for each page, or at() throws. A
    // null button ends the test early and closes every page.
    m_detailInfo[i]->SetActive(button && m_selectButton.at(i)->name == button->name);
    const auto list = m_detailInfo[i]->FindChild("Panel - List");
    if (const auto view = list ? list->GetComponent<UIScrollView>() : nullptr) view->ResetPosition();
  }
}

void GetRoleInfoMenuManager::HideItemSourceHint() {
  // The flag has to be read before the object is switched off, because OnDisable clears it.
  if (std::exchange(m_isAdventure, false) && MenuManager::instance) MenuManager::instance->BackToLastPopupMenu();
  object().SetActive(false);
}
