/*
 * Connects the description of a stage with its loaded objects and drives them while the stage
 * runs. `Init` loads two helper scenes, lets `Bind` look up the objects by their paths, and
 * unloads the helpers again. In each frame, `Update` compares the hero's trigger collider with
 * floors, steps and areas, and passes new values to the music. The description outlives the loaded
 * objects, so `Bind` has to run again after each load. `Needs` collects the required paths from
 * the description alone, without a loaded stage.
 */
#include "scene/scene_data.h"

#include <algorithm>

#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/handover.h"
#include "monsters/monster_data2.h"
#include "scene/battle_runtime.h"
#include "scene/scene_utilities.h"

namespace pellorin {
void DistanceBetween::Init(SceneData&) {
    _left = host::Find(Left);
    _right = host::Find(Right);
    if (!_left || !_right) {
        LogError("the stage's music needs two objects", Left + ", " + Right);
    }
}

// Measures the hero's way from `Left` to `Right` along x. With `Left` at 10, `Right` at 30 and the
// hero at 15, the result is 5 / 20 = 0.25. It isn't limited: at 35 it is 1.25. If `Right` has the
// smaller x, both differences change their sign and the fraction still fits. Missing objects, a
// missing hero or a width of 0 give 0.
float DistanceBetween::Update(float, SceneData&) {
    if (!_left || !_right || !IHero::Instance) {
        return 0;
    }
    const float left = _left->Position().x, width = _right->Position().x - left;
    return width != 0 ? (IHero::Instance->WorldPosition().x - left) / width : 0;
}

void DistanceBetween::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, Left);
    needs.Add(Use::Object, Right);
}

// The base class must store the name first, because `TriggerKey` reads it. A trigger at "Gate" in
// the stage "Cave" gets the key "Cave:Gate".
void SceneData::SetSceneName(std::string_view name) {
    SceneEvent::SetSceneName(name);
    for (auto& [path, trigger] : Triggers) {
        trigger->SetKey(TriggerKey(path));
    }
}

Routine SceneData::Init(BattleManager2Component&) {
    // `Bind` uses objects of both scenes, so they must stay loaded until it has run.
    SceneLoad ui = LoadSceneBeside("uiScene");
    SceneLoad fx = LoadSceneBeside("Fx");
    co_await ui;
    co_await fx;
    Bind();
    UnloadScene(ui.Result());
    UnloadScene(fx.Result());
}

// The order matters. Colliders are bound before `HideWhatIsOver` switches objects off, and the
// tune exists before the updaters of its parameters are prepared.
void SceneData::Bind() {
    for (auto& [path, crop] : Crop) {
        crop->Initialize(path);
    }
    BindTriggers();
    BindCameraTunnels();
    BindFloors();
    for (auto& [path, step] : StepToPlayAnimator) {
        step.Initialize(path);
    }
    for (auto& [path, area] : TriggerEnter) {
        area->Initialize(*this, path);
    }
    BindSpikes();
    for (const auto& action : Starts) {  // the stage starts even if one of these actions throws an exception
        RunGuarded("a start action of the stage", [&] { action->Start(*this); });
    }
    HideWhatIsOver();
    ShowWhatHasHappened();
    if (!BGM.empty()) {
        _bgm = CreateTune(BGM);
        ResumeMusic(_bgm);
    }
    for (const AnimatorSfxBinder& binder : AnimatorSfxBinders) {
        binder.Bind();
    }
    for (auto& [name, updater] : BgmParameter) {
        updater->Init(*this);
    }
    SpeedUps.Init();
}

StageNeeds SceneData::Needs() const {
    StageNeeds needs;
    for (const auto& [path, crop] : Crop) {
        needs.Add(Use::Crop, path);
        if (crop->Status) {
            crop->Status->AddNeeds(needs, path);
        }
    }
    for (const auto& [path, trigger] : Triggers) {
        trigger->AddNeeds(needs, path);
    }
    for (const CameraTunnelNodeData& tunnel : CameraTunnel) {
        needs.Add(Use::Tunnel, tunnel.Path);
    }
    for (const auto& [path, floor] : StepToBreak) {
        needs.Add(Use::Floor, path);
        needs.Add(Use::Particles, floor.ParticlePath);
    }
    for (const auto& [path, step] : StepToPlayAnimator) {
        needs.Add(Use::Step, path, step.StateName);
    }
    for (const auto& [path, area] : TriggerEnter) {
        area->AddNeeds(needs, path);
    }
    for (const auto& [path, attack] : Spikes) {
        needs.Add(Use::Spike, path);
        if (attack->ControlFx) {  // the templates of these effects are objects of the stage
            needs.Add(Use::Object, attack->ControlFx->Controlling->Path->Path);
            needs.Add(Use::Object, attack->ControlFx->Break->Path->Path);
        }
    }
    for (const auto& action : Starts) {
        action->AddNeeds(needs, {});
    }
    for (const MonsterData2* monster : CustomMonsterData()) {
        needs.AddMonster(monster->Key());
    }
    for (const auto& [dialogue, paths] : DisableAfter) {
        for (const std::string& path : paths) {
            needs.Add(Use::Object, path);
        }
    }
    for (const auto& [path, state] : PlayAnimatorStateIf) {
        needs.Add(Use::Animator, path, state.StateName);
    }
    for (const AnimatorSfxBinder& binder : AnimatorSfxBinders) {
        for (const std::string& path : binder.AnimatorPathes) {
            for (const auto& [state, sound] : binder.AnimatorStateSfxMapper) {
                needs.Add(Use::Animator, path, state);
            }
        }
    }
    for (const auto& [name, updater] : BgmParameter) {
        updater->AddNeeds(needs);
    }
    for (const std::string& path : SpeedUps.Paths) {
        needs.Add(Use::Candy, path);
        // Requested inside the loop, so a stage without `SpeedUps` doesn't need this object.
        needs.Add(Use::Object, "SeeedUpFx");
    }
    return needs;
}

void SceneData::BindTriggers() {
    for (auto& [path, trigger] : Triggers) {
        Object* object = FindBelowActive(path);
        if (!object) {
            LogError("找不到叫做" + path + "的trigger", SceneName());  // untranslated
            continue;
        }
        Collider& collider = AreaOf(*object);
        // Such an object loses its picture and changes its layer, but keeps its collider, so it
        // goes on working as an invisible area.
        if (object->Layer == MarkerLayer) {
            object->Layer = GroundLayer;
            if (Sprite* sprite = object->Get<Sprite>()) {
                sprite->SetEnabled(false);
            }
        }
        collider.IsTrigger = true;
        trigger->SetCollider(collider);
        // A disabled trigger still gets its collider above, but isn't offered to the hero for use.
        if (!trigger->IsDisabled() && Interactables::Current) {
            Interactables::Current->Add(collider, *trigger);
        }
    }
}

void SceneData::BindFloors() {
    // Removes floors that were left unbroken when the stage was loaded before; their objects
    // belong to that earlier load.
    _stepToBreak.clear();
    for (const auto& [path, data] : StepToBreak) {
        Object* floor = FindDescribed(path);
        if (!floor) {
            continue;
        }
        Object* dust = data.ParticlePath.empty() ? nullptr : FindDescribed(data.ParticlePath);
        auto* particles = dust ? dust->Get<Particles>() : nullptr;
        if (particles) {
            particles->Stop();
        }
        // Stores a pointer to the entry in `StepToBreak`, so that list must not change while the
        // stage is loaded.
        _stepToBreak.push_back({AreaOf(*floor), *floor, particles, &data});
    }
}

void SceneData::BindSpikes() {
    // Attacks that are already initialized. Several spikes may share an attack.
    std::vector<const AttackData2*> ready;
    for (const auto& [path, attack] : Spikes) {
        Object* spike = FindDescribed(path);
        if (!spike) {
            continue;
        }
        auto& offensive = Offensive::Create(AreaOf(*spike), false, attack->Damage.AsInt());
        // If three spikes share an attack, each gets its own `Offensive`, but the attack is
        // initialized once, with the first spike that was found. The list is local, so the next
        // load initializes the attack again.
        if (!Contains(ready, attack.get())) {
            attack->Initialize(*spike, false);
            ready.push_back(attack.get());
        }
        offensive.Apply(attack);
    }
}

void SceneData::HideWhatIsOver() {
    for (const auto& [dialogue, paths] : DisableAfter) {
        if (!ISavedGame::Instance || !ISavedGame::Instance->IsTalked(*dialogue)) {
            continue;
        }
        for (const std::string& path : paths) {
            if (Object* object = FindBelowActive(path)) {
                object->SetActive(false);
                if (auto* battle = BattleManager2Component::Instance()) {
                    // Hiding the marker isn't enough, because a spawner doesn't check whether its
                    // marker's object is active and would still create the monster.
                    battle->Contents.SpawnersUpdater.Stop(*object);
                }
            }
        }
    }
}

void SceneData::ShowWhatHasHappened() {
    for (const auto& [path, state] : PlayAnimatorStateIf) {
        Object* object = FindDescribed(path);
        auto* animator = object ? object->Get<Animator>() : nullptr;
        // The condition is tested once for each load. If it becomes true later, nothing changes
        // until the stage is loaded again.
        if (animator && state.If(*this)) {
            // Only shows the end of the clip, so that nobody is seen leaving.
            animator->Play(state.StateName, Animator::kAnyLayer, 1);
        }
    }
}

void SceneData::Update(float dt) {
    SceneEvent::Update(dt);
    const IHero* hero = IHero::Instance.Get();
    const Collider* heroTrigger = hero ? hero->Trigger() : nullptr;
    // Without a hero only the base class's music fade goes on. The music parameters pause too, so
    // a counter of seconds in the stage doesn't advance.
    if (!heroTrigger) {
        return;
    }
    if (!_cameraTunnels.empty()) {
        CameraTunnelUpdate(hero->WorldPosition());
    }
    BreakFloor(*heroTrigger);
    for (auto& [path, step] : StepToPlayAnimator) {
        // `CanPlay` comes before the overlap test, which saves a physics query for steps that
        // can't play now.
        if (step.Collider && step.CanPlay() && IsOverlapping(*step.Collider, *heroTrigger)) {
            step.Play();
        }
    }
    for (auto& [path, area] : TriggerEnter) {
        // Calls `Enter` in each frame in which the hero overlaps the area, not just in the first.
        if (area->Collider && IsOverlapping(*area->Collider, *heroTrigger)) {
            area->Enter();
        }
    }
    for (auto& [name, updater] : BgmParameter) {
        _bgm.SetParameter(name, updater->Update(dt, *this));
    }
    for (const auto& action : Starts) {
        action->Update(*this, hero->WorldPosition());
    }
}

// Breaks the floor on which the hero stands, if enough spell cards were broken before. If he stands on
// several such floors, only one breaks in each frame.
void SceneData::BreakFloor(const Collider& heroTrigger) {
    // Equality is enough: a floor with the value 2 can break as soon as `SpellBreaks` is 2.
    // `Update` has already made sure that there is a hero, whose position is used below.
    const auto breaks = std::ranges::find_if(_stepToBreak, [&](const pellorin::StepToBreak& floor) {
        return floor.Collider && SpellBreaks >= floor.Data->SpellBreaksGreaterThan &&
               IsOverlapping(*floor.Collider, heroTrigger);
    });
    if (breaks != _stepToBreak.end()) {
        breaks->Break(IHero::Instance->WorldPosition());
        // Makes the floor break only once. This must follow `Break`, because erasing invalidates
        // the iterator. `BindFloors` adds the floor again at the next load.
        _stepToBreak.erase(breaks);
    }
}

void SceneData::Destroy() {
    SceneEvent::Destroy();
    Free();
}

// Looks for the hero's collider by address. The static list reuses its memory for the many tests
// of a frame, so two threads must not call this at once.
bool SceneData::IsOverlapping(const Collider& collider, const Collider& heroTrigger) {
    // The number of colliders isn't limited, because the hero might be missing from a shorter list.
    static std::vector<Collider*> found;
    found.clear();
    Overlap(collider, found);
    return std::ranges::find(found, &heroTrigger) != found.end();
}

}  // namespace pellorin
