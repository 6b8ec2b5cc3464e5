// "Pit_3_Bat": a stage with three monsters of that kind, a plank, a wall, and a pool of water; in
// "Pool_3_Piranha" they swim. The state tells how
// many live, and of the one next to the hero where it is and what it does.

#include <limits>

#include "combat/defensive.h"
#include "content/monsters/asset_scenes.h"
#include "content/paper_ground.h"
#include "content/ponds.h"
#include "content/stage_base.h"
#include "framework/game_side.h"
#include "hero/animation_graph.h"
#include "host/scene/scene.h"
#include "monsters/action_council.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "scene/scene_data.h"
#include "state.h"

namespace {

using host::Json;
using pellorin::Monster;

constexpr std::string_view kPit = R"(
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#..............===........##...........#
#.........................##...........#
#.........................##...........#
#..@....m.m.m.m.m.m.......##...........#
##############################~~~~~~~~##
##############################~~~~~~~~##
########################################
)";

constexpr std::string_view kPool = R"(
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#..@...................................#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~m~m~m~m~m~m~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
########################################
########################################
)";

void BuildPit(std::string_view name) {
    const size_t count = name.find('_') + 1, kind = name.find('_', count) + 1;
    static pellorin::SceneData pit;
    static std::string scene;
    scene = name;
    const pellorin::SceneEvent::Named events[] = {{scene, &pit}};
    pellorin::SceneEvent::Initialize(events);
    host::RegisterScene(scene + "_MonsterAsset", [key = std::string(name.substr(kind))](std::string_view) {
        content::BuildMonsterAssets(key);
    });
    const content::StageMap map(name.starts_with("Pool") ? kPool : kPit);
    const content::Region& region = content::FindRegion("tunnels");
    content::BuildGround(map, region);
    content::BuildPonds(map, region);
    const std::vector<host::Vec2> places = map.Marks('m');
    const int monsters = std::stoi(scene.substr(count));
    for (int i = 0; i < monsters; ++i) {
        content::PlaceMonster(name.substr(kind), places[static_cast<size_t>(i) % places.size()]);
    }
    content::BuildStageBase(map.Mark('@'), map.Bounds());
}

const player::BeforeGame kScenes([] { 
    host::RegisterScene("Pit_*", BuildPit);
    host::RegisterScene("Pool_*", BuildPit);
});

const player::StateSection kMonsters("monsters", [] {
    const host::Vec2 hero = redev::IHero::Instance ? redev::IHero::Instance->WorldPosition() : host::Vec2{};
    const Monster* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    int living = 0;
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        if (!monster || monster->IsDead()) {
            continue;
        }
        ++living;
        const float distance = (monster->WorldPosition() - hero).LengthSquared();
        if (distance < least) {
            least = distance;
            nearest = monster.Get();
        }
    }
    Json state;
    state.Add("count", living);
    state.Add("acting", static_cast<int>(pellorin::ActionCouncil3::Monster.Acting().size()));
    if (nearest) {
        Json one;
        one.Add("key", nearest->MonsterData.Key());
        one.Add("x", nearest->WorldPosition().x);
        one.Add("y", nearest->WorldPosition().y);
        one.Add("health", nearest->Defensive->CurrentHealth.value);
        const host::Clip* clip = nearest->Graph->Playable().Current(0).Played();
        one.Add("clip", clip ? clip->Name() : std::string());
        one.Add("facing", std::string(nearest->FaceToRight() ? "right" : "left"));
        state.Add("nearest", std::move(one));
    }
    return state;
});

}  // namespace
