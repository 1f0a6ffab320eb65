// The tab of stars: corners of the hero's ticket light the next one. Below it stands what he can do in numbers.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/heroes/RoleInfoSystem.h"

struct WWWResponse;

// Holds one hero at a time. The flags and the cost are worked out in Refresh and merely read by
// the click handlers, so whatever changes pieces or stars must lead to another Refresh.
class RoleInfoSystem_Strengthen : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_Strengthen, RoleInfoTab)
  enum class CharDetailType {
    // The order counts: ShowDetail uses the value as an index into its table of titles and
    // numbers.
    HP_GROWTH,
    ATK_GROWTH,
    DEF_GROWTH,
    HP,
    ATK,
    DEF,
    CDR,
    CRI,
    ANTI_CRI,
    BREAK_ARMOR,
    REV,
    SPD
  };
  // One block of numbers: a heading object and the kinds to list under it, from top to bottom.
  struct Detail_Item {
    RECORD(Detail_Item)
    FIELD(Ref<SceneObject>, Obj_Detail);  // the rows stand below it
    FIELD(std::vector<CharDetailType>, m_dataType);
  };
  FIELD(Ref<SceneObject>, strengthenHint);  // asks before it costs
  FIELD(Ref<SceneObject>, HintBtn);         // where to get corners
  FIELD(Ref<UILabel>, m_FeatureTitle);
  FIELD(Ref<UILabel>, m_FeatureContent);
  // Copied once for each row that is still lacking.
  FIELD(Template<SceneObject>, Hide_Detail_List);
  FIELD(Detail_Item, m_Detail_GrowthList);
  FIELD(Detail_Item, m_Detail_CharacteristicList);
  FIELD(Ref<UISprite>, m_spHint);
  // Height of one line; row 3 of a block stands 120 below its heading.
  FIELD(int, padding_hight) = 40;
  // How far the rows are moved to the left of their heading.
  FIELD(int, padding_weight) = 300;
  CHILDREN("Sprite - Value", "Label - Value", "Btn - Strength", "Btn - MagicPiece");

  OPERATION(OnClick_Strengthen);
  OPERATION(OnClick_ConfirmStrengthen);
  OPERATION(OnClick_CloseStrengthenHint);
  OPERATION(OnClick_ShowSourceWindow);
  OPERATION(OnClick_MagicPiece);
  OPERATION(OnClick_Evolution);
  OPERATION(Press_ShowLight, Ref<SceneObject> light) { light->SetActive(true); }
  OPERATION(Release_HideLight, Ref<SceneObject> light) { light->SetActive(false); }
  void ShowHint(const std::string& content, float x, float y, float z);

  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CloseWindows() override { strengthenHint->SetActive(false); }

 private:
  void Awake() override;
  void OnEnable() override;
  void CountPieces(int& owned, int& needed);
  void Refresh_CharDetail();
  void ShowDetail(std::size_t row, int place, const Ref<SceneObject>& list, CharDetailType type);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  Ref<RoleInfoSystem> m_roleInfoSystem;
  Row<t_account_warehouse_char> m_now_char;
  // Money for the next star, kept from the last step that was found.
  int m_iCostStrengthen = 0;
  bool m_bStrengthMax = false;
  // Enough pieces and not full. Money is not part of it and is checked when he confirms.
  bool m_bCanStrengthen = false;
  Ref<UIProgressBar> m_spriteValue;
  Ref<UILabel> m_labelValue;
  Ref<SceneObject> m_btnStrength;
  Ref<SceneObject> m_btnMagicPiece;
  // The rows of both blocks in one sequence, growth first. They are kept for reuse and the list
  // never shrinks.
  std::vector<Ref<SceneObject>> m_Detail_List;
};
