#pragma once

#include "host/scene/object.h"

// The room in which the putrid one wakes up and chases the hero. Each function makes one object of its
// stage's description.
namespace content {

void DressCoffin(host::Object& actor);  // with all that the room loses when he wakes: the bridge, the shutter
void DressLastLift(host::Object& actor);
void DressForks(host::Object& root);  // that come out of the ground with him
void DressChaser(host::Object& boss);
void DressChasersBullet(host::Object& bullet);
// Saves nobody in the chase: he would wake far from where it begins.
void DressCookerAtLift(host::Object& cooker);

}  // namespace content
