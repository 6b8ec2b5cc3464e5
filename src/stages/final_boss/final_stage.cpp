#include "stages/final_boss/final_stage.h"

#include <algorithm>
#include <stdexcept>

#include "framework/game_side.h"
#include "host/scene/scene.h"

namespace pellorin {

// --- For his actions and cards ---

Object& SceneDataFinalStage::FindOrCache(std::string_view name) {
    Ref<Object>& cached = _findOrCache[std::string(name)];
    if (!cached) {
        Object* found = host::Find(name);
        if (!found) {
            throw std::invalid_argument("the last stage has no " + std::string(name));
        }
        cached = *found;
    }
    return *cached;
}

Vec2 SceneDataFinalStage::PutridPoint() const {
    return {};
}

Vec2 SceneDataFinalStage::PutridPointStage2() {
    return {};
}

Vec2 SceneDataFinalStage::HeroPosition() {
    return IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{};
}

void SceneDataFinalStage::ChangePutridPose() {}

float SceneDataFinalStage::SpellCardProgress() {
    return 1;
}

float SceneDataFinalStage::Stage3Progress() const {
    return _counterStage3 / 90;
}

void SceneDataFinalStage::OpenCurrptStatsUi() {}

bool SceneDataFinalStage::TriggerBullets(Vec2, const final_boss::BulletList&, quastel::Defensive*, float) {
    return false;
}

}  // namespace pellorin
