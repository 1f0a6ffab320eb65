/*
 * Downloads pictures for the player and for friends and hands them over as textures. Both kinds go
 * through LoadPictureURL into one routine, which waits for the web and then calls back once, with
 * no texture on failure.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Image.h"
#include "engine/device/Web.h"
#include "engine/formats/Text.h"
#include "game/login/FacebookManagerBase.h"

void FacebookManagerBase::LoadMyPictureAPI() {
  const auto& id = SocialSdk::CurrentAccessToken().user_id;
  const auto tell = [this](const TexturePtr& texture) {
    if (texture) OnMyPictureLoad.Call("after the player's picture", texture);
  };
  LoadPictureURL(id, FaceBookUtil::GetPictureURL(id, 128, 128), {this, tell});
}

void FacebookManagerBase::LoadTextureFromInfo(const Row<FriendInfo>& info) {
  // While it is set, another request for the same friend starts no download.
  if (std::exchange(info->downloading, true)) return;
  const auto take = [info](const TexturePtr& texture) { info->CallBackTextureLoad(texture); };
  LoadPictureURL(info->id, info->image_url, {this, take});
}

void FacebookManagerBase::LoadPictureURL(const std::string& cache_key, const std::string& url,
                                         const PictureLoaded& callback) {
  // The routine takes key, address and callback by value, since it goes on after the caller's
  // references are gone.
  StartRoutine(LoadPictureYield(cache_key, url, callback));
}

// What comes first may be a text that says where the picture is.
Routine FacebookManagerBase::LoadPictureYield(std::string key, std::string url, PictureLoaded callback) {
  constexpr int kTimeout = 20000;
  TexturePtr texture;
  // At most two downloads: either the first gives the picture, or it gives a text with the new
  // address and the second must give the picture.
  for (int downloads = 0; downloads < 2 && !texture && IsWebAddress(url); ++downloads) {
    const auto answer = Web::Start({.address = url, .headers = SocialSdk::Headers(url), .timeout_ms = kTimeout});
    const auto done = [answer] { return answer->done; };
    co_await Until(done);
    if (!answer->error.empty()) break;
    if (Image::SizeOf(answer->bytes).x > 0) {
      texture = Assets::MakeTexture(key, std::make_shared<std::string>(answer->bytes));
    } else if (downloads == 0) {
      try {
        url = FaceBookUtil::DeserializePictureURLString(answer->bytes);
      } catch (const Json::Error&) {
        break;
      }
    }
  }
  callback(texture);
}
