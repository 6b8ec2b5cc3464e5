#pragma once

#include <vector>

#include "combat/battle_manager.h"
#include "components/fx.h"

namespace redev::quastel {

// Each stage has one of these components. It brings the hero into the stage, updates the older part of the
// battle (`BattleManager`), and loads the scene of the newer part (`BattleManager2Component`). When the stage
// ends, it saves the game.
class ComponentBattleManager : public Component {
public:
    Ref<Object> MainHeroPrefab;

    static ComponentBattleManager* Instance();
    quastel::BattleManager& Battle() { return _battleManager; }

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void LateUpdate(float dt) override;
    void FixedUpdate(float dt) override { _battleManager.FixedUpdate(dt); }
    void OnDestroy() override;

    // Moves the hero to his destination if he comes by a teleport.
    void Teleported();
    void PlayTeleported();

private:
    Routine Begin();
    void BringHero();
    void Load();
    void Save();

    quastel::BattleManager _battleManager;
    // The hero's last known values, which are saved when the stage ends. The hero may already be destroyed
    // then.
    float _healthRate = 1;
    int _will = 0;
    bool _begun = false;
};

// A pool of effects, which are started in turn. Not used by any stage.
class ComponentPoolFx : public Component {
public:
    std::vector<Ref<Fx>> _fxs;

    void Fields(FieldList& fields) override;
    void Start() override;
    void SpawnAndPlay(float x, float y);

private:
    size_t _index = 0;
};

}  // namespace redev::quastel
