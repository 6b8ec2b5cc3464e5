/*
 * Makes a forest stage from a text map: the region's dressing comes first, then the ground, then
 * the base at the hero's mark, raised by 0.22.
 */
#include "forest_ground.h"

#include "content/paper/paper_ground.h"
#include "content/paper/region.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_looks.h"

namespace player {

content::StageMap BuildForest(std::string_view map) {
    content::StageMap ground(map);
    const content::Region& region = content::FindRegion("forest");
    content::DressStage(region, ground);
    content::BuildGround(ground, region);
    content::BuildStageBase(ground.Mark('@') + host::Vec2{0, 0.22f}, ground.Bounds());
    return ground;
}

}  // namespace player
