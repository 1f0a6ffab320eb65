// Puts weapons into a figure's hands.
#pragma once

#include "game/game.h"

class CharWeapon : public Component {
  COMPONENT(CharWeapon, Component)
  FIELD(std::string, m_weapon_bind_to) = "Bip01 R Hand";
  FIELD(std::string, m_left_weapon_bind_to) = "Bip01 L Hand";
  FIELD(std::string, m_right_weapon_node_name) = "RightWeapon";
  FIELD(std::string, m_left_weapon_node_name) = "LeftWeapon";

  // False without such a bone or weapon.
  bool BindWeapon(const Template<SceneObject>& weapon, const std::string& bind_to, const std::string& weapon_name);
  void RemoveWeapon(const std::string& weapon_name);
  // In place of what the hand holds.
  void BindRightWeapon(const Template<SceneObject>& weapon);
  void BindLeftWeapon(const Template<SceneObject>& weapon);
  void RemoveRightWeapon() { RemoveWeapon(m_right_weapon_node_name); }
  void RemoveLeftWeapon() { RemoveWeapon(m_left_weapon_node_name); }
};
