using System.Numerics;

namespace Engine;

/// Base rig of figures and first-person arms: the right hand holds a weapon, the left supports it or is free.
/// All channels are offsets from a calm ready posture, so a clip holds only what differs.
/// "Gun" and "GunTurn": the weapon, relative to the shoulders (to the eye for first-person arms).
/// "Left" and "LeftTurn": the left hand, relative to the weapon, or to the shoulders as "Free" goes to 1.
public abstract class HandRig : Rig
{
    private protected static readonly int GunAt = Pose.Channel("Gun"), GunTurn = Pose.Channel("GunTurn"), LeftAt = Pose.Channel("Left"), LeftTurn = Pose.Channel("LeftTurn"),
        Free = Pose.Channel("Free"), Reach = Pose.Channel("Reach");
    private static readonly int LeftHandReach = Animator.Hash("LeftHandReach");

    /// The hand on a grip that leans 17 degrees, seen from the weapon.
    private static readonly Quaternion GripTurn = Space.Rotation(17, 0, 0);
    private static readonly Vector3 GripAt = new(0, -0.040f, -0.014f);
    /// The left hand under a barrel.
    private static readonly Quaternion UnderTurn = Space.Rotation(0, 0, 123) * Space.Rotation(90, 0, 0);
    private static readonly Vector3 UnderAt = new(0, 0.036f, 0.345f);
    /// Where the wrist is, seen from a right hand.
    private protected static readonly Vector3 Wrist = new(0.044f, -0.010f, -0.085f);

    private protected readonly record struct Place(Vector3 At, Quaternion Turn)
    {
        public Vector3 To(Vector3 point) => At + Vector3.Transform(point, Turn);
        public Place To(Place inner) => new(To(inner.At), Turn * inner.Turn);
        public Place Within(Place outer) { Quaternion back = Quaternion.Inverse(outer.Turn); return new(Vector3.Transform(At - outer.At, back), back * Turn); }
        public static Place Mix(Place a, Place b, float part) => part <= 0 ? a : part >= 1 ? b : new(Vector3.Lerp(a.At, b.At, part), Quaternion.Slerp(a.Turn, b.Turn, part));
    }

    private protected Node Part(string name, Node? above = null) => Node.Find(name) ?? new Node(name, above ?? Node) { Layer = Node.Layer };
    private protected static void Set(Node node, Place place) => (node.LocalPosition, node.LocalRotation) = (place.At, place.Turn);

    /// Weapons hang on this node, with their origin between grip and barrel and the muzzle ahead.
    private protected Node WeaponPoint(Node hand, bool left)
    {
        Node point = Node.Find(left ? "WeaponPointLeft" : "WeaponPointRight") ?? new Node(left ? "WeaponPointLeft" : "WeaponPointRight", hand) { Layer = Node.Layer };
        Quaternion back = Quaternion.Inverse(GripTurn);
        Set(point, new(Vector3.Transform(-GripAt, back), back));
        return point;
    }

    /// Copies the "Reach" channel to the parameter that weights the left hand's IK on the weapon.
    protected internal override void WriteParameters(Animator animator, Pose pose) => animator.SetFloat(LeftHandReach, pose[Reach].X);

    private protected Place RightHand(Place gun) => gun.To(new Place(GripAt, GripTurn));
    private protected Place LeftHand(Place gun, Place shoulders, Vector3 freeAt, Pose pose, Animator animator)
    {
        Quaternion turn = Space.Rotation(pose[LeftTurn]);
        Place onGun = gun.To(new Place(UnderAt + pose[LeftAt], turn * UnderTurn)), free = shoulders.To(new Place(freeAt + pose[LeftAt], turn));
        Place hand = Place.Mix(onGun, free, pose[Free].X);
        float weight = animator.HandPlaceWeight[(int)Hand.Left];
        if (weight <= 0) return hand;
        Place goal = new(Node.ToLocal(animator.HandPlace[(int)Hand.Left]), Quaternion.Inverse(Node.Rotation) * animator.HandTurn[(int)Hand.Left]);
        return Place.Mix(hand, goal, weight);
    }

    /// The transform of a bone at `a` whose -y axis points to `b`.
    private protected static Place Bone(Vector3 a, Vector3 b, Vector3 front)
    {
        Vector3 y = Space.Normal(a - b), x = Space.Normal(Vector3.Cross(y, front)), z = Vector3.Cross(x, y);
        return new(a, Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }
    /// Two-bone IK: the middle joint between `a` and `b`, bent towards a point. Pulls `b` in if out of reach.
    private protected static Vector3 Bend(Vector3 a, ref Vector3 b, float upper, float lower, Vector3 towards)
    {
        Vector3 way = b - a;
        float length = way.Length(), most = (upper + lower) * 0.998f;
        if (length > most) { way *= most / length; b = a + way; length = most; }
        Vector3 along = way / MathF.Max(length, 0.001f), side = towards - a;
        side -= along * Vector3.Dot(side, along);
        float on = (upper * upper - lower * lower + length * length) / (2 * MathF.Max(length, 0.001f));
        return a + along * on + Space.Normal(side) * MathF.Sqrt(MathF.Max(0, upper * upper - on * on));
    }
}

/// The rig of a figure of fifteen rigid parts. They are siblings, but hands hang on forearms and feet on shins.
/// Channels besides the hands': "Hips", "HipsTurn", "Chest" and "Head" (rotations),
/// "FootRight", "FootRightTurn" and their left twins, "ElbowRight", "ElbowLeft", "Knees" (x: outwards),
/// "Aim" (pitches head and weapon) and "Loose" (x: head and weapon follow the chest instead of keeping level).
public sealed class Humanoid : HandRig
{
    private static readonly int HipsAt = Pose.Channel("Hips"), HipsTurn = Pose.Channel("HipsTurn"), ChestTurn = Pose.Channel("Chest"), HeadTurn = Pose.Channel("Head"), Knees = Pose.Channel("Knees"),
        AimTurn = Pose.Channel("Aim"), Loose = Pose.Channel("Loose");
    private static readonly int[] FootAt = [Pose.Channel("FootRight"), Pose.Channel("FootLeft")], FootTurn = [Pose.Channel("FootRightTurn"), Pose.Channel("FootLeftTurn")],
        Elbow = [Pose.Channel("ElbowRight"), Pose.Channel("ElbowLeft")];
    private const float Thigh = 0.42f, Shin = 0.405f, UpperArm = 0.285f, Forearm = 0.25f;

    /// Multiplier of the width of shoulders, hips and hit boxes.
    public float Width = 1;

    private sealed class Side
    {
        public readonly Node UpperArm, Forearm, Hand, Thigh, Shin, Foot;
        public Side(Humanoid of, string name)
        {
            (UpperArm, Forearm, Thigh, Shin) = (of.Part("UpperArm" + name), of.Part("Forearm" + name), of.Part("Thigh" + name), of.Part("Shin" + name));
            (Hand, Foot) = (of.Part("Hand" + name, Forearm), of.Part("Foot" + name, Shin));
        }
    }
    private Node _hips = null!, _chest = null!, _head = null!;
    private Side[]? _sides;

    protected override void OnWake()
    {
        if (Width == 1) return;
        foreach (SolidCollider part in Node.GetAllBelow<SolidCollider>(inactive: true))
            if (part is BoxCollider box) box.Size *= new Vector3(Width, 1, Width);
            else if (part is CapsuleCollider limb) limb.Radius *= Width;
    }

    protected internal override void Apply(Animator animator, Pose pose)
    {
        if (_sides is null)
        {
            (_hips, _chest, _head, _sides) = (Part("Hips"), Part("Chest"), Part("Head"), [new(this, "Right"), new(this, "Left")]);
            WeaponPoint(_sides[0].Hand, left: false);
            WeaponPoint(_sides[1].Hand, left: true);
        }
        Place hips = new(new Vector3(0, 0.905f, 0) + pose[HipsAt], Space.Rotation(pose[HipsTurn] + new Vector3(0, 13, 0)));
        Place chest = new(hips.To(new Vector3(0, 0.10f, 0)), hips.Turn * Space.Rotation(pose[ChestTurn] + new Vector3(6, 15, 0)));
        // alive, head and weapon keep level however the body moves
        Quaternion level = Quaternion.Slerp(Quaternion.Identity, chest.Turn, pose[Loose].X), aim = level * Space.Rotation(pose[AimTurn]);
        Place head = new(chest.To(new Vector3(0, 0.475f, -0.005f)), aim * Space.Rotation(pose[HeadTurn] + new Vector3(2, 3, 5)));
        if (animator.LookWeight > 0)
        {
            Vector3 way = Vector3.Transform(animator.LookAt - Node.ToWorld(head.At), Quaternion.Inverse(Node.Rotation));
            head = head with { Turn = Quaternion.Slerp(head.Turn, Space.LookRotation(way), animator.LookWeight) };
        }
        Place shoulders = new(chest.To(new Vector3(0, 0.40f, 0)), aim);
        Place gun = shoulders.To(new Place(new Vector3(0.100f, -0.050f, 0.265f) + pose[GunAt], Space.Rotation(pose[GunTurn])));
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
        Vector3 shoulder = chest.To(new Vector3(way * 0.218f * Width, 0.392f, 0)), wrist = hand.To(new Vector3(way, 1, 1) * Wrist), wanted = wrist;
        Vector3 elbow = Bend(shoulder, ref wrist, UpperArm, Forearm, shoulders.To((number == 0 ? new Vector3(0.62f, -0.62f, -0.22f) : new Vector3(-0.45f, -0.80f, 0.08f)) + pose[Elbow[number]]));
        Place forearm = Bone(elbow, wrist, Vector3.Transform(new(way * 0.2f, 0.3f, 0.3f), chest.Turn));
        Set(side.UpperArm, Bone(shoulder, elbow, Vector3.Transform(new(way * 0.2f, 0.2f, 0.4f), chest.Turn)));
        Set(side.Forearm, forearm);
        Set(side.Hand, (hand with { At = hand.At + wrist - wanted }).Within(forearm));
    }
    private void Leg(int number, Place hips, Pose pose)
    {
        Side side = _sides![number];
        float way = number == 0 ? 1 : -1;
        Vector3 hip = hips.To(new Vector3(way * 0.092f * Width, -0.05f, 0)), turn = pose[FootTurn[number]] + new Vector3(0, number == 0 ? 24 : -6, 0);
        Vector3 ankle = (number == 0 ? new Vector3(0.145f * Width, 0.085f, -0.11f) : new Vector3(-0.125f * Width, 0.085f, 0.12f)) + pose[FootAt[number]];
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Space.Rotation(0, turn.Y, 0)), front = Space.Normal(Vector3.Transform(Vector3.UnitZ, hips.Turn) + ahead * 0.8f);
        Vector3 knee = Bend(hip, ref ankle, Thigh, Shin, hip + front * 2 + Vector3.Transform(new(way * (0.14f + pose[Knees].X), 0, 0), hips.Turn));
        Set(side.Thigh, Bone(hip, knee, front));
        Place shin = Bone(knee, ankle, front);
        Set(side.Shin, shin);
        Set(side.Foot, new Place(ankle, Space.Rotation(turn)).Within(shin));
    }
}

/// The rig of the first-person hands and sleeves. Its node is at the eye.
public sealed class OwnArms : HandRig
{
    private Node? _right, _left;
    private Node _rightSleeve = null!, _leftSleeve = null!;

    protected internal override void Apply(Animator animator, Pose pose)
    {
        if (_right is null || _left is null)
        {
            (_right, _left, _rightSleeve, _leftSleeve) = (Part("HandRight"), Part("HandLeft"), Part("ForearmRight"), Part("ForearmLeft"));
            WeaponPoint(_right, left: false);
            WeaponPoint(_left, left: true);
        }
        Place eye = new(default, Quaternion.Identity);
        Place gun = new(new Vector3(0.160f, -0.150f, 0.68f) + pose[GunAt], Space.Rotation(pose[GunTurn] + new Vector3(-2, -3.2f, -3)));
        Place right = RightHand(gun), left = LeftHand(gun, eye, new(-0.30f, -0.40f, 0.45f), pose, animator);
        Set(_right, right);
        Set(_left, left);
        Sleeve(_rightSleeve, right.To(Wrist), new(0.34f, -0.40f, 0.34f));
        Sleeve(_leftSleeve, left.To(Wrist * new Vector3(-1, 1, 1)), new(-0.12f, -0.52f, 0.50f));
    }
    private static void Sleeve(Node sleeve, Vector3 wrist, Vector3 elbow) => Set(sleeve, Bone(wrist, elbow, Vector3.UnitY));
}
