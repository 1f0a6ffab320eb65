// Blank corners take the name of a hero who lacks some for his next star.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "engine/world/Animation.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/heroes/RoleInfoSystem.h"

struct WWWResponse;

class RoleInfoSystem_MagicPiece : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_MagicPiece, RoleInfoTab)
  FIELD(Ref<SceneObject>, m_nodeMagicPieceWindow);
  FIELD(Ref<UILabel>, m_pieceNumberLabel);
  FIELD(Ref<UILabel>, m_charIconAmount);
  FIELD(Ref<UILabel>, m_barValueLabel);
  FIELD(Ref<UIProgressBar>, m_magicPieceBar);
  FIELD(Ref<ItemInfoUnit>, m_magicPieceItem);
  FIELD(Ref<CharInfoUnit>, m_charInfoItem);
  FIELD(Ref<SceneObject>, m_spriteMask);  // there are none
  FIELD(Ref<Animation>, m_addCharPieceAnim);

  OPERATION(OnClick_OnceKey) { Convert(0); }
  OPERATION(OnClick_TenthKey) { Convert(1); }
  OPERATION(OnClick_MagicPieceCloseWindow) { CloseWindows(); }
  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CloseWindows() override { m_nodeMagicPieceWindow->SetActive(false); }

 private:
  void Awake() override;
  void Update() override;
  void Convert(int total_tag);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  Row<t_account_warehouse_char> m_nowChar;
  Row<t_item_data> m_magicPiece;  // of his rank
  int m_pieceNumbers = 0;
  int m_char_PieceAmount = 0;
  int m_char_PieceNeedAmount = 0;
  int m_resultLimitNumber = 0;  // how many may still be converted for this star
};
