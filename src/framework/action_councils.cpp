/*
 * Runs the choice and execution of monster actions. Each unpaused frame the main council counts
 * down its counters, updates the current action and, unless stunned, tries to start a random ready
 * one; Act then restarts that action's cooldown and makes it the enabled one. Other classes here
 * drive such a council from outside: one nests it as a single action, one steps through its list
 * in order, and a registry lets animator code look it up. ActionCouncil2 is separate and acts only
 * when Act is called.
 */
#include "framework/action_councils.h"

#include <algorithm>

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/drawing/renderer.h"
#include "host/scene/world.h"

namespace redev {

namespace {
constexpr float kStunAboveHead = 0.3f;  // how far the stun effect is above the monster's head, in units
constexpr float kMaxCooldown = 10'000;  // seconds; longer than any real cooldown
}  // namespace

void ActionBase::Fields(FieldList& fields) {
    fields.Add("Name", Name).Add("PreferringCooldown", PreferringCooldown);
    fields.Add("CooldownCounter", CooldownCounter).Add("StuckCounter", StuckCounter);
}

// --- ActionCouncil ---

void ActionCouncil::Fields(FieldList& fields) {
    fields.Add("Actions", Actions).Add("binder", binder).Add("DebugLog", DebugLog);
}

void ActionCouncil::OnEnable() {
    // `_body` is null until Start has looked it up, so an enable before that announces nothing.
    // Start makes the announcement itself at its end.
    if (_body && IMonsterActivated::ActivatedDelegate) {
        IMonsterActivated::ActivatedDelegate->Activated(*this);
    }
}

void ActionCouncil::Start() {
    _root = Owner().Parent();
    _body = Owner().GetAbove<redev::Locomotion>();
    if (binder) {
        Animator = binder->Animator;
    }
    // Without a parent that has an IDyingState, `_defensive` stays null, and the stun and healing
    // steps are skipped throughout this class.
    if (IDyingState* dying = _root ? _root->Get<IDyingState>() : nullptr) {
        _defensive = dying->Defensive();
    }
    if (_defensive) {
        _defensive->Initialize(_body.Get());
        Renderer* sprite = Animator ? Animator->Owner().Get<Renderer>() : nullptr;
        if (Object* stun = _defensive->StunFxObject(); stun && sprite) {
            Area bounds = sprite->Bounds();
            stun->SetPosition({bounds.Center().x, bounds.max.y + kStunAboveHead});
        }
        _defensive->Heal();
    }
    if (IMonsterActivated::ActivatedDelegate) {
        IMonsterActivated::ActivatedDelegate->Activated(*this);
    }
}

void ActionCouncil::RuntimeUpdate() {
    if (IGameManager::Instance && IGameManager::Instance->Pause()) {
        return;
    }
    RuntimeUpdate(Time().Delta);
    // Read after the counters have been updated, so cooldowns keep running down during a stun;
    // only the start of new actions is blocked.
    bool stunned = _defensive && _defensive->Stunned();
    if (!stunned) {
        TryAct();
    }
    // `_lastStun` holds the state of the previous frame, so this runs only in the first frame of a
    // stun. Without it, Play would be repeated in every stunned frame.
    if (stunned && !_lastStun && Animator) {
        Animator->Play("", 0, 0);
    }
    if (stunned && _body) {
        // The current action is still updated during a stun and may have set a target, so the
        // target is put back to the monster's own position each frame.
        _body->SetTarget(_body->Position());
    }
    _lastStun = stunned;
}

void ActionCouncil::RuntimeUpdate(float dt) {
    for (const Ref<ActionBase>& action : Actions) {
        action->CooldownCounter -= dt;
        action->StuckCounter -= dt;
    }
    if (_current) {
        _current->UpdateWith(dt);
    }
}

bool ActionCouncil::TryAct() {
    if (_current && _current->StuckCounter > 0) {
        return false;
    }
    if (ActionBase* action = ChooseAnAction()) {
        Act(*action);
        return true;
    }
    for (const Ref<ActionBase>& action : Actions) {
        // A cooldown of 2 becomes 1, then 0.5 at the next failed call. RuntimeUpdate() can fail
        // here every frame, so waits become much shorter than PreferringCooldown. Negative
        // counters stay negative and therefore ready.
        action->CooldownCounter *= 0.5f;
    }
    return false;
}

ActionBase* ActionCouncil::ChooseAnAction() {
    // Taking the first ready action of a shuffled list makes the choice random. The shuffle
    // changes `Actions` itself, so the order made by SortByCooldown is lost.
    Shuffle(Actions);
    for (const Ref<ActionBase>& action : Actions) {
        if (action->CooldownCounter <= 0 && action->IsExecutable()) {
            return action.Get();
        }
    }
    return nullptr;
}

ActionBase* ActionCouncil::ForceChoose() {
    if (DebugLog) {
        LogMessage("ForceChoose", Owner().Path());
    }
    Shuffle(Actions);
    float least = kMaxCooldown;
    // This fallback is returned if no action is executable. The list must not be empty, because
    // at() throws then.
    Ref<ActionBase> chosen = Actions.at(0);
    for (const Ref<ActionBase>& action : Actions) {
        if (!action->IsExecutable()) {
            continue;
        }
        if (action->CooldownCounter < least) {
            least = action->CooldownCounter;
            chosen = action;
        }
        if (action->CooldownCounter <= 0) {
            return action.Get();
        }
    }
    // With cooldowns of 3, 5 and 4, all executable, `least` is 3 and they become 0, 2 and 1, so
    // the chosen action is ready now.
    for (const Ref<ActionBase>& action : Actions) {
        action->CooldownCounter -= least;
    }
    // `_enabled` is left alone, so that Act can still switch off the action that really is
    // enabled.
    _current = chosen;
    return chosen.Get();
}

void ActionCouncil::Act(ActionBase& action) {
    // Set before Execute, so an action that changes its own cooldown there has the last word.
    action.CooldownCounter = action.PreferringCooldown;
    action.Execute();
    if (_enabled) {
        _enabled->SetEnabled(false);
    }
    _current = _enabled = action;
    action.SetEnabled(true);
}

void ActionCouncil::Revive(Vec2 startPosition) {
    if (_defensive) {
        _defensive->Heal();
        _defensive->OwnCollider()->SetEnabled(true);
    }
    _body->SetPosition(startPosition);
    // Activated last, so the monster reappears already healed and at its start position.
    if (_root) {
        _root->SetActive(true);
    }
}

void ActionCouncil::SortByCooldown() {
    std::vector<ActionBase*> members;
    Owner().CollectBelow(members);
    Actions.clear();
    for (ActionBase* action : members) {
        // upper_bound inserts behind equal cooldowns, so actions with the same cooldown keep the
        // order in which they were found.
        auto place = std::upper_bound(Actions.begin(), Actions.end(), action->PreferringCooldown,
                                      [](float cooldown, const Ref<ActionBase>& other) {
                                          return cooldown < other->PreferringCooldown;
                                      });
        Actions.insert(place, action);
    }
    for (const Ref<ActionBase>& action : Actions) {
        // An action on the council's own object is skipped, since an object can't be its own
        // child. Detaching the others first moves even existing children to the end, which gives
        // the sorted order.
        if (&action->Owner() != &Owner()) {
            action->Owner().SetParent(nullptr);
            action->Owner().SetParent(&Owner());
        }
    }
}

// --- Found by the animator ---

void ActionCouncilAnimatorBinder::OnEnable() {
    AnimatorToAcionCouncil::Register(Animator, ActionCouncil);
}

AnimatorToAcionCouncil* AnimatorToAcionCouncil::Instance() {
    return FindOnce<AnimatorToAcionCouncil>().Get();
}

void AnimatorToAcionCouncil::Register(const Ref<Animator>& animator, const Ref<ActionCouncil>& council) {
    if (AnimatorToAcionCouncil* registry = Instance()) {
        registry->Dic[animator] = council;
    }
}

ActionCouncil* AnimatorToAcionCouncil::TryGet(const Ref<Animator>& animator) {
    AnimatorToAcionCouncil* registry = Instance();
    if (!registry) {
        return nullptr;
    }
    // Uses find because the index operator would add an empty entry for an unknown animator.
    auto found = registry->Dic.find(animator);
    return found == registry->Dic.end() ? nullptr : found->second.Get();
}

// --- Other councils ---

void ConcilAction::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Council", Council);
}

void ConcilAction::Start() {
    if (!Council) {
        Council = Owner().GetBelow<ActionCouncil>();
    }
}

bool ConcilAction::IsExecutable() {
    // Ignores the inner cooldowns, so Execute may still find nothing ready. Then TryAct returns
    // false and StuckCounter keeps its value.
    return std::any_of(Council->Actions.begin(), Council->Actions.end(),
                       [](const Ref<ActionBase>& action) { return action->IsExecutable(); });
}

void ConcilAction::Execute() {
    if (Council->TryAct()) {
        // Copying the inner stuck time makes the outer council wait as long as the inner action
        // needs. Current() is set here, because a successful TryAct has gone through Act.
        StuckCounter = Council->Current()->StuckCounter;
    }
}

void OrderingActionCouncil::Update(float dt) {
    // An enabled council would also run its own Update, which starts random actions and shuffles
    // the list that `Index` refers to.
    ActionCouncil->SetEnabled(false);
    ActionCouncil->RuntimeUpdate(dt);
    const auto& actions = ActionCouncil->Actions;
    if (actions.empty() || actions.at(Index)->StuckCounter > 0) {
        return;
    }
    // With three actions, `Index` goes 0, 1, 2 and back to 0.
    Index = (Index + 1) % static_cast<int>(actions.size());
    ActionCouncil->Act(*actions[Index]);
}

void ActionCouncil2::Fields(FieldList& fields) {
    fields.Add("ActionBases", ActionBases).Add("Animator", Animator);
}

void ActionCouncil2::Update(float dt) {
    for (const Ref<ActionBase>& action : ActionBases) {
        if (action->CooldownCounter > 0) {
            action->CooldownCounter -= dt;
        }
    }
}

void ActionCouncil2::Act() {
    int index = PickIndex();
    if (index >= 0) {
        ActionBase& action = *ActionBases[index];
        action.CooldownCounter = action.PreferringCooldown;
        action.Execute();
    }
}

int ActionCouncil2::PickIndex() {
    _ready.clear();
    for (int i = 0; i < static_cast<int>(ActionBases.size()); ++i) {
        if (ActionBases[i]->IsExecutable() && ActionBases[i]->CooldownCounter <= 0) {
            _ready.push_back(i);
        }
    }
    // The empty case must be caught first: RandomChooseNonAlloc returns 0 for an empty list, which
    // would look like a valid index.
    return _ready.empty() ? -1 : RandomChooseNonAlloc(_ready);
}

void ActionCouncil2::ArraySetup() {
    std::vector<ActionBase*> below;
    Owner().CollectBelow(below, true);
    // Found actions come first, then those given earlier that weren't found. Found A, B and given
    // B, C result in A, B, C.
    std::vector<Ref<ActionBase>> given = std::exchange(ActionBases, {below.begin(), below.end()});
    for (const Ref<ActionBase>& action : given) {
        if (!Contains(ActionBases, action)) {
            ActionBases.push_back(action);
        }
    }
    if (ActionCouncil2Dicionary* dictionary = ActionCouncil2Dicionary::Instance()) {
        dictionary->AnimatortoActionConcil2[Animator] = *this;
    }
}

ActionCouncil2Dicionary* ActionCouncil2Dicionary::Instance() {
    return FindOnce<ActionCouncil2Dicionary>().Get();
}

}  // namespace redev
