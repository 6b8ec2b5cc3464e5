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
    std::string Path;  // of the child, below the animated object

    // --- The copy knows ---
    Ref<pellorin::Monster> Monster;
    Ref<Object> Transform;             // the child
    CustomeAction2* Action = nullptr;  // none: a dodge, a transform state or a spell card plays it

    explicit MonsterAnimationOnEnableCallback(std::string path) : Path(std::move(path)) {}
    virtual ~MonsterAnimationOnEnableCallback() = default;
    // `return CopyOf(*this);` in each class.
    virtual std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const = 0;

    virtual void Initialize() {}  // once, when the copy knows all that
    virtual void OnEnable() = 0;
    virtual void Update(float /*dt*/) {}  // each frame while the child is on
    virtual void OnDisable() {}
    virtual bool CanExecute() { return true; }             // whether the action may be chosen
    virtual void Dodged() {}                               // the monster has dodged a blow
    virtual void Die() {}                                  // the monster has died
    virtual std::string_view Sign() const { return {}; }   // the sound that warns of it; see voice.h
    virtual std::string_view Sound() const { return {}; }  // what is heard as it happens, likewise
    virtual bool KeepsMoving() const { return false; }     // its monster isn't held in place meanwhile
    virtual void AddNeeds(MonsterNeeds& needs) const { needs.Add(BodyUse::Callback, Path); }
    virtual std::string Describe() const { return {}; }  // for players; empty: there is nothing to tell

    // The copy for a monster. Throws where the child is missing.
    std::shared_ptr<MonsterAnimationOnEnableCallback> For(pellorin::Monster& monster, Object& animated,
                                                          CustomeAction2* action) const;
    // Likewise without a copy, for one that belongs to that monster already.
    void Bind(pellorin::Monster& monster, Object& animated, CustomeAction2* action);

protected:
    MonsterAnimationOnEnableCallback(const MonsterAnimationOnEnableCallback&) = default;
    template <class T>
    static std::shared_ptr<MonsterAnimationOnEnableCallback> CopyOf(const T& callback) {
        return std::make_shared<T>(callback);
    }
};

}  // namespace pellorin
