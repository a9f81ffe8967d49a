/*
 * Computes a locomotion pose from the animator's velocity, step count, stride, air and landing
 * values, without clips. Write derives blend weights from the speed, sets the body and weapon
 * channels, then calls Step for each foot. All values are offsets from a calm stance, so at a
 * standstill on the ground the leg motion fades to zero. The phase comes from the animator, and
 * Write changes no field here.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>
/// Procedural locomotion: standing, walking and running in any direction, jumping and landing. Steps follow the
/// distance travelled, so feet don't slide.
/// </summary>
public sealed class Gait : Motion
{
    private static readonly int Hips = Pose.Channel("Hips");
    private static readonly int HipsTurn = Pose.Channel("HipsTurn");
    private static readonly int Chest = Pose.Channel("Chest");
    private static readonly int Knees = Pose.Channel("Knees");
    private static readonly int Gun = Pose.Channel("Gun");
    private static readonly int GunTurn = Pose.Channel("GunTurn");
    private static readonly int[] Foot = [Pose.Channel("FootRight"), Pose.Channel("FootLeft")];
    private static readonly int[] FootTurn = [Pose.Channel("FootRightTurn"), Pose.Channel("FootLeftTurn")];

    /// <summary>Metres that a breath lifts the chest.</summary>
    public float Breath = 0.004f;

    /// <summary>
    /// The figure's own style: forward <c>Lean</c> of the chest in degrees, hips <c>Low</c> and feet <c>Apart</c> in
    /// metres, and a multiplier of the hips' <c>Swing</c>.
    /// </summary>
    public float Lean;
    public float Low;
    public float Apart;
    public float Swing = 1;

    /// <summary>
    /// AnimatorState.Pace doesn't rescale the speed for a duration of 0.
    /// </summary>
    public override float Duration => 0;
    public override IEnumerable<AnimationClip> Clips => [];

    protected internal override void Write(Animator animator, Pose pose, float time)
    {
        Vector3 velocity = animator.Velocity;
        // The weights overlap no stage: moves is full from 1.1, while runs starts at 2.6 and is
        // full from 4.6. Halfway, at 3.6, runs is 0.5.
        float speed = new Vector2(velocity.X, velocity.Z).Length(),
            moves = Smooth(speed, 0.15f, 1.1f),
            runs = Smooth(speed, 2.6f, 4.6f),
            air = animator.Air,
            landed = animator.Landing;
        // Avoids dividing by a speed near 0. The switch to forward isn't seen, as moves is still 0
        // below 0.15.
        Vector3 way = speed > 0.05f ? new Vector3(velocity.X, 0, velocity.Z) / speed : Vector3.UnitZ;
        // Going backwards mirrors the hip turn, so the figure steps back instead of turning round.
        // For a way of (0.6, 0, -0.8) at full moves, the heading is about -20 degrees.
        bool back = way.Z < -0.3f;
        // hips turn towards the way, feet go along it
        float heading = Atan2(back ? -way.X : way.X, Abs(way.Z)) * Space.Degrees * 0.55f * moves;
        // One whole step count is a cycle of both feet. Terms with round * 2 therefore repeat once
        // per foot, those with round once per cycle.
        float round = animator.Steps % 1 * Tau,
            breath = Sin(time * 1.9f) * Breath * (1 - moves);
        float bob = Cos(round * 2) * float.Lerp(0.014f, 0.034f, runs);
        pose[Hips] = new(
            Sin(round) * 0.016f * moves * (1 - runs) * Swing,
            breath - Low + (bob - float.Lerp(0.018f, 0.045f, runs)) * moves * (1 - air) - landed * 0.13f,
            0
        );
        pose[HipsTurn] = new(
            moves * (runs * 6 * way.Z),
            heading + Sin(round) * float.Lerp(5, 9, runs) * moves,
            -way.X * 4 * moves - Cos(round) * 2.5f * moves * Swing
        );
        // The chest turns against the hips, by -17 degrees for a heading of 20, and sways in the
        // opposite sense.
        pose[Chest] = new(
            Lean + moves * (2 + runs * 9) * way.Z + landed * 14 + air * 4 + breath * 150,
            -heading * 0.85f - Sin(round) * float.Lerp(6, 13, runs) * moves,
            way.X * 3 * moves + Cos(round) * 1.5f * moves * Swing
        );
        pose[Gun] = new(
            Sin(round) * 0.012f * moves * (1 + runs),
            Cos(round * 2) * -0.010f * moves * (1 + runs) - air * 0.02f,
            0
        );
        pose[GunTurn] = new(Cos(round * 2) * 1.5f * runs, Sin(round) * 3 * runs, 0);
        pose[Knees] = new(landed * 0.3f, 0, 0);
        for (int side = 0; side < 2; side++)
        {
            // The feet are half a cycle apart.
            Step(pose, side, animator.Steps + side * 0.5f, way, heading, moves, runs, air, animator.Stride);
            // Must follow Step, which assigns the channel and would overwrite the addition.
            pose[Foot[side]] += new Vector3(side == 0 ? Apart : -Apart, 0, 0);
        }
    }

    private static void Step(
        Pose pose,
        int side,
        float steps,
        Vector3 way,
        float heading,
        float moves,
        float runs,
        float air,
        float stride
    )
    {
        // The foot is on the ground for 60% of the cycle when walking and 36% when running; below
        // 50%, there are moments with both feet up.
        float phase = steps - Floor(steps),
            ground = float.Lerp(0.60f, 0.36f, runs),
            half = Min(stride * ground / 2, 0.40f),
            outward = side == 0 ? 1 : -1;
        float along,
            lift,
            pitch;
        if (phase < ground)
        {
            float t = phase / ground;
            // Goes evenly from half ahead to half behind. With a stride of 1 at a walk, half is
            // 0.30 and the foot moves back 0.60, the part of the stride covered meanwhile.
            along = half * (1 - 2 * t);
            lift = Smooth(t, 0.72f, 1) * float.Lerp(0.05f, 0.09f, runs);
            pitch = float.Lerp(-14, 0, Smooth(t, 0, 0.2f)) + Smooth(t, 0.65f, 1) * float.Lerp(26, 40, runs);
        }
        else
        {
            // The swing starts with the position, lift and pitch that the ground phase ends with,
            // and ends with those it starts with. Changing a number in one branch alone makes the
            // foot jump.
            float t = (phase - ground) / (1 - ground),
                ease = t * t * (3 - 2 * t);
            along = half * (2 * ease - 1) - Sin(t * PI) * runs * 0.10f * (1 - t);
            // The exponent puts the peak of the sine early, at t of about 0.4.
            lift =
                Sin(Pow(t, 0.75f) * PI) * float.Lerp(0.09f, 0.30f, runs)
                + (1 - t) * (1 - t) * float.Lerp(0.05f, 0.09f, runs);
            pitch = float.Lerp(float.Lerp(26, 40, runs), -14, ease) + Sin(t * PI) * runs * 26 * (1 - t);
        }
        // from the calm stance to under the hips
        Vector3 stance = side == 0 ? new(0.145f, 0, -0.11f) : new(-0.125f, 0, 0.12f),
            under = new(outward * float.Lerp(0.095f, 0.075f, runs), 0, 0);
        // Subtracting the stance turns a position under the hips into the offset that the channel
        // expects. Sideways steps are shortened to 75%.
        Vector3 step = under - stance + way * along * new Vector3(0.75f, 1, 1) + new Vector3(0, lift, 0);
        if (way.Z < 0)
            pitch *= 0.4f;
        Vector3 jump =
            under - stance + (side == 0 ? new Vector3(0.02f, 0.16f, -0.16f) : new Vector3(-0.02f, 0.27f, 0.14f));
        // At air 1 only the jump pose remains; at air 0 and moves 0 the offset is zero.
        pose[Foot[side]] = Vector3.Lerp(step * moves, jump, air);
        pose[FootTurn[side]] = Vector3.Lerp(
            new Vector3(pitch, heading - (side == 0 ? 20 : -2), 0) * moves,
            new Vector3(side == 0 ? 38 : 18, 0, 0),
            air
        );
    }

    private static float Smooth(float value, float from, float to)
    {
        // Clamping keeps the result within 0 to 1, and the curve is flat at both ends: a quarter
        // of the way gives about 0.16. The two limits must differ.
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
