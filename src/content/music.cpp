/*
 * Creates the objects that play and change a scene's music. StageTunes keeps one sound source for
 * each piece and hands it to whatever starts that piece: a component on the source itself, a gate
 * that the hero passes, or an object that is activated. Its gates share one group with a cooldown,
 * while fights use a battle group that all callers share. The music manager and the sound states
 * are built separately, and take their mixer from the asset manager, if there is one.
 */
#include "content/music.h"

#include <string>

#include "components/game/music.h"
#include "components/game/sound_mix.h"
#include "components/script_actions.h"
#include "components/script_conditions.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Object;

std::shared_ptr<host::Mixer> TheMixer() {
    return pellorin::AssetManager::Instance ? pellorin::AssetManager::Instance->AudioMixer : nullptr;
}

constexpr std::string_view kQuieter = "Quieter music";
constexpr float kCrossfadeTime = 0.4f;  // seconds

// The state starts disabled, and reaches the state machine through the list in `BuildSoundMix`.
// Without an asset manager its mixer is null.
template <class State>
host::Ref<redev::State> AddState(Object& mix, std::string_view snapshot = {}) {
    auto& state = mix.Add<State>();
    state.audioMixer = TheMixer();
    state.Snapshots = {std::string(snapshot)};
    state.CroassFadeDuration = kCrossfadeTime;
    state.SetEnabled(false);
    return state;
}

// `place` is the foot of the gate, so the middle is half the height above it. A place at height 2
// gives a gate from 2 to 5.5.
Object& MakeGate(std::string_view name, host::Vec2 place) {
    constexpr host::Vec2 kSize{0.5f, 3.5f};
    Object& gate = host::CreateObject(name);
    gate.SetPosition(place + host::Vec2{0, kSize.y / 2});
    auto& shape = gate.Add<host::BoxCollider>();
    shape.Size = kSize;
    shape.IsTrigger = true;
    return gate;
}

}  // namespace

const std::shared_ptr<redev::quastel::BGMGroup>& BattleTunes() {
    static const auto tunes = std::make_shared<redev::quastel::BGMGroup>();
    return tunes;
}

void BuildMusicManager() {
    Object& music = host::CreateObject("BGMManager");
    auto& fading = music.Add<redev::quastel::AudioCrossFading>();
    fading.SetEnabled(false);
    auto& manager = music.Add<redev::quastel::BGMManager>();
    manager.AudioCrossFading = fading;
    manager.AudioMixerGroup = TheMixer() ? TheMixer()->Group("Music") : nullptr;
}

// Returns the sound source for a piece of music. If the same piece is requested again, returns the same
// source.
host::SoundSource& StageTunes::SourceOf(std::string_view piece) {
    const std::string clip = "BGM " + std::string(piece);
    // The first request inserts an empty reference here. As `source` refers into the map, the
    // assignment below keeps the new source for later calls.
    host::Ref<host::SoundSource>& source = _sources[clip];
    if (!source) {
        source = host::CreateObject(clip).Add<host::SoundSource>();
        source->Clip = clip;
        // A source may be made just for a gate, so it must not start by itself.
        source->PlayOnAwake = false;
    }
    return *source;
}

void StageTunes::Begin(std::string_view piece) {
    host::SoundSource& source = SourceOf(piece);
    source.Owner().Add<redev::quastel::BGM>().AudioSource = source;
}

Object& StageTunes::AddGate(std::string_view piece, host::Vec2 place) {
    // Seconds after a change of music in which the gates have no effect. The old music needs this time to
    // fade into the new one.
    constexpr float kCooldown = 3;
    if (!_group) {
        _group = std::make_shared<redev::quastel::BGMGroup>();
        _group->TriggerCooldown = kCooldown;
        host::CreateObject("BGMGroups").Add<redev::quastel::GroupCounterUpdater>().BGMGroups = {_group};
    }
    Object& gate = MakeGate("Tune gate", place);
    auto& trigger = gate.Add<redev::quastel::HeroTriggerToChangeBGM>();
    trigger.BGM = SourceOf(piece);
    trigger.Group = _group;
    return gate;
}

Object& StageTunes::AddChange(std::string_view piece) {
    Object& change = host::CreateObject("Change of tune");
    change.SetActive(false);
    change.Add<redev::quastel::OnEnableToChangeBGM>().BGM = SourceOf(piece);
    return change;
}

void StageTunes::AddFight(std::string_view piece, std::string_view calm, host::Vec2 place) {
    constexpr host::Vec2 kRetreat{-2, 0};
    Object& fight = AddChange(piece);
    // The fight doesn't join `_group`, so the cooldown set for the gates isn't set for its
    // beginning.
    fight.Get<redev::quastel::OnEnableToChangeBGM>()->Group = BattleTunes();
    // As a child of the inactive `fight`, this gate can't react before the fight has begun. It is
    // two units to the left, so the hero has to come from that side.
    AddGate(calm, place + kRetreat).SetParent(&fight);
    Object& begins = MakeGate("Fight begins", place);
    begins.Add<redev::RedevHVSConditionColliderEnter>().mustInclude = {"BodyMovingCollider"};
    begins.Add<redev::RedevHVSActionActivateOn>()._target = fight;
}

void BuildSoundMix() {
    using namespace redev::quastel;
    Object& mix = host::CreateObject("SoundMix");
    mix.Add<redev::BehaviourStateMachine>().States = {
        AddState<Paused>(mix, kQuieter), AddState<TalkingUIOpened>(mix, kQuieter),
        AddState<UIOpened>(mix, kQuieter), AddState<InWater>(mix), AddState<Normal>(mix)};
}

}  // namespace content
