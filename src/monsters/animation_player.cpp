/*
 * Connects callbacks to body parts that a clip shows and hides. Initialize puts a relay component
 * on each event's part; the relay passes the part's enabling and disabling on to the event, but
 * only while the monster's graph plays that clip on that layer.
 */
#include "monsters/animation_player.h"

#include <stdexcept>

#include "combat/offensive.h"
#include "hero/animation_graph.h"
#include "monsters/defensive_modules.h"
#include "monsters/monster.h"

namespace pellorin {
namespace {

class AnimationPlayerOnEnable : public Component {
public:
    const Clip* Shows = nullptr;
    int Layer = 0;
    std::shared_ptr<AnimationEventCallback> Event;
    Ref<pellorin::Monster> Monster;

    void OnEnable() override {
        if (IsPlaying()) {
            Event->OnEnable(*Monster);
        }
    }
    void OnDisable() override {
        if (IsPlaying()) {
            Event->OnDisable(*Monster);
        }
    }

private:
    // A part can also be switched by something other than this clip. Such changes are ignored, and
    // so are those before the monster has a graph.
    bool IsPlaying() const { return Monster && Monster->Graph && Monster->Graph->IsActive(Shows, Layer); }
};

}  // namespace

// The parts are handled in order, so when one is missing, the events before it are already
// connected when this throws.
void AnimationPlayer::Initialize(Monster& monster) const {
    for (const auto& event : Events) {
        Object* part = monster.FindPart(event->Path);
        if (!part) {
            throw std::invalid_argument(event->Path);
        }
        event->Initialize(monster, *part);
        auto& relay = part->Add<AnimationPlayerOnEnable>();
        relay.Shows = monster.FindClip(ClipName);
        relay.Layer = Layer;
        relay.Event = event;
        // Set last: without a monster, IsPlaying is false, so a relay that is enabled earlier
        // doesn't touch its empty Event.
        relay.Monster = monster;
    }
}

void AnimationPlayer::AddNeeds(MonsterNeeds& needs) const {
    needs.AddClip(ClipName);
    needs.BeginClip(ClipName);
    for (const auto& event : Events) {
        event->AddNeeds(needs);
    }
    needs.EndClip();
}

// The part must have a collider, because it is dereferenced without a test.
void AnimationEventCallbackAttackTrigger::Initialize(Monster& monster, Object& part) {
    quastel::Offensive::Create(*part.Get<Collider>(), monster.isHeroFaction(), Damage).Monster = monster;
}

void AnimationEventCallbackKillSelf::OnEnable(Monster& monster) {
    monster.Kill();
    if (monster.StickingStatus) {
        monster.StickingStatus->Detach();
    }
    monster.Park();
}

}  // namespace pellorin
