#pragma once

#include <array>

#include "host/drawing/camera.h"
#include "scene/scene_data.h"
#include "scene/script_starts.h"
#include "stages/pots.h"
#include "stages/waves.h"

namespace pellorin {

// The gate of the capital. Three pots cook dishes while monsters attack in waves. Each wave attacks one pot,
// if possible one that is out of view. The hero defends the pots, and carries their dishes to his own pot.
// When he has delivered enough dishes, he wins. The scene table keeps this object until the program ends, and
// each time the hero enters, the fight begins again.
class SceneDataTowerDefence : public SceneData {
public:
    // The numbers of delivered dishes at which the allies come, and at which the hero wins.
    static constexpr int ReinforceProgress = 10, MyPotProgressMax = 21;
    static constexpr int kSparkCount = 10;

    // Returns a dialogue after which the siege begins. The stage starts this dialogue itself as soon as it is
    // loaded.
    static const std::shared_ptr<TalkToStartTimeline>& TalkToStart();

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    void Destroy() override;
    StageNeeds Needs() const override;
    std::vector<const Dialogues2*> CustomeDias() const override;
    std::vector<const MonsterData2*> CustomMonsterData() const override;

    void Start();    // starts the siege
    void Deliver();  // puts the dish that the hero carries into his pot; the last dish ends the siege
    void End();      // ends the siege after the hero's victory

    bool Won() const { return _won; }
    int MyPotProgress() const { return _myPotProgress; }
    int Wave() const { return static_cast<int>(_currentIndex); }
    std::span<const PotToDefence> Pots() const { return _pots; }

    // Returns the name of the animator state that shows how much health a pot has.
    static std::string_view GetState(float currentHealthRate);
    // Returns the position on the canvas for an icon that points to a place in the world. The icon is at
    // least `padding` points away from the edges of the screen.
    static Vec2 GetAnchordPosition(Vec3 rootPosition, const Rect& canvasRoot, float padding);

private:
    void SetUp();
    void SetUpDisplay();
    PotToDefence& GetPot();

    // --- A frame of the siege ---
    void PressDebugKeys();
    void UpdatePot(PotToDefence& pot, float dt);
    void ZoomTo(float size);
    void UpdateWave(float dt);
    void BeginNextWave();
    void Spawn(TDTimeNode& wave) const;
    bool AnyNear(const TDTimeNode& wave) const;

    void Reinforce();
    void Lose(const PotToDefence& pot);

    bool _won = false;
    int _myPotProgress = 0;             // how many dishes the hero has delivered
    std::vector<TDTimeNode> _timeline;  // all waves; empty before the siege
    std::array<PotToDefence, 3> _pots;
    PotToDefence* _lastPot = nullptr;  // the pot that the current wave attacks
    std::array<HealingFx, kSparkCount> _healingFx;

    size_t _currentIndex = 0;   // index of the current wave
    float _starFxDuration = 0;  // how many more seconds the pots heal by themselves
    float _delayBetween = 0;    // seconds until the wave begins
    float _nextDuration = 0;    // seconds until the next wave begins, even if this one isn't beaten
    size_t _indexHealing = 0;
    float _nextHealCounter = 0;  // seconds until the next healing spark

    Ref<Camera> _camera;
    float _originalSize = 0;
    Vec2 _originalCorner;  // upper right corner of the area for the hero, before the camera zooms out
    Ref<Rect> _canvasRoot, _myPotProgressUi;
    Ref<Object> _uiMyPotRoot, _putingFx, _talkToExit, _speedUpPoint, _speedPrefab;
};

// A step in a script that starts the siege. It removes the collider of the person who has started the script,
// so that the hero can't start the siege twice.
class StartTowerDefence : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};

}  // namespace pellorin
