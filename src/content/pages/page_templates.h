#pragma once

#include <initializer_list>
#include <string_view>

#include "host/animation/animator_plan.h"
#include "host/scene/object.h"

// Animated templates that the pages for dishes and weapons copy.
namespace content {

host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture,
                         host::Vec2 size, host::Vec2 place);
void AnimatePage(host::Object& object, const host::AnimatorPlan& plan);  // also while the game is paused

// Makes a clip in which the hero's head shows these faces one after the other, twelve per second.
const host::Clip* FaceClip(std::string_view name, std::initializer_list<const char*> pictures);

// Adds the icon that flies into the hero's stomach, or into his hand.
void AddFlyingIcon(host::Object& templates);
// Adds the panel that presents a new dish, weapon or item. `learned` is its last line, a source text.
void AddNewThing(host::Object& templates, std::string_view learned);

// Adds an image of the key, or of the controller's button, with which the player continues.
host::Object& AddKeyToGoOn(host::Object& parent, host::Vec2 place);

}  // namespace content
