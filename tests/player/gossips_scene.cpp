// "Gossips": talks that begin in ways which no stage uses any more. A man waves after each of his two
// conversations. A bell rings as soon as the hero passes, and calls a voice; after its words a cut-scene
// begins in which people talk, too. A lamp changes once the voice was heard.

#include <utility>

#include "components/fx_items.h"
#include "content/paper/figure.h"
#include "content/people/people.h"
#include "dialogue/talk_triggers.h"
#include "forest_ground.h"
#include "host/animation/clip.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "scene/scene_data.h"
#include "state.h"

namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

// The bell (b) stands before the lamp (l), so a hero who walks to the right rings it before he
// reaches the lamp.
constexpr std::string_view kMap = R"(
............................
............................
............................
............................
............................
............................
............................
............................
............................
..@....h.......b..l.........
############################
############################
)";

pellorin::SceneData description;

// Makes a new asset at each call, even for the same key. The voice and the lamp both ask for
// "ChatAltar", so they have the key in common, not the object.
DialoguesAsset Conversation(std::string_view key) {
    return std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named(key));
}

// The name is set here because the curtain's clip and the state section look such objects up by
// it.
Object& PlaceHidden(std::string_view name, std::string_view picture, Vec2 place, Object* parent = nullptr) {
    Object& object = content::PlaceProp(picture, place, 2, 0, parent);
    object.SetName(name);
    object.SetActive(false);
    return object;
}

// An effect that switches an object on.
redev::FxManager& Shows(Object& shown) {
    // The shown object needs its name before this call: "Near" makes an effect called "Shows
    // Near".
    Object& effect = host::CreateObject("Shows " + shown.Name());
    effect.Add<redev::FxGameObject>().TheGameObject = shown;
    return effect.Add<redev::FxManager>();
}

void PlaceFriend(Vec2 place) {
    Object& friendly = content::PlaceTalker("Friend", "Chat", place);
    auto& talk = friendly.Add<TalkingTriggerFxHook>();
    talk.HoverHint = Shows(PlaceHidden("Near", "fx/glow", place + Vec2{0, 1.2f}));
    // There are as many conversations as effects for their ends; keep the two lists equally long.
    talk.Dialogueses = {Conversation("Chat"), Conversation("Chat 1")};
    talk.EndOfDialogues = {Shows(PlaceHidden("Never", "fx/ember", place)),
                           Shows(PlaceHidden("Waves", "fx/hit", place + Vec2{0.4f, 0.8f}))};
}

// The bell, the voice that it calls, and the cut-scene after that.
void PlaceBell(Vec2 place) {
    // The bell plays "Speaks" on the voice, that clip calls Talk at 0.3, the end of the talk
    // switches this object on, and at 0.5 its director starts the words. So the film must be off
    // at first, or it would run without the bell.
    Object& film = host::CreateObject("Film");
    film.SetActive(false);
    auto& director = film.Add<host::Director>();
    auto words = std::make_shared<PlayableAssetTalk>();
    words->Dialogues = Conversation("DontStarve");
    Object& end = host::CreateObject("End");
    words->PlayableDirectorEnd = end.Add<host::Director>();
    // Otherwise the curtain would fall as soon as the scene starts, and not after the talk of the
    // cut-scene.
    words->PlayableDirectorEnd->PlaysAtOnce = false;
    PlaceHidden("Curtain", "fx/blast_smoke", place + Vec2{0, 2}, &end);
    // The clip finds the curtain by its name below "End", so it must stay a child of that object.
    words->PlayableDirectorEnd->Motion =
        host::KeepClip(Clip("The curtain falls").Lasts(1).Switch("Curtain", 0));
    director.Cues = {{0.5f, words}};

    Object& voice = host::CreateObject("Voice");
    auto& talk = voice.Add<AnimationEventTalk>();
    talk.Dialogues = Conversation("ChatAltar");
    talk.FxEnd = Shows(film);
    host::AnimatorPlan plan("Voice");
    plan.State("Silent");
    plan.State("Speaks", host::KeepClip(Clip("A voice speaks").Lasts(1).Call("Talk", 0.3f)));
    auto& animator = voice.Add<host::Animator>();
    animator.Plan = host::KeepPlan(std::move(plan));
    animator.Unscaled = true;  // the bell stops the game

    Object& bell = content::PlaceProp("prop/sign", place);
    bell.SetName("Bell");
    auto& box = bell.Add<host::BoxCollider>();
    box.Size = {0.5f, 1};
    box.IsTrigger = true;
    auto& rings = bell.Add<TriggerToTalkWithoutInteract>();
    rings.WillPause = true;
    auto& calls = host::CreateObject("Calls").Add<redev::FxAnimatorPlay>();
    calls.animator = animator;
    // Must be the name of a state in the voice's plan above.
    calls.StateName = "Speaks";
    rings.TriggerFx = calls.Owner().Add<redev::FxManager>();
}

void PlaceLamp(Vec2 place) {
    Object& lamp = host::CreateObject("Lamp");
    // Both pictures are placed at the same spot, and neither is switched off here. As children of
    // the lamp they can be found as "Lamp/Dark" and "Lamp/Bright".
    for (auto [name, picture] : {std::pair{"Dark", "fx/ember"}, {"Bright", "fx/glow"}}) {
        content::PlaceProp(picture, place + Vec2{0, 1}, 2, 0, &lamp).SetName(name);
    }
    lamp.Add<DialoguesStates>().Dialogues = Conversation("ChatAltar");
}

void Build(std::string_view) {
    const pellorin::SceneEvent::Named events[] = {{"Gossips", &description}};
    pellorin::SceneEvent::Initialize(events);
    const content::StageMap map = player::BuildForest(kMap);
    PlaceFriend(map.Mark('h'));
    PlaceBell(map.Mark('b'));
    PlaceLamp(map.Mark('l'));
}

const player::BeforeGame kScene([] { host::RegisterScene("Gossips", Build); });

// Which objects are shown, by their names.
const player::StateSection kShown("gossips", [] {
    // The names come in this fixed order, not in the order in which the objects appear. An object
    // that is switched off or doesn't exist, as in another scene, is left out.
    host::Json shown = host::Json::List();
    for (const char* name : {"Near", "Waves", "Film", "End/Curtain", "Lamp/Dark", "Lamp/Bright"}) {
        if (const Object* object = host::Find(name); object && object->IsActive()) {
            shown.Append(name);
        }
    }
    return shown;
});

}  // namespace
