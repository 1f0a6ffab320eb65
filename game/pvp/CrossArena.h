// What the pages of the Six-Street Fair share.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

namespace CrossArena {

int SignUpLevel();  // of the team; the fair's shop opens then, too
bool IsUnlocked();

std::string Rules();
void ShowPrizes(const std::vector<Ref<UISprite>>& icons, const std::vector<Ref<UILabel>>& amounts);
std::string TextWithLevel(const char* id);

void OpenShop();  // over the page, which has hidden itself

}  // namespace CrossArena
