// Rooms in which heroes gain experience while nobody looks.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIModel.h"
#include "game/battle/CharData.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/UIBarValue.h"
#include "game/growth/TrainingRoomObject.h"
#include "game/net/WWWResponse.h"

// Lays out a screen of training rooms, kept by value in m_rooms, each with its own state, time
// label and training record. Button operations receive the pressed scene object, and RoomOf is
// what turns it into a room number from 1 on, so that 0 stays free to mean that no room is chosen.
// Putting in and taking out are answered through OnIn and OnOut, and what has to last until such
// an answer lives in the members at the end.
class TrainingRoomUI : public Component {
  COMPONENT(TrainingRoomUI, Component)
  // What one room shows.
  class UIRoom {
   public:
    // A new UIRoom starts as LOCK and stays so until SetState gives it another state.
    enum class STATE { LOCK, ADD, WAITOUT, TRAINING, CD };
    UIRoom(const Ref<SceneObject>& room, int id);

    void SetTraining(const Row<t_account_training_room>& row);  // none: it is free
    void Update();
    void Select(bool selected);
    STATE state() const { return m_state; }
    // Hands out a reference and no copy, so it should not be kept longer than the room itself.
    const std::string& char_sn() const { return m_refTrainingRoom.trainingCharSn(); }

   private:
    void SetState(STATE state);
    void Show(const char* part, bool shown);

    Ref<SceneObject> m_room;
    Ref<UILabel> m_time;  // that is left
    // Held by value in spite of its name, so two rooms do not share one record.
    TrainingRoomObject m_refTrainingRoom;
    STATE m_state = STATE::LOCK;
  };

  FIELD(Ref<UIGrid>, gridOwnCharacter);
  FIELD(std::vector<Ref<SceneObject>>, rooms);
  FIELD(Ref<SceneObject>, nodeMaskList);
  FIELD(Ref<SceneObject>, nodeCheckSkip);
  FIELD(Ref<CharInfoUnit>, checkSkipChar);
  FIELD(Ref<SceneObject>, nodeTrainingResult);
  FIELD(Ref<CharInfoUnit>, trainingResultChar);
  FIELD(std::vector<Ref<UILabel>>, labelOldValue);  // level, health, attack, defence, might
  FIELD(std::vector<Ref<UILabel>>, labelNewValue);
  FIELD(Ref<UILabel>, labelGotExp);
  FIELD(Ref<UIBarValue>, expBar);

  OPERATION(HideMenu) { object().SetActive(false); }
  // Each room has these buttons.
  OPERATION(OnClick_Add, Ref<SceneObject> button);
  OPERATION(OnClick_Skip, Ref<SceneObject> button);
  OPERATION(OnClick_TrainingOut, Ref<SceneObject> button);
  OPERATION(OnClick_ConfirmSkipTraining);
  OPERATION(OnClick_CloseResult);
  OPERATION(Select_Char, Ref<SceneObject> cell);

 private:
  void OnEnable() override;
  void Update() override;
  void RefreshRooms();
  void RefreshHeroes();
  int RoomOf(const Ref<SceneObject>& button) const;  // from 1 on
  void Choose(int room);                             // for the next hero; 0 is none
  void TakeOutNext();
  bool TakeOut(int room, int use_gold);
  void OnIn(const Row<WWWResponse>& response, int code, const std::string& message);
  void OnOut(const Row<WWWResponse>& response, int code, const std::string& message);
  void ShowResult(const Row<t_account_warehouse_char>& hero);
  // The labels are a parameter, so one method can fill the old column as well as the new one.
  void FillValues(const std::vector<Ref<UILabel>>& labels, const t_account_warehouse_char& hero, const CharData& data);

  std::vector<UIRoom> m_rooms;
  std::vector<int> m_wait_out_pos;
  int m_iSelect_Pos = 0;
  // Kept here because OnOut has no hero among its parameters.
  std::string m_out_sn;                                // who is being taken out
  Row<t_account_warehouse_char> m_temp_out_room_char;  // as he was before
  Row<CharData> charNowData;
};
