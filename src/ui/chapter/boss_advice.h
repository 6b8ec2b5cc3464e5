#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// A line above the boss's health, in the place of his name: what the hero has to do where blows at the boss
// alone don't help. Who knows it says so in each of his steps. Lies in the battle's scene.
class BossAdvice : public Component {
public:
    Ref<Text> Words, Name;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    static void Say(std::string_view advice);

private:
    int _stays = 0;  // frames, unless it is said again
};

}  // namespace pellorin
