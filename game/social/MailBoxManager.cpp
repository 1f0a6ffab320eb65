#include "game/social/MailBoxManager.h"

#include "engine/ui/Markup.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/StringTable.h"
#include "game/inventory/ItemInfoUnit.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/rewards/RewardUIManager.h"
#include "game/shops/MarketCheckEnoughCostValue.h"
#include "game/social/MailCacheSystem.h"
#include "game/social/MailInfoInterface.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MessageBox.h"
#include "game/ui/UITools.h"

REGISTER(MailBoxManager)

static Row<t_account_mail_info> MailOf(const Ref<SceneObject>& button) {
  return button->GetComponentInParents<MailInfoInterface>()->info();
}

void MailBoxManager::Awake() {
  Listen(this, Event::SHOW_MAIL_MENU, [this](GameEvent&) { ShowMenu(); });
  genericGrid->OnSetValue = {this, &MailBoxManager::Refresh_MailContent};
}

void MailBoxManager::ShowMenu() {
  if (!object().activeSelf()) {
    OnClick_CloseWindow();
    object().SetActive(true);
    MenuManager::AddToPopupMenuList(&object(), true);
    Refresh_Mail();
    constexpr int kSeconds = 10;
    if (TimeStampManager::CheckTimePass("check_latest_mail", kSeconds)) {
      AppNetworkSystem::CheckRewardSchedule({this, &MailBoxManager::Response_Schedule});
    }
  }
  scrollView->ResetPosition();
}

void MailBoxManager::HideMenu() {
  OnClick_CloseWindow();
  object().SetActive(false);
}

void MailBoxManager::Response_Schedule(const Row<WWWResponse>&, int, const std::string&) {
  AppNetworkSystem::GetAccountMailList({this, &MailBoxManager::Response_Changed});
}

// ---- The list

void MailBoxManager::Refresh_Mail() {
  std::vector<Mail> mails;
  for (const auto& [sn, mail] : OrderedMap(GameDataSystem::m_account_mails)) {
    const auto end = TimeTool::FindDateTime(mail->delete_time);
    if (end && *end < AppTime::CurrentDateTime()) {
      GameDataSystem::DeleteMail(sn);
      MailCacheSystem::DeleteMail(sn);
    } else {
      mails.push_back(mail);
    }
  }
  // Unread ones first, and the latest of each.
  const auto place = [](const Mail& mail) {
    return std::pair(mail->read_flag, TimeTool::FindDateTime(mail->mail_time).value_or(DateTime{}));
  };
  std::ranges::stable_sort(mails, [&](const Mail& a, const Mail& b) {
    const auto [a_read, a_time] = place(a);
    const auto [b_read, b_time] = place(b);
    return a_read != b_read ? a_read < b_read : a_time > b_time;
  });
  labelMailDialog->SetText(StringTable::GetStringByKey(mails.empty() ? "UI_MAIL_FEW_LATTERS" : "UI_MAIL_MANY_LATTERS"));
  genericGrid->GetListData().assign(mails.begin(), mails.end());
  genericGrid->Refresh();
}

void MailBoxManager::Refresh_MailContent(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto mail = entry.As<t_account_mail_info>();
  cell->name = "Mail-" + mail->sn;
  cell->GetComponent<MailInfoInterface>()->Refresh(mail);
}

// ---- Reading

void MailBoxManager::OpenWindow(const Ref<SceneObject>& window, const std::string& text) {
  OnClick_CloseWindow();
  UITools::GetComponentInChild<UILabel>(window, "Label - Content")->SetText(text);
  window->SetActive(true);
  UITools::GetComponentInChild<UIScrollView>(window, "Panel - Content")->ResetPosition();
  MenuManager::AddShowingMenu(object().name, {this, &MailBoxManager::OnClick_CloseWindow});
}

void MailBoxManager::OnClick_CloseWindow() {
  nodeViewMailContent->SetActive(false);
  nodeViewMailByReward->SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
  MenuManager::RemoveEscCallBack({this, &MailBoxManager::OnClick_CloseWindow});
}

static std::string TextOf(const t_account_mail_info& mail) {
  const bool typed = mail.mail_tag == MAIL_TYPE::FRIEND_MAIL;
  std::string text = typed ? mail.mail_content : mail.multiLan_mail_content;
  StringUtility::Replace(text, "[br]", "\n");
  return typed ? Markup::Harmless(text) : text;
}

void MailBoxManager::ViewMailContent(const Ref<SceneObject>& button) {
  MenuSoundManager::PlaySound("OPEN");
  const auto mail = MailOf(button);
  const bool goes = !mail->delete_time.empty();
  std::string text = TextOf(*mail);
  if (goes) {
    text += "\n" + StringUtility::StringFormat(StringTable::GetStringByKey("UI_MAIL_DELETE_TIME_FORMAT"),
                                               mail->delete_time);
  }
  OpenWindow(nodeViewMailContent, text);
  nodeViewMailContent->FindChild("Btn - Group1")->SetActive(goes);
  nodeViewMailContent->FindChild("Btn - Group2")->SetActive(!goes);
  m_viewContent = mail;
  if (mail->read_flag >= 1) return;
  mail->read_flag = 1;
  MailCacheSystem::SaveMail(mail);
  Refresh_Mail();
}

// Heroes first, then their corners, currencies and all else; the best of each come first.
static std::pair<int, int> PlaceOf(const t_package_reward_data& gift) {
  if (gift._type == MARKET_CURRENCY::CHARACTER()) {
    const auto hero = GameDataSystem::GetCharacterDef(gift._cid);
    return {0, hero ? -hero->rank : 0};
  }
  if (gift._type != 0) return {2, gift._type};
  const auto item = GameDataSystem::GetItemDef(gift._item_id);
  if (!item) return {3, 0};
  constexpr int kPiece = 5, kOfHero = 42;
  return {item->item_type == kPiece && item->sub_type == kOfHero ? 1 : 3, -item->rank};
}

void MailBoxManager::OnClick_CheckRewardByBackEnd(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  m_viewContent = MailOf(button);
  OpenWindow(nodeViewMailByReward, TextOf(*m_viewContent));
  auto gifts = m_viewContent->ConvertPackageInfo();
  std::ranges::stable_sort(gifts, {}, [](const auto& gift) { return PlaceOf(*gift); });
  std::size_t shown = 0;
  for (const auto& gift : gifts) {
    if (shown == m_cache_reward_unit.size()) {
      m_cache_reward_unit.push_back(Copy(gridReward->m_template, &gridReward->object()));
    }
    const auto& cell = m_cache_reward_unit[shown++];
    cell->SetActive(true);
    cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(gift->_type, gift->_item_id, gift->_amount, gift->_cid);
  }
  for (auto i = shown; i < m_cache_reward_unit.size(); ++i) m_cache_reward_unit[i]->SetActive(false);
  gridReward->Reposition();
  rewardScrollView->ResetPosition();
}

// ---- What the server is asked for

void MailBoxManager::OnClick_ReceiveGift(Ref<SceneObject> button) { Claim(MailOf(button)); }
void MailBoxManager::OnClick_ReceiveRewardByBackEnd() {
  OnClick_CloseWindow();
  Claim(m_viewContent);
}
void MailBoxManager::Claim(const Mail& mail) {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::ConfirmGetRewardFromMail(mail->sn, {this, &MailBoxManager::Response_Claim});
}
void MailBoxManager::Response_Claim(const Row<WWWResponse>&, int code, const std::string&) {
  if (code > 0) RewardUIManager::Show(RewardUIManager::WINDOW, true);
  Refresh_Mail();
}

void MailBoxManager::AnswerInvite(const Ref<SceneObject>& button, int answer) {
  MenuSoundManager::PlaySound("OPEN");
  const auto mail = MailOf(button);
  AppNetworkSystem::ConfirmAskAddFriend(mail->sender_guid, answer, mail->sn, {this, &MailBoxManager::Response_Changed});
}

void MailBoxManager::OnClick_DeleteMail(Ref<SceneObject> button) { Request_DeleteMail(MailOf(button)); }
void MailBoxManager::OnClick_DeleteViewContentMail() {
  OnClick_CloseWindow();
  Request_DeleteMail(m_viewContent);
}
void MailBoxManager::Request_DeleteMail(const Mail& mail) {
  MenuSoundManager::PlaySound("OPEN");
  if (mail->lock_flag > 0) return ShowMessageBox(StringTable::GetStringByKey("UI_MAIL_LOCK_STATE"));
  AppNetworkSystem::DeleteMail(mail->sn, {this, &MailBoxManager::Response_Changed});
}

void MailBoxManager::OnClick_GrabArtifact(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::DeleteMail(MailOf(button)->sn, {this, &MailBoxManager::Response_Grab});
}
void MailBoxManager::Response_Grab(const Row<WWWResponse>&, int code, const std::string&) {
  Refresh_Mail();
  if (code < 0) return;
  HideMenu();
  dispatchEvent(Event::ARTIFACT_FIGHT_MENU_SHOW);
}
