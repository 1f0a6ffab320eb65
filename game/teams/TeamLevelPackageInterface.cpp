/*
 * Draws a card in the list of parcels. RefreshPackageUI has to come first, because it stores the
 * record whose level RefreshCanBuy reads.
 */
#include "game/teams/TeamLevelPackageInterface.h"

#include "engine/ui/UITapArea.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/LanguageStringTable.h"

REGISTER(TeamLevelPackageInterface)

void TeamLevelPackageInterface::ShowIcon(const std::string& icon, const Ref<UISprite>& sprite,
                                         const Ref<UITexture>& texture) {
  sprite->SetSprite(icon);
  // Asking for the sprite after setting it tells whether the name was found. If not, the texture
  // takes its place and loads the picture.
  const bool in_atlas = sprite->sprite();
  sprite->object().SetActive(in_atlas);
  texture->object().SetActive(!in_atlas);
  if (!in_atlas) Cards::Load(texture, icon);
}

void TeamLevelPackageInterface::RefreshPackageUI(const Row<t_team_level_package_data>& row) {
  info = row;
  // Cards are reused, and one that stood for a pair before would otherwise keep its second parcel.
  // The list adds that again where there is one.
  info_2 = nullptr;
  labelRequestLevel->SetText(LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(row->team_level));
  labelPackageName->SetText(row->name);
  ShowIcon(row->icon, spriteIcon, textureIcon);
}

void TeamLevelPackageInterface::RefreshCanBuy(bool can_buy) {
  labelLookPackage->object().SetActive(can_buy);
  for (const auto& mark : {canNotBuy_1, canNotBuy_2, alreadyBuy}) mark->SetActive(!can_buy);
  buttonCollider->GetComponent<UITapArea>()->SetEnabled(can_buy);
  // Being too low only dims the card. A team at 12 sees a parcel for 20 greyed but can still tap
  // it; a bought one has full colour but takes no taps.
  const bool out_of_reach = can_buy && GameDataSystem::team_level() < info->team_level;
  const Colour colour = out_of_reach ? Colour(0.43f, 0.40f, 0.36f, 1) : Colour(1);
  spriteIcon->SetColour(colour);
  textureIcon->SetColour(colour);
  TurnFramColor(colour);
  labelLookPackage->SetText(LanguageStringTable::GetText("TEAM_LEVEL_PK_09_LOOK"));
}

void TeamLevelPackageInterface::TurnFramColor(const Colour& colour) {
  for (const auto& frame : ColorMgr) frame->SetColour(colour);
}
