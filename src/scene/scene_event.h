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
// battle calls `Init`, `Update` and `Destroy` of the description for the active scene. This class also plays
// the stage's music.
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
    // Sets `Current` to the description of the active scene, and resets it. Returns a function that calls its
    // `Init`. If the scene has no description, returns an empty function.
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
    // Fades to the music at `path`. An empty or unknown path means silence. But `BGM` always leads back to
    // the stage's own music, even if `BGM` is empty because a sound source in the stage plays this music. The
    // source then fades in within `duration` seconds. For other paths it fades out.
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
