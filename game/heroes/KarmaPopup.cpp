#include "game/heroes/KarmaPopup.h"

#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/ui/UITools.h"

namespace KarmaPopup {

bool IsOwned(const Ref<ItemInfoUnit>& cell) {
  if (const auto hero = cell->refreshVal<t_character_data>()) return GameDataSystem::GetCharByCid(hero->cid) != nullptr;
  const auto item = cell->refreshVal<t_item_data>();
  return item && GameDataSystem::CheckEquipExist(item->guid, item->sub_type);
}

void Show(const Ref<SceneObject>& window, const Ref<ItemInfoUnit>& pressed) {
  const auto label = [&](const char* name) { return UITools::GetComponentInChild<UILabel>(window, name); };
  const auto hero = pressed->refreshVal<t_character_data>();
  const auto item = pressed->refreshVal<t_item_data>();
  window->SetActive(true);
  window->GetComponentInChildren<ItemInfoUnit>()->Copy(pressed);
  label("m_labelName")->SetText(hero ? hero->c_name : item ? item->c_name : "");

  std::string tip = "NOT_DEFINE";
  if (hero) tip = hero->description;
  if (item) tip = pressed->m_karmaAdds.empty() ? item->description : pressed->m_karmaAdds;
  label("Label - Tip")->SetText(tip);

  constexpr Colour kOwned{0.31f, 0.54f, 0.23f, 1}, kMissing{0.48f, 0.42f, 0.31f, 1};
  const bool is_skill = item && item->item_type == ITEM_TYPE::SPELL, owned = IsOwned(pressed);
  const auto exist = label("Label - IsExist");
  exist->object().SetActive((hero || item) && !is_skill);
  exist->SetText(StringTable::GetStringByKey(owned ? "INVENTORY" : "NOT_INVENTORY"));
  exist->SetColour(owned ? kOwned : kMissing);
  const auto frame = UITools::GetComponentInChild<UISprite>(window, "Sprite - SkillFrame");
  frame->object().SetActive(is_skill);
  if (is_skill) frame->SetSprite("skill_frame0" + std::to_string(item->id_tag));
}

}  // namespace KarmaPopup
