/*
 * Looks up a head's small image, taken from the frame that the first pose in Character::partFrames
 * uses.
 */
#include "actors/PartTemplate.h"

#include "actors/Character.h"
#include "actors/Templates.h"

int PartTemplate::FaceOf(int headPart) {
    if (!Templates::partTemplates.Has(headPart)) return -1;
    const Ref<PartTemplate> &part = Templates::partTemplates[headPart];
    const int frame = Character::partFrames[0].head.frame;
    return part && part->frames.Has(frame) ? part->frames[frame].imageId : -1;
}
