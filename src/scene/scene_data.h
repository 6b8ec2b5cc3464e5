#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "scene/animator_sounds.h"
#include "scene/camera_tunnels.h"
#include "scene/scene_event.h"
#include "scene/scene_start.h"
#include "scene/scene_triggers.h"
#include "scene/steps_and_crops.h"
#include "weapons/attack_data2.h"

namespace pellorin {

class MonsterData2;

// Calculates a parameter of the stage's music in each frame.
class AudioParamterUpdater {
public:
    virtual ~AudioParamterUpdater() = default;
    virtual void Init(SceneData& scene) = 0;
    virtual float Update(float dt, SceneData& scene) = 0;
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}
};

// A music parameter. It is 0 when the hero is at the object `Left`, and 1 when he is at `Right`.
class DistanceBetween : public AudioParamterUpdater {
public:
    std::string Left, Right;
    DistanceBetween(std::string left, std::string right) : Left(std::move(left)), Right(std::move(right)) {}
    void Init(SceneData& scene) override;
    float Update(float dt, SceneData& scene) override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    Ref<Object> _left, _right;
};

class EnterThisSceneTimeInSeconds : public AudioParamterUpdater {
public:
    float Scale = 1;
    void Init(SceneData&) override { _counter = 0; }
    float Update(float dt, SceneData&) override { return (_counter += dt) * Scale; }

private:
    float _counter = 0;
};

// The description of a stage: what its objects do, by their paths. It exists for as long as the program runs.
// Each time the stage is loaded, `Bind` connects the description with the loaded objects, in the order of the
// fields here.
class SceneData : public SceneEvent {
public:
    template <class T>
    // Pairs of an object's path and what this object does. `Bind` goes through them in their order.
    using ByPath = std::vector<std::pair<std::string, T>>;

    // By how much a camera tunnel is larger than its sprite, on each side, in units.
    static constexpr Vec2 Border{1.7f * 16 / 9, 1.7f};

    ByPath<std::shared_ptr<pellorin::Crop>> Crop;
    ByPath<std::shared_ptr<ITrigger>> Triggers;
    std::vector<CameraTunnelNodeData> CameraTunnel;  // where tunnels overlap, the last one is used
    ByPath<StepToBreakData> StepToBreak;
    ByPath<StepToPlayAnimaotr> StepToPlayAnimator;
    ByPath<std::shared_ptr<SceneTrigger>> TriggerEnter;
    ByPath<std::shared_ptr<AttackData2>> Spikes;  // the attack of each spike
    std::vector<std::shared_ptr<SceneStart>> Starts;
    // Objects that are hidden after the conversation.
    std::vector<std::pair<const Dialogues2*, std::vector<std::string>>> DisableAfter;
    ByPath<pellorin::PlayAnimatorStateIf> PlayAnimatorStateIf;
    std::vector<AnimatorSfxBinder> AnimatorSfxBinders;
    // The text in each pair is the name of a parameter of the music, not a path.
    ByPath<std::shared_ptr<AudioParamterUpdater>> BgmParameter;
    SpeedUp SpeedUps;

    bool SpawningAlly = true;  // true: allies join the hero when he is near them

    // Also gives each trigger its key, with which the saved game stores that the trigger's script has run. So
    // add all triggers before this call.
    void SetSceneName(std::string_view name) override;
    std::string TriggerKey(std::string_view path) const { return SceneName() + ":" + std::string(path); }

    Routine Init(BattleManager2Component& runtime) override;
    void Bind();  // connects the description with the loaded objects
    void Update(float dt) override;
    void Destroy() override;

    // --- Camera tunnels ---
    const CameraTunnelNode* CurrentCameraTunnel = nullptr;  // null: no tunnel limits the camera
    void InitializeCameraTunnel();
    void CameraTunnelUpdate(Vec2 hero);
    void Apply(const CameraTunnelNode& tunnel);
    // Returns whether the tunnel can be used now. Some tunnels only exist before or after a certain
    // conversation.
    static bool IsOkay(const CameraTunnelNode& tunnel);
    void Free();
    void LeaveCameraTunnel();  // switches the present tunnel off, so that the hero can leave it

    // These functions return conversations and monsters that only this stage's own code uses.
    virtual std::vector<const Dialogues2*> CustomeDias() const { return {}; }
    virtual std::vector<const MonsterData2*> CustomMonsterData() const { return {}; }

    // Returns everything that the stage's scene must contain, except the points at which the hero arrives
    // from other stages. NeedsOfStage adds those.
    virtual StageNeeds Needs() const;

    static bool IsOverlapping(const Collider& collider, const Collider& heroTrigger);

private:
    void BindTriggers();
    void BindCameraTunnels();
    void BindFloors();
    void BindSpikes();
    void HideWhatIsOver();
    void ShowWhatHasHappened();
    void BreakFloor(const Collider& heroTrigger);

    std::vector<CameraTunnelNode> _cameraTunnels;
    Ref<CameraPrisoner> _cameraPrisoner;  // the area that the camera may show while a tunnel limits it
    std::vector<pellorin::StepToBreak> _stepToBreak;  // the floors that haven't broken yet
};

}  // namespace pellorin
