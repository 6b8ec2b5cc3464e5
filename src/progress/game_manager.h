#pragma once

#include <functional>
#include <memory>

#include "combat/damage_types.h"
#include "framework/game_side.h"
#include "progress/user_data.h"

namespace pellorin {
class AssetManager;
class MainEngine;
}  // namespace pellorin

namespace redev {

class LocalizationManager;
struct OlderLists;
namespace quastel {
struct InputScenarioDecider;
struct MethodInfo;
class HeroAnimations;
}  // namespace quastel

// The state of the game as a whole. Has the UserData of the game that is being played, and access to objects
// that exist only once. AssetManager owns it.
class QSManager : public IGameManager, public ISavedGame {
public:
    static constexpr std::string_view Version = "0.1.0";  // version of the program
    static inline QSManager* Instance = nullptr;          // the instance that was last enabled

    std::shared_ptr<redev::LocalizationManager> LocalizationManager;
    // Reads the player's keys for the older half of the game.
    std::shared_ptr<quastel::InputScenarioDecider> InputScenarioDecider;
    pellorin::MainEngine* MainEngine = nullptr;  // set by the engine itself
    pellorin::AssetManager* assetManager = nullptr;
    quastel::DamageTypesColor DamageTypesColor;
    std::shared_ptr<quastel::HeroAnimations> HeroAnimations;  // the hero's clips
    redev::UserData UserData;
    // Creates the lists of the older content. Called once, as soon as the entries of the tables have their
    // keys.
    std::function<std::shared_ptr<redev::OlderLists>()> MakeOlderLists;
    std::shared_ptr<redev::OlderLists> OlderLists;
    bool Beta = true;
    bool DebugMode = true;
    // False in test scenes, which have the component `WithoutBattle`. If the game is started directly in such
    // a scene, without the title, no battle is loaded.
    static inline bool EnableLoadingBattleManager = true;

    QSManager();
    ~QSManager() override;

    // Gives the entries of all tables their keys, by which other code finds them. This is called at the start
    // of the program, and each time the title appears.
    void Initalize();
    void OnEnable();
    static bool Inited() { return Instance; }

    // Returns the names of a cooking method. If `method` isn't exactly one flag, returns the names of the
    // unknown method.
    static const quastel::MethodInfo& GetMethodInfo(int method);

    // Writes UserData to the current slot. Only UserStatus calls this, after it has copied its own data to
    // UserData.
    bool SaveToFile();

    bool Pause() const override { return _pause; }
    void SetPause(bool pause) { _pause = pause; }
    bool Talking() const override { return _talking; }  // whether a dialogue is open
    void SetTalking(bool talking) { _talking = talking; }
    bool HeroCanMove() const override;
    // Returns whether a page has the player's input.
    bool AnyUIOpened() const;

    // The code for fights doesn't know UserData, so it calls these functions through IGameManager.
    int Difficulty() const override { return UserData.Difficulty; }
    bool EasyMode() const override { return UserData.EasyMode(); }
    bool HardMode() const override { return UserData.HardMode(); }
    bool NewGamePlus() const override;
    bool HasKeyItem(std::string_view key) const override;
    bool IsTalked(const pellorin::Dialogues2& dialogue) const override;
    bool VineBossDefeated() const override { return UserData.VineBossDefeated; }
    bool HasTriggered(std::string_view key) const override { return UserData.HasTrigger(key); }
    void SaveTriggered(std::string_view key) override;
    float DPSRecord() const override { return UserData.DPSRecord; }
    void AddHurt(float damage) override { UserData.TotoalHurt += damage; }

private:
    bool _pause = false;
    bool _talking = false;
};

}  // namespace redev
