#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "host/drawing/picture.h"
#include "host/scene/routine.h"
#include "host/sound/sound.h"
#include "monsters/monster_asset.h"

namespace pellorin {

class AssetManager;
class BattleManager2Component;

// The base of a stage's description, which has the name of its scene. The scene table holds them all for the
// whole run. The battle's runtime starts the one of the active scene, updates it each frame and ends it. It
// also plays the stage's music.
class SceneEvent {
public:
    struct Named {
        std::string_view Name;
        SceneEvent* Event;
    };

    std::string Name;       // the stage's name for players, as a source text; see GetName
    bool ShowsName = true;  // shows the name when the hero arrives
    int SpellBreaks = 0;    // spell cards broken since the stage was loaded
    bool Log = false;
    std::vector<std::string> RequiredScenes;  // loaded beside the stage
    std::string BGM;                          // the stage's own piece; empty: a sound source plays
    static inline SceneEvent* Current = nullptr;

    virtual ~SceneEvent() = default;

    // Registers the descriptions of all stages. Called once at the program's start. Throws if two have the
    // same name.
    static void Initialize(std::span<const Named> events);
    static SceneEvent* FindBy(std::string_view name);
    // Makes the active scene's event the current one, and returns its start-up. Empty if the scene has no
    // event.
    static std::function<Routine()> Start(BattleManager2Component& runtime);

    // Loads the stage's monster assets, which stay in a scene of their own, and the scenes in
    // `RequiredScenes`, whose objects move into the stage.
    Routine LoadRequiredScenes();

    const std::string& SceneName() const { return _sceneName; }
    // Returns `Name`, or else the scene's name in the older list. Empty if there is neither.
    const std::string& GetName(const AssetManager& assets);
    virtual void SetSceneName(std::string_view name) { _sceneName = name; }
    virtual void Reset() { SpellBreaks = 0; }
    virtual Routine Init(BattleManager2Component& runtime) = 0;
    virtual void Update(float dt);
    virtual void Destroy() { StopBgm(); }

    // --- Music ---
    virtual void StopBgm();  // fades the music out
    void CutBgm();
    // Plays a piece of music. An empty or unknown path means silence. The stage's sound source fades out over
    // `duration` seconds, and comes back when the stage's own piece is requested again.
    void CrossFadeBgm(std::string_view path, float duration);
    void BGMFadeIn() { _bgmFadeInCounter = 1; }
    void SetBGMVolume(float volume) { _bgm.SetVolume(volume); }
    const std::string& CurrentBGMEvent() const { return _lastBgm; }

    // --- Monster assets: the roots of the asset scene ---
    static MonsterAsset LoadMonsterAsset(const Object& root);
    MonsterAsset FindById(std::string_view key) const;
    MonsterAsset FindBySprite(const Picture* sprite) const;

protected:
    SoundInstance _bgm;

private:
    std::string _sceneName;
    std::string _monsterAssetSceneName;
    std::string _lastBgm;
    float _bgmFadeInCounter = 0;  // seconds until the music has its full volume
};

}  // namespace pellorin
