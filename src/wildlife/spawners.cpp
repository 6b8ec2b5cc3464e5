/*
 * Brings one and the same object back instead of making a new one each time. Start copies ToSpawn
 * only if no Instance is given. Update asks CanSpawn whenever the cooldown is over, and Spawn then
 * moves the instance to Place and switches it on.
 */
#include "wildlife/spawners.h"

#include "host/drawing/camera.h"

namespace redev::quastel {

void Spawner::Fields(FieldList& fields) {
    fields.Add("ToSpawn", ToSpawn).Add("Instance", Instance).Add("Cooldown", Cooldown);
}

void Spawner::Start() {
    if (!Instance) {
        Instance = CopyAt(*ToSpawn, Owner().Position());
    }
}

void Spawner::Update(float dt) {
    _counter -= dt;
    if (_counter < 0) {
        // Restarts even if CanSpawn refuses, so the next try comes a full Cooldown later.
        _counter = Cooldown;
        if (Instance && CanSpawn()) {
            Spawn();
        }
    }
}

bool Spawner::IsUnseen() const {
    const Camera* camera = Camera::Main();
    if (!camera) {
        // Without a camera the place counts as seen.
        return false;
    }
    // In points. A position counts as seen up to this distance outside of the screen, because part of an
    // animal there would be in view.
    constexpr float kBodyMargin = 100;
    const Vec2 seen = camera->WorldToScreen(Place());
    return seen.x < -kBodyMargin || seen.y < -kBodyMargin || seen.x > kScreenSize.x + kBodyMargin ||
           seen.y > kScreenSize.y + kBodyMargin;
}

void Spawner::Spawn() {
    Instance->SetPosition(Place());
    Instance->SetActive(true);
}

void Spawner::Reset() {
    if (Instance) {
        Instance->SetActive(false);
    }
    // The next Update brings the counter below zero and tries to spawn without waiting.
    _counter = 0;
    Owner().SetParent(nullptr);
}

void Spawner_Vruna::Fields(FieldList& fields) {
    Spawner::Fields(fields);
    fields.Add("GunPoint", GunPoint);
}

void Spawner_Vruna::Start() {
    // Has to come first, because Spawn uses Instance without a check.
    Spawner::Start();
    Spawn();
}

void Spawner_Vruna_HiveBuff::OnDisable() {
    if (Instance) {
        Instance->SetActive(false);
    }
}

}  // namespace redev::quastel
