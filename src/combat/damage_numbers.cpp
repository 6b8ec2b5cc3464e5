#include "combat/damage_numbers.h"

#include <numeric>

#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/drawing/camera.h"

namespace redev::quastel {
namespace {

// Over the box, in world units.
constexpr float kAbove = 0.12f, kStep = 0.06f, kSideways = 0.16f;
constexpr int kSteps = 6;
// A usual number's size, and how much is added up to twice the usual.
constexpr float kSize = 0.4f, kLarger = 0.4f;

}  // namespace

// It flies to a side. Whoever is hit at the picture's edge has it there, whole.
void DamageNumber::LateUpdate(float) {
    const Camera* camera = Camera::Main();
    const Area seen = camera ? camera->VisibleArea() : Area{};
    if (seen.Contains(Owner().Position().XY())) {
        const Area digits = Text->Bounds();
        const Vec2 half = digits.Size() * 0.5f, middle = digits.Center();
        const Vec2 inside = Area{seen.min + half, seen.max - half}.Nearest(middle);
        Text->Owner().SetPosition(Text->Owner().Position().XY() + inside - middle);
    }
}

void DamageNumber::Refresh(float number, Vec3 position) {
    Owner().SetActive(false);
    Owner().SetActive(true);
    Text->Text = number > 0 ? ToStringCache(TruncateToInt(number)) : "0";
    Text->Style.Tint = number > 0 ? Tint : Nothing;
    Owner().SetPosition(position);
}

void DamageNumberManager::Fields(FieldList& fields) {
    fields.Add("DamageNumberPool", DamageNumberPool).Add("DebugLog", DebugLog);
}

void DamageNumberManager::Start() {
    for (const Ref<DamageNumber>& number : DamageNumberPool->Instances) {
        number->Text->Sorting = SortingLayer::UI;
    }
}

void DamageNumberManager::Summon(int number, Area bounds) {
    DamageNumber* shown = DamageNumberPool ? DamageNumberPool->FifoSpawn() : nullptr;
    if (!shown) {
        return;
    }
    auto step = static_cast<float>(VerticalIndex);
    VerticalIndex = (VerticalIndex + 1) % kSteps;
    index %= static_cast<int>(Numbers.size());
    float sideways = (1 - 2 * RandomValue()) * kSideways;
    shown->Refresh(static_cast<float>(number),
                   {bounds.Center().x + sideways, bounds.max.y + kAbove + step * kStep});
    SumInOneFrame += static_cast<float>(number);
    Numbers[index++] = number;
    if (DebugLog) {
        LogMessage("Summon:" + std::to_string(number), Owner().Path());
    }
    if (float average = Average(); average != 0) {
        float size = kSize + kLarger * Clamp01(static_cast<float>(number) / average - 1);
        shown->Owner().SetLocalScale({size, size, size});
    }
}

float DamageNumberManager::Average() const {
    return static_cast<float>(std::accumulate(Numbers.begin(), Numbers.end(), int64_t{0})) /
           static_cast<float>(Numbers.size());
}

DamageNumberManager* DamageNumberManager::Instance() {
    DamageNumberManagers* managers = DamageNumberManagers::Instance();
    return managers ? managers->MonsterNormal.Get() : nullptr;
}

DamageNumberManagers* DamageNumberManagers::Instance() {
    return FindOnce<DamageNumberManagers>().Get();
}

}  // namespace redev::quastel
