#pragma once

#include "host/ui/graphics.h"
#include "scene/scene_data.h"
#include "weapons/attack_data2.h"

// A few stages that need code of their own. The tutorial is in tutorial.h.
namespace pellorin {

// The last stage. The screen changes from white to the view of the stage, then the closing script runs, once
// in each game.
class SceneDataEndingArk : public SceneData {
public:
    std::vector<TimelineNode2> Timeline;

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    StageNeeds Needs() const override;
    std::vector<const Dialogues2*> CustomeDias() const override;  // returns the conversations of the script

private:
    Ref<Image> _image;   // the white image in front of the screen
    float _counter = 0;  // seconds until the white image has disappeared
    bool _bool = false;  // true: the closing script has started
};

// Lets a boss break platforms of the stage: the children of the object `MidAirPlatformRootName` whose names
// begin with "MidAirPlatform".
class SoulWallCrackMechanicGenerator : public SceneStart {
public:
    std::string MidAirPlatformRootName;
    explicit SoulWallCrackMechanicGenerator(std::string root) : MidAirPlatformRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, MidAirPlatformRootName);
    }
};

// Turns the children of the object `ObjectRootName` into storms and hot sand, depending on their names.
class DesertMechanicGenerator : public SceneStart {
public:
    std::string ObjectRootName;
    explicit DesertMechanicGenerator(std::string root) : ObjectRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, ObjectRootName);
    }
    // Returns the direction of the wind in an area. The area's name contains the direction, for example
    // "Sandstorm_Left". Returns (0, 0) if it contains none.
    static Vec2 WindOf(std::string_view name);
};

struct SceneDataAsset {
    // Returns the attack of all ice spikes.
    static const std::shared_ptr<AttackData2>& IceSpike();
};

}  // namespace pellorin
