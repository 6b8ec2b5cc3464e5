#pragma once

#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "combat/offensive.h"
#include "components/game/path.h"
#include "framework/text.h"

// Pools of effects: the spark of a hit, an explosion, a summoning circle. In this newer half of the game the
// class Fx is such a pool; in the older half (redev) Fx is a single effect.
namespace pellorin {

class AttackData2;
class Fx;
class FxItem;
class MonsterNeeds;

// A part of an effect, such as its animator or its particles, that starts again at each launch.
class IFxTrigger {
public:
    virtual ~IFxTrigger() = default;
    virtual void Play() = 0;
    virtual void Stop() {}
};
using FxTriggers = std::vector<std::unique_ptr<IFxTrigger>>;

// Finds the parts of the effect that start again at each launch: the first animator, with the state
// `animatorState` (if empty, its current state); the first particles; and all sound sources, of which each
// launch plays one at random.
FxTriggers GetFx(Object& root, std::string_view animatorState = {}, bool log = false);

namespace FxExtenstion {
void Play(const FxTriggers& triggers);
// Makes the pointer ignore the icon and all its children.
void IgnoreMouse(Object& icon);
}  // namespace FxExtenstion

// One copy of a pool's template. It stays where it was launched until it is launched again.
class FxItem {
public:
    Ref<Object> Transform;
    FxTriggers Triggers;
    Ref<quastel::Offensive> Offensive;  // the attack of this copy; null if the template has no collider
    Fx* Pool = nullptr;                 // null after the pool was destroyed

    void SetActive(bool active);  // switches its attack on or off
    void Hide();
    void Stop();
};

// The common interface of `Fx` and `FxObsolete`.
class IFx {
public:
    virtual ~IFx() = default;
    virtual std::shared_ptr<FxItem> Launch(Vec2 position) = 0;
};

// A callback for a named part of an effect. It runs when the part is switched on.
class IFxOnEnable {
public:
    virtual ~IFxOnEnable() = default;
    virtual void Callback(Fx& fx, FxItem& item, Object& part) = 0;
    // Adds the parts that the callback uses to `needs`, the list of parts that the monster's template must
    // have.
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// A pool of copies of one template, which are launched in turn. Each piece of code that needs an effect owns
// a pool. Hits, dishes and the ends of bullets launch effects. If the template has a collider, each copy
// attacks with the pool's AttackData.
//
// A copy is created when it is first launched, so an unused pool costs nothing. A scene change destroys the
// copies; the next launches create new ones.
class Fx : public IFx, public IColoredDescriber {
public:
    static constexpr int kUsualCount = 10, kSmallCount = 5;  // usual numbers of copies

    std::shared_ptr<PathBase> Path;  // path to the template, for Install
    std::shared_ptr<pellorin::AttackData2> AttackData;
    int Max = kUsualCount;       // number of copies that Install prepares
    bool RemovingMonos = false;  // true: the copies only keep components of the host, such as sprites
    bool RemoveAudiosSource = false;
    std::string SortingLayerName = "Fx";
    Ref<pellorin::Monster> Monster;  // the monster that uses the effect to attack
    bool Log = false;

    Fx();
    Fx(Object& prefab, int max, bool isHero, bool log = false, bool removingAllMonos = false);
    Fx(const Fx&) = delete;
    Fx& operator=(const Fx&) = delete;
    ~Fx() override;

    // Returns null if `prefab` is null.
    static std::shared_ptr<Fx> TryCreate(Object* prefab, int max = kUsualCount, bool isHero = false);

    void Initialize(Object& prefab, int max, bool isHero, bool removingAllMono);
    // Finds the effect's template: the child at `Path` of `prefab`, which is the template of a weapon, a dish
    // or a monster. If there is no such child, paraDefaultPrefab is used. The first overload has no default,
    // but also prepares AttackData.
    void Install(Object& prefab, bool isHero);
    void Install(Object& prefab, bool isHero, Object* paraDefaultPrefab);

    // Plays a copy of the template at this position. If all copies are in use, the oldest one starts again.
    // Returns null if there is no template.
    std::shared_ptr<FxItem> Launch(Vec2 position) override;
    bool IsValid() const;
    bool IsHero() const { return _isHero; }
    void SetDamage(int damage);
    void Stop();
    void DontDestroy();  // after this call the copies survive scene changes
    void Destroy();
    void RemoveAttacks();
    std::string DescriptionTemplate() const override;  // returns the text about the effect's attack for menus
    std::vector<DescribedValue> ColoredValues() const override { return {}; }
    // Returns all copies. Those that weren't launched yet are null.
    std::span<const std::shared_ptr<FxItem>> Items() const { return _items; }

    // The callbacks for parts of a copy. The key is the part's path. Changes only affect copies that are
    // created after the change.
    const std::map<std::string, std::shared_ptr<IFxOnEnable>>& OnEnable() const { return _onEnable; }
    void SetOnEnable(std::map<std::string, std::shared_ptr<IFxOnEnable>> hooks);

private:
    std::shared_ptr<FxItem> Create();

    std::vector<std::shared_ptr<FxItem>> _items;  // each is null until it is first launched
    std::map<std::string, std::shared_ptr<IFxOnEnable>> _onEnable;
    Ref<Object> _prefab;
    int _index = 0;
    bool _isHero = false;
    bool _removing = false;  // true: each new copy loses all components that aren't from `host`
    bool _keep = false;
    bool _attacks = true;
};

// The oldest kind of pool, which some monsters and bosses still use. Its explosions hurt from their first
// frame on, always by the same amount. Its animators have a state "[FxStart]".
class FxObsolete : public IFx {
public:
    bool Log = false;

    FxObsolete() = default;
    FxObsolete(Object& prefab, int max, bool isHero, bool log = false, bool removingAllMonos = false);
    FxObsolete(const FxObsolete&) = delete;
    FxObsolete& operator=(const FxObsolete&) = delete;
    ~FxObsolete() override;

    void Initialize(Object& prefab, int max, bool isHero, bool removingAllMonos);
    std::shared_ptr<FxItem> Launch(Vec2 position) override;
    bool IsValid() const { return !_items.empty() && _prefab; }
    void SetDamage(int damage);
    void SetParent(Object* parent);  // launch positions are then relative to the parent
    void Hide();
    void Stop();

private:
    std::vector<std::shared_ptr<FxItem>> _items;
    Ref<Object> _prefab, _parent;
    int _index = 0;
    int _damage = 5;
    bool _isHero = false;
    bool _removing = false;
};

// An effect that is switched on and off.
class FxToggle {
public:
    virtual ~FxToggle() = default;
    virtual void Toggle(bool enabled) = 0;
    virtual bool IsValid() const = 0;
};

// Shows and hides an object.
class FxToggleGameObject : public FxToggle {
public:
    std::shared_ptr<PathBase> Path;

    FxToggleGameObject() = default;
    explicit FxToggleGameObject(Object& root);

    Object* Transform() const { return _root.Get(); }
    bool Playing() const { return _playing; }
    void SetPlaying(bool playing);
    void Toggle(bool enabled) override { SetPlaying(enabled); }
    bool IsValid() const override { return static_cast<bool>(_root); }

    // finds the object at `Path` in the template, and makes a copy of it to show and hide
    void Install(Object& prefab);
    void InstallWithOutInstantiate(Object& prefab);

private:
    Ref<Object> _root;
    bool _playing = false;
};

// The effects on a stunned character: one while the stun lasts, and one at its end.
struct ControlFx {
    std::shared_ptr<FxToggleGameObject> Controlling;
    std::shared_ptr<Fx> Break;
};

}  // namespace pellorin
