#pragma once

#include <array>

#include "host/drawing/camera.h"
#include "scene/scene_data.h"
#include "scene/script_starts.h"
#include "stages/pots.h"
#include "stages/waves.h"

namespace pellorin {

// The capital's gate: three pots cook while monsters attack in waves. Each wave attacks one pot, out of the
// hero's view if possible. The hero defends them, and carries their dishes to his own pot; enough dishes win.
// The scene table holds the stage for the whole run, and each visit begins it anew.
class SceneDataTowerDefence : public SceneData {
public:
    static constexpr int ReinforceProgress = 10, MyPotProgressMax = 21;  // delivered dishes
    static constexpr int kSparkCount = 10;

    // Begins the siege after a talk. The stage itself starts this as soon as it is loaded.
    static const std::shared_ptr<TalkToStartTimeline>& TalkToStart();

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    void Destroy() override;
    StageNeeds Needs() const override;
    std::vector<const Dialogues2*> CustomeDias() const override;
    std::vector<const MonsterData2*> CustomMonsterData() const override;

    void Start();    // begins the siege
    void Deliver();  // takes the dish that the hero carries
    void End();      // ends the siege after the hero's victory

    bool Won() const { return _won; }
    int MyPotProgress() const { return _myPotProgress; }
    int Wave() const { return static_cast<int>(_currentIndex); }
    std::span<const PotToDefence> Pots() const { return _pots; }

    // Returns the animator state that shows how much health a pot has left.
    static std::string_view GetState(float currentHealthRate);
    // Returns the canvas position for an icon that points to a place in the world. It is at least `padding`
    // points from the edges of the screen.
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
    int _myPotProgress = 0;             // dishes that the hero has delivered
    std::vector<TDTimeNode> _timeline;  // empty before the siege
    std::array<PotToDefence, 3> _pots;
    PotToDefence* _lastPot = nullptr;  // the pot that the current wave attacks
    std::array<HealingFx, kSparkCount> _healingFx;

    size_t _currentIndex = 0;   // of the current wave
    float _starFxDuration = 0;  // seconds left in which the pots regain health by themselves
    float _delayBetween = 0;    // seconds until the wave begins
    float _nextDuration = 0;    // seconds until the wave is over at the latest
    size_t _indexHealing = 0;
    float _nextHealCounter = 0;  // seconds until the next healing spark

    Ref<Camera> _camera;
    float _originalSize = 0;
    Vec2 _originalCorner;  // of the camera's limits
    Ref<Rect> _canvasRoot, _myPotProgressUi;
    Ref<Object> _uiMyPotRoot, _putingFx, _talkToExit, _speedUpPoint, _speedPrefab;
};

// A script step that begins the siege, and stops the person who started the script from starting it again.
class StartTowerDefence : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};

}  // namespace pellorin
