#pragma once

#include <memory>

#include "combat/damage_types.h"
#include "framework/game_side.h"

namespace pellorin {
class AssetManager;
class MainEngine;
}  // namespace pellorin

namespace redev {

class LocalizationManager;
namespace quastel {
struct InputScenarioDecider;
class HeroAnimations;
}

// What the game as a whole is doing, and the way to what there is one of. The asset registry holds it.
class QSManager : public IGameManager {
public:
    static inline QSManager* Instance = nullptr;  // the one enabled last

    std::shared_ptr<redev::LocalizationManager> LocalizationManager;
    std::shared_ptr<quastel::InputScenarioDecider>
        InputScenarioDecider;                    // the older half's way to ask for keys
    pellorin::MainEngine* MainEngine = nullptr;  // set by it
    pellorin::AssetManager* assetManager = nullptr;
    quastel::DamageTypesColor DamageTypesColor;
    std::shared_ptr<quastel::HeroAnimations> HeroAnimations;  // the hero's clips
    bool Beta = true;
    bool DebugMode = true;
    // Whether a stage that was started without the title may set up the older battle.
    static inline bool EnableLoadingBattleManager = true;

    QSManager();
    ~QSManager() override;

    // Registers the tables. It runs at the start and again at each title.
    void Initalize();
    void OnEnable();
    static bool Inited() { return Instance; }

    bool Pause() const override { return _pause; }
    void SetPause(bool pause) { _pause = pause; }
    bool Talking() const override { return _talking; }  // a dialogue is open
    void SetTalking(bool talking) { _talking = talking; }
    bool HeroCanMove() const override;
    // A page has the input.
    bool AnyUIOpened() const;

private:
    bool _pause = false;
    bool _talking = false;
};

}  // namespace redev
