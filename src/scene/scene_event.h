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

// Base class for the description of a stage. All descriptions exist for as long as the program runs. The
// battle starts the description of the active scene, updates it in each frame and ends it. This class also
// plays the stage's music.
class SceneEvent {
public:
    struct Named {
        std::string_view Name;
        SceneEvent* Event;
    };

    std::string Name;       // the stage's name for players, as untranslated text; see GetName
    bool ShowsName = true;  // true: the name is shown when the hero arrives
    int SpellBreaks = 0;    // number of spell cards that were broken since the stage was loaded
    bool Log = false;
    std::vector<std::string> RequiredScenes;  // scenes that are loaded together with the stage
    std::string BGM;  // the music of the stage; empty: a sound source in the stage plays the music
    static inline SceneEvent* Current = nullptr;

    virtual ~SceneEvent() = default;

    // Adds the descriptions of all stages. Called once when the program starts. Throws an exception if two
    // have the same name.
    static void Initialize(std::span<const Named> events);
    static SceneEvent* FindBy(std::string_view name);
    // Makes the description of the active scene the current one, and returns the function that starts this
    // description. The result is empty if the scene has no description.
    static std::function<Routine()> Start(BattleManager2Component& runtime);

    // Loads the scene with the bodies of the stage's monsters, and the scenes in `RequiredScenes`. The
    // objects of the required scenes move into the stage. The bodies stay in their own scene.
    Routine LoadRequiredScenes();

    const std::string& SceneName() const { return _sceneName; }
    // Returns `Name`. If that is empty, returns the scene's name in the older list, which may be empty, too.
    const std::string& GetName(const AssetManager& assets);
    virtual void SetSceneName(std::string_view name) { _sceneName = name; }
    virtual void Reset() { SpellBreaks = 0; }
    virtual Routine Init(BattleManager2Component& runtime) = 0;
    virtual void Update(float dt);
    virtual void Destroy() { StopBgm(); }

    // --- Music ---
    virtual void StopBgm();  // fades out the music
    void CutBgm();
    // Fades to a piece of music. An empty or unknown path means silence, but `BGM` always means the stage's
    // own music. If a sound source in the stage plays that music, the source fades in or out within
    // `duration` seconds.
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
