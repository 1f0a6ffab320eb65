// Plays a fight that the server has already decided: both leaders, then how it ended.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/artifacts/PlayAFQuicklyResultUI.h"
#include "game/inventory/ItemInfoUnit.h"

class ArtifactQuickFightManager : public Component {
  COMPONENT(ArtifactQuickFightManager, Component)
  FIELD(Ref<SceneObject>, m_animeFight);
  FIELD(Ref<Animation>, m_animeFight_anime);
  FIELD(Ref<SceneObject>, m_animeFightWinOne);
  FIELD(Ref<SceneObject>, m_animeFihgtLose);
  FIELD(Ref<UITexture>, m_textureAtk);
  FIELD(Ref<UITexture>, m_textureDef);
  FIELD(Ref<UILabel>, m_labelAtkName);
  FIELD(Ref<UILabel>, m_labelDefName);
  FIELD(Ref<UILabel>, m_labelAtkInfo);
  FIELD(Ref<UILabel>, m_labelDefInfo);
  FIELD(Ref<UISprite>, m_SelfForceIcon);
  FIELD(Ref<UISprite>, m_OtherForceIcon);
  FIELD(Ref<SceneObject>, m_objAllConfirm);
  FIELD(Ref<UILabel>, m_labelWinResult);
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_ItemInfoUnit_Array);
  FIELD(Ref<PlayAFQuicklyResultUI>, m_TenMatchWindow);
  FIELD(std::string, m_UIType) = "Artifact";  // "Force" shows how duels of the forces' war begin

  OPERATION(OnFightAnimeEnd);
  OPERATION(OnForceWarFightAnimeEnd) { dispatchEvent(Event::FORCE_WAR_ANIMATION_END); }
  OPERATION(OnWinAnimeEnd);
  OPERATION(OnClick_EndFightWin);
  OPERATION(OnClick_EndFightLose);
  OPERATION(OnClick_GoToStrengthenEquip) { GoTo(2); }
  OPERATION(OnClick_GoToStrengthenChar) { GoTo(26); }
  OPERATION(OnClick_GoToSummomChar) { GoTo(18); }

 protected:
  void Awake() override;
  void OnDestroy() override;

 private:
  void QuickFightShow(GameEvent& evt);
  void ShowInfo(const std::string& guid, int piece);
  void PvpResultMode_One();
  void RefreshGetItem();
  void GoTo(int screen);
  void Close();

  bool m_bFight_win_flag = false;
  bool m_bGet_piece_flag = false;
  std::string m_match_logs;
  std::string m_strOtherName;
  bool m_locked = false;
};
