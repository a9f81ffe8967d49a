/*
 * Poses the figure anew on each Apply, working outwards in the rig's own space: hips, chest, head
 * and shoulders, then the weapon and the hands on it. Arms and legs come last, because Bend finds
 * an elbow or knee between a joint on the body and a wrist or ankle that is already placed. The
 * nodes are looked up on the first Apply and kept. Constants added to the channels give the
 * resting stance, since an unwritten channel reads as zero.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The rig of a figure of fifteen rigid parts. They are siblings, but hands hang on forearms and feet on shins.
/// Channels besides the hands': "Hips", "HipsTurn", "Chest" and "Head" (rotations), "FootRight", "FootRightTurn" and
/// their left twins, "ElbowRight", "ElbowLeft", "Knees" (x: outwards), "Aim" (pitches head and weapon) and "Loose" (x:
/// head and weapon follow the chest instead of keeping level).
/// </summary>
public sealed class Humanoid : HandRig
{
    private static readonly int HipsAt = Pose.Channel("Hips");
    private static readonly int HipsTurn = Pose.Channel("HipsTurn");
    private static readonly int ChestTurn = Pose.Channel("Chest");
    private static readonly int HeadTurn = Pose.Channel("Head");
    private static readonly int Knees = Pose.Channel("Knees");
    private static readonly int AimTurn = Pose.Channel("Aim");
    private static readonly int Loose = Pose.Channel("Loose");
    /// <summary>
    /// In these arrays and in _sides, index 0 is right and 1 is left; Arm and Leg take that index
    /// as their number.
    /// </summary>
    private static readonly int[] FootAt = [Pose.Channel("FootRight"), Pose.Channel("FootLeft")];
    private static readonly int[] FootTurn = [Pose.Channel("FootRightTurn"), Pose.Channel("FootLeftTurn")];
    private static readonly int[] Elbow = [Pose.Channel("ElbowRight"), Pose.Channel("ElbowLeft")];
    private const float Thigh = 0.42f;
    private const float Shin = 0.405f;
    private const float UpperArm = 0.285f;
    private const float Forearm = 0.25f;

    /// <summary>Multiplier of the width of shoulders, hips and hit boxes.</summary>
    public float Width = 1;

    private sealed class Side
    {
        public readonly Node UpperArm;
        public readonly Node Forearm;
        public readonly Node Hand;
        public readonly Node Thigh;
        public readonly Node Shin;
        public readonly Node Foot;

        public Side(Humanoid of, string name)
        {
            UpperArm = of.Part("UpperArm" + name);
            Forearm = of.Part("Forearm" + name);
            Thigh = of.Part("Thigh" + name);
            Shin = of.Part("Shin" + name);
            // Hand and foot hang on the forearm and shin nodes, so those must be assigned first.
            Hand = of.Part("Hand" + name, Forearm);
            Foot = of.Part("Foot" + name, Shin);
        }
    }

    private Node _hips = null!;
    private Node _chest = null!;
    private Node _head = null!;
    private Side[]? _sides;

    protected override void OnWake()
    {
        if (Width == 1)
            return;
        // Widens the colliders in place, so Width must be set beforehand and a second run would
        // widen them again. Boxes keep their height.
        foreach (SolidCollider part in Node.GetAllBelow<SolidCollider>(inactive: true))
            if (part is BoxCollider box)
                box.Size *= new Vector3(Width, 1, Width);
            else if (part is CapsuleCollider limb)
                limb.Radius *= Width;
    }

    protected internal override void Apply(Animator animator, Pose pose)
    {
        if (_sides is null)
        {
            _hips = Part("Hips");
            _chest = Part("Chest");
            _head = Part("Head");
            _sides = [new(this, "Right"), new(this, "Left")];
            WeaponPoint(_sides[0].Hand, left: false);
            WeaponPoint(_sides[1].Hand, left: true);
        }
        Place hips = new(
            new Vector3(0, 0.905f, 0) + pose[HipsAt],
            Space.Rotation(pose[HipsTurn] + new Vector3(0, 13, 0))
        );
        Place chest = new(
            hips.To(new Vector3(0, 0.10f, 0)),
            hips.Turn * Space.Rotation(pose[ChestTurn] + new Vector3(6, 15, 0))
        );
        // alive, head and weapon keep level however the body moves
        Quaternion level = Quaternion.Slerp(Quaternion.Identity, chest.Turn, pose[Loose].X),
            aim = level * Space.Rotation(pose[AimTurn]);
        Place head = new(
            chest.To(new Vector3(0, 0.475f, -0.005f)),
            aim * Space.Rotation(pose[HeadTurn] + new Vector3(2, 3, 5))
        );
        if (animator.LookWeight > 0)
        {
            // A direction needs only the node's rotation undone to pass from the world into the
            // rig's space, where head.Turn is given. A LookWeight of 1 replaces the animated turn,
            // 0.5 goes halfway.
            Vector3 way = Vector3.Transform(animator.LookAt - Node.ToWorld(head.At), Quaternion.Inverse(Node.Rotation));
            head = head with { Turn = Quaternion.Slerp(head.Turn, Space.LookRotation(way), animator.LookWeight) };
        }
        // The position comes from the chest but the rotation from aim, so the Aim channel swings
        // the weapon about this point and the hands follow it.
        Place shoulders = new(chest.To(new Vector3(0, 0.40f, 0)), aim);
        Place gun = shoulders.To(
            new Place(new Vector3(0.100f, -0.050f, 0.265f) + pose[GunAt], Space.Rotation(pose[GunTurn]))
        );
        Set(_hips, hips);
        Set(_chest, chest);
        Set(_head, head);
        Arm(0, chest, shoulders, RightHand(gun), pose);
        Arm(1, chest, shoulders, LeftHand(gun, shoulders, new(-0.30f, -0.52f, 0.08f), pose, animator), pose);
        Leg(0, hips, pose);
        Leg(1, hips, pose);
    }

    private void Arm(int number, Place chest, Place shoulders, Place hand, Pose pose)
    {
        Side side = _sides![number];
        float way = number == 0 ? 1 : -1;
        Vector3 shoulder = chest.To(new Vector3(way * 0.218f * Width, 0.392f, 0)),
            wrist = hand.To(new Vector3(way, 1, 1) * Wrist),
            wanted = wrist;
        // Bend takes the wrist by reference and may move it. The difference from wanted then
        // shifts the hand too, which keeps it joined to the forearm. The last point lies in the
        // frame of shoulders, so it follows the aim.
        Vector3 elbow = Bend(
            shoulder,
            ref wrist,
            UpperArm,
            Forearm,
            shoulders.To(
                (number == 0 ? new Vector3(0.62f, -0.62f, -0.22f) : new Vector3(-0.45f, -0.80f, 0.08f))
                    + pose[Elbow[number]]
            )
        );
        Place forearm = Bone(elbow, wrist, Vector3.Transform(new(way * 0.2f, 0.3f, 0.3f), chest.Turn));
        Set(side.UpperArm, Bone(shoulder, elbow, Vector3.Transform(new(way * 0.2f, 0.2f, 0.4f), chest.Turn)));
        Set(side.Forearm, forearm);
        Set(side.Hand, (hand with { At = hand.At + wrist - wanted }).Within(forearm));
    }

    private void Leg(int number, Place hips, Pose pose)
    {
        Side side = _sides![number];
        float way = number == 0 ? 1 : -1;
        Vector3 hip = hips.To(new Vector3(way * 0.092f * Width, -0.05f, 0)),
            turn = pose[FootTurn[number]] + new Vector3(0, number == 0 ? 24 : -6, 0);
        // The ankle is not passed through hips, so the foot stays planted while the hips sway or
        // sink, and the knee makes up the difference.
        Vector3 ankle =
            (number == 0 ? new Vector3(0.145f * Width, 0.085f, -0.11f) : new Vector3(-0.125f * Width, 0.085f, 0.12f))
            + pose[FootAt[number]];
        // The knee faces between the hips and the foot's yaw: at rest, 13 and 24 degrees give
        // about 18 for the right leg. The factor 0.8 leaves a length of at least 0.2 even if the
        // two point opposite ways, so the sum can be normalised.
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Space.Rotation(0, turn.Y, 0)),
            front = Space.Normal(Vector3.Transform(Vector3.UnitZ, hips.Turn) + ahead * 0.8f);
        Vector3 knee = Bend(
            hip,
            ref ankle,
            Thigh,
            Shin,
            hip + front * 2 + Vector3.Transform(new(way * (0.14f + pose[Knees].X), 0, 0), hips.Turn)
        );
        Set(side.Thigh, Bone(hip, knee, front));
        Place shin = Bone(knee, ankle, front);
        Set(side.Shin, shin);
        // The foot's origin is the ankle itself, so it needs no shift like the hand's when Bend
        // moves it.
        Set(side.Foot, new Place(ankle, Space.Rotation(turn)).Within(shin));
    }
}
