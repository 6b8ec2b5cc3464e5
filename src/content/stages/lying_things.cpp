#include "content/stages/lying_things.h"

#include <algorithm>

#include "content/paper/figure.h"
#include "content/wildlife/creature_parts.h"
#include "framework/layers.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/weapons/weapon_tables.h"
#include "world/drop_items.h"

namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

void BuildDrops() {
    constexpr int kMaxDrops = 24;
    Object& object = host::CreateObject("DropItems");
    auto& pool = object.Add<PoolDropItem>();
    for (int i = 0; i < kMaxDrops; ++i) {
        Object& item = Child(object, "DropItem");
        auto& drop = item.Add<DropItem>();
        drop.Root = item;
        drop.RigidBody2D = item.Add<host::Body>();
        drop.RigidBody2D->FreezeRotation = true;  // otherwise the thing would roll away
        drop.SpriteRender = item.Add<host::Sprite>();
        Object& shape = Child(item, "Shape");
        shape.Layer = redev::DropLayer;
        auto& round = shape.Add<host::CircleCollider>();
        round.Size = 0.12f;
        round.Friction = 0.8f;
        drop.Collider = wild::Sensor(item, "Pick", CreatureUtility::LayerRolling, {0.36f, 0.36f}, {});
        item.SetActive(false);
        pool.Instances.emplace_back(drop);
    }
}

namespace {

struct FirstWeapon {
    std::string_view Name;
    pellorin::Ingredient3* Item;
    pellorin::WeaponData2Base* Weapon;
};
constexpr FirstWeapon kFirstWeapons[] = {
    {"First weapon", &pellorin::IngredientDatas::WoodenRod, &pellorin::WeaponDataChapter1::WoodRod},
    {"Second weapon", &pellorin::IngredientDatas::MorningTestical,
     &pellorin::WeaponDataChapter1::MorningTestical},
};

// Puts the weapon on the ground just before the hero comes near enough to see it. Does nothing if he already
// holds something in the hand for this weapon. The first weapon lies at two places, so that a hero who has
// jumped over it finds it again.
class LyingWeapon : public host::Component {
public:
    const FirstWeapon* What = nullptr;

    void Update(float) override {
        constexpr float kOutOfSightDistance = 9;  // units
        const Vec2 from = Owner().Position().XY();
        if (!redev::IHero::Instance ||
            (redev::IHero::Instance->WorldPosition() - from).Length() > kOutOfSightDistance) {
            return;
        }
        const pellorin::UserStatus& player = pellorin::UserStatus::Current();
        const auto* held = What->Weapon->MainHand() ? player.MainWeapon() : player.SubWeapon();
        if (held || BattleManager::Instance().Drop(What->Item->GetBackwardCapacity_ItemData(), from, {})) {
            SetEnabled(false);
        }
    }
};

}  // namespace

void PlaceFirstWeapon(std::string_view name, Vec2 place) {
    Object& object = host::CreateObject(name);
    object.SetPosition(place + Vec2{0, 0.2f});
    object.Add<LyingWeapon>().What = std::ranges::find(kFirstWeapons, name, &FirstWeapon::Name);
}

}  // namespace content
