/*
 * Hangs copies of weapons on named bones and finds them again by the name each copy is given.
 */
#include "game/battle/CharWeapon.h"

REGISTER(CharWeapon)

bool CharWeapon::BindWeapon(const Template<SceneObject>& weapon, const std::string& bind_to,
                            const std::string& weapon_name) {
  const auto bone = object().FindChild(bind_to);
  if (!bone || !weapon) return false;
  const auto made = Copy(weapon, bone);
  // RemoveWeapon searches for this name, so it must differ between the hands.
  made->name = weapon_name;
  made->SetLocalPosition(Vec3(0));
  made->SetLocalRotation(Quat(1, 0, 0, 0));
  return true;
}

void CharWeapon::RemoveWeapon(const std::string& weapon_name) {
  if (const auto weapon = object().FindChild(weapon_name)) weapon->Destroy();
}

void CharWeapon::BindRightWeapon(const Template<SceneObject>& weapon) {
  // Goes first, because old and new share a name. If binding then fails, the hand stays empty.
  RemoveRightWeapon();
  BindWeapon(weapon, m_weapon_bind_to, m_right_weapon_node_name);
}

void CharWeapon::BindLeftWeapon(const Template<SceneObject>& weapon) {
  RemoveLeftWeapon();
  BindWeapon(weapon, m_left_weapon_bind_to, m_left_weapon_node_name);
}
