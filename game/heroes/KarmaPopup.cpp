/*
 * Fills a window from the hero or item that the pressed unit holds, with a frame added for skills.
 * The window has to contain the children named here.
 */
#include "game/heroes/KarmaPopup.h"

#include "game/app/UITools.h"

namespace KarmaPopup {

void Show(const Ref<SceneObject>& window, const Ref<ItemInfoUnit>& pressed) {
  const auto label = [&](const char* name) { return UITools::GetComponentInChild<UILabel>(window, name); };
  const auto hero = pressed->refreshVal<t_character_data>();
  const auto item = pressed->refreshVal<t_item_data>();
  window->SetActive(true);
  window->GetComponentInChildren<ItemInfoUnit>()->Copy(pressed);
  label("m_labelName")->SetText(hero ? hero->c_name : item ? item->c_name : "");

  std::string tip = "NOT_DEFINE";
  if (hero) tip = hero->description;
  // Bonuses noted on the pressed unit take the place of the item's own description.
  if (item) tip = pressed->m_karmaAdds.empty() ? item->description : pressed->m_karmaAdds;
  label("Label - Tip")->SetText(tip);
  // Off by default; a caller that wants it switches it on afterwards.
  label("Label - IsExist")->object().SetActive(false);
  const bool is_skill = item && item->item_type == ITEM_TYPE::SPELL;
  const auto frame = UITools::GetComponentInChild<UISprite>(window, "Sprite - SkillFrame");
  frame->object().SetActive(is_skill);
  // An id_tag of 3 gives skill_frame03.
  if (is_skill) frame->SetSprite("skill_frame0" + std::to_string(item->id_tag));
}

}  // namespace KarmaPopup
