/*
 * Finds the description that belongs to the active scene and does the work that stages share:
 * loading extra scenes, playing music and looking up monster assets. `Initialize` must fill the
 * registry before `Start` can find a description in it. `Start` makes that description `Current`
 * and resets it, but leaves the call of `Init` to the function that it returns.
 * `LoadRequiredScenes` sets the name of the asset scene, which `FindById` and `FindBySprite`
 * search later.
 */
#include "scene/scene_event.h"

#include <algorithm>
#include <stdexcept>

#include "components/game/music.h"
#include "engine/asset_manager.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/sound/handover.h"

namespace pellorin {
namespace {

// The map is created at the first call, so it doesn't depend on the order in which global objects
// are initialized.
std::unordered_map<std::string, SceneEvent*>& Registry() {
    static std::unordered_map<std::string, SceneEvent*> events;
    return events;
}

const Clip* FirstClip(const Object& root, std::string_view child) {
    const Object* holder = root.Find(child);
    const Clips* clips = holder ? holder->Get<Clips>() : nullptr;
    return clips ? clips->First() : nullptr;
}

}  // namespace

void SceneEvent::Initialize(std::span<const Named> events) {
    Registry().clear();
    for (const Named& named : events) {
        named.Event->SetSceneName(named.Name);
        auto [known, isNew] = Registry().emplace(named.Name, named.Event);
        // The same description may be listed twice under one name; only a different one is an
        // error.
        if (!isNew && known->second != named.Event) {
            throw std::invalid_argument("two scene descriptions are named '" + std::string(named.Name) + "'");
        }
    }
}

SceneEvent* SceneEvent::FindBy(std::string_view name) {
    auto found = Registry().find(std::string(name));
    return found == Registry().end() ? nullptr : found->second;
}

std::function<Routine()> SceneEvent::Start(BattleManager2Component& runtime) {
    SceneEvent* event = FindBy(ActiveScene().Name());
    if (!event) {
        return nullptr;
    }
    Current = event;
    event->Reset();
    // Captures the runtime by reference, so it must still exist when the returned function is
    // called and while `Init` runs.
    return [event, &runtime] { return event->Init(runtime); };
}

const std::string& SceneEvent::GetName(const AssetManager& assets) {
    const auto& names = assets.sceneNameMapper;
    const auto older = std::ranges::find(names, _sceneName, [](const auto& pair) { return pair.first; });
    if (Name.empty() && older != names.end()) {
        // Keeps the name that was found, so later calls return it directly.
        Name = older->second;
    }
    return Name;
}

Routine SceneEvent::LoadRequiredScenes() {
    // Remembers the stage before the first wait, because another scene may be active afterwards.
    Ref<Scene> stage = ActiveScene();
    _monsterAssetSceneName = _sceneName + "_MonsterAsset";
    co_await LoadSceneBeside(_monsterAssetSceneName);
    Current = this;
    for (size_t i = 0; i < RequiredScenes.size(); ++i) {
        const std::string& name = RequiredScenes[i];
        if (!FindScene(name)) {
            co_await LoadSceneBeside(name);
            co_await NextFrame();
        }
        Scene* loaded = FindScene(name);
        // Each move takes the first root out of the loaded scene, so the loop ends when none is
        // left.
        while (loaded && stage && !loaded->Roots().empty()) {
            MoveToScene(*loaded->Roots().front(), *stage);
        }
    }
}

// --- Music ---

void SceneEvent::Update(float dt) {
    if (_bgmFadeInCounter > 0) {
        _bgmFadeInCounter -= dt;
        // The counter falls from 1 to 0 in one second. With 0.25 seconds left, the volume is 0.75.
        // The last step may fall below 0, so the volume is then set to exactly 1.
        SetBGMVolume(_bgmFadeInCounter > 0 ? 1 - _bgmFadeInCounter : 1);
    }
}

void SceneEvent::StopBgm() {
    _bgm.FadeOut();
    _bgm.Release();
    _bgm = {};
}

void SceneEvent::CutBgm() {
    _bgm.Stop();
    _bgm.Release();
    _bgm = {};
}

void SceneEvent::CrossFadeBgm(std::string_view path, float duration) {
    // Must come first: the assignment below would otherwise replace the handle of the old tune
    // while it still plays.
    StopBgm();
    if (!path.empty()) {
        _bgm = CreateTune(path);
        ResumeMusic(_bgm);
        // Silence doesn't change this, so `CurrentBGMEvent` still returns the path that was
        // started last.
        _lastBgm = path;
    }
    if (auto* sources = redev::quastel::BGMManager::Instance()) {
        sources->Rest(path != BGM, duration);
    }
}

// --- Monster assets ---

MonsterAsset SceneEvent::LoadMonsterAsset(const Object& root) {
    MonsterAsset asset;
    asset.ID = root.Name();
    asset.Prefab = root.Find("Prefab");
    asset.Idle = FirstClip(root, "Idle");
    asset.Move = FirstClip(root, "Move");
    asset.TurnAround = FirstClip(root, "TurnAround");
    asset.Jump = FirstClip(root, "Jump");
    asset.Die = FirstClip(root, "Die");
    asset.Feint = FirstClip(root, "Feint");
    asset.SpellBreak = FirstClip(root, "SpellBreak");
    if (const Object* clips = root.Find("Clips"); clips && clips->Get<Clips>()) {
        asset.AllClips = clips->Get<Clips>()->Array;
    }
    return asset;
}

MonsterAsset SceneEvent::FindById(std::string_view key) const {
    const Scene* assets = FindScene(_monsterAssetSceneName);
    // If the asset scene isn't loaded, the loop runs over an empty span and the caller gets an
    // empty `MonsterAsset`.
    for (const Object* root : assets ? assets->Roots() : std::span<Object* const>()) {
        if (root->Name() == key) {
            return LoadMonsterAsset(*root);
        }
    }
    return {};
}

MonsterAsset SceneEvent::FindBySprite(const Picture* sprite) const {
    const Scene* assets = FindScene(_monsterAssetSceneName);
    for (const Object* root : assets ? assets->Roots() : std::span<Object* const>()) {
        const Sprite* shown = root->Get<Sprite>();
        // Compares the address of the picture, and looks only at the root's own sprite, not at its
        // children.
        if (shown && shown->Image == sprite) {
            return LoadMonsterAsset(*root);
        }
    }
    return {};
}

}  // namespace pellorin
