#pragma once

#include "host/scene/object.h"

// The room in which Putrid wakes up and chases the hero. Each function builds the contents of one object that
// the stage's description names.
namespace content {

// Builds the coffin, and also the bridge and the shutter, which disappear when the chase begins.
void DressCoffin(host::Object& actor);
void DressLastLift(host::Object& actor);
void DressForks(host::Object& root);  // forks that come out of the ground together with Putrid
void DressChaser(host::Object& boss);
void DressChasersBullet(host::Object& bullet);
// Hides the rice cooker at the lift during the chase. Otherwise the hero could save there, and after his
// death he would wake up far from where the chase begins.
void DressCookerAtLift(host::Object& cooker);

}  // namespace content
