#pragma once

#include <memory>
#include <vector>

#include "framework/behaviour.h"
#include "host/sound/source.h"

// The older music system; today's stages use `music.h`. Several sources play together in a scene. Each part
// of the scene has a BGMSetting with the volume of each source, which is used while the hero is there.
namespace redev::quastel::scenes {

struct BGMSetting {
    // volume of each source, in the order of the sources; sources without a value are silent
    std::vector<float> Volmunes;
};

class BGMManager : public Component {
public:
    std::vector<Ref<SoundSource>> AudioSources;
    std::shared_ptr<BGMSetting> CurrentSetting;

    void Fields(FieldList& fields) override;
    void ApplySetting(std::shared_ptr<BGMSetting> setting, float crossFadeDuration);
    void Update(float dt) override;

private:
    float _left = 0;  // seconds until all sources have their new volume
};

// Applies its BGMSetting when the hero enters its trigger.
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
