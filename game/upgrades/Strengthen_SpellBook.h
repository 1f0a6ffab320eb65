// A spell book takes in others.
#pragma once

#include "game/net/WWWResponse.h"
#include "game/upgrades/Strengthen_FeedUI.h"

class Strengthen_SpellBook : public Strengthen_FeedUI {
  COMPONENT(Strengthen_SpellBook, Strengthen_FeedUI)
  enum class TYPE { ALL, NORMAL, PASSIVE };
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // by TYPE
  FIELD(Ref<CharInfoUnit>, equipCharUnit);     // who has the book that a finger rests on
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, texIcon);
  FIELD(Ref<UISprite>, spriteExpAddValue);
  FIELD(std::vector<Ref<WarehouseUnit>>, subSpellBook);
  FIELD(Ref<SceneObject>, animSubSpellBookIn);
  FIELD(std::vector<Ref<SceneObject>>, animSubSpellBook);
  FIELD(Ref<SceneObject>, strengthMask);  // over the button while there is nothing to feed it with

  void ShowMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  void OnHold_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  void OnRelease_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
  OPERATION(OnClick_ReSelectMainSpellBook);
  OPERATION(OnClick_SubBook, Ref<WarehouseUnit> cell);
  OPERATION(OnClick_SelectRowRank);
  OPERATION(OnClick_Strengthen);

 private:
  void Awake() override;
  using Book = Row<t_account_warehouse_spell_book>;

  void ShowMain() override;
  void ShowList();
  void ShowSubs();
  void ShowValues(int level, int next_level);
  int ExpOf(const Book& food) const;
  int Cost() const;
  void Add(const Book& food);
  void Drop(Book food);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  TYPE m_select_type = TYPE::ALL;
  Book m_main;
  std::vector<Book> m_subs;
  bool m_bLevelMax = false;  // with what it is fed now
};
