/*
 * Runs the artifact screen, which has two modes on one object: FUSION, with the list of artifacts
 * and the board of corners, and MATCH, with the opponents. ChangeUIMode picks the parts, then
 * ShowMenu resets the state and fills them. Refresh_ShowPieces sets m_NowArtifactId, which fusion,
 * hint and animation go by. A fusion runs from the click over the server's answer and the
 * animation back to ShowMenu, which releases the lock taken at the click. Update redraws what
 * depends on time once a second.
 */
#include "game/artifacts/ArtifactMenuUIManger.h"

#include "engine/core/Time.h"
#include "game/app/MenuSoundManager.h"
#include "game/artifacts/GameEventDef_artifacts.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/operations/artifacts.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GridCells.h"

REGISTER(ArtifactMenuUIManger)

namespace {

// In the same order as the actions in Awake, which are paired with these by index.
constexpr TeachingFuncID kLessons[] = {TeachingFuncID::CLICK_USE_BLOCK_FIGHT, TeachingFuncID::CLICK_HIDE_BLOCK_FIGHT,
                                       TeachingFuncID::CLICK_ARTIFACT_PIECE_1, TeachingFuncID::CLICK_ARTIFACT_ONE_MATCH,
                                       TeachingFuncID::CLICK_ARTIFACT_FUSION};

// An artifact has as many corners as its rank tells. These are their places on the board.
std::vector<int> PlacesOf(int rank) {
  // Corners are numbered from 1 in the order of this list, so the third corner of rank 4 lies at
  // place 4.
  if (rank == 4) return {1, 2, 4, 5};
  if (rank == 5) return {0, 1, 2, 4, 5};
  return {0, 1, 2, 3, 4, 5};
}

// How many of one corner are held; 0 as well when nothing is known of the artifact or the corner.
int AmountOf(int artifact, int position) {
  const auto held = GameDataSystem::GetWarehouseArtifactPiecesData(artifact);
  const auto piece = held ? Lookup(held->data_dict, position) : nullptr;
  return piece ? piece->numbers : 0;
}
int KindsOf(int artifact) {
  int kinds = 0;
  // Counts different corners, not pieces: three of corner 1 and one of corner 2 make 2. Asking for
  // all six positions fits every rank, as a position without pieces adds nothing.
  for (int position = 1; position <= 6; ++position) kinds += AmountOf(artifact, position) > 0;
  return kinds;
}

// Who has no corner of a better one sees the first that he has a corner of. Lessons are about everybody's first one.
int ArtifactToShow(int wanted) {
  if (TeachingManager::IsTutorialRunning()) {
    const auto lesson = static_cast<TeachingDef>(TeachingManager::CheckNowShouldBeTeaching());
    if (lesson == TeachingDef::ARTIFACT_FIGHT || lesson == TeachingDef::ARTIFACT_FUSION)
      return ArtifactMenuUIManger::kFirstArtifact;
  }
  const auto item = GameDataSystem::GetItemDef(wanted);
  // The same rule as in ShowArtifacts: below rank 5 an artifact is shown even without a corner,
  // from rank 5 on only with one. So the board does not show one that the list leaves out.
  if (item && (item->rank < 5 || KindsOf(wanted) > 0)) return wanted;
  for (const auto& artifact : GameDataSystem::GetCanFightArtifactItemData()) {
    if (KindsOf(artifact->guid) > 0) return artifact->guid;
  }
  return ArtifactMenuUIManger::kFirstArtifact;
}

}  // namespace

void ArtifactMenuUIManger::Awake() {
  Listen(this, Event::ARTIFACT_FIGHT_MENU_SHOW, &ArtifactMenuUIManger::Open);
  Listen(this, Event::ARTIFACT_FIGHT_MATCH_SHOW, &ArtifactMenuUIManger::OpenMatch);
  Listen(this, Event::ARTIFACT_FIGHT_MATCH_REFRESH, &ArtifactMenuUIManger::ForceRefresh);
  Listen(this, Event::ARTIFACT_FIGHT_BLOOD_BOOK_REFRESH, &ArtifactMenuUIManger::CheckBloodBooks);
  Listen(this, Event::REFRESH_BLOCK_FIGHT, &ArtifactMenuUIManger::RefreshPadlocks);
  Listen(this, Event::MAIN_MENU_SHOW, &ArtifactMenuUIManger::HideMenu);
  constexpr int kFirstPiece = 983;
  const Callback<> actions[] = {{this, &ArtifactMenuUIManger::OnClick_UseBlockFight},
                                {this, &ArtifactMenuUIManger::HideBlockFight},
                                {this, [this] { ChoosePiece(kFirstPiece); }},
                                {this, [this] { Fight(0, 1); }},
                                {this, &ArtifactMenuUIManger::OnClick_Fusion}};
  for (std::size_t i = 0; i < std::size(kLessons); ++i)
    TeachingManager::RegisterTeachingFuncByID(kLessons[i], actions[i]);
  // The screen starts hidden. The listeners are set before, since it is an event that shows it
  // again.
  object().SetActive(false);
}
void ArtifactMenuUIManger::OnDestroy() {
  // The registered actions point to this object, so they must be gone before it is.
  for (const auto lesson : kLessons) TeachingManager::RemoveTeachingFuncByID(static_cast<int>(lesson));
}

// ---- Coming and going

void ArtifactMenuUIManger::Open() {
  ChangeUIMode(UI_MODE::FUSION);
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object(), true);
}

void ArtifactMenuUIManger::ChangeUIMode(UI_MODE mode) {
  m_mode = mode;
  for (const auto& part : {m_ArtifactFusion, m_ArtifactFusion_BT}) part->SetActive(mode == UI_MODE::FUSION);
  for (const auto& part : {m_ArtifactMatch, m_ArtifactMatch_BR}) part->SetActive(mode == UI_MODE::MATCH);
  object().SetActive(true);
}

void ArtifactMenuUIManger::ShowMenu() {
  object().SetActive(true);
  // A busy flag left over from an earlier visit would make OnClick_Fusion ignore every press.
  m_IsPlaying = m_isBusy = false;
  // After a successful fusion the lock is held through the animation and comes off here.
  m_lock.Release();
  for (const auto& part : {m_ArtifactIllustration, m_ArtifactAnimeRoot}) part->SetActive(false);
  for (const auto& window : {m_FusionWindow, m_FusionWindow_Char}) window->object().SetActive(false);
  CheckBloodBooks();
  // The match has its own contents, so the list and the board are left alone.
  if (m_mode == UI_MODE::MATCH) return ShowMatch();
  m_shield_checked_at = kLongAgo;
  ShowArtifacts();
  Refresh_ShowPieces(m_NowArtifactId);
}

void ArtifactMenuUIManger::ReturnArtifactMenu() {
  ChangeUIMode(UI_MODE::FUSION);
  ShowMenu();
}

void ArtifactMenuUIManger::HideMenu() {
  // The main menu's event also comes while this screen is closed. Then it must not ask for the
  // background to be hidden.
  if (!object().activeSelf()) return;
  object().SetActive(false);
  dispatchEvent(Event::MENU_UI_BG_HIDE);
}

void ArtifactMenuUIManger::Update() {
  // The first frame after a full second does the work; the frames between return at once.
  if (Time::now - m_redrawn_at < 1) return;
  m_redrawn_at = Time::now;
  RefreshBloodBooks();
  RefreshBlockFight();
  CheckBlockFight();
}

// ---- The artifacts, the best ones first

void ArtifactMenuUIManger::ShowArtifacts() {
  std::vector<Row<t_item_data>> artifacts;
  for (const auto& artifact : GameDataSystem::GetCanFightArtifactItemData()) {
    if (artifact->rank < 5 || KindsOf(artifact->guid) > 0) artifacts.push_back(artifact);
  }
  // Stable, so that artifacts of the same rank keep the order of the data.
  std::ranges::stable_sort(artifacts, std::greater(), [](const auto& artifact) { return artifact->rank; });
  int shown = 0;
  for (const auto& artifact : artifacts) {
    const auto cell = GridCells::At(m_grid, shown++);
    // The rank is also the number of corners, so an artifact of rank 5 is whole with 5 different
    // ones.
    cell->GetComponentInChildren<ArtifactItem>()->Set(artifact, KindsOf(artifact->guid) == artifact->rank);
  }
  GridCells::End(m_grid, shown);
}

void ArtifactMenuUIManger::OnClick_ArtifactItem(Ref<SceneObject> pressed) {
  MenuSoundManager::PlaySound("UI_page");
  const int artifact = pressed->GetComponentInParents<ArtifactItem>()->artifact();
  constexpr double kFresh = 5;
  // The time of the last read is shared by all artifacts: within 5 seconds of it, a press on
  // another one also shows the amounts already known, without a call.
  if (Time::now - m_read_at < kFresh) return Refresh_ShowPieces(artifact);
  ReadPieces(artifact);
}
void ArtifactMenuUIManger::ReadPieces(int artifact) {
  // Noted when the question is sent, not when it is answered, so quick presses do not send one
  // call each.
  m_read_at = Time::now;
  AppNetworkSystem::GetArtifactPieceAmounts(artifact, {this, &ArtifactMenuUIManger::GetPieces_Callback});
}
void ArtifactMenuUIManger::GetPieces_Callback(const Row<WWWResponse>& response, int code, const std::string&) {
  // After a failure the board stays as it was.
  if (code != 0) return;
  m_shield_checked_at = kLongAgo;
  // The answer itself names the artifact, so the board shows the one that was asked about even if
  // m_NowArtifactId differs.
  Refresh_ShowPieces(static_cast<const GetArtifactPiecesHandler::Response&>(*response).complete_item_id);
}

// ---- The board of one

bool ArtifactMenuUIManger::IsWhole(int artifact) {
  const auto item = GameDataSystem::GetItemDef(artifact);
  return item && KindsOf(artifact) == item->rank;
}

void ArtifactMenuUIManger::Refresh_ShowPieces(int artifact) {
  // Another artifact may take the place of the wanted one, so everything below goes by item, not
  // by the argument.
  const auto item = GameDataSystem::GetItemDef(ArtifactToShow(artifact));
  if (!item) return;
  m_NowArtifactId = item->guid;
  for (const auto& cell : m_grid->object().GetComponentsInChildren<ArtifactItem>()) {
    cell->SetSelect(cell->artifact() == m_NowArtifactId);
  }
  m_FusionArtifactIcon->Load(item->icon);
  m_FusionArtifactName->SetText(item->c_name);
  const auto pieces = GameDataSystem::GetAllArtifactPieceData(item->guid);
  // Every place is emptied first, because ranks 4 and 5 leave some unused that may still show the
  // artifact before.
  for (const auto& piece : m_Pieces) piece->Set(nullptr, 0, 0);
  const auto places = PlacesOf(item->rank);
  // i counts from 0 and corners from 1: for rank 5, i = 3 puts corner 4 on place 4.
  for (int i = 0; i < std::ssize(places); ++i) {
    m_Pieces[places[i]]->Set(Lookup(pieces, i + 1), i + 1, AmountOf(item->guid, i + 1));
  }
  const bool whole = IsWhole(item->guid);
  // Just one of the two buttons is visible, so OnClick_Fusion is offered only for a whole
  // artifact.
  m_FusionBtn->SetActive(whole);
  m_NoFusionBtn->SetActive(!whole);
}

void ArtifactMenuUIManger::OnClick_ShowArtifactHint() {
  const auto heroes = BondHeroes(m_NowArtifactId);
  std::vector<std::string> sns;
  // The hint gets the sn of each hero with a bond, not the rows.
  for (const auto& hero : heroes) sns.push_back(hero->sn);
  constexpr int kItem = 0, kAmount = 0, kInTheMiddle = 1;
  dispatchEvent(Event::SHOW_HINT_WINDOW, {.id = 999,
                                          .gameObj = &m_FusionArtifactIcon->object(),
                                          .iDataArray = std::vector{kItem, kAmount, m_NowArtifactId, kInTheMiddle},
                                          .strDataArray = sns});
}
void ArtifactMenuUIManger::OnClick_ShowTips() {
  MenuSoundManager::PlaySound("UI_page");
  m_nodeTips->SetActive(true);
}
void ArtifactMenuUIManger::OnClickArtifactIllustration() {
  // The catalogue is no mode of its own, so the fusion parts are hidden by hand.
  // ReturnArtifactMenu brings them back through ChangeUIMode, and its ShowMenu hides the
  // catalogue.
  for (const auto& part : {m_ArtifactFusion, m_ArtifactFusion_BT}) part->SetActive(false);
  m_ArtifactIllustration->SetActive(true);
  dispatchEvent(Event::ARTIFACT_ILLUSTRATION_MENU_SHOW);
  MenuManager::RegisterBackCallback(this, {this, &ArtifactMenuUIManger::ReturnArtifactMenu});
}

// ---- Corners become a whole

void ArtifactMenuUIManger::OnClick_Fusion() {
  // Sets the flag and tells whether it was set before, so a second press before the answer sends
  // nothing.
  if (std::exchange(m_isBusy, true)) return;
  MenuSoundManager::PlaySound("UI_DB_synthesize");
  m_lock.Take();
  AppNetworkSystem::FunsionArtifact(m_NowArtifactId, {this, &ArtifactMenuUIManger::Fusion_Callback});
}
void ArtifactMenuUIManger::Fusion_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  constexpr int kPieceIsGone = -5788;
  // The flag ends with the answer, but the lock does not: on success it stays for the animation,
  // and only a failure releases it below.
  m_isBusy = false;
  if (code == 0) {
    if (IsFusionToBeTaught())
      TeachingManager::SendPass(TeachingDef::ARTIFACT_FUSION);  // he has found the way by himself
    return PlayFusion();
  }
  m_lock.Release();
  // The amounts known here are out of date then, so they are read again and the board is redrawn
  // from the answer.
  if (code == kPieceIsGone) ReadPieces(m_NowArtifactId);
}

// True in the time between the two lessons: the fight is taught, the fusion is not, and no lesson
// is running.
bool ArtifactMenuUIManger::IsFusionToBeTaught() {
  return !TeachingManager::IsTutorialRunning() && TeachingManager::IsTeached(TeachingDef::ARTIFACT_FIGHT) &&
         !TeachingManager::IsTeached(TeachingDef::ARTIFACT_FUSION);
}

void ArtifactMenuUIManger::PlayFusion() {
  MenuSoundManager::PlaySound("UI_STAR_LEVEL_UP2");
  const auto item = GameDataSystem::GetItemDef(m_NowArtifactId);
  const auto pieces = GameDataSystem::GetAllArtifactPieceData(m_NowArtifactId);
  m_ArtifactTexture->Load(item->icon);
  // As on the board, places that this rank does not use must not keep a corner from an earlier
  // fusion.
  for (const auto& piece : m_PieceAnime) piece->SetActive(false);
  const auto places = PlacesOf(item->rank);
  for (int i = 0; i < std::ssize(places); ++i) {
    m_PieceAnime[places[i]]->SetActive(true);
    if (const auto piece = Lookup(pieces, i + 1)) m_PieceTexture[places[i]]->Load(piece->icon);
  }
  m_ArtifactAnimeRoot->SetActive(true);
  // Each animation suits the places that PlacesOf gives: four, five, or all six for other ranks.
  m_SynthesisAnime->PlayFromStart(item->rank == 4 ? "Synthesis_4" : item->rank == 5 ? "Synthesis_5" : "Synthesis");
}

void ArtifactMenuUIManger::OnFusionAnimeEnd() {
  m_ArtifactAnimeRoot->SetActive(false);
  const int artifact = m_NowArtifactId;  // without its corners the board may go on to another one
  // ShowMenu hides both result windows, so it has to run before one of them is filled.
  ShowMenu();
  // If no hero has a bond with it, the plain window is used, otherwise the one that lists the
  // heroes.
  const auto heroes = BondHeroes(artifact);
  (heroes.empty() ? m_FusionWindow : m_FusionWindow_Char)->Refresh(heroes, artifact);
}

// Who has a bond with it.
std::vector<Row<t_account_warehouse_char>> ArtifactMenuUIManger::BondHeroes(int artifact) const {
  std::vector<Row<t_account_warehouse_char>> heroes;
  for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {
    const auto wanted = GameDataSystem::GetKarmaEquipIds(hero->sn);
    // A hero is added once, even if his list names the artifact twice.
    if (std::ranges::find(wanted, artifact) != wanted.end()) heroes.push_back(hero);
  }
  return heroes;
}

// ---- Crowbars

void ArtifactMenuUIManger::CheckBloodBooks() {
  // Shows the known amounts at once and again after the answer. The code is not looked at, so a
  // failed call redraws them as well.
  RefreshBloodBooks();
  AppNetworkSystem::CheckBloodBooks(
      {this, [this](const Row<WWWResponse>&, int, const std::string&) { RefreshBloodBooks(); }});
}

void ArtifactMenuUIManger::RefreshBloodBooks() {
  using namespace GameDataSystem;
  const int now = GetAccountResource("blood_books");
  // Each step that the VIP level unlocks adds 10: a base of 30 with 2 steps gives 50.
  const int most = GetAccountResource("blood_books_max") + 10 * GetVipUnlockMaxCnt(vip(), VIP_TYPE::BLOOD_BOOK_MAX_UP);
  // A timer that has run out may be negative and is shown as 0.
  const int left = std::max(AppNetworkSystem::GetTimerSeconds("blood_books_time"), 0);
  m_labelBloodBooks->SetText(Join("/", now, most));
  // At the cap or above it a text replaces the time; below it, 125 seconds are shown as 2:05.
  m_labelBloodBooks_Time->SetText(now >= most ? LanguageStringTable::GetText("MAINMENU_08_MAX")
                                              : Join(":", left / 60, TwoDigits(left % 60)));
  constexpr int kPrivileges = 11;
  // Grey once the purchases have reached the number that the VIP level allows, also when that
  // number is 0.
  const bool sold_out =
      GetAccountShopCount(kPrivileges, VIP_TYPE::BUY_BLOOD_BOOK) >= GetVipUnlockMaxCnt(vip(), VIP_TYPE::BUY_BLOOD_BOOK);
  m_spriteBloodBooks->SetGrey(sold_out);
}

void ArtifactMenuUIManger::BuyBloodBooks() {
  // The refresh is handed along as the callback of the yes button, so that the amounts here are
  // drawn anew.
  dispatchEvent(Event::VIP_BUY_RESOURCE,
                {.id = VIP_TYPE::BUY_BLOOD_BOOK, .btn_yes_callback = {this, &ArtifactMenuUIManger::RefreshBloodBooks}});
}
