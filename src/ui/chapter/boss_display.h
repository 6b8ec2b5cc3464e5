#pragma once

#include <string>
#include <utility>
#include <vector>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

class Monster;

// Who the hero fights, as long as that is a boss: his picture, his name and his health, with a tear where
// each spell card waits. A slip below it tells how long the present card can't be broken. Lies in the
// battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // all of it
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;                                                 // that comes out
    std::vector<Ref<Rect>> Tears;                                   // as many as there may be cards
    std::vector<std::pair<std::string, const Picture*>> Portraits;  // by the keys of their records

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

private:
    Monster* Boss() const;
    const Picture* PortraitOf(const Monster& boss) const;
    void Introduce(const Monster& boss);

    Ref<Monster> _boss;
    float _out = 0;  // how far the slip is out, 0 to 1
};

}  // namespace pellorin
