/*
 * Draws the star tab for one hero and takes him to his next star. Refresh stores the hero, writes
 * his numbers, weighs his pieces against the next step and picks the buttons to show. The click
 * handlers act on what Refresh left in m_bStrengthMax, m_bCanStrengthen and m_iCostStrengthen, so
 * it has to run before them. A star goes from OnClick_Strengthen, which opens the question,
 * through OnClick_ConfirmStrengthen, which checks the money and sends the request, to OnAnswer,
 * which has RoleInfoSystem refresh the hero and play the show.
 */
#include "game/heroes/RoleInfoSystem_Strengthen.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/battle/CharData.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(RoleInfoSystem_Strengthen)

namespace {

constexpr Colour kMax{0.69f, 0.42f, 0.07f, 1}, kCount{0.12f, 0.14f, 0.19f, 1};

using Cards::Write;

}  // namespace

void RoleInfoSystem_Strengthen::Awake() {
  m_roleInfoSystem = object().GetComponent<RoleInfoSystem>();
  m_spriteValue = UITools::GetComponentInChild<UIProgressBar>(&object(), "Sprite - Value");
  m_labelValue = UITools::GetComponentInChild<UILabel>(&object(), "Label - Value");
  m_btnStrength = object().FindChild("Btn - Strength");
  m_btnMagicPiece = object().FindChild("Btn - MagicPiece");
  constexpr int kEvolution = 1035;
  TeachingManager::RegisterTeachingFuncByID(kEvolution, {this, &RoleInfoSystem_Strengthen::OnClick_Evolution});
}

void RoleInfoSystem_Strengthen::OnEnable() {
  strengthenHint->SetActive(false);
  m_spHint->object().SetActive(false);
}

// ---- The next star

void RoleInfoSystem_Strengthen::CountPieces(int& owned, int& needed) {
  // Both start at 0 and stay there when there is no next step or no piece item. m_iCostStrengthen
  // is only written when a step exists, otherwise it keeps its former value.
  owned = needed = 0;
  if (const auto step = GameDataSystem::GetNextStar(*m_now_char)) {
    needed = step->pieces;
    m_iCostStrengthen = step->money;
  }
  const auto pieces = GameDataSystem::GetPiecesItem(std::to_string(GameDataSystem::GetCharPieceId(m_now_char->cid)));
  if (pieces) owned = pieces->numbers;
}

void RoleInfoSystem_Strengthen::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  Refresh_CharDetail();
  const auto highest = GameDataSystem::GetGameCostData("char_strengthen_max");
  // Without the table entry no hero counts as full, and the pieces alone decide.
  m_bStrengthMax = highest && hero->strengthen >= highest->_value;
  int owned = 0, needed = 0;
  CountPieces(owned, needed);
  m_bCanStrengthen = !m_bStrengthMax && owned >= needed;

  // can_pay asks for needed > 0 because without a next step 0 pieces would already count as
  // enough. With 30 of 50 pieces is_short shows HintBtn, with 50 of 50 can_pay shows
  // m_btnStrength.
  const bool can_pay = m_bCanStrengthen && needed > 0, is_short = !m_bStrengthMax && owned < needed;
  m_btnStrength->SetActive(can_pay);
  HintBtn->SetActive(is_short);
  constexpr int kMagicPiece = 170;
  m_btnMagicPiece->SetActive(is_short && GameDataSystem::CheckFunctionOpenFlag(kMagicPiece));
  // A full hero has no count to show, so the bar is set to its end and the rest is skipped.
  if (m_bStrengthMax) {
    m_spriteValue->SetValue(1);
    m_labelValue->SetText(StringTable::GetStringByKey("CHAR_STR_MAX_LEVEL_B"));
    m_labelValue->SetColour(kMax);
    return;
  }
  m_labelValue->SetText(StringUtility::StringFormat("{0} / {1}", owned, needed));
  m_labelValue->SetColour(kCount);
  // Guards the division. 30 of 50 pieces fill the bar to 0.6. The question's text is written here
  // as well, so it is ready before OnClick_Strengthen opens it.
  if (needed > 0) {
    m_spriteValue->SetValue(static_cast<float>(owned) / static_cast<float>(needed));
    Write(strengthenHint, "Label - HintText",
          StringTable::GetStringByKey("UI_CHAR_STRENGTHEN_HINT_TEXT", needed, m_iCostStrengthen));
  }
  if (can_pay) MenuSoundManager::PlaySound("UI_BREAKTHROUGH2");
}

void RoleInfoSystem_Strengthen::OnClick_Strengthen() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (m_bStrengthMax) return;
  if (m_bCanStrengthen) return strengthenHint->SetActive(true);
  m_roleInfoSystem->SetFlashWindowHintActive(StringTable::GetStringByKey("UI_PIECE_NOT_ENOUGH_HINT"), true);
}

void RoleInfoSystem_Strengthen::OnClick_CloseStrengthenHint() {
  strengthenHint->SetActive(false);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void RoleInfoSystem_Strengthen::OnClick_ConfirmStrengthen() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  strengthenHint->SetActive(false);
  // Exactly the price is enough. With less the purchase event goes out instead and no request is
  // sent.
  if (GameDataSystem::game_money() < m_iCostStrengthen) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = 1});
  // Has to come before the request: it stores the gains of the present star, and the show later
  // subtracts them from those of the new one.
  m_roleInfoSystem->SetValueByStrengthen(false);
  AppNetworkSystem::StrengthenChar(m_now_char->sn, {this, &RoleInfoSystem_Strengthen::OnAnswer});
}

void RoleInfoSystem_Strengthen::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // Any code but 1 ends here: no refresh and no show.
  if (code != 1) return;
  // The refresh goes first, since the show reads the hero's growth and must find the new star in
  // it.
  m_roleInfoSystem->Refresh_Char(m_now_char);
  m_roleInfoSystem->PlayStrengthenUp(m_now_char);
  constexpr int kStars = 12;
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kStars, 0);
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
}

// ---- Other ways on

void RoleInfoSystem_Strengthen::OnClick_ShowSourceWindow() {
  MenuSoundManager::PlaySound("SELECT2");
  const int piece = GameDataSystem::GetCharPieceId(m_now_char->cid);
  // A piece id of 0 means that there is nothing to look up, so no window opens.
  if (piece != 0) m_roleInfoSystem->ShowSourceStageHint(piece, 1, SourceHintType::charPiece);
}

void RoleInfoSystem_Strengthen::OnClick_MagicPiece() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (!m_bCanStrengthen) dispatchEvent(Event::SHOW_CHAR_MAGICPIECE_WINDOW);
}

void RoleInfoSystem_Strengthen::OnClick_Evolution() {
  dispatchEvent(Event::CHAR_INFO_HIDE);
  dispatchEvent(Event::EVOLUTION_SHOW, {.strData = m_now_char->sn});
}

void RoleInfoSystem_Strengthen::ShowHint(const std::string& content, float x, float y, float z) {
  // The hint is switched off while it is placed and made opaque, then on again, so one that is
  // already showing is activated anew at its new place.
  auto& hint = m_spHint->object();
  Write(&hint, "Label - UnlockConditon", content);
  hint.SetLocalPosition({x, y, z});
  hint.SetActive(false);
  m_spHint->SetAlpha(1);
  hint.SetActive(true);
}

// ---- The numbers

void RoleInfoSystem_Strengthen::Refresh_CharDetail() {
  const auto definition = GameDataSystem::GetCharacterDef(m_now_char->cid);
  m_FeatureTitle->SetText(LanguageStringTable::GetText("CHARACTER_70_FEATURE"));
  if (definition) m_FeatureContent->SetText(definition->feature);

  const auto& growth = m_Detail_GrowthList;
  const auto& values = m_Detail_CharacteristicList;
  std::size_t row = 0;
  for (const auto* list : {&growth, &values}) {
    int place = 0;
    for (const auto type : list->m_dataType) ShowDetail(row++, ++place, list->Obj_Detail, type);
  }
  // The second block hangs below the first, with room for two lines more than the first has rows.
  // With three growth rows and a step of 40 it stands 200 lower.
  const auto lines = static_cast<int>(growth.m_dataType.size()) + 2;
  values.Obj_Detail->SetLocalPosition(growth.Obj_Detail->localPosition() - Vec3(0, padding_hight * lines, 0));
}

void RoleInfoSystem_Strengthen::ShowDetail(std::size_t number, int place, const Ref<SceneObject>& list,
                                           CharDetailType type) {
  // charData() has to hold this hero's values by now; it is read without a check.
  const auto& values = *m_roleInfoSystem->charData();
  const auto growth = GameDataSystem::Get_Growth_Values(m_now_char->cid, m_now_char->rank, m_now_char->strengthen);
  const int master_level = GameDataSystem::m_account_master_level ? GameDataSystem::m_account_master_level->lv : 0;
  auto master = Lookup(GameDataSystem::m_master_level_data_dict, master_level);
  // A level that is not in the table gets a default row, so that the bonuses below can still be
  // added up.
  if (!master) master = MakeRow<t_master_level_data>();
  const auto weapons = GameDataSystem::GetAccountMagicWeaponValues(m_now_char->guid);

  struct Detail {
    const char* title;
    float value;
    int bonus = 0;  // of the value, what the account's master level and magic weapons bring
  };
  // Looked up by CharDetailType, so the entries must stand in the order of that enum: a new kind
  // needs its line at the same place in both. The factors turn fractions into shown numbers, such
  // as a cooldown value of 0.125 into 12.5.
  const std::array details{
      Detail{"CHARACTER_43_HP", growth->hp},
      Detail{"CHARACTER_41_ATKGROWTH", growth->atk},
      Detail{"CHARACTER_42_DEF", growth->def},
      Detail{"CHARACTER_07_HP", values.m_hp_max_final, master->hp + weapons[0]},
      Detail{"CHARACTER_06_ATK", values.m_atk_final, master->atk + weapons[2]},
      Detail{"CHARACTER_05_DEF", values.m_def_final, master->def + weapons[4]},
      Detail{"CHARACTER_53_CDR", values.m_cdr_final * 100, master->cdr + weapons[9]},
      Detail{"CHARACTER_54_CRI", values.m_cri_plus * 100, master->cri + weapons[8]},
      Detail{"CHARACTER_55_ANTI_CRI", values.m_anti_cri * 100, master->anti_cri + weapons[10]},
      Detail{"CHARACTER_56_BREAK_ARMOR", values.m_break_armor * 10000, master->break_armor + weapons[21]},
      Detail{"CHARACTER_57_REV", values.m_rev_final},
      Detail{"CHARACTER_58_SPD", values.m_rev_final},
  };
  const auto& detail = details.at(static_cast<std::size_t>(type));

  // Rows are made once and reused by later refreshes. Numbers come in order from 0, so a missing
  // row is always the next one to append. It stays under the list it was copied into.
  if (number >= m_Detail_List.size()) m_Detail_List.push_back(Copy(Hide_Detail_List, list));
  const auto& row = m_Detail_List.at(number);
  Write(row, "SubTitle - Label", LanguageStringTable::GetText(detail.title));
  // Rounds to two decimals: 12.3456 becomes 1234.56, then 1235, then 12.35.
  Write(row, "SubValue - Label", Number(std::round(detail.value * 100.0) / 100));
  // Without a bonus the label is still written, or a reused row would keep the old one.
  Write(row, "SubGrowthvalue - Label", detail.bonus > 0 ? "+" + Number(detail.bonus) : "");
  row->SetLocalPosition({-padding_weight, -padding_hight * place, 0});
  row->SetActive(true);
}
