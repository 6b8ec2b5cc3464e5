#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"

namespace pellorin {

// Stands over a boss while his spell card stops most of each hit. It lights up at every hit, and cracks until
// it flies to pieces with the card. While the first ones seem new, a line says that it can be broken. Who is
// under it says so in each of his steps. Lies in the battle's scene.
class GlassLid : public Component {
public:
    enum class Falls { ByBlows, AtNextBlow, Otherwise };
    static constexpr float kRest = 0.06f;  // of it, that one sees on the bar as long as it stands
    // Of a card that ends with the boss's health: so much of that is left.
    static Falls WithHealth(float left) { return left <= 1 ? Falls::AtNextBlow : Falls::ByBlows; }

    Ref<Object> Lid;
    Ref<Sprite> Glass, Cracks;               // its parts
    std::vector<const Picture*> CrackLooks;  // the more, the later
    Ref<Particles> Shards;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // `left` is how much of the lid there still is, 0 to 1; `beyond`, what sticks out of the body on each
    // side and can't be hit.
    static void Cover(Area body, float health, float left, Area beyond = {}, Falls falls = Falls::ByBlows);
    static float Left();        // 0 without one
    static void AwaitReturn();  // he has vanished for a moment: it goes with him

private:
    void Show(Area body, float health, float left, Area beyond, Falls falls);
    void Shatter();

    int _stays = 0;     // frames, unless the boss is still there
    float _left = 0;    // of the lid
    float _health = 0;  // of the last time
    float _scale = 1;   // at which he fits under it
    float _lit = 0;     // how bright the glass is from the last hit, 0 to 1
};

}  // namespace pellorin
