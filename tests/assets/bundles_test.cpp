/*
 * Follows bundles from the data folder through the loaders that hand out pictures, figures,
 * effects and atlases. Put writes an archive and makes it known to AssetBundleUpdater; a loader is
 * then asked, time is run, and the callbacks are counted. Answers come only while time runs, so a
 * test checks before and after Run. Many of the checks are about sharing and release: who gets the
 * same object, and when it is let go. The loaders keep static state, which the fixture clears
 * around each test.
 */
#include <filesystem>

#include "engine/assets/Image.h"
#include "engine/assets/Settings.h"
#include "engine/formats/Archive.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/CachedABLoader.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/assets/RuntimeAtlas.h"
#include "game/assets/UIAtlasLoader.h"
#include "game/battle/CharDataLink.h"
#include "tests/app/App.h"

namespace {

// Counts how often its object has been switched on, for the test of a screen that begins anew.
struct Switched : Component {
  COMPONENT(Switched, Component)
  void OnEnable() override { ++times; }
  int times = 0;
};
REGISTER(Switched)

class Bundles : public App {
 protected:
  Bundles() {
    // With this mode on, assets are looked for in bundles. Pictures left over from an earlier test
    // are dropped, or they would answer in place of the files put here.
    GameGlobalVariables::m_bAssetBundleMode = true;
    CachedTextureLoader::ReleaseCached();
  }
  ~Bundles() override { CharacterAssetBundleLoader::ReleaseAllCharAB(); }
  static void Put(const std::string& key, const std::map<std::string, std::string>& files) {
    WriteFile(DataFolder() + "/" + key + ".bytes", Zip(files).value());
    // The file alone is not enough: the updater has to know of the bundle too.
    AssetBundleUpdater::AddAbInfo({key + ".bytes", "", true}, true);
  }
  static void Put(const std::string& key, const std::string& file, const std::string& bytes) {
    Put(key, {{file, bytes}});
  }
  // Those that the content server really brings.
  static void UsePacked(std::initializer_list<const char*> keys) {
    // The packed bundles lie beside the test program, not in the folder it was started from. The
    // link under /proc leads there on Linux.
    const auto here = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    for (const std::string key : keys) {
      const auto bytes = ReadFile(here / "content/bundles/android" / (key + ".bytes"));
      // An ASSERT leaves only this function. The calling test goes on and fails at its own checks.
      ASSERT_TRUE(bytes) << key;
      WriteFile(DataFolder() + "/" + key + ".bytes", *bytes);
      AssetBundleUpdater::AddAbInfo({key + ".bytes", "", true}, true);
    }
  }
  Ref<SceneObject> owner = SceneObject::Make("Owner");
  static std::string Dot(int width = 1, int height = 1) {
    // Four bytes a pixel, all of them 200, so that any byte tells a living picture from an emptied
    // one.
    return Image{width, height, std::vector<std::uint8_t>(width * height * 4, 200)}.ToPng();
  }
};

TEST_F(Bundles, OpenOnceForAllWhoAsk) {
  Put("a", "A.txt", "a");
  Put("b", "B.txt", "b");
  std::string got;
  std::vector<BundlePtr> bundles;
  const auto ask = [&](const std::string& name) {
    // The name is captured by value, because the callback runs long after ask has returned.
    AssetBundleLoadingManager::LoadAsset(name, [&, name](const BundlePtr& bundle) {
      got += name + (bundle ? " " : "- ");
      bundles.push_back(bundle);
      // One listener that throws must not keep the others from their answers.
      if (name == "A") throw std::runtime_error("on purpose");
    });
  };
  for (const auto* name : {"A", "missing", "a", "b"}) ask(name);
  EXPECT_EQ(got, "");
  Run(0.5);
  // "A" and "a" are one bundle and are answered together, ahead of "missing", although that was
  // asked for in between.
  EXPECT_EQ(got, "A a missing- b ");
  EXPECT_EQ(bundles[0], bundles[1]);
  EXPECT_EQ(bundles[0]->LoadText("a"), "a");  // each may take what it needs
}

TEST_F(Bundles, HoldPicturesThatAreLoadedOnce) {
  // The two pictures differ in width, 1 and 2, so that the alpha check below can tell which one it
  // got.
  Put("textures/clouds", {{"Clouds.png", Dot()}, {"Clouds_Alpha.png", Dot(2)}});
  std::vector<TexturePtr> got;
  const auto ask = [&](const std::string& name) {
    CachedTextureLoader::LoadTexture(name, [&](const TexturePtr& texture) { got.push_back(texture); });
  };
  // The folder, the extension and the space at the end are all ignored, so this is the same
  // picture as "Clouds".
  ask("ui/sky/Clouds.png ");
  ask("Clouds");
  // A release while the picture is still on its way must not lose the requests that wait for it.
  CachedTextureLoader::ReleaseCached();  // too early
  Run(0.2);
  ask("Clouds");
  ask("");
  ask("missing");
  Run(0.2);
  // Five requests, five answers: an empty and a missing name are answered too, with null.
  ASSERT_EQ(got.size(), 5);
  EXPECT_TRUE(got[0] && got[0] == got[1] && got[0] == got[2]);
  EXPECT_TRUE(!got[3] && !got[4]);
  EXPECT_EQ(CachedTextureLoader::GetAlphaTexOfTexture("clouds")->width, 2);

  // The saved background is spared by the release and emptied only once it is given back.
  CachedTextureLoader::SaveLoadingBg(got[0]);
  CachedTextureLoader::ReleaseAndUnload();
  EXPECT_EQ(got[0]->decode().pixels[0], 200);  // the loading screen stays
  CachedTextureLoader::ReleaseLoadingBg();
  EXPECT_EQ(got[0]->decode().pixels[0], 0);
}

TEST_F(Bundles, LeaveWidgetsThePicturesThatTheyName) {
  Put("textures/clouds", "Clouds.png", Dot());
  CachedTextureLoader::Initial();
  const auto kept = SceneObject::Make("Kept")->AddComponent<UITexture>();
  kept->Load("Clouds");
  Run(0.2);
  // A weak pointer, so that the test itself does not keep the picture alive.
  const std::weak_ptr<Texture> clouds = kept->texture();
  CachedTextureLoader::ReleaseAndUnload();
  EXPECT_EQ(kept->texture()->decode().pixels[0], 200);
  // The widget was the last to hold the picture. Once it lets go, nothing else may still own it.
  kept->SetTexture(nullptr);
  EXPECT_TRUE(clouds.expired());
}

TEST_F(Bundles, BringAllThatASceneNeeds) {
  Put("particles/fire", "Fire.json", R"({"name": "Fire"})");
  CachedABLoader loader("Particles");
  int done = 0;
  std::string progress;
  const auto note = [&](GameEvent& evt) { progress += evt.strData + " " + evt.strLog + "\n"; };
  GameEventManager::addEventListener(GameEventDef::LOADING_PROGRESS_MSG, {owner.get(), note}, true);
  // Three kinds of resource: one in a bundle, one nowhere, and one that the application has
  // itself.
  loader.PrepareResource("Fire");
  loader.PrepareResource("No such fire");
  loader.PrepareResource("hit");  // the application's own
  loader.StartLoad({owner.get(), [&] { ++done; }});
  // The second start joins or is ignored, but must not finish a second time: done ends at 1.
  loader.StartLoad({owner.get(), [&] { ++done; }});
  EXPECT_EQ(done, 0);
  Run(0.5);
  EXPECT_EQ(done, 1);
  EXPECT_EQ(loader.GetResource("FIRE").scene_object->name, "Fire");
  EXPECT_TRUE(loader.GetResource("hit").scene_object);
  // Two of the three are held. The missing one counts in the progress, up to 3/3, but leaves no
  // resource.
  EXPECT_EQ(loader.GetResourcesCount(), 2);
  EXPECT_EQ(progress,
            "Load Particles: 1/3 Particles/Fire\nLoad Particles: 2/3 Particles/No such fire\n"
            "Load Particles: 3/3 Particles/hit\n");
}

TEST_F(Bundles, AnswerNobodyWhoHasLetGo) {
  Put("particles/fire", "Fire.json", R"({"name": "Fire"})");
  DynamicABLoader loader("Particles");
  int answers = 0;
  loader.AddBackGroundLoadTask("Fire", [&](const BundleAsset&) { ++answers; });
  // Released before the bundle has come, so the waiting callback must never be called.
  loader.Release();
  Run(0.3);
  EXPECT_FALSE(loader.GetResource("Fire"));
  // The loader can be used again after a release. Two requests for one effect get an answer each,
  // and "!!got" counts only those that brought something.
  for (int i = 0; i < 2; ++i) loader.AddBackGroundLoadTask("Fire", [&](const BundleAsset& got) { answers += !!got; });
  Run(0.3);
  EXPECT_EQ(answers, 2);
}

TEST_F(Bundles, HoldFiguresAndTheirClips) {
  namespace Loader = CharacterAssetBundleLoader;
  Put("char/hero", "Hero.json", R"({"name": "Hero"})");
  int done = 0;
  const Callback<> count(owner.get(), [&] { ++done; });
  Loader::PrepareLoadCharAB("Hero", true);
  // The same figure in other letters, so the list still holds one entry.
  Loader::PrepareLoadCharAB("hero", false);
  EXPECT_EQ(Loader::GetLoadListCnt(), 1);
  EXPECT_TRUE(Loader::StartLoadingProcess(count));
  // While a load is running, another start is refused and its callback is not kept: done is 1
  // afterwards, not 2.
  EXPECT_FALSE(Loader::StartLoadingProcess(count));
  Run(0.3);
  EXPECT_EQ(done, 1);
  EXPECT_EQ(Loader::GetCharAssetById("Char/Hero")->name, "Hero");

  Loader::PrepareLoadCharAB("nobody", true);
  Loader::StartLoadingProcess(count);
  Run(0.3);
  // A figure that cannot be had does not call back, but the loading still ends. Otherwise nothing
  // could be loaded after it.
  EXPECT_EQ(done, 1);
  EXPECT_FALSE(Loader::IsLoading());
  Put("char/nobody", "Nobody.json", R"({"name": "Nobody"})");  // now it has come
  // The failure is not remembered: once the bundle is there, the same name loads.
  Loader::PrepareLoadCharAB("nobody", true);
  Loader::StartLoadingProcess(count);
  Run(0.3);
  EXPECT_EQ(done, 2);
  EXPECT_TRUE(Loader::GetCharAssetById("Char/nobody"));
}

TEST_F(Bundles, BringAHeroWhomTheApplicationLacks) {
  namespace Loader = CharacterAssetBundleLoader;
  UsePacked({"char/char_qvmc0115", "motions/qvmc0115_burst", "motions/qvmc0115_greeting"});
  Ref<SceneObject> hero;
  // Init comes first, to read the motion settings. The hero is copied inside the callback, because
  // everything loaded is released right afterwards and the copy has to live on without it.
  const auto come = [&](bool fight_mode) {
    Loader::Init();
    Loader::PrepareLoadCharAB("Char_QVMC0115", fight_mode);
    Loader::StartLoadingProcess({owner.get(), [&] { hero = Copy(Loader::GetCharAssetById("Char/Char_QVMC0115")); }});
    EXPECT_TRUE(RunUntil([] { return !Loader::IsLoading(); }));
    Loader::ReleaseAllCharAB();  // he needs nothing of it any more
  };
  // Plays a state for a moment and tells whether it has both a clip and events.
  const auto does = [&](const char* state) {
    const auto animator = hero->GetComponentInChildren<Animator>();
    animator->Play(StateHash(state));
    Run(0.4);
    return animator->now().state->clip && !animator->now().state->events.empty();
  };
  come(true);
  ASSERT_TRUE(hero);
  EXPECT_TRUE(hero->GetComponent<CharDataLink>());
  EXPECT_TRUE(hero->GetComponentInChildren<SkinnedMeshRenderer>()->mesh());
  const auto hand = hero->FindChild("Bip01 R Hand");
  // A copy of the place before any move. The hand must have gone more than 0.1 from it, which
  // shows that the clips really move the bones.
  const Vec3 ready = hand->position();
  EXPECT_TRUE(does("attack1"));
  EXPECT_TRUE(does("attack7"));  // out of another bundle
  EXPECT_GT(glm::distance(hand->position(), ready), 0.1f);
  // The lobby clip is left out in fight mode and there without it, as the second visit shows.
  EXPECT_FALSE(does("lobby"));
  hero->Destroy();
  come(false);
  EXPECT_TRUE(hero->GetComponentInChildren<Animator>()->table().model->FindClip("lobby"));
}

TEST_F(Bundles, ReportAHeroWhoCannotBeLoaded) {
  namespace Loader = CharacterAssetBundleLoader;
  // The bundle opens, but the look that its figure names does not exist. The failure shows up only
  // while the figure is being built.
  Put("char/ghost", "Ghost.json", R"({"name": "Ghost", "model": "No such look"})");
  std::string reports;
  const auto note = [&](GameEvent& evt) { reports += evt.strData; };
  GameEventManager::addEventListener(Event::CLIENT_EXCEPTION_REPORT, {owner.get(), note}, true);
  Loader::PrepareLoadCharAB("Ghost", true);
  // Success must not be reported; the only sign is the exception report.
  Loader::StartLoadingProcess({owner.get(), [] { FAIL(); }});
  Run(0.3);
  EXPECT_EQ(reports, "Character Asset Bundle Load Failed! char/ghost");
}

TEST_F(Bundles, BringAnEffectWithItsPicture) {
  UsePacked({"particles/hourglass"});
  DynamicABLoader loader("Particles");
  BundleAsset effect;
  loader.AddBackGroundLoadTask("hourglass", [&](const BundleAsset& got) { effect = got; });
  Run(0.3);
  ASSERT_TRUE(effect.scene_object);
  // The template stays with the loader; a copy is looked at, as the game would use it.
  const auto thrown = Copy(effect.scene_object);
  EXPECT_TRUE(thrown->GetComponentInChildren<MeshRenderer>()->mesh());
  const auto sand = thrown->GetComponentInChildren<ParticleSystem>();
  EXPECT_EQ(sand->sharedMaterials().at(0)->Picture("_MainTex")->width, 32);
}

TEST_F(Bundles, KnowTheClipsOfTheNewestSettings) {
  namespace Loader = CharacterAssetBundleLoader;
  const auto clips = [](const std::string& motions, bool fight_mode) {
    const std::string hero = R"("m_name": "Hero", "m_states": ["idle", "attack1", "lobby", "run"], "m_motions": )";
    Settings::Replace("CharMotionSettings", R"({"m_List": [{)" + hero + motions + "}]}");
    Loader::ReleaseAllCharAB();
    Loader::Init();
    Loader::PrepareLoadCharAB("HERO", fight_mode);
    // The list holds the figure itself as well, so one is taken off to leave the number of clips.
    return Loader::GetLoadListCnt() - 1;
  };
  // Of four states with four motions, three are loaded outside a fight and two in one.
  EXPECT_EQ(clips(R"(["a", "b", "c", "d"])", false), 3);
  EXPECT_EQ(clips(R"(["a", "b", "c", "d"])", true), 2);
  // "a" and "A" are one clip, so four states need a single bundle.
  EXPECT_EQ(clips(R"(["a", "a", "a", "A"])", false), 1);
}

TEST_F(Bundles, BringTheAtlasesOfAScreen) {
  const std::string table = R"({"sprites": [{"name": "gold", "place": [0, 0, 8, 8], "ui": [4, 4]}]})";
  Put("uiatlas/frames", {{"Frames.png", Dot(8, 8)}, {"Frames.json", table}});
  // A table that is cut off, and below it an atlas with no table at all.
  Put("uiatlas/broken", {{"Broken.png", Dot(8, 8)}, {"Broken.json", "{\"sprites\": "}});
  Put("uiatlas/tableless", "Tableless.png", Dot(8, 8));
  int done = 0;
  const auto open = [&](const char* atlas) {
    const auto screen = SceneObject::Make("Screen");
    const auto sprite = SceneObject::Make("Sprite", screen)->AddComponent<UISprite>();
    // The atlas has only its name, without a texture or sprites, as a screen has it before its
    // atlases are loaded.
    if (atlas) sprite->SetAtlas(std::make_shared<Atlas>(Atlas{atlas, nullptr, {}}));
    sprite->SetSprite(atlas ? "gold" : "btn_blue");
    screen->AddComponent<AutoReleaseAtlas>()->FindAllAtlasTextures({owner.get(), [&] { ++done; }});
    Run(0.3);
    return sprite;
  };
  const auto first = open("Frames"), second = open("frames");
  EXPECT_EQ(done, 2);
  ASSERT_TRUE(first->sprite());
  EXPECT_EQ(first->atlas(), second->atlas());
  // Atlases that fail leave the sprite without a texture, yet the screen still hears that it is
  // done: 2 and 3 more make 5.
  for (const auto* atlas : {"Broken", "Tableless", "missing"}) EXPECT_FALSE(open(atlas)->atlas()->texture) << atlas;
  EXPECT_EQ(done, 5);

  first->SetAtlas(nullptr);  // its name stays, so the next screen gives it back
  first->object().root()->AddComponent<AutoReleaseAtlas>()->FindAllAtlasTextures({});
  Run(0.3);
  EXPECT_TRUE(first->sprite());

  AtlasPtr named;
  // A path, an extension and a space at the end lead to the same shared atlas.
  UIAtlasLoader::LoadAtlas("ui/Frames.png ", {}, {owner.get(), [&](auto&, const AtlasPtr& atlas) { named = atlas; }});
  Run(0.1);
  EXPECT_EQ(named, first->atlas());
  // Let go here, or this pointer would keep the atlas alive until the end of the test.
  named = nullptr;

  const auto themed = open(nullptr);
  themed->SetSprite("FORCE_ICON1");  // lies in another atlas
  EXPECT_TRUE(themed->sprite());

  const std::weak_ptr<const Atlas> frames = first->atlas();
  // The second screen still uses the atlas, so opening another one must not release it.
  first->object().root()->Destroy();
  open(nullptr);
  EXPECT_EQ(open("Frames")->atlas(), frames.lock());
  SceneObject::ClearScene();
  Run(0.1);
  // Clearing the scene is not enough: the atlas goes only when the next screen opens and unused
  // ones are looked for.
  EXPECT_FALSE(frames.expired());
  // The old owner went with the scene, and the callbacks given to later screens need a living one.
  owner = SceneObject::Make("Owner");
  open(nullptr);
  EXPECT_TRUE(frames.expired());  // nobody needs it any more
}

TEST_F(Bundles, LetAScreenBeginAnewWithItsAtlases) {
  for (const bool on : {true, false}) {
    const auto screen = SceneObject::Make("Screen");
    const auto counter = screen->AddComponent<Switched>();
    SceneObject::Make("Sprite", screen)->AddComponent<UISprite>()->SetSprite("btn_blue");
    screen->SetActive(on);
    int seen = 0;
    screen->AddComponent<AutoReleaseAtlas>()->FindAllAtlasTextures({owner.get(), [&] { seen = counter->times; }});
    Run(0.3);
    // The counter is switched on once when it is added. A screen that is on is then switched off
    // and on again before the callback, which makes 2. One that is off stays off, so 1 remains.
    EXPECT_EQ(seen, on ? 2 : 1);
    EXPECT_EQ(screen->active(), on);
  }
}

TEST_F(Bundles, LetWidgetsShareOneSheet) {
  // Made asleep so that the list of widgets can be filled before the component starts its work.
  auto object = SceneObject::MakeAsleep("Sheet");
  const auto sheet = object->AddComponent<RuntimeAtlas>();
  std::vector<Ref<UITexture>> widgets;
  for (const int size : {10, 30, 20}) {
    widgets.push_back(SceneObject::Make("Widget")->AddComponent<UITexture>());
    auto texture = std::make_shared<Texture>();
    texture->width = texture->height = size;
    // The size is captured by value, as the picture is decoded long after the loop. Every byte
    // equals the size, so a pixel tells which picture it came from.
    texture->decode = [size] {
      return Image{size, size, std::vector<std::uint8_t>(size * size * 4, static_cast<std::uint8_t>(size))};
    };
    widgets.back()->SetTexture(texture);
  }
  sheet->UIDict = widgets;
  SceneObject::Place(std::move(object));
  Run(5.1);
  const auto texture = widgets[0]->texture();
  const Image merged = texture->decode();
  for (std::size_t i = 0; i < widgets.size(); ++i) {
    EXPECT_EQ(widgets[i]->texture(), texture);
    // The part is given in fractions of the sheet, from x, y to z, w. Times the width of the sheet
    // it must give 10, 30 or 20 pixels again.
    const Vec4 part = widgets[i]->m_part;
    const int size = std::vector{10, 30, 20}[i];
    EXPECT_NEAR((part.z - part.x) * merged.width, size, 0.01);
    // Half a pixel is added so that the cast rounds to the nearest one instead of cutting off.
    const int x = static_cast<int>(part.x * merged.width + 0.5f), y = static_cast<int>(part.y * merged.height + 0.5f);
    EXPECT_EQ(merged.pixels[(y * merged.width + x) * 4], size);
    // The opposite corner: for size 10 it lies 9 further in both directions. Both corners being
    // right shows that no other picture was laid over them.
    EXPECT_EQ(merged.pixels[((y + size - 1) * merged.width + x + size - 1) * 4], size);
  }
}

}  // namespace
