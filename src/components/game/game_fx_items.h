#pragma once

#include "components/fx_items.h"
#include "framework/game_side.h"
#include "host/sound/source.h"

// Effect items that affect the game: the hero's clips and the battle's camera.
namespace redev {

// Sets a trigger of an animator when this item is toggled on, and resets the trigger when it is toggled off.
// If `Hero` is set, each toggle plays the hero's clip for this trigger instead.
class FxAnimatorTrigger : public FxAnimatorItem {
public:
    Ref<IHero> Hero;

    void Toggle(bool onOff) override;
};

// Assigns the hero to an FxAnimatorTrigger as soon as the hero exists.
class HeroFxAnimatorTrigger : public Component {
public:
    Ref<redev::FxAnimatorTrigger> FxAnimatorTrigger;

    void Fields(FieldList& fields) override { fields.Add("FxAnimatorTrigger", FxAnimatorTrigger); }
    void Update(float dt) override;
};

// Plays other music, or silence, while it is toggled on. Afterwards the previous music continues.
class FxMusic : public FxItem {
public:
    Ref<SoundSource> Source;

    void Fields(FieldList& fields) override { fields.Add("Source", Source); }
    void Toggle(bool onOff) override;

private:
    Ref<SoundSource> _before;
    bool _on = false;
};

// Shakes the camera each time it is toggled.
class FxCameraShake : public FxItem {
public:
    std::string Pattern = "CameraShakeSpellBreak";

    void Fields(FieldList& fields) override { fields.Add("Pattern", Pattern); }
    void Toggle(bool onOff) override;
};

}  // namespace redev
