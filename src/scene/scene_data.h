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

// Computes a parameter of the stage's music in each frame.
class AudioParamterUpdater {
public:
    virtual ~AudioParamterUpdater() = default;
    virtual void Init(SceneData& scene) = 0;
    virtual float Update(float dt, SceneData& scene) = 0;
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}
};

// The hero's progress from one object to another: 0 to 1 between them.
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

// The description of a stage: what its objects do, by their paths. The scene table holds one for each stage
// for the whole run; each visit binds it to the objects that were loaded, in the order of the fields here.
class SceneData : public SceneEvent {
public:
    template <class T>
    using ByPath = std::vector<std::pair<std::string, T>>;  // in the order in which they are bound

    // Around every tunnel of the camera, in units.
    static constexpr Vec2 Border{1.7f * 16 / 9, 1.7f};

    ByPath<std::shared_ptr<pellorin::Crop>> Crop;
    ByPath<std::shared_ptr<ITrigger>> Triggers;
    std::vector<CameraTunnelNodeData> CameraTunnel;  // the last has priority
    ByPath<StepToBreakData> StepToBreak;
    ByPath<StepToPlayAnimaotr> StepToPlayAnimator;
    ByPath<std::shared_ptr<SceneTrigger>> TriggerEnter;
    ByPath<std::shared_ptr<AttackData2>> Spikes;  // the attack of each spike
    std::vector<std::shared_ptr<SceneStart>> Starts;
    // Objects that disappear once a conversation was heard.
    std::vector<std::pair<const Dialogues2*, std::vector<std::string>>> DisableAfter;
    ByPath<pellorin::PlayAnimatorStateIf> PlayAnimatorStateIf;
    std::vector<AnimatorSfxBinder> AnimatorSfxBinders;
    ByPath<std::shared_ptr<AudioParamterUpdater>> BgmParameter;  // by the parameter's name
    SpeedUp SpeedUps;

    bool SpawningAlly = true;  // whether allies come when the hero is near the places where they wait

    // Sets the keys of the triggers. Triggers that are added later have none.
    void SetSceneName(std::string_view name) override;
    std::string TriggerKey(std::string_view path) const { return SceneName() + ":" + std::string(path); }

    Routine Init(BattleManager2Component& runtime) override;
    void Bind();  // binds it to the loaded objects, at once
    void Update(float dt) override;
    void Destroy() override;

    // --- Camera tunnels ---
    const CameraTunnelNode* CurrentCameraTunnel = nullptr;  // null: no tunnel limits the camera
    void InitializeCameraTunnel();
    void CameraTunnelUpdate(Vec2 hero);
    void Apply(const CameraTunnelNode& tunnel);
    static bool IsOkay(const CameraTunnelNode& tunnel);  // whether the story allows it
    void Free();
    void LeaveCameraTunnel();  // for good: the hero may go on

    // Conversations that can only be heard in this stage, and monsters that its own rules bring.
    virtual std::vector<const Dialogues2*> CustomeDias() const { return {}; }
    virtual std::vector<const MonsterData2*> CustomMonsterData() const { return {}; }

    // Returns everything that the stage must hold. Ways into it are in the descriptions of other stages.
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
    Ref<CameraPrisoner> _cameraPrisoner;              // the room that follows the tunnels
    std::vector<pellorin::StepToBreak> _stepToBreak;  // the floors that still hold
};

}  // namespace pellorin
