// Owns all fighters of a stage: makes them, starts and stops them, and knows who has died and who has won.
#pragma once

#include <optional>
#include <queue>

#include "game/app/GameEventManager.h"
#include "game/game.h"

class CharDataLink;
class CharDataLinkExtra;
class FightComponent;
class PlayerAttackingDirectionDummy;
class VirtualPadAttackingView;
struct CharData;
struct CP_params;

// One in every fight. A fighter is known by its topmost object; on it stand its FightComponent, its bus, its movement
// and its mind, and `GetCharDataByTransform` tells its record. Heroes, friends and supporters live on when the next
// block of a stage opens with a manager of its own.
class StageCharSystem : public Component {
  COMPONENT(StageCharSystem, Component)
  using Fighter = Ref<SceneObject>;
  using Fighters = std::vector<Fighter>;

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

  // ---- Who fights
  Fighters m_curr_players;  // the team; the first one is steered
  Fighters m_curr_opponents;
  Fighters m_curr_friends;
  Fighters m_curr_supporters;
  Fighters m_enemy_supporters;
  Fighters m_PlayersOnStage;
  Fighters m_EnemiesOnStage;
  Fighters m_EnemiesDead;  // in the order of their deaths
  Fighters m_SupportersOnStage;
  Fighters m_EnemySupportersOnStage;
  Fighters m_NpcOnStage;
  Fighters m_NpcDead;
  std::unordered_map<Fighter, Row<CharData>> m_dict_CharDataInstance;  // until they die

  Fighter m_Boss;
  Ref<FightComponent> m_curr_fcom;  // of the steered one
  Fighter m_starting_player;        // while it makes its entrance
  Fighter m_NearestEnemyOrTarget;
  Ref<SceneObject> m_BlockPortal;

  bool m_bGamePlaying = false;
  bool m_bChangePlayWithoutGCD = false;  // the next change of heroes leaves their skills ready
  bool m_bPowerSpellWorking = false;
  float m_UserInputHappenedTimer = 0;

  // ---- The fight from beginning to end
  static void Init();
  void DestroySelf();
  bool IsGamePlaying() const { return m_bGamePlaying; }
  bool CheckGamePlaying() const;  // and neither paused nor over
  bool m_bFriendCalling() const;  // whether the first friend was called, and whether his time is over
  void m_bFriendCalling(bool calling);
  bool m_bFriendTimeUp() const;
  void m_bFriendTimeUp(bool time_up);

  void SetToPlayerList(const Fighter& player) { m_curr_players.push_back(player); }
  void SetToOpponentList(const Fighter& player) { m_curr_opponents.push_back(player); }
  Fighter GetPlayer(int index) const;
  Fighter GetOpponent(int index) const;
  Fighter GetPlayerSupporter(int index) const;
  Fighter GetEnemySupporter(int index) const;
  Fighter GetSupporter(int index, bool bPlayer) const;
  Fighter GetCurrentPlayerTransform() const { return GetPlayer(0); }
  Fighter GetFirstPlayer() const;  // on stage and alive
  Fighter GetFirstEnemy() const;
  Row<CharData> GetCharDataByTransform(const Fighter& trans) const;  // none for the dead

  void StartAllPlayer() { EnableCharacters(m_PlayersOnStage, true); }
  void StopAllPlayer() { EnableCharacters(m_PlayersOnStage, false); }
  void StartAllEnemy() { EnableCharacters(m_EnemiesOnStage, true); }
  void StopAllEnemy() { EnableCharacters(m_EnemiesOnStage, false); }
  void StartAllSupporter() { EnableCharacters(m_SupportersOnStage, true); }
  void StopAllSupporter() { EnableCharacters(m_SupportersOnStage, false); }
  void StartFriend();
  void StopFriend();
  void TriggerAreaActive();
  void CacheCurrentPlayerFightComponent();
  void RefreshSpellPanelForCurrentPlayer();
  void ClearPowerExplosionProcess();
  void ChangeAutoPlayerAI(bool bVirtualPadMode);
  void PlayAddTutorialAura(int a_idx);
  void Tutorial();

  void ReadyToExitStage();
  void AfterTutorialStage();
  static void Release();  // also when there is no fight
  static void ReleaseChar(const Fighter& aChar);
  void ReleaseEnemies();
  void ReleaseNpc();

  // ---- Who dies, and who has won
  bool SetTargetDead(const Fighter& target);
  void CheckGameResult(bool bNoMorePlayerCanChange);
  bool IsAllPlayerDead() const;
  bool IsAllEnemyDead() const;
  void SetAllEnemyDead();
  void SendMessage_GameOver();
  void SendMessage_GameWin();
  void AddKilledEnemyCnt();
  void AddKilledEnemyCntByCid(const std::string& cid);
  void AddKilledPlayerCnt();
  void CheckAllCharHP();
  void SetupDeadProcess_Enemy(const Fighter& target, const Ref<FightComponent>& fcom);
  void SetupDeadProcess_Player(const Fighter& target, const Ref<FightComponent>& fcom);
  bool PVE_CheckChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom);
  bool CanTakeOver(int index) const;
  int PVE_CheckOtherPlayerCanChange() const;  // -1 when nobody can
  void PVE_ForceChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom);

  // ---- Duels
  void On_PVP_Update();
  void On_EscortRob_Update();
  void On_ForceWar_Update();
  void On_PVP_GameStart();
  void On_EscortRob_GameStart();
  void On_ForceWar_GameStart();
  void UpdatePvpViewCenter();
  const Vec3& GetPvpViewCenter() const { return m_pvp_view_center; }
  float GetPvpViewRange() const { return m_pvp_view_range; }
  float GetPvpTimeMax() const { return m_PvpTimer.most; }
  float GetPvpTimer() const { return m_PvpTimer.time; }
  float GetEscortRobTimeMax() const { return m_EscortRobTimer.most; }
  float GetEscortRobTimer() const { return m_EscortRobTimer.time; }
  float GetForceWarTimeMax() const { return m_ForceWarTimer.most; }
  float GetForceWarTimer() const { return m_ForceWarTimer.time; }
  void OnPVPTimeout();
  void OnEscortRobTimeout();
  void OnForceWarTimeout();
  void SendPVPGameResult();
  bool StartChangeOpponentProcess(int index);
  void SavePlayerStartPoint(const Ref<SceneObject>& point) { m_escort_rob_player = point; }
  void SaveOpponentStartPoint(const Ref<SceneObject>& point) { m_escort_rob_opponent = point; }

  // ---- Those who go on to the next block
  void SaveToStaticData();
  static bool IsSavedToStaticData() { return s_saveFlag; }
  void RestoreFromStaticData(const Ref<SceneObject>& start_point);
  static void ClearSavedData();
  static void ReleaseSavedData();
  static void ClearStaticCache_CharData();
  void InitCharData_ExpeditionMode();

  // ---- Sides and targets, by GameTypes
  int GetTargetType(const Fighter& trans) const;
  const Fighters& GetAllTargets(int type) const;  // empty for a type that has no list
  Fighter GetNearestTargetChar(int type, const Vec3& pos, float sqr_distance_max) const;
  Fighter GetNearestTarget(const Fighters& targets, const Vec3& pos, float sqr_distance_max) const;
  Fighter GetNearestChar(const Fighters& chars, const Vec3& pos, float sqr_distance_max) const {
    return GetNearestTarget(chars, pos, sqr_distance_max);
  }
  Fighter GetNearestEnemy(float sqr_distance_max) const;
  const Fighters& GetEnemyDeadTargets() const { return m_EnemiesDead; }
  bool FindTheNearestTarget();
  void ClearNearestTarget() { m_NearestEnemyOrTarget = nullptr; }
  void ShowGamePlayingHint();
  void HideGamePlayingHint();
  void ResetNavHintTimer();
  Ref<SceneObject> GetNavHint();
  std::optional<Vec3> FindNavHintPosition();
  void RegisterPortal(const Ref<Component>& portal);
  const Ref<SceneObject>& GetPortal() const { return m_BlockPortal; }

  // ---- Fighters are made out of scene objects with a CharDataLink. False: it is none now.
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
  Row<CharData> GetCharData(int index) const;  // of the team
  bool RemoveCharDataInstance(const Fighter& trans) { return m_dict_CharDataInstance.erase(trans) > 0; }
  void InitTriggerAruas();
  void SetEnemyIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer, bool bStartCharacter);
  Fighter ShowEnemy(const std::string& gid);
  void HideEnemy(const std::string& gid);
  void SetNpcIntoStage(const Fighter& aChar);
  void SetNpcOutOfStage(const Fighter& aChar);
  void EnableCharacters(const Fighters& chars, bool enable);
  void EnableCharacter(const Fighter& aChar, bool enable);
  Fighter GetBoss();
  float GetBossHitedDamage();
  bool Show_Robber();
  void CreateChar_EditorMode();  // the fighters that the scene names
  bool ChangePlayerAI(int player_index, const std::string& road_map_name);
  void SetupPlayerAnimatorController(int player_index, bool bVirtualPadMode);
  void OnAllAbUpdateDone(int result_code);

  // ---- The team, friends and supporters
  void SetPlayerIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer);
  void SetPlayerOutOfStage(const Fighter& aChar);
  void SetOpponentIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer);
  void SetOpponentOutOfStage(const Fighter& aChar);
  void SetSupporterIntoStage(const Fighter& aChar, bool bPlayer);
  void SetSupporterOutOfStage(const Fighter& aChar, bool bPlayer);
  bool ChangePlayerRequest(int a_iChangeToIndex);
  bool IsChangePlayerRequesting() const { return m_change_player_request_id > 0; }
  bool ChangePlayerTeam1();
  bool ChangePlayerTeam2() { return ChangePlayerTeamToIndex(1); }
  bool ChangePlayerTeam3() { return ChangePlayerTeamToIndex(2); }
  bool ChangePlayerTeamToIndex(int index);
  bool ChangePlayerToNext();
  int GetPlayerIndex(const std::string& name) const;
  bool StartChangePlayerProcess(int a_iId);
  void ShiftPlayers(int first);
  void SwapPlayer(int a, int b);
  int GetTeamPlayerCountMax() const;
  Fighter GetTeamLeader(bool bPlayerTeam) const;
  void RefreshSpellPanelForCurrentPlayer_WithGCD();
  bool HasFriendTransform(int index) const;
  bool IsFriendShowing(int index) const;
  float GetFriendCDTime(int index) const;
  bool ShowFriend(int index, const Ref<SceneObject>& place);
  void HideFriend(int index);
  bool CallFriendFight(int index, const Ref<SceneObject>& place);
  void FriendTimeUp();
  void OnPowerExplosion_HideFriendModel();
  void OnPowerExplosion_ShowFriendModel();
  bool CheckAttackValid() const;
  bool CallPlayerTeamSupporterToFight(int iIndex);
  bool ShowSupporterToFight(const Fighter& supporter, bool bPlayerTeam);
  bool ShowSupporterToFight(int iIndex, bool bPlayerTeam);
  void HideSupporter(const Fighter& supporter);
  void HideSupporter(int iIndex, bool bShowEffect, bool bPlayer);
  void HideSupporter_Delay(const Fighter& supporter, float delay_seconds);
  void HideSupporter_Delay_Process();
  bool IsSupporterShown() const { return !m_SupportersOnStage.empty(); }
  bool IsSupporterSpellIsAttackToSelf(const Fighter& supporter) const;

  // ---- What the player orders. True: the fighter has heard it.
  bool PlayerAttack1(bool bVirtualPadMode);
  bool PlayerSpellAttack1(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerSpellAttack2(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerSpellAttack3(bool bVirtualPadMode, bool bCastByAutoMode);
  bool PlayerRolling();
  bool CharacterGeneralAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode);
  bool CharacterSpellAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode, bool bCastByAutoMode);
  void CallAIMoveToAttack(const Fighter& caster, int index, const Fighter& target);
  void CallAIMoveToSpell(const Fighter& caster, int index, const Fighter& target);
  bool StartPreparePowerExplosionSkill();
  void AddUserInputEvent();
  Fighter PickupNearestEnemy(float fAttackDist, bool bUseDummy);
  const Ref<SceneObject>& GetCurrentPlayerDummy() const { return m_CurrPlayerDummy; }
  const Ref<SceneObject>& GetCurrentPlayerDummy_Center() const { return m_CurrPlayerDummy_Center; }
  std::string GetChar_NormalSkill_SpellId(const Fighter& aChar, int index) const;
  float GetChar_NormalSkill_SpellCD(const Fighter& aChar, int index) const;
  std::string GetPlayerSpellId(int index) const { return GetChar_NormalSkill_SpellId(GetPlayer(0), index); }
  float GetPlayerSpellCD(int index) const { return GetChar_NormalSkill_SpellCD(GetPlayer(0), index); }
  void OnTutorial_ClearSubSpellCD();
  void OnTutorial_ClearTeamMemberCD();

  // ---- Particles and sounds, read before the fight
  static void EnableCollectResourceFromChar(bool enable) { m_bEnableCollectResourceFromChar = enable; }
  void PrepareResources();
  static void PrepareResourcesFromAuraIds(const List<std::string>& aura_ids);
  static void CollectResourcesFromCharacter(const Fighter& aChar, const Row<CharData>& char_data);
  void StartLoadResources();
  void LoadSounds();
  void OnAllResourcesLoadDone();
  void DispatchStageResourceLoadDone();

  // ---- The drawn stage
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
  void OnPVPGameEnding(GameEvent& evt);
  void OnStageResourcesLoadDone(GameEvent&);
  void OnPlayerChangeChar(GameEvent& evt);
  void OnPlayerEnterPortal(GameEvent&);
  void OnPlayerEnterPortalDone(GameEvent&);
  void OnOpponentChangeChar(GameEvent& evt);
  void OnStageClear(GameEvent&);
  void OnAllStageClear(GameEvent& evt);
  void OnDailyBossEnd(GameEvent&);
  void OnReadyToLoadNextStage(GameEvent& evt);
  void OnFightPause(GameEvent& evt);
  void OnFightResume(GameEvent&);
  void OnGameGiveUp(GameEvent&);
  void OnPowerSpellStart(GameEvent&);
  void OnPowerSpellEnd(GameEvent&);
  void OnEscortRobNextFight(GameEvent& evt);
  void OnResetGameResultForEscortRob(GameEvent&);
  void OnForceWarNextFight(GameEvent& evt);
  void AutoCallFriend(GameEvent&);
  void OnTargetChanged(GameEvent& evt);
  void OnEnemyDead(GameEvent& evt);
  void OnPlayerDead(GameEvent& evt);
  void OnDisappearSupporter(GameEvent& evt);
  void OnPvpCallSupporter(GameEvent& evt);

  // ---- The fight
  Routine StageCharSystem_StartProcess();
  void InitPlayerDummy();
  void UpdatePlayerDummy();
  void UpdateCheckChangePlayer();
  void OnUpdateFindNearestTarget();
  void UpdatePlayerIdleProcess();
  void StopFight();
  void OnGameEnd();
  void OnPowerExplosionStarting();
  void OnPowerExplosionEnding();
  void DispatchStartSceneFadeInEvent();
  void OnStageCharStarting();
  void OnStageCharShowingNextFrame();
  void OnStageCharStartingAnimationDone(const Argument&);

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
  void CacheCharDataInstance(const Fighter& trans, const Row<CharData>& char_data);
  static void AddToStaticCache_CharData(const Row<CharData>& char_data);
  static void AddToStaticCache_PlayerCharData(const Row<CharData>& char_data);
  void SetupPassiveSpell(const Fighter& trans, const Row<CharData>& char_data, bool a_bCanTeamEffect, bool a_bPlayer,
                         bool a_bForcePassive);
  void SetupEquipAuras(const Fighter& trans, const std::string& a_char_sn);
  void SetupEscortAuras(const Fighter& trans, int type);

  // Those of the last block.
  static inline bool s_saveFlag = false;
  static inline Fighters playerTransformSave;
  static inline Fighters m_supporterTransformSave;
  static inline Fighters m_FriendTansformSave;
  static inline Fighter m_FriendSave;
  static inline bool m_bFriendCallingSave = false;
  static inline bool m_bFriendTimeUpSave = false;

  Fighter m_CurrPlayerObj;
  Ref<SceneObject> m_CurrPlayerDummy;  // follows the steered one on the ground
  Ref<SceneObject> m_CurrPlayerDummy_Center;
  Ref<SceneObject> m_EmptyTargetDummy;  // what is hit where nobody stands
  Ref<PlayerAttackingDirectionDummy> m_PlayerAttackDirDummy;
  Ref<VirtualPadAttackingView> m_VirtualPadAttackingView;
  Ref<SceneObject> m_NavHint;
  Ref<SceneObject> m_SceneRoot;
  Ref<SceneObject> m_Robber;
  float m_FindNearestEnemyUpdateTimer = 0;
  float m_player_idle_timer = 0;
  bool m_show_nav_hint = false;
  bool m_loading_resource_flag = false;

  bool m_GameResult_PlayerWin = false;  // each is told once
  bool m_GameResult_PlayerGameOver = false;

  int m_change_player_request_id = 0;  // a place in the team; 0: nobody is wanted
  int m_team_player_counter = 3;
  std::string m_iLastPlayerId;
  std::vector<bool> m_IsFriendCallingList;
  std::vector<bool> m_IsFriendTimeUpList;
  float m_FriendCDTime = 20;
  OrderedMap<std::string, int> m_TeamAuraDatas;  // levels by name
  OrderedMap<std::string, int> m_TeamAuraDatas_E;
  int m_iPlayerSupporterIndex = 0;
  int m_iEnemySupporterIndex = 0;
  std::queue<Fighter> m_queue_supporter_for_hide;

  struct DuelTimer {
    bool on = false;
    float time = 0, most = 0;  // in seconds
  };
  DuelTimer m_PvpTimer{false, 0, 90};
  DuelTimer m_EscortRobTimer{false, 0, 60};
  DuelTimer m_ForceWarTimer{false, 0, 999};
  void UpdateDuel(DuelTimer& timer, void (StageCharSystem::*timeout)());
  void EndDuelByTime(int result);
  Vec3 m_pvp_view_center{0, 0.65f, 0};
  float m_pvp_view_range = 10;
  int m_iGamePvpResult = 0;  // 1 won, -1 lost, 0 neither
  int m_Win = 0;
  int m_Lose = 0;
  Ref<SceneObject> m_escort_rob_player;  // where the duellists stand
  Ref<SceneObject> m_escort_rob_opponent;
};
