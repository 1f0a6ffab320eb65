/*
 * Registers ItemInfoUnit with the engine and gives bodies to its drawing calls: the Refresh
 * overloads, which take a row of an item, hero, reward or package or plain numbers, and the
 * setters for single parts such as icon, stars and amount. Each body is empty, so a call leaves
 * the widget as it was and reads none of its arguments, whether a row is null or not.
 */
#include "game/inventory/ItemInfoUnit.h"

#include "engine/assets/SceneCompletion.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/ui/Cards.h"
#include "game/ui/ListUITools.h"

REGISTER(ItemInfoUnit)
SPARE_WIDGETS(ItemInfoUnit);

void ItemInfoUnit::Refresh(const Row<t_item_data>&, int) {}
void ItemInfoUnit::Refresh(const Row<t_item_data>&, const std::string&, int) {}
void ItemInfoUnit::Refresh(const Row<t_character_data>&, int) {}
void ItemInfoUnit::Refresh(const Row<t_reward_currency>&) {}
void ItemInfoUnit::Refresh(const Row<t_reward_char>&) {}
void ItemInfoUnit::Refresh(const Row<t_reward_item>&) {}
void ItemInfoUnit::Refresh(const Row<t_reward_package>&) {}
void ItemInfoUnit::Refresh(int, int, int, const std::string&) {}
void ItemInfoUnit::Refresh_Fore_Feats(int) {}
void ItemInfoUnit::Copy(const Ref<ItemInfoUnit>&) {}
void ItemInfoUnit::SetIcon(const std::string&) {}
void ItemInfoUnit::SetStar(int) {}
void ItemInfoUnit::SetShine(bool) {}
void ItemInfoUnit::SetPiece(const Row<t_item_data>&, bool) {}
void ItemInfoUnit::SetDescLabel(const std::string&, bool) {}
void ItemInfoUnit::SetSkillShader(bool) {}
void ItemInfoUnit::SetNameAndAmount(const std::string&, int) {}
void ItemInfoUnit::SetNumPadActive(bool) {}
