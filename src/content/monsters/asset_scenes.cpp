/*
 * Finds out which kinds of monsters a stage needs and builds a template for each of them. The
 * stage's name comes from the requested scene's name without its suffix; the kinds come from the
 * marks on its map and from its scripts, and `AddKind` follows the summons from there. Markers for
 * single monsters are placed separately and don't build templates.
 */
#include "content/monsters/asset_scenes.h"

#include <algorithm>

#include "content/maps/stage_maps.h"
#include "content/monsters/bodies.h"
#include "content/monsters/looks.h"
#include "content/stages/stage_maker.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_needs.h"
#include "scene/stage_needs.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using pellorin::MonsterData2;
using Kinds = std::vector<const MonsterData2*>;

constexpr std::string_view kMark = "monster/", kScene = "_MonsterAsset", kTag = "[Spawner]";

// Adds a kind of monster and all kinds that it summons.
void AddKind(Kinds& kinds, const MonsterData2& kind) {
    // Kinds are compared by address. This check also ends the recursion when two kinds summon each
    // other, which is why a kind is put into the list before its summons are followed.
    if (std::ranges::find(kinds, &kind) != kinds.end()) {
        return;
    }
    kinds.push_back(&kind);
    pellorin::MonsterNeeds needs;
    kind.AddNeeds(needs);
    for (const MonsterData2* summoned : needs.Summoned) {
        AddKind(kinds, *summoned);
    }
}

void AddKind(Kinds& kinds, std::string_view key) {
    const MonsterData2& kind = MonsterData2::FindByString(key);
    // The lookup returns a reference even if it has no exact match. Comparing the keys leaves such
    // a result out, so an unknown key adds nothing.
    if (kind.Key() == key) {
        AddKind(kinds, kind);
    }
}

Kinds KindsOf(std::string_view stage) {
    Kinds kinds;
    for (const StagePlan& plan : AllStages()) {
        if (plan.Scene != stage) {
            continue;
        }
        for (const StagePlace& place : plan.Places) {
            // "monster/Abc" adds the kind with the key "Abc"; places without this prefix are not
            // monsters.
            if (place.Name.starts_with(kMark)) {
                AddKind(kinds, place.Name.substr(kMark.size()));
            }
        }
    }
    for (const std::string& key : pellorin::NeedsOfStage(stage).Monsters) {
        AddKind(kinds, key);
    }
    return kinds;
}

}  // namespace

void RegisterMonsterAssets() {
    host::RegisterScene("*" + std::string(kScene), [](std::string_view scene) {
        // The subtraction needs a name that ends with `kScene`, which the pattern with the star
        // asks for.
        for (const MonsterData2* kind : KindsOf(scene.substr(0, scene.size() - kScene.size()))) {
            BuildMonsterAsset(*kind);
        }
    });
}

void BuildMonsterAssets(std::string_view kind) {
    // The list lives for one call, so a kind is built once per call, however many others summon
    // it.
    Kinds kinds;
    AddKind(kinds, kind);
    for (const MonsterData2* each : kinds) {
        BuildMonsterAsset(*each);
    }
}

void PlaceMonster(std::string_view kind, host::Vec2 place) {
    host::Object& marker = host::CreateObject(std::string(kTag) + std::string(kind));
    marker.SetPosition(place);
    auto& picture = marker.Add<host::Sprite>();
    picture.SetEnabled(false);
    // A kind without a look keeps its marker at the given place, without a picture. Otherwise the
    // marker is raised by the height at which the monster stands above the ground.
    if (const MonsterLook* look = LookOf(kind)) {
        picture.Show(MarkerPicture(*look));
        marker.SetPosition(place + host::Vec2{0, StanceOf(*look).AboveGround});
    }
}

}  // namespace content
