/*
 * Keeps pools of copies of an effect object and plays them in turn at given positions. Launch
 * steps to the next slot, fills it if no living copy is there, moves the copy and plays its
 * triggers, which GetFx built from the copy's animator, particles and sounds. New copies wait in
 * outer space until then. Callers share the items, so EndInstances cuts the link to the pool
 * before the objects go. FxObsolete takes the same path with fewer options, and FxToggleGameObject
 * only switches a single object on and off.
 */
#include "components/game/fx_pool.h"

#include "combat/attack_data.h"
#include "combat/trigger_attack.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/drawing/particles.h"
#include "host/ui/canvas.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr int kFirstDamage = 5;  // damage of an attack until its table row sets another value
// seconds by which a new animation is advanced, so that its first frame is visible at once
constexpr float kFirstAnimationStep = 0.01f;
// seconds for which an effect still plays after its pool was destroyed
constexpr float kLastEffectSeconds = 5;

// --- What a launch starts ---

class AnimatorTrigger : public IFxTrigger {
public:
    AnimatorTrigger(Animator& animator, std::string_view state) : _animator(animator), _state(state) {}
    void Play() override {
        if (!_animator) {
            return;
        }
        if (_state.empty()) {
            _animator->Play("", 0, 0);
            _animator->Advance(kFirstAnimationStep);
        } else {
            _animator->Play(_state, Animator::kAnyLayer, 0);
        }
    }

private:
    Ref<Animator> _animator;
    std::string _state;
};

class ParticleTrigger : public IFxTrigger {
public:
    explicit ParticleTrigger(Particles& particles) : _particles(particles) {}
    void Play() override {
        if (_particles) {
            _particles->Play();
            // Switching the object off and on enables its components anew, so an FxOnEnable on it
            // notices the launch.
            _particles->Owner().SetActive(false);
            _particles->Owner().SetActive(true);
        }
    }

private:
    Ref<Particles> _particles;
};

class SoundTrigger : public IFxTrigger {
public:
    explicit SoundTrigger(const std::vector<SoundSource*>& sources)
        : _sources(sources.begin(), sources.end()) {}
    void Play() override {
        if (Ref<SoundSource> source = RandomChooseNonAlloc(_sources)) {
            source->Play();
        }
    }
    void Stop() override {
        for (const Ref<SoundSource>& source : _sources) {
            if (source) {
                source->Stop();
            }
        }
    }

private:
    std::vector<Ref<SoundSource>> _sources;
};

// Calls its callback each time that its object is switched on. The first time doesn't count, because then the
// pool only makes the copy, and the effect isn't launched yet.
class FxOnEnable : public Component {
public:
    // Weak, so that this component doesn't keep an item alive that its pool and its callers have
    // dropped.
    std::weak_ptr<FxItem> Item;
    // The callback that the pool had when it made this copy. The pool's callback may have changed since then.
    std::shared_ptr<IFxOnEnable> Callback;

    // Covers parts that were inactive at Settle: the first time that they are switched on is
    // ignored, and later times count.
    void Start() override { _active = true; }
    void OnEnable() override {
        auto item = Item.lock();
        // Pool is null once the pool has ended, although the copy may still play for some seconds.
        if (_active && item && item->Pool) {
            Callback->Callback(*item->Pool, *item, Owner());
        }
    }
    // Allows the callback from now on if the object is active. Start would be too late: the copy's clip may
    // switch the object off before Start, and on again later.
    void Settle() { _active = IsActive(); }

private:
    bool _active = false;
};

// --- Making instances ---

void RemoveBehaviour(Object& object) {
    // Both loops walk over copies of the lists, because DestroyNow changes the originals. Children
    // are handled before their parent's components.
    for (Object* child : std::vector(object.Children().rbegin(), object.Children().rend())) {
        RemoveBehaviour(*child);
    }
    for (Component* component : std::vector(object.Components().rbegin(), object.Components().rend())) {
        if (!component->Class().Name.starts_with("host::")) {
            DestroyNow(component);
        }
    }
}

// An unknown or empty name gives the default layer, without a message.
SortingLayer LayerNamed(std::string_view name) {
    constexpr std::pair<std::string_view, SortingLayer> kLayers[] = {
        {"Background", SortingLayer::Background},
        {"Fx", SortingLayer::Fx},
        {"Foreground", SortingLayer::Foreground},
        {"UI", SortingLayer::UI},
    };
    for (const auto& [layerName, layer] : kLayers) {
        if (layerName == name) {
            return layer;
        }
    }
    return SortingLayer::Default;
}

// Makes a copy of the template, far outside of the stage. `prepare` can change the copy before its components
// start.
Object& MakeInstance(const Object& prefab, const std::function<void(Object&)>& prepare) {
    // Under an inactive parent the copy's components don't start, so `prepare` can still add or
    // remove some. They wake when the copy leaves the nursery, which may be destroyed only after
    // that, or the copy would go with it.
    Object& nursery = CreateObject("Nursery");
    nursery.SetActive(false);
    Object& copy = Copy(prefab, &nursery);
    prepare(copy);
    // Set before the copy wakes, so that whatever starts then is off the stage.
    copy.SetLocalPosition(BattleArea::OuterSpace());
    copy.SetLocalRotation({});
    copy.SetActive(true);
    copy.SetParent(nullptr, false);
    DestroyNow(&nursery);

    // Silences the copy, because it isn't launched yet.
    std::vector<SoundSource*> sounds;
    copy.CollectBelow(sounds);
    for (SoundSource* sound : sounds) {
        sound->Stop();
    }
    return copy;
}

void EndInstances(std::vector<std::shared_ptr<FxItem>>& items, float seconds) {
    for (const auto& item : items) {
        if (item) {
            // Callers may still hold the item, and its copy can play on for the given seconds.
            // Without this line, a hook could call back into a destroyed pool.
            item->Pool = nullptr;
            Destroy(item->Transform.Get(), seconds);
        }
    }
    items.clear();
}

bool Exists(const std::shared_ptr<FxItem>& item) {
    // False both for a slot that was never filled and for an item whose object was destroyed.
    return item && item->Transform;
}

void SetDamageOf(const std::vector<std::shared_ptr<FxItem>>& items, int damage) {
    for (const auto& item : items) {
        if (item && item->Offensive && item->Offensive->AttackData) {
            item->Offensive->AttackData->SetDamage2(damage);
        }
    }
}

void StopItems(const std::vector<std::shared_ptr<FxItem>>& items) {
    for (const auto& item : items) {
        if (item) {
            item->Stop();
        }
    }
}

}  // namespace

// The list holds at most one trigger of each kind, in the order in which Play starts them. Kinds
// that the object lacks are left out, so the list can be empty.
FxTriggers GetFx(Object& root, std::string_view animatorState, bool log) {
    FxTriggers triggers;
    if (auto* animator = root.GetBelow<Animator>()) {
        triggers.push_back(std::make_unique<AnimatorTrigger>(*animator, animatorState));
    }
    if (auto* particles = root.GetBelow<Particles>()) {
        triggers.push_back(std::make_unique<ParticleTrigger>(*particles));
    }
    std::vector<SoundSource*> sounds;
    root.CollectBelow(sounds, true);
    if (log) {
        LogMessage(std::to_string(sounds.size()), root.Path());
    }
    if (!sounds.empty()) {
        triggers.push_back(std::make_unique<SoundTrigger>(sounds));
    }
    return triggers;
}

void FxExtenstion::Play(const FxTriggers& triggers) {
    for (const auto& trigger : triggers) {
        trigger->Play();
    }
}

void FxExtenstion::IgnoreMouse(Object& icon) {
    auto& group = icon.Add<CanvasGroup>();
    group.Interactable = false;
    group.BlocksPointer = false;
}

// --- FxItem ---

void FxItem::SetActive(bool active) {
    // Switches only the attack; the object and its visible effects stay as they are.
    if (auto* trigger = Offensive ? Offensive->TriggerAttack() : nullptr) {
        trigger->SetEnabled(active);
    }
}

void FxItem::Hide() {
    if (Transform) {
        Transform->SetPosition(BattleArea::OuterSpace());
    }
}

void FxItem::Stop() {
    for (const auto& trigger : Triggers) {
        trigger->Stop();
    }
}

// --- Fx ---

Fx::Fx() : AttackData(std::make_shared<AttackData2>()) {}

Fx::Fx(Object& prefab, int max, bool isHero, bool log, bool removingAllMonos) : Fx() {
    Log = log;
    Initialize(prefab, max, isHero, removingAllMonos);
}

Fx::~Fx() {
    EndInstances(_items, kLastEffectSeconds);
}

std::shared_ptr<Fx> Fx::TryCreate(Object* prefab, int max, bool isHero) {
    return prefab ? std::make_shared<Fx>(*prefab, max, isHero, false, true) : nullptr;
}

void Fx::Initialize(Object& prefab, int max, bool isHero, bool removingAllMono) {
    // Ends the copies of the previous template. The new slots start empty and Launch fills them
    // one at a time, so slots that are never reached cost no copy.
    Destroy();
    _items.resize(max);
    _prefab = prefab;
    _isHero = isHero;
    _removing = removingAllMono;
    if (AttackData) {
        AttackData->Monster = Monster;
    }
}

void Fx::Install(Object& prefab, bool isHero) {
    Install(prefab, isHero, nullptr);
    // Initialize sets this only if the path led to an object, so it is set here for the other case
    // too.
    AttackData->Monster = Monster;
    AttackData->Initialize(prefab, isHero);
}

void Fx::Install(Object& prefab, bool isHero, Object* paraDefaultPrefab) {
    if (!Path) {
        LogError("prefabTransform:" + prefab.Name(), prefab.Path());
        throw std::invalid_argument("Path");
    }
    Object* found = Path->GetChild(prefab);
    if (!found) {
        found = paraDefaultPrefab;
    }
    // If neither the path nor the default gives an object, the pool keeps its earlier template and
    // copies.
    if (found) {
        Initialize(*found, Max, isHero, RemovingMonos);
    }
}

std::shared_ptr<FxItem> Fx::Launch(Vec2 position) {
    // Destroy empties the slots but keeps the template, so a later launch builds the pool again.
    // It then has kUsualCount slots, whatever the earlier number was, and its copies lose the
    // game's own components.
    if (_items.empty() && _prefab) {
        Initialize(*_prefab, kUsualCount, _isHero, true);
    }
    if (_items.empty()) {
        return nullptr;
    }
    // With three slots, the fourth launch takes the copy of the first one again, even if that
    // still plays.
    NextLooply(_items, _index);
    if (!Exists(_items[_index]) && _prefab) {
        // If the slot's last copy was destroyed, for example together with its scene, `Create` removes the
        // game's own components from this copy and from all later ones.
        _removing |= _items[_index] != nullptr;
        _items[_index] = Create();
    }
    std::shared_ptr<FxItem> item = _items[_index];
    // Without a template an empty slot can't be filled, so callers may get null or an item whose
    // object is gone.
    if (!Exists(item)) {
        return item;
    }
    item->SetActive(true);
    item->Transform->SetLocalPosition(position);
    // Comes after the move, so that a reused copy doesn't start at the place of its last launch.
    FxExtenstion::Play(item->Triggers);
    if (auto* trigger = item->Offensive ? item->Offensive->TriggerAttack() : nullptr) {
        trigger->Position = position;
    }
    return item;
}

std::shared_ptr<FxItem> Fx::Create() {
    auto item = std::make_shared<FxItem>();
    item->Pool = this;
    std::vector<FxOnEnable*> hooks;
    item->Transform = MakeInstance(*_prefab, [&](Object& copy) {
        if (RemoveAudiosSource) {
            std::vector<SoundSource*> sounds;
            copy.CollectBelow(sounds);  // skips inactive objects, because their sounds may play later
            std::ranges::for_each(sounds, [](SoundSource* sound) { DestroyNow(sound); });
        }
        // Has to come before the attack and the hooks are added, because it would remove them as
        // well.
        if (_removing) {
            RemoveBehaviour(copy);
        }
        // The search includes inactive objects, so a collider that is switched on later also gets
        // its attack.
        auto* collider = copy.GetBelow<Collider>(true);
        if (collider && _attacks) {
            auto& attacker = quastel::Offensive::Create(*collider, _isHero, kFirstDamage);
            attacker.Apply(AttackData);
            attacker.LogMeeseage = DescribedValue(AttackData->Damage.BaseValue).Text;
            attacker.IsFromHero = _isHero;
            if (_isHero) {
                pellorin::UserStatus::Current().AppendEffect(attacker);
            }
            item->Offensive = attacker;
            // Keeps the attack off while the copy waits; Launch switches it on.
            item->SetActive(false);
        }
        copy.GetOrAdd<SortingGroup>().Sorting = LayerNamed(SortingLayerName);
        for (const auto& [path, hook] : _onEnable) {
            if (Object* part = FindOrDefault(&copy, path, nullptr)) {
                auto& added = part->Add<FxOnEnable>();
                added.Item = item;
                added.Callback = hook;
                hooks.push_back(&added);
            }
        }
    });
    item->Triggers = GetFx(*item->Transform, {}, Log);
    // MakeInstance has activated the copy by now, so that activation isn't reported, but the next
    // one is.
    std::ranges::for_each(hooks, &FxOnEnable::Settle);
    if (_keep) {
        KeepForever(*item->Transform);
    }
    return item;
}

bool Fx::IsValid() const {
    // A pool whose template is gone still counts as valid while one of its copies exists.
    return !_items.empty() && (_prefab || std::ranges::any_of(_items, Exists));
}

void Fx::SetDamage(int damage) {
    // AttackData is applied to copies that are made later; those that exist are changed one by
    // one.
    AttackData->Damage = static_cast<float>(damage);
    SetDamageOf(_items, damage);
}

void Fx::Stop() {
    StopItems(_items);
}

void Fx::DontDestroy() {
    _keep = true;
    for (const auto& item : _items) {
        if (Exists(item)) {
            KeepForever(*item->Transform);
        }
    }
}

void Fx::Destroy() {
    EndInstances(_items, 0);
}

void Fx::RemoveAttacks() {
    // Stops Create from giving attacks to later copies, while the loop removes those that exist.
    _attacks = false;
    for (const auto& item : _items) {
        if (item && item->Offensive) {
            // The trigger is reached through Offensive, so it has to go first.
            DestroyNow(item->Offensive->TriggerAttack());
            DestroyNow(item->Offensive.Get());
        }
    }
}

std::string Fx::DescriptionTemplate() const {
    return AttackData ? GetColoredDescription(*AttackData) : "";
}

void Fx::SetOnEnable(std::map<std::string, std::shared_ptr<IFxOnEnable>> hooks) {
    // Checked before anything is stored, so the old hooks stay in place if this throws. Copies
    // that exist keep the hooks that they were made with.
    if (std::ranges::any_of(hooks, [](const auto& hook) { return !hook.second; })) {
        throw std::invalid_argument("an effect's hook is missing");
    }
    _onEnable = std::move(hooks);
}

// --- FxObsolete ---

FxObsolete::FxObsolete(Object& prefab, int max, bool isHero, bool log, bool removingAllMonos) : Log(log) {
    Initialize(prefab, max, isHero, removingAllMonos);
}

FxObsolete::~FxObsolete() {
    EndInstances(_items, kLastEffectSeconds);
}

void FxObsolete::Initialize(Object& prefab, int max, bool isHero, bool removingAllMonos) {
    EndInstances(_items, 0);
    _items.resize(max);
    _prefab = prefab;
    _isHero = isHero;
    _removing = removingAllMonos;
}

std::shared_ptr<FxItem> FxObsolete::Launch(Vec2 position) {
    // Unlike in Fx, an empty pool isn't built again.
    if (_items.empty()) {
        return nullptr;
    }
    NextLooply(_items, _index);
    // A reference, so that the new item below lands in the slot itself.
    std::shared_ptr<FxItem>& item = _items[_index];
    if (!Exists(item) && _prefab) {
        _removing |= item != nullptr;
        item = std::make_shared<FxItem>();
        item->Transform = MakeInstance(*_prefab, [&](Object& copy) {
            if (_removing) {
                RemoveBehaviour(copy);
            }
            if (auto* collider = copy.GetBelow<Collider>(true)) {
                item->Offensive = quastel::Offensive::Create(*collider, _isHero, _damage);
            }
            copy.GetOrAdd<SortingGroup>().Sorting = SortingLayer::Fx;
        });
        item->Triggers = GetFx(*item->Transform, "[FxStart]", Log);
        // SetParent reaches only copies that exist when it is called, so new ones are attached
        // here. The launch position is then relative to the parent.
        if (_parent) {
            item->Transform->SetParent(_parent.Get());
            Freeze(*item->Transform);
        }
    }
    if (Exists(item)) {
        item->Transform->SetLocalPosition(position);
        FxExtenstion::Play(item->Triggers);
    }
    return item;
}

void FxObsolete::SetDamage(int damage) {
    _damage = damage;
    SetDamageOf(_items, damage);
}

void FxObsolete::SetParent(Object* parent) {
    _parent = parent;
    for (const auto& item : _items) {
        if (Exists(item)) {
            item->Transform->SetParent(parent);
            Freeze(*item->Transform);
        }
    }
}

void FxObsolete::Hide() {
    for (const auto& item : _items) {
        if (Exists(item)) {
            item->Transform->SetLocalPosition(BattleArea::OuterSpace());
        }
    }
}

void FxObsolete::Stop() {
    StopItems(_items);
}

// --- FxToggleGameObject ---

FxToggleGameObject::FxToggleGameObject(Object& root) : _root(root) {
    root.SetActive(false);
}

void FxToggleGameObject::SetPlaying(bool playing) {
    // Only a change switches the object, so repeating a value doesn't restart it.
    if (_playing != playing && _root) {
        _root->SetActive(playing);
    }
    _playing = playing;
}

void FxToggleGameObject::Install(Object& prefab) {
    InstallWithOutInstantiate(prefab);
    // From here on SetPlaying switches the copy, and the template stays untouched.
    _root = Copy(*_root);
}

void FxToggleGameObject::InstallWithOutInstantiate(Object& prefab) {
    Object* target = Path ? Path->GetChild(prefab) : nullptr;
    if (!target) {
        // The text tells what is missing: the path itself, or the object at its end.
        throw std::invalid_argument(Path ? "target" : "Path");
    }
    _root = target;
}

}  // namespace pellorin
