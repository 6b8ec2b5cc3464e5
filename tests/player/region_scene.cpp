// One scene for each region, named like it, with "_" for blanks: a stage of three screens in which the hero
// can look around, with monsters and shots that must stay readable.

#include "content/figure.h"
#include "content/paper_ground.h"
#include "content/sample_hero.h"
#include "content/stage_looks.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "state.h"

namespace {

using host::Vec2;

constexpr std::string_view kMap = R"(
.........................................................
.........................................................
...............................................######....
...............................................######....
...........................b..............................
.....................*.............=====................##
..............===...........................===.........##
........................................................##
...................................................../####
.@.........x......../###\........./#################/#####
###########################....###########################
###########################....###########################
)";

class Looker : public host::Component {
public:
    host::Ref<host::Object> Hero;
    host::Area Stage;

    void LateUpdate(float) override {
        const Vec2 half{host::kScreenSize.x / 2 / host::kPointsPerUnit, host::kUsualCameraSize};
        const Vec2 hero = Hero->Position().XY();
        Owner().SetPosition({std::clamp(hero.x, half.x, Stage.max.x - half.x),
                             std::clamp(hero.y, half.y, std::max(half.y, Stage.max.y - half.y)), -10});
    }
};

void Build(std::string_view name) {
    std::string region(name);
    std::replace(region.begin(), region.end(), '_', ' ');
    const content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion(region));
    content::DressStage(content::FindRegion(region), map);

    for (Vec2 place : map.Marks('x')) {
        content::PlaceProp("monster/cooker_body", place + Vec2{0, 0.1f});
    }
    for (Vec2 place : map.Marks('b')) {
        content::PlaceProp("monster/aubat_body", place);
    }
    for (Vec2 place : map.Marks('*')) {
        for (int i = 0; i < 4; ++i) {
            content::PlaceProp(i % 2 ? "fx/bullet_hero" : "fx/bullet_monster",
                               place + Vec2{0.5f * static_cast<float>(i), 0.3f * static_cast<float>(i % 3)},
                               9);
        }
    }
    host::Object& camera = host::CreateObject("Main Camera");
    camera.Add<host::Camera>();
    auto& looker = camera.Add<Looker>();
    looker.Hero = content::BuildSampleHero(map.Mark('@')).Owner();
    looker.Stage = map.Bounds();
}

const player::BeforeGame kScenes([] {
    for (std::string_view region :
         {"camp", "forest", "tunnels", "rain_city", "mountain", "frozen", "surface", "burning_village"}) {
        host::RegisterScene(region, Build);
    }
});

}  // namespace
