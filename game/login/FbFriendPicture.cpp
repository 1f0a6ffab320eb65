/*
 * Shows one friend as a cell with picture, name and tick, and redraws it from friendInfo after
 * each click. The invited and selected flags live in the shared row, so a tick outlasts the cell's
 * being given another friend.
 */
#include "game/login/FbFriendPicture.h"

#include "game/app/GameEventManager.h"
#include "game/login/DevFacebookTools.h"
#include "game/net/GameEventDef_net.h"

REGISTER(FbFriendPicture)

void FbFriendPicture::RefreshFriendInfo(const Row<FriendInfo>& info) {
  friendInfo = info;
  RefreshFriendInfo();
}

void FbFriendPicture::RefreshFriendInfo() {
  object().SetActive(friendInfo != nullptr);
  if (!friendInfo) return;
  // no_portrait keeps a friend without a picture from being asked for again at each redraw.
  if (!friendInfo->portrait && !friendInfo->no_portrait) {
    dispatchEvent(GameEventDef::SHOW_NETWORK_INDICATOR);
    DevFacebookTools::Instance->LoadTextureFromInfo(friendInfo);
  }
  uiTexture->SetTexture(friendInfo->portrait);
  uiLabel->SetText(friendInfo->name);
  const bool marked = friendInfo->invited || friendInfo->selected;
  uiMask->object().SetActive(marked);
  uiStamp->object().SetActive(marked);
  uiPlusIcon->object().SetActive(!marked);
}

void FbFriendPicture::OnClick_SelectPicture() {
  if (!friendInfo) return;
  if (!friendInfo->invited) friendInfo->selected = !friendInfo->selected;
  RefreshFriendInfo();
}
