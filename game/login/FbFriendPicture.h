// A friend who can be invited: a picture and a name, to be ticked.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/login/FaceBookUtil.h"

class FbFriendPicture : public Component {
  COMPONENT(FbFriendPicture, Component)
  FIELD(Ref<UITexture>, uiTexture);
  FIELD(Ref<UISprite>, uiPlusIcon);
  FIELD(Ref<UISprite>, uiMask);
  FIELD(Ref<UISprite>, uiStamp);
  FIELD(Ref<UILabel>, uiLabel);
  OPERATION(OnClick_SelectPicture);

  Row<FriendInfo> friendInfo;  // none: an empty place on the last page
  void RefreshFriendInfo();
  void RefreshFriendInfo(const Row<FriendInfo>& info);
};
