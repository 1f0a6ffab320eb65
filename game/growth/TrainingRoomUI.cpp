/*
 * Runs the training rooms: heroes are put in, counted down, taken out and shown with what they
 * gained. Each UIRoom derives its state from the account's row and its timer, and Update moves it
 * on when the time is over. On opening, the finished rooms are queued and emptied one by one, each
 * waiting for the result window of the one before to be closed. Room numbers start at 1, and 0
 * means no room. m_temp_out_room_char and charNowData hold the values before leaving, for
 * ShowResult to compare.
 */
#include "game/growth/TrainingRoomUI.h"

#include "engine/formats/Text.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_training.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/MenuManager.h"

REGISTER(TrainingRoomUI)

using UIRoom = TrainingRoomUI::UIRoom;

static Row<CharData> DataOf(const t_account_warehouse_char& hero) {
  return GameDataSystem::BuildCharData(hero.cid, hero.rank, hero.level, hero.sn, GameMode::UI_MODE);
}

// ---- One room

UIRoom::UIRoom(const Ref<SceneObject>& room, int id)
    : m_room(room), m_time(UITools::GetComponentInChild<UILabel>(room, "Label - CD")), m_refTrainingRoom(id) {
  Select(false);
}

void UIRoom::Show(const char* part, bool shown) {
  // A part that the room's node doesn't have is passed over.
  if (const auto node = m_room->FindChild(part)) node->SetActive(shown);
}

void UIRoom::SetTraining(const Row<t_account_training_room>& row) {
  // The sn "0" stands for nobody, as in a room without a row.
  m_refTrainingRoom.SetTraining(row ? *row : t_account_training_room{.char_sn = "0"});
  const auto hero = GameDataSystem::GetChar(char_sn());
  // An empty room may still have time to run; until then it is closed to the next hero.
  if (!hero) return SetState(m_refTrainingRoom.timeOut() ? STATE::ADD : STATE::CD);
  SetState(m_refTrainingRoom.timeOut() ? STATE::WAITOUT : STATE::TRAINING);
  UITools::GetComponentInChild<CharInfoUnit>(m_room, "CharData")->Refresh(hero);
}

void UIRoom::Update() {
  // The other states have no running time, so they wait for SetTraining.
  if (m_state != STATE::TRAINING && m_state != STATE::CD) return;
  m_refTrainingRoom.UpdateTimer();
  // At the end an empty room opens for a new hero, while one with a hero waits for him to be taken
  // out.
  if (m_refTrainingRoom.timeOut()) return SetState(char_sn() == "0" ? STATE::ADD : STATE::WAITOUT);
  m_time->SetText(m_refTrainingRoom.strTimer());
}

void UIRoom::Select(bool selected) { Show("Sprite - ShineFrame", selected); }

void UIRoom::SetState(STATE state) {
  m_state = state;
  // These three states have no hero to show, which decides the card, the side sprites and the
  // background.
  const bool empty = state == STATE::LOCK || state == STATE::ADD || state == STATE::CD;
  Show("Node - Default", state != STATE::CD);
  Show("Node - Lock", state == STATE::LOCK);
  Show("Node - Add", state == STATE::ADD);
  Show("Node - WaitOut", state == STATE::WAITOUT);
  Show("Node - Training", state == STATE::TRAINING);
  Show("Node - CD", state == STATE::CD);
  Show("GodMan_Full", state == STATE::TRAINING);
  Show("Sprite - P_L", empty);
  Show("Sprite - P_R", empty);
  Show("CharData", !empty);
  Show("Label - CD", state == STATE::TRAINING || state == STATE::CD);
  UITools::GetComponentInChild<UISprite>(m_room, "Sprite - BG")->SetSprite(empty ? "tra_bg01" : "tra_bg02");
  m_time->SetColour(state == STATE::CD ? Theme::kBadLight : Theme::kGoodLight);
}

// ---- All of them

void TrainingRoomUI::OnEnable() {
  // The rooms are built once and kept when the page is opened again.
  if (m_rooms.empty()) {
    for (int i = 0; i < std::ssize(rooms); ++i) m_rooms.emplace_back(rooms[i], i + 1);
  }
  for (const auto& window : {nodeCheckSkip, nodeTrainingResult}) window->SetActive(false);
  Choose(0);
  RefreshRooms();
  // Comes after RefreshRooms, which has just set the states read here.
  m_wait_out_pos.clear();
  for (int i = 0; i < std::ssize(m_rooms); ++i) {
    if (m_rooms[i].state() == UIRoom::STATE::WAITOUT) m_wait_out_pos.push_back(i + 1);
  }
  TakeOutNext();
}

void TrainingRoomUI::Update() {
  for (auto& room : m_rooms) room.Update();
}

void TrainingRoomUI::RefreshRooms() {
  for (int i = 0; i < std::ssize(m_rooms); ++i) {
    // Stays null if the account has no row for this room.
    Row<t_account_training_room> own;
    for (const auto& row : GameDataSystem::m_account_training_rooms) {
      if (row->room_id == i + 1) own = row;
    }
    m_rooms[i].SetTraining(own);
  }
  RefreshHeroes();
}

// Who practises is no choice for another room. Those who can learn stand in front.
void TrainingRoomUI::RefreshHeroes() {
  for (const auto& cell : gridOwnCharacter->cells()) cell->Destroy();
  auto heroes = *GameDataSystem::GetWareHouseChars_List();
  // Stable, so within each of the two groups the heroes keep their order.
  std::ranges::stable_partition(
      heroes, CharHeroExpUI::HasRoom, [](const auto& hero) -> auto& { return *hero; });
  for (const auto& hero : heroes) {
    if (std::ranges::any_of(m_rooms, [&](const auto& room) { return room.char_sn() == hero->sn; })) continue;
    const auto cell = Copy(gridOwnCharacter->m_template, &gridOwnCharacter->object());
    // Select_Char reads the sn back from this name.
    cell->name = hero->sn;
    cell->GetComponentInChildren<CharInfoUnit>()->Refresh(hero);
  }
  gridOwnCharacter->Reposition();
}

int TrainingRoomUI::RoomOf(const Ref<SceneObject>& button) const {
  // The button lies somewhere inside a room's node, so the search climbs until it meets one.
  // Inside rooms[2] it gives 3, outside every room 0.
  for (Ref<SceneObject> above = button; above; above = above->parent()) {
    const auto room = std::ranges::find(rooms, above);
    if (room != rooms.end()) return static_cast<int>(room - rooms.begin()) + 1;
  }
  return 0;
}

void TrainingRoomUI::Choose(int room) {
  m_iSelect_Pos = room;
  for (int i = 0; i < std::ssize(m_rooms); ++i) m_rooms[i].Select(i + 1 == room);
  // The list of heroes is covered until a room is chosen for them.
  nodeMaskList->SetActive(room == 0);
}

// ---- In

void TrainingRoomUI::OnClick_Add(Ref<SceneObject> button) {
  Choose(RoomOf(button));
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void TrainingRoomUI::Select_Char(Ref<SceneObject> cell) {
  // The clicked object is a child of the cell that carries the sn.
  const auto hero = GameDataSystem::GetChar(cell->parent()->name);
  if (!hero) return;
  // A hero may not train once he has reached the team's level.
  if (hero->level >= GameDataSystem::team_level()) {
    return ShowMessageBox(StringTable::GetStringByKey("CHAR_LEVEL_ACHIEVED_TEAM_LEVEL"));
  }
  if (GameDataSystem::CheckCharMaxLevel(hero->sn)) return ShowMessageBox(StringTable::GetStringByKey("CHAR_MAX_LEVEL"));
  // The room is the one that OnClick_Add chose.
  AppNetworkSystem::TrainingRoomIn(hero->sn, m_iSelect_Pos, {this, &TrainingRoomUI::OnIn});
}

void TrainingRoomUI::OnIn(const Row<WWWResponse>&, int code, const std::string&) {
  // For the training requests zero means success.
  if (code != 0) return;
  Choose(0);
  RefreshRooms();
}

// ---- Out

void TrainingRoomUI::TakeOutNext() {
  while (!m_wait_out_pos.empty()) {
    const int room = m_wait_out_pos.front();
    // Taken off before the attempt, so a room is tried once. One without a hero is skipped, and
    // the loop stops at the first request sent.
    m_wait_out_pos.erase(m_wait_out_pos.begin());
    if (TakeOut(room, 0)) return;
  }
}

bool TrainingRoomUI::TakeOut(int room, int use_gold) {
  Choose(0);
  const auto hero = GameDataSystem::GetChar(m_rooms.at(room - 1).char_sn());
  if (!hero) return false;
  m_out_sn = hero->sn;
  // A copy of its own, so that it still holds the old values when the answer brings new ones.
  m_temp_out_room_char = MakeRow(t_account_warehouse_char(*hero));
  charNowData = DataOf(*hero);
  AppNetworkSystem::TrainingRoomOut(m_out_sn, room, use_gold, {this, &TrainingRoomUI::OnOut});
  return true;
}

void TrainingRoomUI::OnClick_TrainingOut(Ref<SceneObject> button) {
  TakeOut(RoomOf(button), 0);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void TrainingRoomUI::OnClick_Skip(Ref<SceneObject> button) {
  Choose(0);  // nobody else can come into this one
  // Must follow Choose(0), which sets this to 0. It keeps the room for the confirm button.
  m_iSelect_Pos = RoomOf(button);
  const auto hero = GameDataSystem::GetChar(m_rooms.at(m_iSelect_Pos - 1).char_sn());
  if (!hero) return;
  checkSkipChar->Refresh(hero);
  ListUITools::SetItemRankLight(nodeCheckSkip, hero->rank);
  nodeCheckSkip->SetActive(true);
}
void TrainingRoomUI::OnClick_ConfirmSkipTraining() {
  nodeCheckSkip->SetActive(false);
  // The number is passed by value, so the Choose(0) inside TakeOut doesn't disturb it. The 1 asks
  // for the paid way out.
  TakeOut(m_iSelect_Pos, 1);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void TrainingRoomUI::OnOut(const Row<WWWResponse>&, int code, const std::string&) {
  // If the page was closed meanwhile, nothing is drawn; OnEnable reads the rooms anew.
  if (code != 0 || !object().active()) return;
  if (const auto hero = GameDataSystem::GetChar(m_out_sn)) ShowResult(hero);
  RefreshRooms();
}

// ---- What it has brought

void TrainingRoomUI::FillValues(const std::vector<Ref<UILabel>>& labels, const t_account_warehouse_char& hero,
                                const CharData& data) {
  // The labels must be wired in this order: level, health, attack, defence, fight points.
  const std::array texts{ToText(hero.level), Number(data.HpMaxFinal()), Number(data.m_atk_final),
                         Number(data.m_def_final), Number(hero.fight_points)};
  for (std::size_t i = 0; i < texts.size(); ++i) labels.at(i)->SetText(texts[i]);
}

void TrainingRoomUI::ShowResult(const Row<t_account_warehouse_char>& hero) {
  // The back action closes the result window as its button does, so the queue goes on either way.
  MenuManager::RegisterBackCallback(this, {this, &TrainingRoomUI::OnClick_CloseResult});
  const auto& before = *m_temp_out_room_char;
  if (charNowData) FillValues(labelOldValue, before, *charNowData);
  if (const auto data = DataOf(*hero)) FillValues(labelNewValue, *hero, *data);
  trainingResultChar->Refresh(hero);
  // The gain is the difference of the exp totals: from 1200 to 1500 shows 300.
  labelGotExp->SetText(StringTable::GetStringByKey("TRAINING_GOT_EXP", hero->add_exp - before.add_exp));

  const auto key = hero->cid + "-" + std::to_string(hero->rank);
  const auto part = [&](const t_account_warehouse_char& row) {
    int exp = 0, total = 0;
    GameDataSystem::GetCharExp(key, row.level, row.add_exp, exp, total);
    // The filled part of the current level: 30 of 120 gives 0.25. A total of zero gives an empty
    // bar rather than a division by zero.
    return total > 0 ? static_cast<float>(exp) / static_cast<float>(total) : 0.0f;
  };
  // The bar also gets the number of levels gained, since the two parts alone can't tell: from
  // level 10 to 12 it is 2.
  expBar->Set(part(before), part(*hero), hero->level - before.level);
  nodeTrainingResult->SetActive(true);
}

void TrainingRoomUI::OnClick_CloseResult() {
  MenuManager::RegisterBackCallback(nullptr, {});
  nodeTrainingResult->SetActive(false);
  // The window is free again, so the next finished room can have its turn.
  TakeOutNext();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
