#pragma once

#include "host/scene/object.h"

// The room in which Putrid wakes up and chases the hero. Each function makes one object of its stage's
// description.
namespace content {

void DressCoffin(host::Object& actor);  // with what the room loses as Putrid wakes: the bridge, the shutter
void DressLastLift(host::Object& actor);
void DressForks(host::Object& root);  // they come out of the ground with Putrid
void DressChaser(host::Object& boss);
void DressChasersBullet(host::Object& bullet);
// Doesn't save the game in the chase: the hero would wake far from where it begins.
void DressCookerAtLift(host::Object& cooker);

}  // namespace content
