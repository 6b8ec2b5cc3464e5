// How blades and fists strike. One knows them by their rhythm.

#include "content/weapons/weapon_kinds.h"

namespace content {
namespace {

using Record = pellorin::WeaponRecord;

constexpr WeaponSwing kSwings[] = {
    {"Combo_0", {110, -50, 0.07f, 0.3f}},
    {"Combo_1", {-70, 80, 0.07f, 0.3f}},
    {"Combo_2", {150, -80, 0.12f, 0.42f}},
    {"HeroChopAxe", {150, -70, 0.16f, 0.46f}},
    {"HeroChopDagger", {25, -15, 0.04f, 0.2f}},
    {"OneHandSpear", {-8, 8, 0.09f, 0.34f}},
    {"Hack", {100, -60, 0.08f, 0.32f}},
    {"Hack", {25, -15, 0.04f, 0.2f}, &Record::IsDagger},
    {"Combo_0", {-35, 5, 0.05f, 0.24f}, nullptr, "BareHand_main"},
    {"Hack", {-35, 5, 0.05f, 0.24f}, nullptr, "BareHandSub"},
};

}  // namespace

const WeaponKind& Blades() {
    static constexpr WeaponKind kind{.Swings = kSwings};
    return kind;
}

}  // namespace content
