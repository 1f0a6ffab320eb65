// Marks enemies and friends. An enemy is one, friend or not.
#pragma once

#include "game/data/GameDataSystem_social.h"
#include "game/game.h"

inline void ShowRelation(const Ref<UISprite>& mark, const std::string& guid) {
  const bool enemy = GameDataSystem::m_my_hatreds_dict.contains(guid);
  mark->object().SetActive(enemy || GameDataSystem::IsFriend(guid));
  mark->SetSprite(enemy ? "enemy_icon" : "friend_icon");
}
