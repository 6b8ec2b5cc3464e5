#include "combat/damage_numbers.h"

#include <algorithm>
#include <numeric>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/drawing/camera.h"
#include "monsters/boss_face.h"
#include "ui/chapter/papers.h"

namespace redev::quastel {
namespace {

// In units, from the target's collider to the number. Each new number appears one step higher than the last
// one. After kStepCount numbers the lowest height is used again.
constexpr float kBaseHeight = 0.12f, kStepHeight = 0.06f, kMaxSideOffset = 0.16f;
constexpr int kStepCount = 6;
// The scale of a number that shows average damage, and how much is added to this scale for twice the average
// or more.
constexpr float kAverageSize = 0.4f, kMaxSizeGain = 0.4f;
// The least distance between two numbers in points, so that players don't read them as one number; and the
// height of the digits as a fraction of the font size.
constexpr float kNumberSpacing = 16, kDigitHeight = 0.95f;
// seconds for which a new number can't hide this one, so that the player can read it
constexpr float kReadingTime = 0.2f;
// A new number hides equal numbers of other targets in an area around it. The area is this many times as wide
// and as high as the number.
constexpr float kReplacementRange = 2;

}  // namespace

// Keeps the whole number on the screen, even if the target is at the edge of the screen.
void DamageNumber::LateUpdate(float dt) {
    const Camera* camera = Camera::Main();
    const Area seen = camera ? camera->VisibleArea() : Area{};
    if (!seen.Contains(Owner().Position().XY())) {
        return;
    }
    if (!_hasRoom) {
        FindRoom(seen);
    }
    _shown += dt;
    const Vec2 half = _room.Size() * 0.5f, place = Text->Owner().Position().XY() + _aside;
    Text->Owner().SetPosition(Area{seen.min + half, seen.max - half}.Nearest(place));
    if (IsHeros && Text->IsActive()) {
        pellorin::AllowedOpacity(pellorin::Paper::Loss,
                                 Area::Around(Text->Owner().Position().XY(), _room.Size()));
    }
}

// Moves the number up until it covers neither the hero nor a number that the player is still reading. If it
// reaches the top of the screen, it goes to the next column.
void DamageNumber::FindRoom(const Area& seen) {
    static std::vector<DamageNumber*> others;
    others.clear();
    host::CollectAll(others);
    std::erase_if(others, [](const DamageNumber* other) { return !other->_hasRoom; });
    // Quick hits would pile up a tower of numbers over one target. A 0 hides only another 0.
    for (DamageNumber* other : others) {
        if (other->_target == _target && other->IsHeros == IsHeros && other->_shown >= kReadingTime &&
            (Text->Text != "0" || other->Text->Text == "0")) {
            other->Owner().SetActive(false);
        }
    }
    const Defensive* defender = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    const Area kept[] = {defender ? defender->Bounds() : Area{}, pellorin::BossFace::Place()};

    const Vec2 points{std::max(Text->Layout().Size().x + kNumberSpacing, Behind.x),
                      std::max(Text->Style.Size * kDigitHeight, Behind.y)};
    const Vec2 size = points * (Owner().LocalScale().x / kPointsPerUnit), half = size * 0.5f;
    const Vec2 rest = Owner().ToWorld(Rest).XY();
    const Vec2 first = Area{seen.min + half, seen.max - half}.Nearest(rest);
    const float highest = std::max(first.y, seen.max.y - half.y), outward = Rest.x < 0 ? -size.x : size.x;
    _room = Area::Around(first, size);
    const auto inTheWay = [&]() -> const Area* {
        for (DamageNumber* other : others) {
            const bool repeats = Repeats(*other);
            const Area room = Area::Around(_room.Center(), size * (repeats ? kReplacementRange : 1));
            if (!other->Text->IsActive() || !other->_room.Overlaps(room)) {
                continue;
            }
            if (!repeats && (other->IsHeros || other->_shown < kReadingTime)) {
                return &other->_room;
            }
            other->Owner().SetActive(false);
        }
        const auto* free = std::ranges::find_if(
            kept, [this](const Area& area) { return area.Size().x > 0 && area.Overlaps(_room); });
        return free != std::end(kept) ? free : nullptr;
    };
    while (const Area* taken = inTheWay()) {
        constexpr float kMinGap = 0.001f;
        Vec2 next{_room.Center().x, taken->max.y + half.y + kMinGap};
        if (next.y > highest) {
            next = {next.x + outward * (1 + kMinGap), first.y};
        }
        _room = Area::Around(next, size);
    }
    _aside = _room.Center() - rest;
    _hasRoom = true;
}

// Returns true if both numbers are equal and belong to different targets. A blow that hits a crowd shows the
// same number at each target. Where targets stand close together, one number is enough.
bool DamageNumber::Repeats(const DamageNumber& other) const {
    return !IsHeros && !other.IsHeros && _target != other._target && Text->Text == other.Text->Text;
}

void DamageNumber::Refresh(float number, Vec3 position, uint64_t whose) {
    Owner().SetActive(false);
    Owner().SetActive(true);
    Text->Text = number > 0 ? ToStringCache(TruncateToInt(number)) : "0";
    Text->Style.Tint = number > 0 ? Tint : Nothing;
    if (Object* heart = Text->Owner().Find("Heart")) {
        heart->SetActive(number > 0);  // a hit without damage shows no breaking heart
    }
    Owner().SetPosition(position);
    _hasRoom = false;
    _shown = 0;
    _target = whose;
}

void DamageNumberManager::Fields(FieldList& fields) {
    fields.Add("DamageNumberPool", DamageNumberPool).Add("DebugLog", DebugLog);
}

void DamageNumberManager::Start() {
    for (const Ref<DamageNumber>& number : DamageNumberPool->Instances) {
        number->Text->Sorting = SortingLayer::UI;
        number->Text->Order = number->IsHeros;
    }
}

void DamageNumberManager::Summon(int number, Area bounds, uint64_t whose) {
    DamageNumber* shown = DamageNumberPool ? DamageNumberPool->FifoSpawn() : nullptr;
    if (!shown) {
        return;
    }
    auto step = static_cast<float>(VerticalIndex);
    VerticalIndex = (VerticalIndex + 1) % kStepCount;
    index %= static_cast<int>(Numbers.size());
    float sideways = (1 - 2 * RandomValue()) * kMaxSideOffset;
    shown->Refresh(static_cast<float>(number),
                   {bounds.Center().x + sideways, bounds.max.y + kBaseHeight + step * kStepHeight}, whose);
    SumInOneFrame += static_cast<float>(number);
    Numbers[index++] = number;
    if (DebugLog) {
        LogMessage("Summon:" + std::to_string(number), Owner().Path());
    }
    if (float average = Average(); average != 0) {
        float size = kAverageSize + kMaxSizeGain * Clamp01(static_cast<float>(number) / average - 1);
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

DamageNumberManager* DamageNumberManagers::OfMonsters(bool isDull) {
    const DamageNumberManagers* managers = Instance();
    const char* look = IsOverGlass() ? "Glass" : "MonsterDull";
    Object* dull = managers && isDull ? managers->Owner().Find(look) : nullptr;
    return dull ? dull->Get<DamageNumberManager>() : managers ? managers->MonsterNormal.Get() : nullptr;
}

void DamageNumberManagers::SetOverGlass(bool isOver) {
    if (DamageNumberManagers* managers = Instance()) {
        managers->_isOverGlass = isOver;
    }
}

bool DamageNumberManagers::IsOverGlass() {
    const DamageNumberManagers* managers = Instance();
    return managers && managers->_isOverGlass;
}

}  // namespace redev::quastel
