#pragma once

#include <string_view>

#include "content/paper/region.h"
#include "host/scene/component.h"
#include "host/scene/object.h"

namespace pellorin {
class Ingredient3;
}

// Things in a stage that the hero can use. `place` is on the ground, where somebody would stand. The stage's
// description and saved games find a thing by its name. So no other thing in the stage has the same name.
namespace content {

// Marks a place where the hero works: a rice cooker, a stove with its cook, or an anvil. People who step
// aside for the hero don't stop in front of it.
class Workplace : public host::Component {};

// Places a rice cooker, which saves the game. Steam comes out of it until the hero touches it and eats all
// the rice. It is full again after he has eaten from another cooker.
host::Object& PlaceSavePoint(std::string_view name, host::Vec2 place,
                             const Region& region = FindRegion("forest"));

// Places a door with a curtain in the region's colours. The stage's description has an exit with this name,
// which says where the door leads. If the hero comes from there, he appears in front of the door. The frame
// has the style of `region`. If this region has no style of its own, the frame has the style of `beyond`, so
// that players see where the door leads.
host::Object& PlaceExit(std::string_view name, host::Vec2 place, const Region& region, const Region& beyond);

// Places a cook with his stove, where the hero can cook. He cooks the dishes of the first chapter, unless the
// stage's description says something else.
host::Object& PlaceCookingSpot(std::string_view name, host::Vec2 place, std::string_view stove,
                               bool isOfChapter1);

// Places the teleport stop with this key. It looks like a bowl of incense. When the hero travels there, he
// arrives in front of it.
host::Object& PlaceTeleportStop(std::string_view key, host::Vec2 place, const Region& region);

// Places a chest. It breaks after a few blows, and its ingredients fly out. `ingredients` contains their
// keys, separated by commas.
host::Object& PlaceChest(std::string_view ingredients, host::Vec2 place);

// Places a plant whose fruit is ripe until a weapon hits it. If `hasStates` is true, its animator plays
// "Normal" or "Dead".
host::Object& PlaceCrop(std::string_view name, host::Vec2 place, bool hasStates);

// Places a tree that gives wood or another ingredient.
host::Object& PlaceWoodTree(host::Vec2 place, pellorin::Ingredient3& gives);

// Places an anvil, where the hero can make weapons. If `isOfChapter1` is true, he can make those of the first
// chapter. Otherwise the stage's description says which ones.
host::Object& PlaceForge(std::string_view name, host::Vec2 place, const Region& region, bool isOfChapter1);

// Places a stall where the hero can buy advantages for experience.
host::Object& PlaceStall(std::string_view name, host::Vec2 place, const Region& region);

// Places a thing with a single image, which the hero can use or look at.
host::Object& PlaceUsed(std::string_view name, host::Vec2 place, std::string_view picture);

// Places a lift that takes the hero up by `rise` units.
host::Object& PlaceLift(float rise, host::Vec2 place);
// Adds the rope of a lift's cage, behind the rock. Its upper end is out of view, even when the cage is `rise`
// units below its highest place.
void AddLiftRope(host::Object& cage, float rise = 0);

// Places an empty object, where the hero arrives without a door or where somebody appears.
host::Object& PlaceAnchor(std::string_view name, host::Vec2 place);

// Places an invisible area. Something starts when the hero touches it.
host::Object& PlaceArea(std::string_view name, const host::Area& area);

// Places an area for the camera. While the hero is in it, the camera shows nothing outside of it.
host::Object& PlaceTunnel(std::string_view name, const host::Area& shown);

}  // namespace content
