/*
 * Keeps one list of the layout's points and searches it by the name of their type. The functions
 * that create and find go through GetObjectPoints, so they share its exact match and its order, in
 * which the first hit wins. Null entries are dropped there.
 */
#include "game/battle/stage/ObjectPointsCenter.h"

#include "game/battle/stage/ObjectPoint.h"

namespace ObjectPointsCenter {

static Points s_points;

void AddComponent(const Ref<ObjectPoint>& point) { s_points.push_back(point); }
void RemoveComponent(const Ref<ObjectPoint>& point) { std::erase(s_points, point); }
void Clear() { s_points.clear(); }

Points GetObjectPoints(std::string_view kind) {
  Points points;
  for (const auto& point : s_points) {
    if (point && point->GetType().name == kind) points.push_back(point);
  }
  return points;
}

void CreateSceneObjects(std::string_view kind, int most) {
  // The loop runs over a copy, so points may be added or removed while objects are made.
  for (const auto& point : GetObjectPoints(kind)) {
    if (most-- <= 0) return;
    if (point) point->CreateSceneObject();
  }
}

Ref<ObjectPoint> FindObject(int index, std::string_view kind) {
  for (const auto& point : GetObjectPoints(kind)) {
    if (point->GetIndex() == index) return point;
  }
  return nullptr;
}

Ref<ObjectPoint> FindObjectPointByGID(const std::string& gid, std::string_view kind) {
  for (const auto& point : GetObjectPoints(kind)) {
    if (point->GetParams().inst_gid == gid) return point;
  }
  return nullptr;
}

}  // namespace ObjectPointsCenter
