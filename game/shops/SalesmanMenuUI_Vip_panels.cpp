/*
 * Fills the panels of the VIP window. TextsOf gives the message keys for a kind, Text turns a key
 * into words, and Write puts the words into a label found by name. The methods that put up a panel
 * call EnableContent before they write, which shows one content node and hides the others along
 * with the purchase result. The icon is shared by the panels, so each state that needs it has to
 * switch it on again after SetTopLevel has hidden it.
 */
#include "engine/ui/UILayout.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/shops/SalesmanMenuUI_Vip.h"

namespace {

// Keys of the messages that speak of a kind: what has run out, what is bought, and the locked door.
struct Texts {
  // An empty need, more_needs or no_more_needs is replaced by the name of the goods, as these go
  // through Name. An empty buys or locked stays empty.
  const char *need = "", *buys = "";
  const char *more_needs = "", *bought = "VIP_TEXT_BUY";  // more with a higher level
  const char* no_more_needs = "";                         // even so
  // The unlock text is formatted with two values, the VIP level and then the team level.
  const char *locked = "", *unlock = "VIP_TEXT_UNLOCK";
};

// Values follow the order of the fields: need, buys, more_needs, bought, no_more_needs, locked.
// The unlock key keeps its default.
constexpr Texts kRefresh{"VIP_TEXT_CHOICE", "VIP_TEXT_REFRESH",   "VIP_TEXT_TIMES",
                         "VIP_TEXT_BUY",    "VIP_TEXT_BUY_TIMES", "VIP_TEXT_REFRESH_SHOP"};
constexpr Texts kEventStage{
    "VIP_TEXT_EVENT_STAGE_TIMES", "VIP_TEXT_CONTINU",        "VIP_TEXT_EVENT_STAGE_TIMES", "VIP_TEXT_RESET",
    "VIP_TEXT_EVENT_STAGE_TIMES", "VIP_TEXT_PLAY_STAGE_MAX", "VIP_TEXT_UNLOCK_RESET_STAGE"};
constexpr Texts Locked(const char* title, const char* unlock) { return {.locked = title, .unlock = unlock}; }
// One key for the times serves in three places: when a higher level gives more, when none does,
// and on the locked panel.
constexpr Texts Bought(const char* need, const char* buys, const char* times) {
  return {need, buys, times, "VIP_TEXT_BUY", times, times};
}

// The table is asked first, then the range of event stages, then the shops that can be refreshed.
// A kind with its own entry therefore keeps it, even if a later rule would fit as well.
Texts TextsOf(int kind) {
  using namespace VIP_TYPE;
  static const std::map<int, Texts> texts{
      {BUY_MONEY, Bought("VIP_TEXT_EXC_MONEY", "VIP_TEXT_CAN_BE_PURCHASED", "VIP_TEXT_BUY_MONEY_TIMES")},
      {BUY_AP, Bought("VIP_TEXT_AP", "VIP_TEXT_EXC_AP", "VIP_TEXT_BUY_AP_TIMES")},
      {BUY_SPELL_POINTS,
       {"VIP_TEXT_SPELL_POINTS", "VIP_TEXT_EXC_SPELL_POINTS", "VIP_TEXT_SPELL_POINTS", "VIP_TEXT_RESET",
        "VIP_TEXT_BUY_SPELL_POINTS_TIMES", "VIP_TEXT_BUY_SPELL_POINTS_TIMES"}},
      {MAIN_STAGE_RESET,
       {"VIP_TEXT_PLAY_STAGE_TIMES", "VIP_TEXT_CONTINU", "VIP_TEXT_PLAY_STAGE_TIMES", "VIP_TEXT_RESET",
        "VIP_TEXT_RESET_STAGE_TIMES", "VIP_TEXT_PLAY_STAGE_MAX", "VIP_TEXT_UNLOCK_RESET_STAGE"}},
      {BUY_PVPB_AP_CNT,
       {"VIP_TEXT_TIMES", "VIP_TEXT_CONTINU_PVPB", "VIP_TEXT_BUY_PVPB_AP_TIMES", "VIP_TEXT_BUY", "VIP_TEXT_BUY_TIMES",
        "VIP_TEXT_BUY_PVPB_AP_TIMES"}},
      {BUY_BLOOD_BOOK, Bought("VIP_TEXT_BLOOD_BOOKS", "VIP_TEXT_EXC_BLOOD_BOOKS", "VIP_TEXT_BUY_BLOOD_BOOKS_TIMES")},
      {EVENT_STAGE_RESET, kEventStage},
      {STAGE_BOSS_RESET, kEventStage},
      {ESCORT_GUARD_POINTS,
       Bought("VIP_TEXT_ESCORT_GUARD_POINTS", "VIP_TEXT_CONTINU", "VIP_TEXT_BUY_ESCORT_GUARD_POINTS_TIMES")},
      {ESCORT_ROB_POINTS,
       Bought("VIP_TEXT_ESCORT_ROB_POINTS", "VIP_TEXT_CONTINU", "VIP_TEXT_BUT_ESCORT_ROB_POINTS_TIMES")},
      {FORCE_STAGE_PLAY_POINTS,
       {"VIP_TEXT_EVENT_STAGE_TIMES", "VIP_TEXT_CONTINU", "VIP_TEXT_PLAY_STAGE_MAX", "VIP_TEXT_BUY",
        "VIP_TEXT_PLAY_STAGE_MAX", "VIP_TEXT_PLAY_STAGE_MAX", "VIP_TEXT_UNLOCK_RESET_STAGE"}},
      {PLAY_STAGE_TICKET, Locked("VIP_TEXT_NOT_STAGE_TICKET", "VIP_TEXT_STAGE_TICKET")},
      {QUICKLY_PLAY_TIMES, Locked("VIP_TEXT_QUICKLY_PLAY", "UI_VIP_UNLOCK")},
      {DAILY_REVIVE_POINTS, {.bought = "VIP_TEXT_USED", .no_more_needs = "VIP_TEXT_NOT_REVIVE_POINTS"}},
      {PVPC_REVIVE_CNT,
       {.bought = "VIP_TEXT_USED", .no_more_needs = "VIP_TEXT_NOT_REVIVE_TIMES", .locked = "VIP_TEXT_REVIVE"}},
      {AUTO_STRENGTHEN, Locked("VIP_TEXT_AUTO_STRENGTHEN", "UI_VIP_UNLOCK")},
      {FREE_QUICKLY_PLAY, Locked("VIP_TEXT_NOT_STAGE_TICKET", "VIP_TEXT_FREE_STAGE_TICKET")},
      {PVP_AF_SHOP_QUICKLY_PLAY, Locked("VIP_TEXT_AF_PLAY_MULTI_TIMES", "UI_VIP_UNLOCK")},
      {AUTO_EQUIP_STAR_FUSION, Locked("VIP_TEXT_AUTO_EQUIP", "UI_VIP_UNLOCK")},
      {KEY_FOR_COPPER_CHEST, Locked("BUY_VIP_PACKAGE_ERROR", "VIP_TEXT_UNLOCK")},
      {KEY_FOR_SILVER_CHEST, Locked("BUY_VIP_PACKAGE_ERROR", "VIP_TEXT_UNLOCK")},
      {KEY_FOR_GOLDEN_CHEST, Locked("BUY_VIP_PACKAGE_ERROR", "VIP_TEXT_UNLOCK")},
      {EVENT_STAGE_RAID_VIP, Locked("VIP_TEXT_UNLOCK_RAID", "UI_VIP_UNLOCK")},
      {XIA_TRAVEL_REFRESH_COUNT, Locked("UI_VIP_XIATRAVEL_MISSION_MAX", "UI_VIP_UNLOCK_2")},
  };
  if (const auto found = texts.find(kind); found != texts.end()) return found->second;
  // Holds for 301 to 399; 300 and 400 fall through to the next test.
  if (kind > 300 && kind < 400) return kEventStage;
  if (SalesmanMenuUI_Vip::TryRefreshShop(kind)) return kRefresh;
  // The need is left empty here, so SetBuy names the goods instead.
  return {.buys = "VIP_TEXT_CONTINU", .locked = "VIP_TEXT_PLAY_STAGE_MAX", .unlock = "VIP_TEXT_UNLOCK_RESET_STAGE"};
}

// Those of screens begin differently from those of messages.
std::string Text(const std::string& key) {
  // An empty key means no words, and Write hides a label that gets none.
  if (key.empty()) return "";
  return key.starts_with("UI_") ? LanguageStringTable::GetText(key) : StringTable::GetStringByKey(key);
}
// Text(key) without values picks the plain overload above, so this one does not call itself, and a
// text without values skips the formatter.
template <class... Values> std::string Text(const std::string& key, const Values&... values) {
  return StringUtility::StringFormat(Text(key), values...);
}

// What has no words of its own goes by the name of its goods.
std::string Name(const char* key, int kind) {
  if (*key) return Text(key);
  const auto goods = GameDataSystem::GetMarketShopData(MARKET_SHOP_ID::BUY_VIP_TYPE, kind);
  // Goods without a row yield an empty name, not an error.
  return goods ? goods->shop_item_name : "";
}

void Write(const Ref<SceneObject>& group, const std::string& label, const std::string& text) {
  const auto found = group->FindChild(label);
  const auto written = found ? found->GetComponent<UILabel>() : nullptr;
  // A panel may lack a label; the text is then dropped.
  if (!written) return;
  // The label is switched both ways, because the same panel is filled again for other kinds and
  // may have been left hidden.
  found->SetActive(!text.empty());
  written->SetText(text);
}

// A price ends 35 units before the middle, and what it buys begins as far behind it.
void PlacePrice(const Ref<SceneObject>& price) {
  // Measure after the texts are written, as the width depends on them. Without bounds the price
  // stays where it is.
  const auto bounds = BoundsOf(*price, *price);
  if (!bounds) return;
  const Vec3 at = price->localPosition();
  // With bounds that begin at 10 and are 80 wide, the right edge lies at 90. The position becomes
  // -35 - 10 - 80 = -125, which puts that edge at -35.
  price->SetLocalPosition({-35 - bounds->x - bounds->width, at.y, at.z});
}

}  // namespace

void SalesmanMenuUI_Vip::EnableContent(Content content) {
  // kNothing is -1 and matches no index, so it switches all four off.
  for (int i = 0; i < std::ssize(m_typeContent); ++i) m_typeContent[i]->SetActive(i == content);
  m_buyMoneySuccess->SetActive(false);
  // kNothing leaves the window itself as it was, open or closed.
  if (content != kNothing) object().SetActive(true);
}

// The content is used as an index, so kNothing must not be passed. The free function needs its ::
// because this method hides its name.
void SalesmanMenuUI_Vip::Write(Content content, const std::string& label, const std::string& text) {
  ::Write(m_typeContent[content], label, text);
}

void SalesmanMenuUI_Vip::SetIcon(int kind, int rank) {
  // A kind without a VIP row leaves the picture loaded before.
  if (const auto type = GameDataSystem::GetVipType(kind)) m_texIcon->Load(type->vip_icon);
  m_texIcon->object().SetActive(true);
  if (!m_IconLight) return;
  // A rank below 1, such as the -1 from SetLocked, gets a fixed orange instead of a rank colour.
  // Either way the light is half transparent.
  Colour light = rank >= 1 ? ListUITools::GetCharRankTintColor(rank) : Colour(1, 168 / 255.0f, 0, 1);
  light.a = 0.5f;
  m_IconLight->SetColour(light);
}

void SalesmanMenuUI_Vip::SetBuy(int kind, int count, int most) {
  EnableContent(kBuy);
  const Texts texts = TextsOf(kind);
  // Money shows how many purchases are left: 3 used of 10 gives 7 and 10. The other kinds name
  // what is missing and do not show the count.
  if (kind == VIP_TYPE::BUY_MONEY) {
    Write(kBuy, "Label - NotTip", Text("VIP_TEXT_COST_TIP", Text(texts.need)));
    Write(kBuy, "Label - BuyTip", Text("VIP_TEXT_COUNT_TIP", Text(texts.buys), most - count, most));
  } else {
    Write(kBuy, "Label - NotTip", Text("VIP_TEXT_NOT_TIP", Name(texts.need, kind)));
    Write(kBuy, "Label - BuyTip", Text("VIP_TEXT_COST_TIP", Text(texts.buys)));
  }
}

void SalesmanMenuUI_Vip::SetCost(int kind, int cost, int amount) {
  m_buyCost->SetActive(amount < 1);
  m_excCost->SetActive(amount >= 1);
  // Less than 1 means there is no amount to show, and the plain price is enough.
  if (amount < 1) return ::Write(m_buyCost, "Label - CostValue", Number(cost));
  ::Write(m_excCost, "Label - CostValue", Number(cost));
  ::Write(m_excCost, "Label - ExcValue", Number(amount));
  if (const auto sprite = m_excCost->FindChild("Sprite - Exc")) {
    sprite->GetComponent<UISprite>()->SetSprite(kind == VIP_TYPE::BUY_AP           ? "Game_AP_Little"
                                                : kind == VIP_TYPE::BUY_BLOOD_BOOK ? "Game_Blood_Books_Little"
                                                                                   : "Game_Money_Little");
  }
  // The label's parent is moved, so that all in its group shifts together. This comes after the
  // value is written, since PlacePrice measures it.
  if (const auto label = m_excCost->FindChild("Label - CostValue")) PlacePrice(label->parent());
}

// Tells that today's limit is used up and which VIP level raises it. Revive points and revivals
// have whole sentences of their own; the other kinds put a name into a shared one.
void SalesmanMenuUI_Vip::SetHigherVip(int kind, int next_level, int count, int most) {
  using namespace VIP_TYPE;
  EnableContent(kHigherVip);
  const Texts texts = TextsOf(kind);
  Write(kHigherVip, "Label - Tip",
        Text(kind == BUY_SPELL_POINTS      ? "VIP_TEXT_NOT_TIP"
             : kind == DAILY_REVIVE_POINTS ? "VIP_TEXT_REVIVE_POINTS_NOT_ENOUGH"
             : kind == PVPC_REVIVE_CNT     ? "VIP_TEXT_REVIVE_TIMES_NOT_ENOUGH"
                                           : "VIP_TEXT_MAX_TIP",
             Name(texts.more_needs, kind)));
  Write(kHigherVip, "Label - NextBuy",
        Text(kind == DAILY_REVIVE_POINTS ? "VIP_TEXT_DAILY_GOT_MORE_REVIVE_POINTS"
             : kind == PVPC_REVIVE_CNT   ? "VIP_TEXT_DAILY_GOT_MORE_TIMES"
                                         : "VIP_TEXT_NEXT_TIP",
             next_level));
  // Here the count is what has been used, unlike in SetBuy, which shows what is left.
  Write(kHigherVip, "Label - Count", Text("VIP_TEXT_COUNT_TIP", Text(texts.bought), count, most));
  // SetTopLevel may have hidden the icon, so it is shown again, with one fixed picture for all
  // kinds.
  m_texIcon->object().SetActive(true);
  m_texIcon->Load("ICON_Z_A001");
}

void SalesmanMenuUI_Vip::SetTopLevel(int kind, int count, int most) {
  using namespace VIP_TYPE;
  EnableContent(kTopLevel);
  const Texts texts = TextsOf(kind);
  std::string needs = Name(texts.no_more_needs, kind);
  if (kind == DAILY_REVIVE_POINTS) {
    // The daily record is filed under 100 and the kind, joined by a dash. A flag of 0 with the
    // value at or past the condition, say 5 of 5, changes the message.
    const auto gift = Lookup(GameDataSystem::m_daily_mission_record_dict, Join("-", 100, kind));
    if (gift && gift->flag == 0 && gift->cur_value >= gift->condition) {
      needs = Text("VIP_TEXT_NOT_DAILY_REVIVE_POINTS");  // today's are still to be fetched
    }
    // Replaces the marks one by one. The line break put in holds no mark, so the search comes to
    // an end.
    for (std::size_t at; (at = needs.find("[BR]")) != needs.npos;) needs.replace(at, 4, "\n");
  }
  // These two texts are full sentences already and must not be set into VIP_TEXT_MAX_TIP.
  const bool whole = kind == DAILY_REVIVE_POINTS || kind == PVPC_REVIVE_CNT;
  Write(kTopLevel, "Label - Max", whole ? needs : Text("VIP_TEXT_MAX_TIP", needs));
  Write(kTopLevel, "Label - Count", Text("VIP_TEXT_COUNT_TIP", Text(texts.bought), count, most));
  m_texIcon->object().SetActive(false);
}

// Callers that have no team level to tell pass -1 or 0 for it; the value still goes to the
// formatter.
void SalesmanMenuUI_Vip::SetLocked(int kind, int vip_level, int team_level) {
  EnableContent(kLocked);
  const Texts texts = TextsOf(kind);
  Write(kLocked, "Label - Title", Text(texts.locked));
  Write(kLocked, "Label - Unlock", Text(texts.unlock, vip_level, team_level));
  SetIcon(kind, -1);
}

// A notice without a purchase.
void SalesmanMenuUI_Vip::SetContent_Type5(int kind, int level) {
  // Borrows the panel of SetHigherVip, so the labels written there before have to be replaced or
  // emptied.
  EnableContent(kHigherVip);
  if (kind == VIP_TYPE::VIP_PACKAGE) {
    Write(kHigherVip, "Label - Tip", Text("VIP_TEXT_BUY_PACKAGE"));
    Write(kHigherVip, "Label - NextBuy", Text("VIP_TEXT_BUY_TIP", level));
  } else if (kind == VIP_TYPE::DAILY_REVIVE_POINTS) {
    Write(kHigherVip, "Label - Tip", Text("VIP_TEXT_NOT_TIP", Text("VIP_TEXT_REVIVE_POINTS")));
    Write(kHigherVip, "Label - NextBuy", Text("VIP_TEXT_DAILY_GOT_REVIVE_POINTS", level));
  } else {
    Write(kHigherVip, "Label - Tip", Text("VIP_TEXT_MAX_TIP", ""));
    Write(kHigherVip, "Label - NextBuy", Text("VIP_TEXT_NEXT_TIP", level));
  }
  // Empty text hides the label, which could still show the count of an earlier notice.
  Write(kHigherVip, "Label - Count", "");
  m_texIcon->object().SetActive(true);
  m_texIcon->Load("ICON_Z_A001");
}

// Reads the newest record, so there must be at least one: the purchase has to be recorded before
// this is called.
void SalesmanMenuUI_Vip::SetBuyMoneySuccessDisplay() {
  const auto& last =
      GameDataSystem::m_account_buy_money_records[GameDataSystem::m_account_buy_money_records.size() - 1];
  // EnableContent hides the result panel too, so it must run before that panel is switched on.
  EnableContent(kNothing);
  m_buyMoneySuccess->SetActive(true);
  ::Write(m_buyMoneySuccess, "Label - NotTip", Text("MARKET_BUY_ITEM_SUCCESS"));
  ::Write(m_buyMoneyCost, "Label - CostValue", Number(last->cost_cnt));
  ::Write(m_buyMoneyExc, "Label - ExcValue", Number(last->receive_cnt));
  PlacePrice(m_buyMoneyCost);
  // A ratio of 1 is a plain purchase. A ratio of 2 writes X2 in bold and adds the animation and
  // the sound.
  const bool lucky = last->crit_ratio > 1;
  ::Write(m_buyMoneySuccess, "Label - Number", lucky ? "[b]X" + Number(last->crit_ratio) + "[-]" : "");
  m_buyMoneyCritAnim->SetActive(lucky);
  if (lucky) MenuSoundManager::PlaySound("SELECT2");
}
