/*
 * Moves a point's names and place between its object and its record, and keeps the list that finds
 * made objects by gid. ApplyTransform and CaptureTransform mirror each other, so a field added to
 * one belongs in the other.
 */
#include "game/battle/stage/ObjectPoint.h"

#include "game/app/MessageBox.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/data/StringTable.h"

REGISTER(ObjectPoint)

void ObjectPoint::Copy(ObjectPoint& source) {
  // The source may have moved since its record was read, so it is captured first. The copy takes
  // over its gid as well.
  source.BuildParams_FromInst();
  BuildParams_FromJson(source.BuildParams_ToJson());
}

void ObjectPoint::BuildName() {
  // Only empty names are filled. A bare FriendPoint on object 12 becomes "friend - FriendPoint
  // (12)".
  if (id.empty()) id = defaultID();
  if (inst_gid.empty()) inst_gid = defaultInstanceGID();
  if (inst_name.empty()) inst_name = defaultInstanceName();
  object().name = inst_name + " - " + id + " (" + inst_gid + ")";
}

void ObjectPoint::ApplyTransform(const Transform_params& params) {
  id = params.id;
  inst_gid = params.inst_gid;
  inst_name = params.inst_name;
  object().SetPosition({params.px, params.py, params.pz});
  // GLM takes w first. Normalising evens out rounded numbers, and all zeros become no rotation.
  object().SetLocalRotation(glm::normalize(Quat(params.rw, params.rx, params.ry, params.rz)));
  object().SetLocalScale({params.sx, params.sy, params.sz});
  BuildName();
}

void ObjectPoint::CaptureTransform(Transform_params& params) const {
  params.id = id;
  params.inst_gid = inst_gid;
  params.inst_name = inst_name;
  const Vec3 position = object().position(), scale = object().localScale();
  const Quat rotation = object().localRotation();
  std::tie(params.px, params.py, params.pz) = std::tie(position.x, position.y, position.z);
  std::tie(params.rx, params.ry, params.rz, params.rw) = std::tie(rotation.x, rotation.y, rotation.z, rotation.w);
  std::tie(params.sx, params.sy, params.sz) = std::tie(scale.x, scale.y, scale.z);
}

bool ObjectPoint::AddGid(const std::string& gid, const Ref<SceneObject>& object) {
  return !gid.empty() && object && gidList.emplace(gid, object).second;
}

Ref<SceneObject> ObjectPoint::GetSceneObjectByGid(const std::string& gid) { return Lookup(gidList, gid); }

std::string ObjectPoint::GenerateNewGid(const Ref<SceneObject>& object) {
  const std::string first = std::to_string(object->id());
  std::string gid = first;
  // If 7 is taken, 7_2 is tried next, then 7_3. Nothing is reserved until AddGid.
  for (int n = 2; gidList.contains(gid); ++n) gid = first + "_" + std::to_string(n);
  return gid;
}

bool ObjectPoint::RenameGid(const std::string& old_gid, const std::string& new_gid, const Ref<SceneObject>& object) {
  if (old_gid.empty() || old_gid == new_gid) return false;
  const auto holder = GetSceneObjectByGid(old_gid);
  // Entered before the old gid goes, so a new one that is empty or taken changes nothing.
  if (!AddGid(new_gid, object)) return false;
  if (holder && holder != object) return false;  // somebody else's: he keeps it
  RemoveGid(old_gid);
  return true;
}

void ObjectPoint::ShowErrorMessage_AssetBundleLoadingFailed() const {
  ShowMessageBox(StringTable::GetStringByKey("ASSET_BUNDLE_LOADING_ERROR"));
  AssetBundleUpdater::ResetAppVersionFlag();
}
