// The skills of a hero: what each does, what another level costs, and the points for it.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/heroes.h"
#include "game/data/records/warehouse.h"
#include "game/net/AppNetworkSystem.h"

struct CharData;

class CharSkillInfoUnit : public Component {
  COMPONENT(CharSkillInfoUnit, Component)
  struct UISkill {
    RECORD(UISkill)
    FIELD(Ref<SceneObject>, root);
    FIELD_NAMED("Label - Name", m_skillName, Ref<UILabel>);
    FIELD_NAMED("Label - Lv", m_skillLevel, Ref<UILabel>);
    FIELD_NAMED("Label - Des", m_skillDes, Ref<UILabel>);
    FIELD_NAMED("Label - Money", m_skillMoney, Ref<UILabel>);
    FIELD_NAMED("Label - Limit", m_skillUpLimit, Ref<UIWidget>);
    FIELD_NAMED("Label - Condition", m_skillCondition, Ref<UILabel>);
    FIELD_NAMED("Texture - Icon", m_skillIcon, Ref<UITexture>);
    FIELD_NAMED("Sprite - IconBG", m_skillIconBG, Ref<UISprite>);
    FIELD_NAMED("Label - Support", m_skillSupport, Ref<SceneObject>);
    FIELD_NAMED("Btn - SpellUp", m_skillUpBtn, Ref<UIButton>);
    FIELD_NAMED("Skill_up", m_skillUpAnime, Ref<SceneObject>);
    FIELD_NAMED("Sprite - SpellLock", m_spriteLock, Ref<SceneObject>);
    FIELD_NAMED("Node - Money", m_transMoney, Ref<SceneObject>);
  };
  FIELD(std::vector<UISkill>, skills);  // three skills, then four passive ones
  FIELD(Ref<UILabel>, labelSpellPoints);
  FIELD_NAMED("Btn - SpellPoint", spriteSpellPoints, Ref<UISprite>);
  FIELD_NAMED("Button - OnClick_AddSpellPoint", m_addPoints, Ref<SceneObject>);
  FIELD(Ref<UIGrid>, grid);

  void Refresh(const Row<t_account_warehouse_char>& hero, bool reposition = true);
  // Without an owned hero: as he is at first.
  void Refresh(const Row<t_character_data>& def, const Row<t_account_warehouse_char>& hero, bool reposition = true,
               bool show_cd = true);
  void RefreshUnit(const Row<t_account_warehouse_char>& hero, int pos);  // one skill, from 1 on
  // Only the passive skill that his last star has brought, else the next one to come.
  void Refresh_PassiveSpell(const Row<t_character_data>& def, const Row<t_account_warehouse_char>& hero);
  void ActiveSkillUpAnime(int pos);
  void Refresh_SpellPoints();
  static void SetBackColour(const Ref<UISprite>& back, int colour);  // by the `id_tag` of a skill's book
  static int LevelGap();                                             // the level from which on a hero can practise

 private:
  void Update() override;
  void Init();
  void OnSpellPoints(const Row<WWWResponse>&, int, const std::string&) { Refresh_SpellPoints(); }
  void HideRows();
  void HideSkillUps();
  void SetSkillDetail(int from, int end, const t_character_data& def, const CharData& data, bool normal, bool show_cd);
  void SetMoney(UISkill& row, int level, int rank, bool normal, bool unlocked);
  void CheckUnlockSkillUp();
  bool CheckSkillLevelUpValid() const;
  std::string RecoveryTime() const;
  int heroLevel() const { return m_now_char ? m_now_char->level : 1; }

  bool m_bInit = false;
  float m_update_timer = 0;
  int m_temp_spell_points = 0;  // shown last
  Row<t_account_warehouse_char> m_now_char;
};
