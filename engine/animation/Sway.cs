/*
 * Computes the weapon's offset and turn afresh from the animator's speed, steps, air, landing and
 * camera parameters, and keeps no state between calls. Time drives only the breathing.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>
/// Procedural weapon sway of the first-person arms: breathing, steps, turn lag, sprinting and landing.
/// </summary>
public sealed class Sway : Motion
{
    private static readonly int Gun = Pose.Channel("Gun");
    private static readonly int GunTurn = Pose.Channel("GunTurn");
    private static readonly int Steady = Animator.Hash("IsScope");
    private static readonly int Busy = Animator.Hash("StopWalking");
    private static readonly int TurnX = Animator.Hash("LerpCameraX");
    private static readonly int TurnY = Animator.Hash("LerpCameraY");

    public override float Duration => 0;
    public override IEnumerable<AnimationClip> Clips => [];

    protected internal override void Write(Animator animator, Pose pose, float time)
    {
        float speed = new Vector2(animator.Velocity.X, animator.Velocity.Z).Length(),
            calm = animator.GetBool(Steady) ? 0.06f : 1;
        // Walking sway grows to its limit of 1.3 at speed 6.5 and fades out with Air; sprinting
        // goes from 0 at 5.5 to 1 at 6.3.
        float walks = Math.Clamp(speed / 5, 0, 1.3f) * calm * (1 - animator.Air),
            sprints = Math.Clamp((speed - 5.5f) / 0.8f, 0, 1) * calm * (animator.GetBool(Busy) ? 0 : 1);
        // Smoothstep: eases both ends of the range, so 0.25 becomes about 0.16 while 0, 0.5 and 1
        // stay.
        sprints *= sprints * (3 - 2 * sprints);
        float round = animator.Steps * Tau,
            x = animator.GetFloat(TurnX),
            y = animator.GetFloat(TurnY),
            idle = (1 - Math.Min(walks, 1)) * calm;
        // Sideways sway runs once per unit of Steps and the bob twice. Landing is not scaled by
        // calm, so its jolt keeps full strength while IsScope is set.
        pose[Gun] =
            new Vector3(
                Sin(round) * 0.009f * walks + Sin(time * 0.9f) * 0.0012f * idle - x * 0.006f * calm,
                Cos(round * 2) * 0.0055f * walks
                    + Sin(time * 1.8f) * 0.0016f * idle
                    - y * 0.005f * calm
                    - animator.Landing * 0.030f
                    + animator.Air * 0.010f * calm,
                0
            )
            + new Vector3(-0.05f, -0.045f, -0.03f) * sprints;
        pose[GunTurn] =
            new Vector3(
                Cos(round * 2) * 0.5f * walks - y * 2.0f * calm + animator.Landing * 3,
                Sin(round) * 0.9f * walks + x * 2.5f * calm,
                Sin(round) * 0.8f * walks - x * 2 * calm
            )
            + new Vector3(10, -30, -8) * sprints;
    }
}
