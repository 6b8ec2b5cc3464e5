/*
 * Builds a bare stage from a text map and hands an object in it to the caller's component. Each
 * registration makes two scenes, the stage itself and one with the suffix "_MonsterAsset", which
 * builds the assets of the monsters that the caller names.
 */
#include "monster_field.h"

#include "content/monsters/asset_scenes.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "scene/scene_data.h"

namespace player {

void RegisterMonsterField(const std::string& name, std::function<void(host::Object&)> add,
                          std::function<std::vector<std::string>()> kinds, std::string_view map) {
    // The map is captured as a view, so its text must outlive the registration, as a literal does.
    host::RegisterScene(name, [name, add = std::move(add), map](std::string_view) {
        // Static, because the event table takes its address.
        static pellorin::SceneData scene;
        const pellorin::SceneEvent::Named events[] = {{name, &scene}};
        pellorin::SceneEvent::Initialize(events);
        const content::StageMap field(map);
        content::BuildGround(field, content::FindRegion("tunnels"));
        add(host::CreateObject(name));
        content::BuildStageBase(field.Mark('@'), field.Bounds());
    });
    // The keys are asked for when this scene is built, not at registration, so they may come from
    // tables that are filled later.
    host::RegisterScene(name + "_MonsterAsset", [kinds = std::move(kinds)](std::string_view) {
        for (const std::string& kind : kinds()) {
            content::BuildMonsterAssets(kind);
        }
    });
}

std::vector<std::string> AllMonsters() {
    std::vector<std::string> kinds;
    for (const pellorin::MonsterData2* kind : pellorin::MonsterData2::Datas()) {
        kinds.push_back(kind->Key());
    }
    return kinds;
}

}  // namespace player
