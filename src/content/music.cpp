#include "content/music.h"

#include <string>

#include "components/game/music.h"
#include "components/game/sound_mix.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Object;

std::shared_ptr<host::Mixer> TheMixer() {
    return pellorin::AssetManager::Instance ? pellorin::AssetManager::Instance->AudioMixer : nullptr;
}

template <class State>
host::Ref<redev::State> AddState(Object& mix) {
    auto& state = mix.Add<State>();
    state.SetEnabled(false);
    return state;
}

// PENDING: the display's steps tell which page is open
class NoPageOpen : public host::Component, public redev::IFlowManager {
public:
    void OnEnable() override { redev::IFlowManager::Instance = *this; }
    int Current() const override { return 1; }
};

}  // namespace

void BuildMusicManager() {
    Object& music = host::CreateObject("BGMManager");
    auto& fading = music.Add<redev::quastel::AudioCrossFading>();
    fading.SetEnabled(false);
    auto& manager = music.Add<redev::quastel::BGMManager>();
    manager.AudioCrossFading = fading;
    manager.AudioMixerGroup = TheMixer() ? TheMixer()->Group("Music") : nullptr;
}

void PlayTune(std::string_view piece) {
    Object& music = host::CreateObject("BGM");
    auto& source = music.Add<host::SoundSource>();
    source.Clip = "BGM " + std::string(piece);
    source.PlayOnAwake = false;
    music.Add<redev::quastel::BGM>().AudioSource = source;
}

void BuildSoundMix() {
    using namespace redev::quastel;
    Object& mix = host::CreateObject("SoundMix");
    mix.Add<redev::BehaviourStateMachine>().States = {AddState<Paused>(mix), AddState<TalkingUIOpened>(mix),
                                                      AddState<UIOpened>(mix), AddState<InWater>(mix),
                                                      AddState<Normal>(mix)};
    mix.Add<NoPageOpen>();
}

}  // namespace content
