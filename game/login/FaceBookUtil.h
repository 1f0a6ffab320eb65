// Friends on the social network, and how its answers are read.
#pragma once

#include "engine/assets/Texture.h"
#include "engine/formats/Json.h"
#include "game/game.h"

// The player, as the network knows him.
namespace FacebookModel {
inline std::string email;
inline std::string Username;
inline std::string token_for_business;
}  // namespace FacebookModel

enum class FriendGroup {
  可邀請的朋友,  // who can be invited
  遊戲中好友,    // who plays already
};

struct FriendInfo {
  std::string id;
  std::string name;
  std::string image_url;
  TexturePtr portrait;
  bool downloading = false;                                          // its picture
  bool no_portrait = false;                                          // it could not be had
  bool selected = false;                                             // ticked by the player
  bool invited = false;                                              // in this run
  Callback<const TexturePtr&, const std::string&> OnPropertyChange;  // the picture, or none, and the id

  void CallBackTextureLoad(const TexturePtr& texture);
};

namespace FaceBookUtil {

// Its answer is a text that says where the picture is.
std::string GetPictureURL(const std::string& facebookID, int width, int height);

// These throw Json::Error for what has not the expected form.
std::map<std::string, std::string> DeserializeJSONProfile(const Json::Value& profile);
std::string DeserializePictureURLString(const std::string& response);
Row<FriendInfo> GetFriendInfo(const Json::Value& entry);
Row<FriendInfo> GetInvitableFriendInfo(const Json::Value& entry);

}  // namespace FaceBookUtil
