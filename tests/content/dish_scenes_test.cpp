#include "content/dishes/dish_scenes.h"

#include "cuisine/own_attacks.h"
#include "host/physics/collider.h"
#include "host_fixture.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "switched_on.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/monsters/monster_list.h"

namespace content {
namespace {

using host::Clip;
using host::Object;

// Loads the scenes of all dishes together, because some dishes strike with the clips of others.
class DishScenes : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterMonsters();  // some dishes summon them
        pellorin::MonsterData2::Initialize();
        pellorin::RegisterCuisines();
        pellorin::CuisineData::InitializeDataOnly();
        RegisterDishScenes();
        for (const pellorin::CuisineDataBase* dish : pellorin::CuisineData::AllData()) {
            host::SceneLoad load = host::LoadSceneBeside("cuisineScene_" + dish->Key());
            while (!load.Done()) {
                host::StepFrame();
            }
            for (const Object* root : load.Result()->Roots()) {
                if (const auto* clips = root->Get<pellorin::Clips>()) {
                    Clips.insert(Clips.end(), clips->Array.begin(), clips->Array.end());
                } else if (const Object* figure = root->Find("HeroModel")) {
                    CollectBlows(*figure, "");
                }
            }
        }
    }

    // Collects the parts of the hero that strike, and are off until a clip switches them on. Leaves out parts
    // that follow his weapon's blows, and two that their dishes switch on.
    void CollectBlows(const Object& figure, const std::string& path) {
        constexpr std::string_view kCalled[] = {"Mask/Shield", "Mask/ElectrcticBurst"};
        for (const Object* part : figure.Children()) {
            const std::string own = path + part->Name();
            if (!part->ActiveSelf() && part->GetBelow<host::Collider>(true) &&
                !figure.Get<pellorin::ShownWhile>() && std::ranges::find(kCalled, own) == std::end(kCalled)) {
                Blows.push_back(own);
            }
            CollectBlows(*part, own + "/");
        }
    }

    std::vector<const Clip*> Clips;
    std::vector<std::string> Blows;
};

TEST_F(DishScenes, EachBlowIsSwitchedOnByAClip) {
    EXPECT_GT(Blows.size(), 15);
    for (const std::string& blow : Blows) {
        EXPECT_TRUE(std::ranges::any_of(Clips, [&](const Clip* clip) { return SwitchesOn(*clip, blow); }))
            << blow;
    }
}

}  // namespace
}  // namespace content
