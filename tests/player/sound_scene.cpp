/*
 * Registers the scene "Test sounds" and reports what is heard in it as the state section "sound".
 * Build lays out the ground, two tune areas that share one group, a loudspeaker, bells and a mix
 * of two states, and makes the sample hero the one whose height decides about water. He has to
 * exist before the bells, which need his collider. The section looks its components up afresh
 * whenever it is asked, so it also works where some of them are absent.
 */
#include "../stand_ins.h"
#include "components/game/music.h"
#include "components/game/scene_music.h"
#include "components/game/sound_mix.h"
#include "content/paper/paper_ground.h"
#include "content/sample_hero.h"
#include "content/stages/stage_looks.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "state.h"

// A walk through two areas with music of their own, and a pond that muffles everything.
namespace player {
namespace {

using host::Object;
using host::Vec2;

// The @ marks where the hero starts. The six open cells in the upper row of ground are its only
// dip; EarInWater goes by height alone, so the way under leads through there.
constexpr std::string_view kMap = R"(
............................
............................
@...........................
############......##########
############################
)";

class Walker : public redev::StandInHero {
public:
    void OnEnable() override { redev::IHero::Instance = *this; }
    void OnDisable() override { redev::IHero::Instance = nullptr; }
    host::Collider* DamageReciever() const override { return Trigger(); }
    host::Collider* Trigger() const override { return Owner().Get<host::Collider>(); }
    bool EarInWater() const override { return Owner().Position().y < 0.9f; }
};

// The tune's name serves as object name, clip and sign. Both areas must get the same group that
// Build also gives to the GroupCounterUpdater. The area is returned so that more can be added to
// it, as AddBattleTunes does for the tunnels.
Object& AddArea(std::string_view tune, Vec2 place, const std::shared_ptr<redev::quastel::BGMGroup>& group) {
    Object& area = host::CreateObject(tune);
    area.SetPosition(place);
    auto& source = area.Add<host::SoundSource>();
    source.Stop();
    source.Clip = tune;
    auto& box = area.Add<host::BoxCollider>();
    box.IsTrigger = true;
    box.Size = {2, 3};
    auto& trigger = area.Add<redev::quastel::HeroTriggerToChangeBGM>();
    trigger.BGM = source;
    trigger.Group = group;
    auto& sign = host::CreateObject("Sign", &area).Add<host::Label>();
    sign.Owner().SetLocalPosition({0, 1.2f, 0});
    sign.Text = tune;
    return area;
}

// Says its lines one after the other, each louder at first, and shows their words.
class Loudspeaker : public host::Component, public redev::ISendable {
public:
    host::Ref<redev::RedevDialogueManager> Lines;
    host::Ref<redev::quastel::AudioVolumeCurveUpdater> Swells;
    host::Ref<host::Label> Shown;

    void send() override {
        Shown->Text = Lines->dialogue.text;
        // Switching off first makes the next call a real change from off to on, which
        // SetEnabled(true) alone wouldn't be for a component that is already on.
        Swells->SetEnabled(false);
        Swells->SetEnabled(true);
    }
};

void AddLoudspeaker(Vec2 place) {
    using namespace redev::quastel;
    Object& speaker = host::CreateObject("Loudspeaker");
    speaker.SetPosition(place);
    // Kept inactive until all references are set: the components need one another, and an active
    // object could let them start with Source, Lines or Shown still empty.
    speaker.SetActive(false);
    auto& voice = speaker.Add<host::SoundSource>();
    auto& recorder = speaker.Add<AudioOriginalVolumeRecorder>();
    recorder.Source = voice;
    auto& swells = speaker.Add<AudioVolumeCurveUpdater>();
    swells.AudioOriginalVolumeRecorder = recorder;
    auto& lines = speaker.Add<redev::RedevDialogueManager>();
    lines.dialogues = {{.text = "Mind the pond."}, {.text = "I said: mind the pond."}};
    auto& says = speaker.Add<Loudspeaker>();
    says.Lines = lines;
    says.Swells = swells;
    says.Shown = speaker.Add<host::Label>();
    // This link is how send() gets called; it then reads the line back from the manager's current
    // dialogue.
    lines.onNext = says;
    speaker.SetActive(true);
}

// The music of fights, here and in the tunnels.
void AddBattleTunes(Object& tunnels) {
    using namespace redev::quastel;
    Object& battle = host::CreateObject("BattleBGMManager");
    auto& manager = battle.Add<BattleBGMManager>();
    for (const char* clip : {"BGM fight beast", "BGM fight flesh"}) {
        auto& tune = host::CreateObject(clip, &battle).Add<BattleBGM>();
        tune.AudioSource = tune.Owner().Add<host::SoundSource>();
        // With PlayOnAwake left on, both tunes could sound as soon as the scene starts.
        tune.AudioSource->PlayOnAwake = false;
        tune.AudioSource->Clip = clip;
        manager.Audios.push_back(tune.AudioSource);
    }
    tunnels.Add<BattleBGMManagerTrigger>().Index = BattleBGMManagerIndex::InCave;
}

// Bells beside the pond.
void AddBells(Vec2 place, host::Collider& hero) {
    namespace older = redev::quastel::scenes;
    Object& bells = host::CreateObject("Bells");
    bells.SetPosition(place);
    auto& source = bells.Add<host::SoundSource>();
    // Silent at first, so "bells" in the state starts at 0 and a rise shows that the trigger has
    // worked.
    source.Volume = 0;
    auto& manager = bells.Add<older::BGMManager>();
    manager.AudioSources = {source};
    auto& shape = bells.Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = {1, 3};
    auto& trigger = bells.Add<older::BGMTrigger>();
    trigger.BGMManager = manager;
    trigger.TheHero = hero;
    trigger.BGMSetting = std::make_shared<older::BGMSetting>(std::vector<float>{0.8f});
}

void Build(std::string_view) {
    using namespace redev::quastel;
    content::StageMap map(kMap);
    content::DressStage(content::FindRegion("tunnels"), map);
    content::BuildGround(map, content::FindRegion("tunnels"));
    Object& camera = host::CreateObject("Main Camera");
    camera.Add<host::Camera>();
    camera.SetPosition({7, host::kUsualCameraSize, -10});

    Object& music = host::CreateObject("BGMManager");
    auto& fading = music.Add<AudioCrossFading>();
    fading.SetEnabled(false);
    music.Add<BGMManager>().AudioCrossFading = fading;
    auto group = std::make_shared<BGMGroup>();
    host::CreateObject("Groups").Add<GroupCounterUpdater>().BGMGroups = {group};
    AddArea("BGM Camp", {2.5f, 1.5f}, group);
    AddBattleTunes(AddArea("BGM Tunnels", {11, 1.5f}, group));
    AddLoudspeaker({6.5f, 3.2f});

    Object& mix = host::CreateObject("Mix");
    auto& water = mix.Add<InWater>();
    auto& normal = mix.Add<Normal>();
    mix.Add<redev::BehaviourStateMachine>().States = {host::Ref<redev::State>(water),
                                                      host::Ref<redev::State>(normal)};

    // Walker goes onto the sample hero's own object, because Trigger() looks for the collider
    // there. The next line dereferences it, so the hero must come with one.
    auto& walker = content::BuildSampleHero(map.Mark('@')).Owner().Add<Walker>();
    AddBells({5, 1.5f}, *walker.Trigger());
}

const BeforeGame kScene([] { host::RegisterScene("Test sounds", Build); });

// The tune that plays, its volume, and the mix through which all sounds are heard.
const StateSection kSound("sound", [] {
    host::Json sound = host::Json::Object();
    // Both keys are left out while no tune is current, so readers must expect gaps; only "mix" is
    // always there.
    if (auto* manager = redev::quastel::BGMManager::Instance(); manager && manager->Current) {
        sound.Add("music", manager->Current->Clip);
        sound.Add("volume", manager->Current->Volume);
    }
    if (auto* battle = redev::quastel::BattleBGMManager::Instance(); battle && battle->Current()) {
        sound.Add("battle", battle->Current()->Clip);
    }
    if (auto* speaker = host::FindFirst<Loudspeaker>()) {
        sound.Add("says", speaker->Shown->Text);
        sound.Add("voice", speaker->Owner().Get<host::SoundSource>()->Volume);
    }
    if (auto* bells = host::FindFirst<redev::quastel::scenes::BGMManager>()) {
        sound.Add("bells", bells->AudioSources.front()->Volume);
    }
    auto* water = host::FindFirst<redev::quastel::InWater>();
    // Normal itself isn't checked: whatever isn't an enabled InWater, even a scene without a mix,
    // reads as "normal".
    sound.Add("mix", water && water->Enabled() ? "water" : "normal");
    return sound;
});

}  // namespace
}  // namespace player
