/*
 * Passes a toggle on to the enabled items in Fxs, in list order. Init fills the list from the
 * object's components, at the latest during the first Toggle; Setup does so for groups built in
 * code. Toggle loads Counter, and only RuntimeUpdate counts it down, so it stands still while no
 * owner calls that.
 */
#include "components/fx_manager.h"

#include <algorithm>

#include "components/fx_items.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {

void FxManager::Fields(FieldList& fields) {
    fields.Add("Fxs", Fxs).Add("Cooldown", Cooldown).Add("LogPause", LogPause);
    fields.Method("Play", &FxManager::Play).Method("Stop", &FxManager::Stop);
}

void FxManager::Start() {
    if (!_inited) {
        Init();
    }
}

void FxManager::Init() {
    Fxs.clear();
    for (Component* component : Owner().Components()) {
        if (auto* item = As<FxItem>(*component)) {
            Fxs.emplace_back(*item);
        }
    }
    Counter = 0;
    _inited = true;
}

void FxManager::Toggle(bool onOff) {
    if (!_inited) {
        Init();
    }
    // Toggling off restarts the cooldown too.
    Counter = Cooldown;
    if (LogPause) {
        LogMessage("LogPause", Owner().Path());
    }
    // Index and size are read anew at each step, so a list that changes during an item's Toggle
    // leaves no invalid iterator.
    for (size_t i = 0; i < Fxs.size(); ++i) {
        if (FxItem* item = Fxs[i].Get(); item && item->Enabled()) {
            item->Toggle(onOff);
        }
    }
    OnOff = onOff;
}

void FxManager::PlayAt(Vec3 position) {
    Toggle(true);
    SetPosition(position);
}

void FxManager::Setup() {
    if (Fxs.empty()) {
        if (Owner().Get<SoundSource>()) {
            Owner().Add<FxSound>().Collect();
        }
        if (auto* particles = Owner().Get<Particles>()) {
            Owner().Add<FxParticleBurst>().ParticleSystem = particles;
        }
    }
    Fxs.clear();
    for (Component* component : Owner().Components()) {
        if (auto* item = As<FxItem>(*component)) {
            Fxs.emplace_back(*item);
        }
    }
    // The order within each of the two parts may change here.
    std::partition(Fxs.begin(), Fxs.end(), [](const Ref<FxItem>& item) {
        return As<FxAnimatorReset>(*item) || As<FxGameObject>(*item);
    });
}

void FxManager::RuntimeUpdate() {
    Counter -= Time().Delta;
}

void FxManager::Destroy() {
    for (Ref<FxItem>& item : Fxs) {
        DestroyNow(item.Get());
    }
    // Without the prefix, the name would find this method instead of the host's function.
    host::Destroy(this);
}

void OnEnableToToggleFxManager::OnDisable() {
    if (fxManager) {  // null if the scene is ending
        fxManager->Toggle(false);
    }
}

void FxWhenOutOfDistance::Fields(FieldList& fields) {
    fields.Add("Distance", Distance).Add("FxOutOfRange", FxOutOfRange);
    fields.Add("FxBiggerThan1", FxBiggerThan1).Add("Self", Self);
}

void FxWhenOutOfDistance::Update(float) {
    // Squares spare the root: with a Distance of 5, the limit is 25.
    float squared = (Self->Position() - Anchor).LengthSquared();
    if (squared > 1) {
        FxBiggerThan1->Toggle(true);
    }
    if (squared > Distance * Distance) {
        FxOutOfRange->Toggle(true);
    }
}

}  // namespace redev
