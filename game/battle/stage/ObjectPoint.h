// A point of a stage's layout: an empty object at a place, which makes there what it stands for.
#pragma once

#include "engine/formats/Json.h"
#include "game/battle/stage/ObjectPointsCenter.h"
#include "game/battle/stage/Transform_params.h"

class ObjectPoint : public Component {
  COMPONENT(ObjectPoint, Component)
  std::string id;
  std::string inst_gid;
  std::string inst_name;
  Ref<SceneObject> m_go;  // what it has made

  // ---- Its kind says what it is called, and what it makes
  virtual std::string defaultID() const { return "ObjectPoint"; }
  virtual std::string defaultInstanceGID() const { return std::to_string(object().id()); }
  virtual std::string defaultInstanceName() const { return "Object"; }
  virtual Ref<SceneObject> CreateSceneObject() { return nullptr; }
  virtual void Setup() {}
  virtual void StartWork() {}
  virtual int GetIndex() const { return 0; }
  virtual const Transform_params& GetParams() const = 0;

  // ---- From its record, and back
  virtual void BuildParams_ToInst() = 0;
  virtual void BuildParams_FromInst() = 0;
  virtual void BuildParams_FromJson(const std::string& text) = 0;
  virtual std::string BuildParams_ToJson() const = 0;
  void Copy(ObjectPoint& source);
  virtual void BuildName();

  void DestroySelf() { object().Destroy(); }  // what it has made stays
  void ShowErrorMessage_AssetBundleLoadingFailed() const;

  // ---- What points have made, by the ids of the layout
  static bool AddGid(const std::string& gid, const Ref<SceneObject>& object);  // false when it is taken
  static Ref<SceneObject> GetSceneObjectByGid(const std::string& gid);
  static std::string GenerateNewGid(const Ref<SceneObject>& object);
  static void RemoveGid(const std::string& gid) { gidList.erase(gid); }
  static bool RenameGid(const std::string& old_gid, const std::string& new_gid, const Ref<SceneObject>& object);
  static void Clear() { gidList.clear(); }

 protected:
  void Awake() override { ObjectPointsCenter::AddComponent(this); }
  void OnDestroy() override { ObjectPointsCenter::RemoveComponent(this); }
  void ApplyTransform(const Transform_params& params);
  void CaptureTransform(Transform_params& params) const;

 private:
  static inline std::map<std::string, Ref<SceneObject>> gidList;
};

// The part that all kinds share but for their record.
template <class T> class ParamPoint : public ObjectPoint {
 public:
  using Params = T;
  Row<T> m_params = MakeRow<T>();

  std::string defaultID() const override { return "ParamPoint"; }
  std::string defaultInstanceName() const override { return "Param"; }
  const Transform_params& GetParams() const override { return *m_params; }
  void BuildParams_ToInst() override { ApplyTransform(*m_params); }
  void BuildParams_FromInst() override { CaptureTransform(*m_params); }
  void BuildParams_FromJson(const std::string& text) override {
    m_params = MakeRow(ReadJson<T>(text, Json::Unknown::kIgnored));
    ApplyTransform(*m_params);
  }
  std::string BuildParams_ToJson() const override { return WriteJson(*m_params); }
};

// Makes a point of a kind out of its record, which it keeps.
template <class Point> Ref<Point> BuildObjectPoint(const Row<typename Point::Params>& record) {
  if (!record) return nullptr;
  const auto point = SceneObject::Make(std::string(ClassName<Point>()))->template AddComponent<Point>();
  point->m_params = record;
  point->BuildParams_ToInst();
  return point;
}
