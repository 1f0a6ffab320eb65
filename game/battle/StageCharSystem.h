// A fight from its first picture to its end: makes the fighters, hears what the player orders, and knows who has won.
#pragma once

#include <optional>

#include "game/app/GameEventManager.h"
#include "game/battle/StageDuels.h"
#include "game/battle/StageHelpers.h"
#include "game/battle/StageHeroChange.h"
#include "game/battle/StageRoster.h"

class CharDataLink;
class CharDataLinkExtra;
class FightComponent;
class PlayerAttackingDirectionDummy;
class VirtualPadAttackingView;
struct CharData;
struct CP_params;

// One in every fight. On a fighter's topmost object stand its FightComponent, its bus, its movement and its mind.
// Heroes, friends and supporters live on when the next block of a stage opens with a manager of its own.
class StageCharSystem : public Component {
  COMPONENT(StageCharSystem, Component)
  using Fighter = StageRoster::Fighter;
  using Fighters = StageRoster::Fighters;

  static inline Ref<StageCharSystem> instance;
  static inline bool m_AssetBundleMode = false;
  static inline bool m_pk_mode = false;  // against another player's heroes
  static inline bool m_force_dungeon_mode = false;
  static inline bool m_refresh_boss_hp = false;
  static inline int m_char_serial = 0;  // the last one given out; never starts again
  static inline bool m_bEnableCollectResourceFromChar = false;

  // ---- Set by the scene
  FIELD(Fighters, m_Players);  // who fights when a scene is opened on its own
  FIELD(Fighters, m_Enemies);
  FIELD(Ref<SceneObject>, m_Friend);
  FIELD(Ref<SceneObject>, m_Supporter);
  FIELD(bool, m_DemoOrderChangePlayer) = false;  // a switch moves the whole team on by one
  FIELD(Template<SceneObject>, m_Template_PlayerAttackingView);
  FIELD(Template<SceneObject>, m_Template_PlayerAttackDirDummy);
  FIELD(Template<SceneObject>, m_Template_NavHint);
  FIELD(Template<SceneObject>, m_EnemyTouchTemplates);
  FIELD(Template<SceneObject>, Robber);

  StageRoster m_roster;  // who fights
  StageHeroChange m_hero_change{*this, m_roster};
  StageHelpers m_helpers{*this, m_roster};  // friends and supporters
  StageDuels m_duels{*this, m_roster};      // against other players

  bool m_bGamePlaying = false;
  bool m_leaves_block = false;  // he is in the portal, and hears no orders any more
  bool m_bPowerSpellWorking = false;
  Ref<SceneObject> m_BlockPortal;

  // ---- The fight from beginning to end
  static void Init();
  void DestroySelf();
  bool IsGamePlaying() const { return m_bGamePlaying; }
  bool CheckGamePlaying() const;  // and neither paused, over nor on the way to the next block
  bool CheckAttackValid() const;  // nor in somebody's burst
  void ChangeAutoPlayerAI(bool bVirtualPadMode);
  void StopFight();  // nobody is hurt from here on
  void ReadyToExitStage();
  void AfterTutorialStage();
  static void Release();  // also when there is no fight

  // ---- Who dies, and who has won: StageCharSystem_result.cpp
  bool SetTargetDead(const Fighter& target);
  void SetupDeadProcess_Player(const Fighter& target, const Ref<FightComponent>& fcom);
  void SetAllEnemyDead();
  void CheckAllCharHP();
  void ForgetGameResult();

  // ---- Those who go on to the next block: StageCharSystem_carry.cpp
  void SaveToStaticData();
  static bool IsSavedToStaticData() { return s_carried.has_value(); }
  void RestoreFromStaticData(const Ref<SceneObject>& start_point);

  // ---- Makes fighters of scene objects with a CharDataLink: StageCharSystem_creation.cpp. False: it is none now.
  bool InitPlayerObj(const Fighter& aCharTransform, const std::string& char_sn, const std::string& ai_roadmap,
                     bool fromSave);
  bool InitFriendObj(const Fighter& aCharTransform, const std::string& char_sn, const std::string& ai_roadmap,
                     bool fromSave);
  bool InitSupportObj(const Fighter& aCharTransform, int iSelectSpellIndex, const std::string& char_sn,
                      bool bPlayerTeam, const std::string& ai_roadmap, bool fromSave);
  bool InitEnemyObj(const Fighter& aCharTransform, bool boss_flag, const std::string& ai_roadmap);
  bool InitOpponentObj(const Fighter& aCharTransform, const std::string& char_sn, const std::string& ai_roadmap);
  bool InitEscortGuardPlayerObj(const Fighter& aCharTransform, const std::string& char_sn,
                                const std::string& ai_roadmap, bool fromSave);
  bool InitEscortGuardHourseObj(const Fighter& aCharTransform, const std::string& ai_roadmap);
  bool InitNpcObj(const Fighter& aCharTransform, const Row<CP_params>& cp_params);
  void CreateChar_EditorMode();  // the fighters that the scene names
  void InitTriggerAruas();
  bool Show_Robber();

  // ---- What the player orders: StageCharSystem_commands.cpp. True: the fighter has heard it.
  bool PlayerAttack1(bool bVirtualPadMode);
  bool PlayerSpellAttack1(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerSpellAttack2(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerSpellAttack3(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerRolling();
  bool StartPreparePowerExplosionSkill();
  void AddUserInputEvent();
  Fighter PickupNearestEnemy(float fAttackDist, bool bUseDummy);
  const Ref<SceneObject>& GetCurrentPlayerDummy() const { return m_CurrPlayerDummy; }
  const Ref<SceneObject>& GetCurrentPlayerDummy_Center() const { return m_CurrPlayerDummy_Center; }
  std::string GetChar_NormalSkill_SpellId(const Fighter& aChar, int index) const;
  float GetChar_NormalSkill_SpellCD(const Fighter& aChar, int index) const;
  std::string GetPlayerSpellId(int index) const { return GetChar_NormalSkill_SpellId(m_roster.GetPlayer(0), index); }
  float GetPlayerSpellCD(int index) const { return GetChar_NormalSkill_SpellCD(m_roster.GetPlayer(0), index); }

  // ---- Where an idle player should go: StageCharSystem_hints.cpp
  bool FindTheNearestTarget();
  void ClearNearestTarget() { m_NearestEnemyOrTarget = nullptr; }
  std::optional<Vec3> FindNavHintPosition();
  void RegisterPortal(const Ref<Component>& portal);
  const Ref<SceneObject>& GetPortal() const { return m_BlockPortal; }

  // ---- Particles and sounds, read before the fight: StageCharSystem_resources.cpp
  static void EnableCollectResourceFromChar(bool enable) { m_bEnableCollectResourceFromChar = enable; }
  void StartLoadResources();

  // ---- The drawn stage: StageCharSystem_scene.cpp
  void FindSceneRoot();
  void FixSceneCollider();
  void FixSceneLights();

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDestroy() override;

  // ---- What it hears
  void OnScreenStartFadeIn(GameEvent&);
  void OnScreenFadeInDone(GameEvent&);
  void OnStageReady(GameEvent&);
  void OnGameStart(GameEvent&);
  void OnGameWin(GameEvent&);
  void OnGameOver(GameEvent&);
  void OnStageResourcesLoadDone(GameEvent&);
  void OnPlayerEnterPortal(GameEvent&);
  void OnPlayerEnterPortalDone(GameEvent&);
  void OnStageClear(GameEvent&);
  void OnAllStageClear(GameEvent& evt);
  void OnDailyBossEnd(GameEvent&);
  void OnReadyToLoadNextStage(GameEvent& evt);
  void OnFightPause(GameEvent& evt);
  void OnFightResume(GameEvent&);
  void OnGameGiveUp(GameEvent&);
  void OnPowerSpellStart(GameEvent&);
  void OnPowerSpellEnd(GameEvent&);
  void AutoCallFriend(GameEvent&);
  void OnTargetChanged(GameEvent& evt);
  void OnEnemyDead(GameEvent& evt);
  void OnPlayerDead(GameEvent& evt);
  void OnAllAbUpdateDone(int result_code);
  void OnTutorial_ClearSubSpellCD();
  void OnTutorial_ClearTeamMemberCD();

  // ---- The course of the fight
  Routine StageCharSystem_StartProcess();
  void InitPlayerDummy();
  void UpdatePlayerDummy();
  void ClearPowerExplosionProcess();
  void PlayAddTutorialAura(int a_idx);
  void Tutorial();
  void OnGameEnd();
  void OnPowerExplosionStarting();
  void OnPowerExplosionEnding();
  void DispatchStartSceneFadeInEvent();
  void OnStageCharStarting();
  void OnStageCharShowingNextFrame();
  void OnStageCharStartingAnimationDone(const Argument&);
  bool ChangePlayerAI(int player_index, const std::string& road_map_name);
  void SetupPlayerAnimatorController(int player_index, bool bVirtualPadMode);

  // ---- Deaths and results
  void CheckGameResult(bool bNoMorePlayerCanChange);
  void SendMessage_GameOver();
  void SendMessage_GameWin();
  void SetupDeadProcess_Enemy(const Fighter& target, const Ref<FightComponent>& fcom);

  // ---- Making fighters
  // Whether he came with the team from the block before: then he has all that he needs.
  bool ComesBack(const Fighter& trans, bool fromSave);
  Ref<FightComponent> BindFightComponent(const Fighter& trans, const Row<CharData>& char_data, bool bPlayerTeam);
  Row<CharData> InitCharData(const Ref<CharDataLink>& link, const Ref<CharDataLinkExtra>& extra, const std::string& sn,
                             int game_type);
  Row<CharData> Init_Player_Data(const Ref<CharDataLink>& link, const std::string& warehouse_sn, int game_type);
  static void StrengthenForceBoss(CharData& boss);
  static void StrengthenForTeamStage(CharData& enemy);
  void SetupEnemyTouch(const Fighter& enemy);
  static void AddToStaticCache_CharData(const Row<CharData>& char_data);
  static void AddToStaticCache_PlayerCharData(const Row<CharData>& char_data);
  void SetupPassiveSpell(const Fighter& trans, const Row<CharData>& char_data, bool a_bCanTeamEffect, bool a_bPlayer,
                         bool a_bForcePassive);
  void SetupEquipAuras(const Fighter& trans, const std::string& a_char_sn);
  void SetupEscortAuras(const Fighter& trans, int type);

  // ---- The next block
  static void ReleaseSavedData();
  static void ClearStaticCache_CharData();
  void InitCharData_ExpeditionMode();

  // ---- Commands
  bool CharacterGeneralAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode);
  bool CharacterSpellAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode, bool bCastByAutoMode);
  void CallAIMoveToAttack(const Fighter& caster, int index, const Fighter& target);
  void CallAIMoveToSpell(const Fighter& caster, int index, const Fighter& target);

  void SpreadFoes();  // StageCharSystem_crowd.cpp

  // ---- Hints
  void OnUpdateFindNearestTarget();
  void UpdatePlayerIdleProcess();
  void ShowGamePlayingHint();
  void HideGamePlayingHint();
  void ResetNavHintTimer();
  Ref<SceneObject> GetNavHint();

  // ---- Resources
  void PrepareResources();
  static void PrepareResourcesFromAuraIds(const List<std::string>& aura_ids);
  static void CollectResourcesFromCharacter(const Fighter& aChar, const Row<CharData>& char_data, bool always = false);
  void LoadSounds();
  void OnAllResourcesLoadDone();
  void DispatchStageResourceLoadDone();

  // What goes on to the next block: the team with its helpers, and how far the first friend's help is used up.
  struct Carried {
    Fighters players, friends, supporters;
    bool friend_calling = false, friend_time_up = false;
  };
  static inline std::optional<Carried> s_carried;

  Fighter m_starting_player;  // while he makes his entrance
  Fighter m_CurrPlayerObj;
  Ref<SceneObject> m_CurrPlayerDummy;  // follows the steered one on the ground
  Ref<SceneObject> m_CurrPlayerDummy_Center;
  Ref<SceneObject> m_EmptyTargetDummy;  // what is hit where nobody stands
  Ref<PlayerAttackingDirectionDummy> m_PlayerAttackDirDummy;
  Ref<VirtualPadAttackingView> m_VirtualPadAttackingView;
  Fighter m_NearestEnemyOrTarget;
  Ref<SceneObject> m_NavHint;
  Ref<SceneObject> m_SceneRoot;
  Ref<SceneObject> m_Robber;
  float m_FindNearestEnemyUpdateTimer = 0;
  float m_player_idle_timer = 0;
  float m_scale_before_pause = 1;
  bool m_show_nav_hint = false;
  bool m_loading_resource_flag = false;
  bool m_GameResult_PlayerWin = false;  // each is told once
  bool m_GameResult_PlayerGameOver = false;
  OrderedMap<std::string, int> m_TeamAuraDatas;  // levels by name
  OrderedMap<std::string, int> m_TeamAuraDatas_E;
};
