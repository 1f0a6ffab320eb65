/*
 * Registers CharInfoUnit and defines its Refresh overloads and setters with empty bodies. Whatever
 * hero, friend, sender, picture or number comes in, nothing is stored or shown by them, and calls
 * may come in any order.
 */
#include "game/heroes/CharInfoUnit.h"

#include "engine/assets/SceneCompletion.h"
#include "game/growth/StarUpFusionUnit.h"
#include "game/heroes/CharCapabilityUnit.h"
#include "game/missing/ui.h"

REGISTER(CharInfoUnit)
SPARE_WIDGETS(CharInfoUnit);

// The type of the Row decides which overload is taken, so a caller must pass a typed one. No body
// looks into its Row, so an empty one makes no difference.
void CharInfoUnit::Refresh(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::Refresh(const Row<t_account_friends_info>&) {}
void CharInfoUnit::Refresh(const Row<t_sender_info>&) {}
void CharInfoUnit::Refresh(const Row<t_character_data>&, bool) {}
void CharInfoUnit::Refresh_SetBossElementHint(const Row<t_account_warehouse_char>&, int) {}
void CharInfoUnit::SetName(const std::string&, int, int) {}
// The numbers are not checked against a range, since no setter here reads them.
void CharInfoUnit::SetLevel(int, int, int) {}
void CharInfoUnit::SetStar(int) {}
void CharInfoUnit::SetStar2(int, int) {}
void CharInfoUnit::SetFightPoint(const std::string&) {}
void CharInfoUnit::SetStrength(int) {}
void CharInfoUnit::SetHeadTex(const std::string&) {}
void CharInfoUnit::SetIcon(const std::string&) {}
void CharInfoUnit::SetHeadNameTex(const std::string&, int) {}
void CharInfoUnit::SetExp(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::SetSkill(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::SetKarma(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::SetCapability(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::SetStarUpFusion(const Row<t_account_warehouse_char>&) {}
void CharInfoUnit::SetLight(int) {}
void CharInfoUnit::SetBossElementHint(int, int) {}
