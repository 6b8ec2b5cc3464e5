#pragma once

#include <memory>
#include <vector>

#include "framework/behaviour.h"
#include "host/sound/source.h"

// An older generation than `music.h`, which is what stages play: sources that sound together in a scene, each
// as loud as the setting of the place says.
namespace redev::quastel::scenes {

struct BGMSetting {
    std::vector<float> Volmunes;  // of the sources, in their order; silence for those beyond
};

class BGMManager : public Component {
public:
    std::vector<Ref<SoundSource>> AudioSources;
    std::shared_ptr<BGMSetting> CurrentSetting;

    void Fields(FieldList& fields) override;
    void ApplySetting(std::shared_ptr<BGMSetting> setting, float crossFadeDuration);
    void Update(float dt) override;

private:
    float _left = 0;  // seconds until all are as loud as they should be
};

// Applies its setting when the hero comes in.
class BGMTrigger : public Component {
public:
    Ref<scenes::BGMManager> BGMManager;
    Ref<Collider> TheHero;
    std::shared_ptr<scenes::BGMSetting> BGMSetting;
    float CrossFadeDuration = 1;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

}  // namespace redev::quastel::scenes
