/*
 * Names the effects that CameraEffectsController looks up; PlayAnimationEffect also passes the
 * number to the animator.
 */
namespace CharacterPrefabSystem;

public enum CameraAnimationType
{
    EXPLOSION_DAMAGE = 1,
    EXPLOSION_NEAR = 2,
    SHOOT_ANIMATION = 3,
    KILL_OTHER = 4,
    MOVE = 5,
    DEAD_PLAYER = 6,
    GROUNDED = 7,
    RECOIL = 9,
    RECOIL_ROTATION = 10,
}
