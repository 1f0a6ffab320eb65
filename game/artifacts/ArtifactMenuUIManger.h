// Artifacts: which corners of them the player has, how they become whole, and who else has the missing ones.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/artifacts/ArtifactItem.h"
#include "game/artifacts/ArtifactMatchTeam.h"
#include "game/artifacts/ArtifactPieceItem.h"
#include "game/artifacts/FusionArtifactWindowMgr.h"
#include "game/net/WWWResponse.h"
#include "game/ui/MenuManager.h"

// Runs the artifacts' screen, with one board for putting corners together and one for raiding
// players or computer teams for a missing corner. In a raid ChoosePiece notes the corner,
// ShowMatch draws or shows the opponents, Fight asks what must be asked, and StartMatch sends the
// request. The result goes out as an event to ArtifactQuickFightManager. What must outlive this
// screen, such as the chosen corner and the drawn opponents, is kept in GameDataSystem and not
// here.
class ArtifactMenuUIManger : public Component {
  COMPONENT(ArtifactMenuUIManger, Component)
  enum class UI_MODE { NONE, FUSION, MATCH };
  using Six = std::array<Ref<SceneObject>, 6>;
  FIELD(Ref<SceneObject>, m_ArtifactFusion);
  FIELD(Ref<SceneObject>, m_ArtifactFusion_BT);
  FIELD(Ref<SceneObject>, m_ArtifactMatch);
  FIELD(Ref<SceneObject>, m_ArtifactMatch_BR);
  FIELD(Ref<SceneObject>, m_ArtifactIllustration);
  // The list, and the board of one of them.
  FIELD(Ref<UIGrid>, m_grid);
  FIELD(Ref<UITexture>, m_FusionArtifactIcon);
  FIELD(Ref<UILabel>, m_FusionArtifactName);
  FIELD(std::array<Ref<ArtifactPieceItem>, 6>, m_Pieces);
  FIELD(Ref<SceneObject>, m_FusionBtn);
  FIELD(Ref<SceneObject>, m_NoFusionBtn);
  FIELD(Ref<SceneObject>, m_nodeTips);
  FIELD(Ref<FusionArtifactWindowMgr>, m_FusionWindow);
  FIELD(Ref<FusionArtifactWindowMgr>, m_FusionWindow_Char);
  // How corners become a whole.
  FIELD(Ref<SceneObject>, m_ArtifactAnimeRoot);
  FIELD(Ref<Animation>, m_SynthesisAnime);
  FIELD(Ref<UITexture>, m_ArtifactTexture);
  FIELD(std::array<Ref<UITexture>, 6>, m_PieceTexture);
  FIELD(Six, m_PieceAnime);
  // What raids cost.
  FIELD(Ref<UILabel>, m_labelBloodBooks);
  FIELD(Ref<UILabel>, m_labelBloodBooks_Time);
  FIELD(Ref<UISprite>, m_spriteBloodBooks);
  // Who has the missing corner.
  FIELD(std::array<Ref<ArtifactMatchTeam>, 3>, m_Team);
  // RefreshBlockFight shows exactly one of this and m_Refresh_Off, depending on whether the wait
  // since the last refresh is over.
  FIELD(Ref<SceneObject>, m_Refresh_On);
  FIELD(Ref<SceneObject>, m_Refresh_Off);
  FIELD(Ref<UILabel>, m_labelRefresh_Time);
  // Padlocks against raids.
  FIELD(Ref<SceneObject>, m_ArtifactBlockFight);
  FIELD(Ref<UILabel>, m_labelBlockFightPoint_s);
  FIELD(Ref<UILabel>, m_labelBlockFightPoint_b);
  FIELD(Ref<UILabel>, m_labelBlockFight_Time);
  FIELD(Ref<SceneObject>, m_HaveBlockFight);
  FIELD(Ref<SceneObject>, m_NoBlockFight);
  static constexpr int kFirstArtifact = 913;  // everybody's first one
  // It is static because another class ends it: Fight sets it, EndStart clears it when no raid
  // comes about, and ArtifactQuickFightManager::OnFightAnimeEnd clears it after one was shown.
  static inline bool m_IsPlaying = false;     // a raid is about to begin or is shown

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_ArtifactItem, Ref<SceneObject> pressed);
  OPERATION(OnClick_Fusion);
  OPERATION(OnFusionAnimeEnd);
  OPERATION(OnClick_ShowArtifactHint);
  OPERATION(OnClick_ShowTips);
  OPERATION(OnClickArtifactIllustration);
  OPERATION(OnClick_BuyBloodBooks) { BuyBloodBooks(); }
  OPERATION(OnClick_ArtifactPiece, Ref<SceneObject> pressed);
  OPERATION(OnClick_Refresh_MatchList);
  OPERATION(OnClick_FightOne, std::string team);  // "1" to "3"
  OPERATION(OnClick_FightTen, std::string team);
  OPERATION(OnClick_UseBlockFight);
  // The number is the type sent to the server, 0 for small and 1 for big; it must match the
  // padlocks named beside it.
  OPERATION(OnClick_BlockFight_Small) { UseBlockFight("block_fight_points_s", 0); }
  OPERATION(OnClick_BlockFight_Big) { UseBlockFight("block_fight_points_b", 1); }

 private:
  void Awake() override;
  void OnDestroy() override;
  void Update() override;
  void ChangeUIMode(UI_MODE mode);
  void ReturnArtifactMenu();

  void Open();
  void ShowArtifacts();
  void Refresh_ShowPieces(int artifact);
  void ReadPieces(int artifact);
  void GetPieces_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void Fusion_Callback(const Row<WWWResponse>&, int code, const std::string&);
  static bool IsWhole(int artifact);
  static bool IsFusionToBeTaught();
  void PlayFusion();
  std::vector<Row<t_account_warehouse_char>> BondHeroes(int artifact) const;

  void RefreshBloodBooks();
  void CheckBloodBooks();
  void BuyBloodBooks();

  void OpenMatch(GameEvent& evt);
  void ForceRefresh();
  void ChoosePiece(int piece);
  void ShowMatch();
  void GetOpponents_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void DrawOpponents();
  void ShowOpponents();
  void Fight(int team, int times);
  void StartMatch();
  void StartMatch_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void EndStart();

  void UseBlockFight(const char* padlocks, int type);
  void HideBlockFight();
  void RefreshPadlocks();
  void RefreshBlockFight();
  void CheckBlockFight();

  // Far enough back that every wait counts as over, even at time 0: 0 + 1000 is past the 600
  // seconds of the shield check, and -1000 + 10 is below any current time.
  static constexpr double kLongAgo = -1000;
  UI_MODE m_mode = UI_MODE::NONE;
  int m_NowArtifactId = 0;
  // The replies to requests read this again when they arrive, as the key into the store's tables.
  int m_NowArtifactPieceId = 0;
  double m_read_at = kLongAgo;  // when the server has told of corners
  double m_match_refreshed_at = kLongAgo;
  // Set back to kLongAgo wherever the shield may have changed, so that the next CheckBlockFight
  // asks the server at once.
  double m_shield_checked_at = kLongAgo;
  double m_redrawn_at = kLongAgo;
  bool m_isBusy = false;
  // Asks for new opponents once: the next ChoosePiece uses it up.
  bool m_force_refresh = false;
  // Index into m_Team from 0, kept from Fight until the reply to StartMatch needs the opponent's
  // guid.
  int m_NowTeamPos = 0;
  // Taken in Fight and given back in EndStart, or just before the fight is handed to the view.
  EscapeLock m_lock;
};
