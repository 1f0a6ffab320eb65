/*
 * Builds picture addresses and reads the network's JSON into profile texts and friend records.
 * Required texts go through TextOf, which throws if one is missing, so a caller gets a filled
 * record or an exception.
 */
#include "game/login/FaceBookUtil.h"

#include "engine/formats/Text.h"
#include "game/login/SocialSdk.h"

void FriendInfo::CallBackTextureLoad(const TexturePtr& texture) {
  // All three fields are set before the listener is called, so it sees the final state even when
  // no picture came.
  downloading = false;
  portrait = texture;
  no_portrait = !texture;
  OnPropertyChange(texture, id);
}

namespace FaceBookUtil {

namespace {
const std::string& TextOf(const Json::Value& entry, const char* key) {
  if (!entry[key].IsText()) throw Json::Error(std::string("the social network left out \"") + key + '"');
  return entry[key].Text();
}
}  // namespace

std::string GetPictureURL(const std::string& facebookID, int width, int height) {
  if (facebookID.empty()) return "";
  return SocialSdk::GraphHost() + "/" + EscapeUrl(facebookID) + "/picture?g&width=" + ToText(width) +
         "&height=" + ToText(height) + "&redirect=false";
}

std::map<std::string, std::string> DeserializeJSONProfile(const Json::Value& profile) {
  std::map<std::string, std::string> texts;
  for (const char* key : {"name", "token_for_business", "email"}) {
    // A key may be absent and is then skipped, but one that is present without being text throws.
    if (profile.Find(key)) texts[key] = TextOf(profile, key);
  }
  return texts;
}

std::string DeserializePictureURLString(const std::string& response) {
  return TextOf(ReadJson<Json::Value>(response)["data"], "url");
}

Row<FriendInfo> GetFriendInfo(const Json::Value& entry) {
  auto info = MakeRow<FriendInfo>();
  info->id = TextOf(entry, "id");
  info->name = TextOf(entry, "name");
  info->image_url = GetPictureURL(info->id, 128, 128);
  return info;
}

Row<FriendInfo> GetInvitableFriendInfo(const Json::Value& entry) {
  auto info = GetFriendInfo(entry);
  // Replaces the address built from the id with the picture's own, which the entry already
  // carries.
  info->image_url = TextOf(entry["picture"]["data"], "url");
  return info;
}

}  // namespace FaceBookUtil
