#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_data2.h"

// Effects of a boss fight that aren't parts of the boss. The battle's scene has one of each component.
namespace pellorin {

// Shows the backdrop of a spell card, and the burst when the card breaks. Each backdrop is a scene of its
// own, which bosses load beforehand.
class SpellCardFx : public Component {
public:
    static inline Ref<SpellCardFx> Instance;
    // The effect of a broken spell card. Its child "Sphere" grows and removes the bullets that it touches.
    Ref<Object> SpellBreakFx;

    void Fields(FieldList& fields) override { fields.Add("SpellBreakFx", SpellBreakFx); }
    void OnEnable() override { Instance = *this; }
    void Update(float) override;

    static void Load(std::string_view scene);
    // Returns the scene with the backdrop of an older boss, because the data of older bosses doesn't name it.
    static std::string_view SceneOf(TachieIndex older);
    void Launch(std::string_view scene);  // shows the backdrop as soon as it is loaded
    void Clear();
    void SpellBreak(Vec2 position);
    void SpellBreakWithSfx(Vec2 position);

private:
    std::string _scene;  // scene with the backdrop of the current spell card; empty if there is none
    Ref<Object> _shown;
};

// The effects of a boss's defeat: explosions, then the removal of all bullets, and finally the effect `End`.
// The hero can't be hurt meanwhile.
class BossDefeatFx : public Component {
public:
    static inline Ref<BossDefeatFx> Instance;
    static inline bool Defating = false;
    Ref<Object> Burst, FxBreak, End;  // each plays when it is switched on; End may be null

    void Fields(FieldList& fields) override;
    void OnEnable() override { Instance = *this; }
    void OnDisable() override;

    void Defeat(Vec2 position);
    // Freezes the game for half a second after the hit that defeats a boss, then plays a bang and shakes the
    // camera. BossDefeatFx::Defeat calls this function, and so do older bosses, which have defeat effects of
    // their own.
    static void PlayDefeatFreeze(Vec2 position);

private:
    Routine Tolling(Vec2 position);
    Routine Defeating();
};

}  // namespace pellorin
