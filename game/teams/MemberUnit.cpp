/*
 * Writes a hero's values into whichever widgets a card's layout has. The setters are independent
 * of each other and can be called in any order; those that touch a widget directly test it for
 * null first.
 */
#include "game/teams/MemberUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(MemberUnit)
SPARE_WIDGETS(MemberUnit);

void MemberUnit::SetMemberActive(bool active) { (m_MemberData ? *m_MemberData : object()).SetActive(active); }
void MemberUnit::SetCharName(const std::string& name) { Cards::Write(m_CharName, name); }
void MemberUnit::SetCharLV(int star, int level, int maxLevel) {
  if (m_CharLV) ListUITools::SetCharLevel(m_CharLV, star, level, maxLevel);
}
void MemberUnit::SetCharExpBar(float exp, bool isLevelMax) {
  if (!m_CharExpBar) return;
  // The bar counts as full only at the highest level and with exp at 1 or more. The flag is set
  // before Set is called.
  m_CharExpBar->isMax = isLevelMax && exp >= 1;
  m_CharExpBar->Set(exp);
}
void MemberUnit::SetCharPlus(int plus) {
  // Zero or less hides the label; 3 is written as "+3".
  Cards::Show(m_CharPlus, plus > 0);
  if (plus > 0) Cards::Write(m_CharPlus, "+" + Number(plus));
}
void MemberUnit::SetCharIcon(const std::string& picture) {
  // An empty name leaves the picture as it was.
  if (!picture.empty()) Cards::Load(m_CharIcon, picture);
}
// In spite of the name, true shows the mark and false hides it.
void MemberUnit::HideAddNewMember(bool shown) { Cards::Show(m_AddMember, shown); }
void MemberUnit::SetCharType(int element) {
  Cards::Show(m_CharType, element != 0);
  // The zero is fixed text, so element 3 gives "icon_type_03".
  if (element != 0 && m_CharType) m_CharType->SetSprite("icon_type_0" + std::to_string(element));
}
void MemberUnit::SetCharStars(const std::string& sn) {
  if (m_CharStar) ListUITools::SetRankStar(m_CharStar, sn);
}
void MemberUnit::SetCharSkillsIcon(const std::vector<std::string>& normal, const std::vector<std::string>& passive) {
  if (!m_CharSkill) return;
  m_CharSkill->SetCharSkillsIcon(normal, passive, {});
  for (std::size_t i = 0; i < m_CharSkill->m_Skills.size(); ++i) {
    const auto back = UITools::GetComponentInChild<UISprite>(m_CharSkill->m_Skills[i], "Skill - bg");
    // Normal skills fill the first slots. With 2 of them, slots 0 and 1 get "slot_02" and the rest
    // "slot_03", even those that stay empty.
    if (back) back->SetSprite(i < normal.size() ? "slot_02" : "slot_03");
  }
}
void MemberUnit::SetCharKarma(const Ref<SceneObject>& marks, const Row<t_account_warehouse_char>& hero) {
  ListUITools::SetKarma(marks, GameDataSystem::GetKarmaAchievesByChar(hero));
}
