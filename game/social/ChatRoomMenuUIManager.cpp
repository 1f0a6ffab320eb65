/*
 * Draws the chat page and turns the player's clicks, drags and text into calls to m_controller.
 * The controller holds the lines and the chosen channel; it calls back
 * RefreshUIAfterChannelChanged for a new channel and RefreshSlot for new lines. The page and the
 * button that opens it take turns, and some events hide both. Text for the world channel passes
 * CheckWorldSent first, which may hold it back with a question about gold; SentMessageToServer
 * then sends what still stands in the input.
 */
#include "game/social/ChatRoomMenuUIManager.h"

#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/TimeStampManager.h"
#include "game/assets/SpriteNameTable.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/social/ChatRoomController.h"
#include "game/social/ChatRoomTalkingUnit.h"
#include "game/social/GameEventDef_social.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(ChatRoomMenuUIManager)

using GameDataSystem::GetAccountResource;

static int FreeVipLevel() { return GameDataSystem::GetVipUnlockLevel(VIP_TYPE::CHATROOM_WORLD_MESSAGE_VIP); }
static int ForceUnlockLevel() { return GameDataSystem::LevelOf(TeachingDef::FORCE_JOIN); }
static std::string TextWith(const char* id, int number) { return LanguageStringTable::GetText(id, Number(number)); }

void ChatRoomMenuUIManager::Awake() {
  Listen(this, Event::CHAT_ROOM_MAIN_BTN_SHOW, &ChatRoomMenuUIManager::ShowMainBtn, true);
  Listen(this, Event::CHAT_ROOM_RESET_MENU, &ChatRoomMenuUIManager::ResetMenu, true);
  Listen(this, Event::CHAT_ROOM_MAIN_SYSTEM_HIDE, &ChatRoomMenuUIManager::OnMainSystemHide, true);
  Listen(
      this, Event::CHAT_ROOM_INITIAL, [this](GameEvent&) { m_controller->ClearTempModelsAndInitial(); }, true);
  Listen(
      this, Event::FORCE_SEND_MESSAGE, [this](GameEvent& evt) { m_controller->SendMessageToLeague(evt.strData); },
      true);
  Listen(
      this, Event::FORCE_CALL_MESSAGE_TO_FORCE,
      [this](GameEvent&) {
        ShowMenu();
        OnClickChannelTeam();
      },
      true);
}

void ChatRoomMenuUIManager::Start() {
  m_scrollView->AddDragFinishedListener({this, &ChatRoomMenuUIManager::OnDragFinishedAndCheckBounds});
  // Collected once and reused for every page; lines beyond their number would not be shown.
  talkUnits = m_table->object().GetComponentsInChildren<ChatRoomTalkingUnit>();
  RefreshUIAfterChannelChanged(ChannelType::SYSTEM, m_controller->GetCurrentChannelModels(true), {});
  // HideMenu switches the button on, so it has to be switched off afterwards. Both page and button
  // then stay hidden until an event calls for one.
  HideMenu();
  m_openMainPageBtn->SetActive(false);
}

// ---- Open and closed

void ChatRoomMenuUIManager::ShowMenu() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_mainPage->SetActive(true);
  m_openMainPageBtn->SetActive(false);
  m_label_unlock_hint->SetText(TextWith("CHAT_ROOM_03", ForceUnlockLevel()));
  m_controller->SetChannel(ChannelType::WORLD);
  // SetChannel does nothing if the world channel was chosen already, so the page is drawn here in
  // any case.
  m_controller->ShowChannel();
  // Registered under the object's name, by which ClosePage takes it off again.
  MenuManager::AddShowingMenu(object().name, {this, &ChatRoomMenuUIManager::HideMenu});
}

void ChatRoomMenuUIManager::HideMenu() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  ClosePage();
  m_openMainPageBtn->SetActive(true);
}

// Closes without a sound and leaves the button to the caller, as the callers want it in different
// states.
void ChatRoomMenuUIManager::ClosePage() {
  OnCloseWindow();
  m_mainPage->SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
}

void ChatRoomMenuUIManager::ShowMainBtn() {
  // During a tutorial the button isn't brought up, and an open page isn't closed either.
  if (TeachingManager::IsTutorialRunning() || !m_openMainPageBtn) return;
  ClosePage();
  m_openMainPageBtn->SetActive(true);
}
void ChatRoomMenuUIManager::ResetMenu() {
  if (!m_mainPage->activeSelf()) return;  // the button stays as it is
  ClosePage();
  m_openMainPageBtn->SetActive(true);
}
void ChatRoomMenuUIManager::OnMainSystemHide() {
  ClosePage();
  if (m_openMainPageBtn)
    m_openMainPageBtn->SetActive(false);  // on the way to the login the lobby may have gone already
}

void ChatRoomMenuUIManager::OnCloseWindow() {
  for (const auto& window : {m_hintWindow, m_GoToLeagueWindow, m_ChargeGoldWindow, m_CostGoldWindow}) {
    window->SetActive(false);
  }
}

// ---- Channels

// A question about the channel before is settled.
void ChatRoomMenuUIManager::SelectChannel(ChannelType channel) {
  OnCloseWindow();
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_controller->SetChannel(channel);
}

void ChatRoomMenuUIManager::OnClickChannelTeam() {
  // Needed here as well, since the way to the hint below doesn't pass through SelectChannel.
  OnCloseWindow();
  const auto& force = GameDataSystem::m_account_force;
  // A force_id of 0 counts as having no force, even when the record is there.
  if (GameDataSystem::team_level() < ForceUnlockLevel() || !force || force->force_id == 0) {
    return m_hintWindow->SetActive(true);
  }
  SelectChannel(ChannelType::LEAGUE);
}

void ChatRoomMenuUIManager::OnClick_GoToLeague() {
  constexpr int kForces = 27;
  // If the jump is refused, the chat stays open.
  if (GameUISystem::GoToUI(kForces)) HideMenu();
}

void ChatRoomMenuUIManager::RefreshUIAfterChannelChanged(ChannelType channel, const ChatLines& lines,
                                                         const ChatSpeakers& speakers) {
  // Below the free VIP level the world channel costs something, so the bugles are counted there;
  // from that level on a tip takes the place of the amount.
  const bool street = channel == ChannelType::WORLD, pays = GameDataSystem::vip() < FreeVipLevel();
  // The player can speak in the world and the league; the other channels show the logo instead of
  // the input.
  ShowInput(street || channel == ChannelType::LEAGUE, street);
  m_bugleNumber->SetActive(street && pays);
  m_label_bugle_points->SetText(Number(GetAccountResource("bugle_points")));
  m_labelBugleText->SetText(street ? LanguageStringTable::GetText(pays ? "BAGGAGE_AMOUNT" : "BAGGAGE_TIP") : "");
  ShowTabs(channel);
  RefreshSlot(lines, speakers, true);
}

void ChatRoomMenuUIManager::InitialUI() {
  ShowInput(false, false);
  m_bugleNumber->SetActive(false);
  m_labelBugleText->SetText(LanguageStringTable::GetText("BAGGAGE_AMOUNT"));
  ShowTabs(ChannelType::SYSTEM);
}

void ChatRoomMenuUIManager::ShowInput(bool speaks, bool bugles) {
  m_inputText->SetActive(speaks);
  m_cannotSpeakLogo->SetActive(!speaks);
  m_bugleIcon->SetActive(bugles);
}

void ChatRoomMenuUIManager::ShowTabs(ChannelType channel) {
  for (int i = 0; i < std::ssize(m_channelSprites); ++i) {
    // A tab's place in the array is the number of its channel, so the two orders must agree.
    const bool chosen = ChannelType(i) == channel;
    WidgetExtensionMethods::SetSpriteNameByID(m_channelSprites[i],
                                              chosen ? "SharedAtlas_BUTTON_PRESS" : "SharedAtlas_BUTTON_NORMAL");
  }
}

void ChatRoomMenuUIManager::RefreshSlot(const ChatLines& lines, const ChatSpeakers& speakers, bool from_first_line) {
  for (std::size_t i = 0; i < talkUnits.size(); ++i) {
    talkUnits[i]->object().SetActive(i < lines.size());
    // Units without a line were just hidden and keep their old content.
    if (i >= lines.size()) continue;
    talkUnits[i]->RefreshChannelUI(static_cast<int>(m_controller->channel()));
    talkUnits[i]->RefreshUIByModel(*lines[i], Lookup(speakers, lines[i]->guid));
  }
  m_labelNobody->SetActive(lines.empty());
  m_table->Reposition();
  // Set before the reset, which places the list by it: at the top for a page read from its first
  // line, at the bottom when the player moved on to newer lines.
  m_scrollView->m_contentPivot = from_first_line ? Pivot::TopRight : Pivot::BottomRight;
  m_scrollView->ResetPosition();
}

// Who pulls the list beyond its end gets the next lines.
void ChatRoomMenuUIManager::OnDragFinishedAndCheckBounds() {
  constexpr float kNothing = 0.01f;
  // How far the list must be moved to lie within its bounds again. The sign tells the end: below
  // zero asks for older lines, above zero for newer ones, and a hundredth either way counts as no
  // pull.
  const float back = m_scrollView->ConstrainOffset().y;
  if (back < -kNothing) m_controller->CurrentChannelMoveBackward();
  if (back > kNothing) m_controller->CurrentChannelMoveForward();
}

// ---- Speaking

void ChatRoomMenuUIManager::OnSendMessage() {
  constexpr int kSeconds = 5;
  // Blank text ends here, before the time check and the sound.
  if (Trim(m_inputMessageLabel->value()).empty()) return;
  if (!TimeStampManager::CheckTimePass("ChatRoomManagerOnSendMessage", kSeconds)) return;
  MenuSoundManager::PlaySound("OPEN");
  // League text goes out as typed; the cost and the replacing of bad words concern the world
  // channel.
  if (m_controller->channel() != ChannelType::WORLD) return SendInput(m_inputMessageLabel->value());
  if (CheckWorldSent()) SayInStreet();
}

bool ChatRoomMenuUIManager::CheckWorldSent() {
  const auto lowest = Lookup(GameDataSystem::m_force_rank_number, "killer");
  const auto& force = GameDataSystem::m_account_force;
  // Rank numbers rise as the rank falls. If "killer" has 4, ranks 1 to 4 speak for free, while 0
  // and 5 do not.
  const bool official = force && lowest && force->force_rank >= 1 && force->force_rank <= lowest->force_rank;
  if (official || GameDataSystem::vip() >= FreeVipLevel()) return true;
  // The cheapest way is tried first: free speech, then bugles, and gold when the bugles don't
  // suffice. Nothing is deducted here.
  if (GetAccountResource("bugle_points") >= GameConstant("chatroom_bugle_speak")) return true;
  const int gold = GameConstant("chatroom_gold_speak");
  if (GetAccountResource("game_gold") < gold) {
    m_ChargeGoldWindow->SetActive(true);
    return false;
  }
  // SentMessageToServer turns this off, so after one consent later messages go out for gold
  // without the question.
  if (!m_isShowCostGold) return true;
  m_label_buyTip->SetText(TextWith("CHAT_ROOM_SENT_MSG_TIP_1", gold));
  m_label_vipTip->SetText(TextWith("CHAT_ROOM_SENT_MSG_TIP_2", FreeVipLevel()));
  m_label_costValue->SetText(Number(gold));
  m_CostGoldWindow->SetActive(true);
  return false;
}

void ChatRoomMenuUIManager::SentMessageToServer() {
  m_isShowCostGold = false;
  m_CostGoldWindow->SetActive(false);
  // The text that was held back is still in the input, because nothing but SendInput empties it.
  SayInStreet();
}

void ChatRoomMenuUIManager::SayInStreet() {
  const auto& text = m_inputMessageLabel->value();
  SendInput(CheckWordSystem::isContainsBadWord(text) ? CheckWordSystem::SetReplaceBadWord(text) : text);
}

void ChatRoomMenuUIManager::SendInput(const std::string& text) {
  // Sent before the input is emptied, as text may refer to the label's own string.
  m_controller->SendMessageToServerAndGetNewLogFromServer(Trim(text));
  m_inputMessageLabel->SetValue("");
}
