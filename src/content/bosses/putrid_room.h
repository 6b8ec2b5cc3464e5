#pragma once

#include "host/scene/object.h"

// The room in which Putrid wakes up and chases the hero. Each function builds the contents of one object that
// the stage's description names.
namespace content {

// With the bridge and the shutter, which disappear when the chase begins.
void DressCoffin(host::Object& actor);
void DressLastLift(host::Object& actor);
void DressForks(host::Object& root);  // the forks that come out of the ground with Putrid
void DressChaser(host::Object& boss);
void DressChasersBullet(host::Object& bullet);
// Removes the rice cooker during the chase, because a hero who saved there would wake far from where the
// chase begins.
void DressCookerAtLift(host::Object& cooker);

}  // namespace content
