/*
 * Fills one lord's icon from a record that may be null. Texture, colours and texts are set anew on
 * each call, so nothing of an earlier lord stays.
 */
#include "game/campaign/MapLordIconUnit.h"

#include "engine/ui/Markup.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"

REGISTER(MapLordIconUnit)

void MapLordIconUnit::Refresh(const Row<t_chapter_lords_records>& lord, bool open) {
  const auto hero = lord ? GameDataSystem::GetCharacterDef(lord->cid) : nullptr;
  textureIcon->Load(lord ? GameDataSystem::GetCharHeadTexName(lord->cid) + "_h" : "QVMZ0000_h");
  textureIcon->SetColour(open ? Colour(1) : Colour(0.5f, 0.5f, 0.5f, 1));
  // With no hero to go by, the frame takes the tint of rank 1.
  spriteFrame->SetColour(ListUITools::GetCharRankTintColor(hero ? hero->rank : 1));
  labelTitle->SetText(StringTable::GetStringByKey("CHAPTER_LORD_TOP_TITLE"));
  const auto nobody = StringTable::GetStringByKey(open ? "CHAPTER_LORD_READY_TO_FIGHT" : "CHAPTER_LORD_NO_OPEN");
  // A lord without a username is shown like a vacant place.
  labelName->SetText(lord && !lord->username.empty() ? Markup::Harmless(lord->username) : nobody);
}
