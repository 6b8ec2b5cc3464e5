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

// Runs code when a clip switches on a child of the monster's animated object, for example when a blow lands,
// bullets fly or the monster jumps. The data of each kind lists the callbacks of each action. Each monster
// has its own copies, so a callback may store data about its monster.
class MonsterAnimationOnEnableCallback {
public:
    std::string Path;  // path of the child, relative to the animated object

    // --- Only set in a monster's copy ---
    Ref<pellorin::Monster> Monster;
    Ref<Object> Transform;             // the child that the clip switches on
    CustomeAction2* Action = nullptr;  // null: the clip belongs to a dodge, a transformation or a spell card

    explicit MonsterAnimationOnEnableCallback(std::string path) : Path(std::move(path)) {}
    virtual ~MonsterAnimationOnEnableCallback() = default;
    // Returns a copy. Each class implements this as `return CopyOf(*this);`.
    virtual std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const = 0;

    virtual void Initialize() {}  // called once, when the members above are set
    virtual void OnEnable() = 0;
    virtual void Update(float /*dt*/) {}  // called in each frame while the child is switched on
    virtual void OnDisable() {}
    virtual bool CanExecute() { return true; }             // false: the action can't be chosen now
    virtual void Dodged() {}                               // called when the monster has dodged a blow
    virtual void Die() {}                                  // called when the monster has died
    virtual std::string_view Sign() const { return {}; }   // the sound that warns of this event; see voice.h
    virtual std::string_view Sound() const { return {}; }  // the sound of this event; see voice.h
    virtual bool KeepsMoving() const { return false; }     // true: the monster may move during the action
    virtual void AddNeeds(MonsterNeeds& needs) const { needs.Add(BodyUse::Callback, Path); }
    virtual std::string Describe() const { return {}; }  // description for the player, or empty

    // Returns a copy of this callback for a monster. Throws an exception if `animated` has no child at
    // `Path`.
    std::shared_ptr<MonsterAnimationOnEnableCallback> For(pellorin::Monster& monster, Object& animated,
                                                          CustomeAction2* action) const;
    // Like `For`, but changes this callback instead of a copy. Used if the callback already belongs to the
    // monster.
    void Bind(pellorin::Monster& monster, Object& animated, CustomeAction2* action);

protected:
    MonsterAnimationOnEnableCallback(const MonsterAnimationOnEnableCallback&) = default;
    template <class T>
    static std::shared_ptr<MonsterAnimationOnEnableCallback> CopyOf(const T& callback) {
        return std::make_shared<T>(callback);
    }
};

}  // namespace pellorin
