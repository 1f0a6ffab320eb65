// The lobby's purse and the small parts around the main menu that others switch on and off.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/lobby/GameEventDef_lobby.h"

// What a feature's button does first: whatever is open closes, and the main menu makes room.
void CloseOpenMenu();

// Stamina, money and the other things that are spent, with the time until the next point of stamina.
class MainMenu : public Component {
  COMPONENT(MainMenu, Component)
  FIELD(Ref<UILabel>, m_ApLabel);
  FIELD(Ref<UILabel>, m_RecoveryTimeLabel);
  FIELD(Ref<UILabel>, m_MoneyLabel);
  FIELD(Ref<UILabel>, m_GoldLabel);
  FIELD(Ref<UILabel>, m_FriendCoinLabel);
  FIELD(Ref<UISprite>, m_ApSprite);
  FIELD(Ref<UISprite>, m_FriendCoinSprite);

  OPERATION(OnClickOption);
  OPERATION(OnClickVip);
  OPERATION(OnClickBuyMoney);
  OPERATION(OnClickBuyAp);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnUpdateGameData(GameEvent& evt);
  void SetMenuTopResourseData(GameEvent& evt);
  void Open(EventName screen);
  void Buy(int kind);
  void ReadResources();
  void ReadRecoveryTime();
  void ShowLabels();

  int m_current_ap = 10;
  int m_max_ap = 150;
  int m_money = 0;
  int m_gold = 0;
  int m_shown_gold = -1;
  int m_friend_coins = 0;
  int m_hero_points = 0;
  int m_recovery_time = 0;
  float m_update_timer = 0;
  bool m_isShowFriendCoins = true;  // else hero points
};

// What belongs to the main menu alone: it goes as soon as a screen opens.
class MainMenuOnly : public Component {
  COMPONENT(MainMenuOnly, Component)

 private:
  void Awake() override;
};

// What is touched where no button is: the lobby's room hears of it.
class MainMenuBGManager : public Component {
  COMPONENT(MainMenuBGManager, Component)

 private:
  void Start() override;
  void OnPress(bool pressed) override;

  GameEvent press_{GameEventDef::LOBBY_SCREEN_PRESS};
  GameEvent release_{GameEventDef::LOBBY_SCREEN_RELEASE};
};

// Over the top of the screen while a small window is open.
class MainMenuTopMask : public Component {
  COMPONENT(MainMenuTopMask, Component)
  OPERATION(OnClick_CloseWindows);  // the arrow below does what the back key does

 private:
  void Awake() override;
};

// Keeps touches from the top of the screen while another screen lies there.
class MainMenuTopUICollider : public Component {
  COMPONENT(MainMenuTopUICollider, Component)
 private:
  void Awake() override;
};

class MainGameSetting : public Component {
  COMPONENT(MainGameSetting, Component)
};
