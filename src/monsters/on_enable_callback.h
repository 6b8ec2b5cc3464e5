#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_needs.h"

namespace pellorin {

class CustomeAction2;
class Monster;

// Acts when a clip switches a child of the monster's animated object on: a blow lands, bullets fly, the
// monster leaps. The table lists the callbacks of each action for all monsters of a kind. Each monster's
// action works with copies of its own, so a callback may keep what it needs for its monster.
class MonsterAnimationOnEnableCallback {
public:
    std::string Path;  // path of the child below the animated object

    // --- Only set in a monster's copy ---
    Ref<pellorin::Monster> Monster;
    Ref<Object> Transform;             // the child that the clip switches on
    CustomeAction2* Action = nullptr;  // null: a dodge, a transform state or a spell card plays the clip

    explicit MonsterAnimationOnEnableCallback(std::string path) : Path(std::move(path)) {}
    virtual ~MonsterAnimationOnEnableCallback() = default;
    // Each class implements it as `return CopyOf(*this);`.
    virtual std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const = 0;

    virtual void Initialize() {}  // called once, when the members above are set
    virtual void OnEnable() = 0;
    virtual void Update(float /*dt*/) {}  // called in each frame while the child is on
    virtual void OnDisable() {}
    virtual bool CanExecute() { return true; }             // false: the action can't be chosen now
    virtual void Dodged() {}                               // called when the monster has dodged a blow
    virtual void Die() {}                                  // called when the monster has died
    virtual std::string_view Sign() const { return {}; }   // the sound that warns of the event; see voice.h
    virtual std::string_view Sound() const { return {}; }  // the sound of the event itself; see voice.h
    virtual bool KeepsMoving() const { return false; }     // whether the monster may move during the action
    virtual void AddNeeds(MonsterNeeds& needs) const { needs.Add(BodyUse::Callback, Path); }
    virtual std::string Describe() const { return {}; }  // the text that players read; may be empty

    // Returns a copy for this monster. Throws if the child is missing.
    std::shared_ptr<MonsterAnimationOnEnableCallback> For(pellorin::Monster& monster, Object& animated,
                                                          CustomeAction2* action) const;
    // Like `For`, but without a copy, for a callback that already belongs to the monster.
    void Bind(pellorin::Monster& monster, Object& animated, CustomeAction2* action);

protected:
    MonsterAnimationOnEnableCallback(const MonsterAnimationOnEnableCallback&) = default;
    template <class T>
    static std::shared_ptr<MonsterAnimationOnEnableCallback> CopyOf(const T& callback) {
        return std::make_shared<T>(callback);
    }
};

}  // namespace pellorin
