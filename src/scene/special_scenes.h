#pragma once

#include "host/ui/graphics.h"
#include "scene/scene_data.h"
#include "weapons/attack_data2.h"

// Rules of a few stages that go beyond their descriptions. The tutorial has a file of its own.
namespace pellorin {

// The last stage: it appears out of white, and then its closing script runs, once in a game.
class SceneDataEndingArk : public SceneData {
public:
    std::vector<TimelineNode2> Timeline;

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    StageNeeds Needs() const override;
    std::vector<const Dialogues2*> CustomeDias() const override;  // the conversations of the script

private:
    Ref<Image> _image;   // the white
    float _counter = 0;  // seconds until the white is gone
    bool _bool = false;  // the script has begun
};

// Lets a boss crack the platforms below the root whose names begin with "MidAirPlatform".
class SoulWallCrackMechanicGenerator : public SceneStart {
public:
    std::string MidAirPlatformRootName;
    explicit SoulWallCrackMechanicGenerator(std::string root) : MidAirPlatformRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, MidAirPlatformRootName);
    }
};

// Turns the areas below the root into storms and hot sand, by their names.
class DesertMechanicGenerator : public SceneStart {
public:
    std::string ObjectRootName;
    explicit DesertMechanicGenerator(std::string root) : ObjectRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, ObjectRootName);
    }
    // Returns the direction of the wind in an area of that name; zero if the name has none.
    static Vec2 WindOf(std::string_view name);
};

struct SceneDataAsset {
    // The attack of all ice spikes.
    static const std::shared_ptr<AttackData2>& IceSpike();
};

}  // namespace pellorin
