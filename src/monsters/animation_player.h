#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip.h"
#include "monsters/monster_needs.h"

namespace pellorin {

class Monster;

// Is called when the clip of an AnimationPlayer shows or hides a part of the body.
class AnimationEventCallback {
public:
    std::string Path;  // path of the part, relative to the animated object

    explicit AnimationEventCallback(std::string path) : Path(std::move(path)) {}
    virtual ~AnimationEventCallback() = default;
    virtual void OnEnable(Monster& /*monster*/) {}
    virtual void OnDisable(Monster& /*monster*/) {}
    virtual void Initialize(Monster& /*monster*/, Object& /*part*/) {}
    virtual void AddNeeds(MonsterNeeds& needs) const { needs.Add(BodyUse::Callback, Path); }
};

// The part at `Path` is a hit box while the clip shows it.
class AnimationEventCallbackAttackTrigger : public AnimationEventCallback {
public:
    int Damage = 0;

    AnimationEventCallbackAttackTrigger(std::string path, int damage)
        : AnimationEventCallback(std::move(path)), Damage(damage) {}
    void Initialize(Monster& monster, Object& part) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::HitBox, Path, true); }
};

// Kills the monster when the clip shows the part at `Path`.
class AnimationEventCallbackKillSelf : public AnimationEventCallback {
public:
    using AnimationEventCallback::AnimationEventCallback;
    void OnEnable(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Farewell, Path); }
};

// A clip with its callbacks, for monsters that play it outside their actions.
struct AnimationPlayer {
    std::string ClipName = "Sucking";
    int Layer = 0;
    std::vector<std::shared_ptr<AnimationEventCallback>> Events;

    // Adds the callbacks to the parts of the monster's body. Throws if one of the parts is missing.
    void Initialize(Monster& monster) const;
    void AddNeeds(MonsterNeeds& needs) const;
};

}  // namespace pellorin
