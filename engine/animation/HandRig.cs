using System.Numerics;

namespace Engine;

/// <summary>
/// Base rig of figures and first-person arms: the right hand holds a weapon, the left supports it or is free. All
/// channels are offsets from a calm ready posture, so a clip holds only what differs. "Gun" and "GunTurn": the weapon,
/// relative to the shoulders (to the eye for first-person arms). "Left" and "LeftTurn": the left hand, relative to the
/// weapon, or to the shoulders as "Free" goes to 1.
/// </summary>
public abstract class HandRig : Rig
{
    private protected static readonly int GunAt = Pose.Channel("Gun");
    private protected static readonly int GunTurn = Pose.Channel("GunTurn");
    private protected static readonly int LeftAt = Pose.Channel("Left");
    private protected static readonly int LeftTurn = Pose.Channel("LeftTurn");
    private protected static readonly int Free = Pose.Channel("Free");
    private protected static readonly int Reach = Pose.Channel("Reach");
    private static readonly int LeftHandReach = Animator.Hash("LeftHandReach");

    /// <summary>The hand on a grip that leans 17 degrees, seen from the weapon.</summary>
    private static readonly Quaternion GripTurn = Space.Rotation(17, 0, 0);
    private static readonly Vector3 GripAt = new(0, -0.040f, -0.014f);

    /// <summary>The left hand under a barrel.</summary>
    private static readonly Quaternion UnderTurn = Space.Rotation(0, 0, 123) * Space.Rotation(90, 0, 0);
    private static readonly Vector3 UnderAt = new(0, 0.036f, 0.345f);

    /// <summary>Where the wrist is, seen from a right hand.</summary>
    private protected static readonly Vector3 Wrist = new(0.044f, -0.010f, -0.085f);

    private protected readonly record struct Place(Vector3 At, Quaternion Turn)
    {
        public Vector3 To(Vector3 point) => At + Vector3.Transform(point, Turn);

        public Place To(Place inner) => new(To(inner.At), Turn * inner.Turn);

        public Place Within(Place outer)
        {
            Quaternion back = Quaternion.Inverse(outer.Turn);
            return new(Vector3.Transform(At - outer.At, back), back * Turn);
        }

        public static Place Mix(Place a, Place b, float part) =>
            part <= 0 ? a
            : part >= 1 ? b
            : new(Vector3.Lerp(a.At, b.At, part), Quaternion.Slerp(a.Turn, b.Turn, part));
    }

    private protected Node Part(string name, Node? above = null) =>
        Node.Find(name) ?? new Node(name, above ?? Node) { Layer = Node.Layer };

    private protected static void Set(Node node, Place place)
    {
        node.LocalPosition = place.At;
        node.LocalRotation = place.Turn;
    }

    /// <summary>Weapons hang on this node, with their origin between grip and barrel and the muzzle ahead.</summary>
    private protected Node WeaponPoint(Node hand, bool left)
    {
        Node point =
            Node.Find(left ? "WeaponPointLeft" : "WeaponPointRight")
            ?? new Node(left ? "WeaponPointLeft" : "WeaponPointRight", hand) { Layer = Node.Layer };
        Quaternion back = Quaternion.Inverse(GripTurn);
        Set(point, new(Vector3.Transform(-GripAt, back), back));
        return point;
    }

    /// <summary>Copies the "Reach" channel to the parameter that weights the left hand's IK on the weapon.</summary>
    protected internal override void WriteParameters(Animator animator, Pose pose) =>
        animator.SetFloat(LeftHandReach, pose[Reach].X);

    private protected Place RightHand(Place gun) => gun.To(new Place(GripAt, GripTurn));

    private protected Place LeftHand(Place gun, Place shoulders, Vector3 freeAt, Pose pose, Animator animator)
    {
        Quaternion turn = Space.Rotation(pose[LeftTurn]);
        Place onGun = gun.To(new Place(UnderAt + pose[LeftAt], turn * UnderTurn)),
            free = shoulders.To(new Place(freeAt + pose[LeftAt], turn));
        Place hand = Place.Mix(onGun, free, pose[Free].X);
        float weight = animator.HandPlaceWeight[(int)Hand.Left];
        if (weight <= 0)
            return hand;
        Place goal = new(
            Node.ToLocal(animator.HandPlace[(int)Hand.Left]),
            Quaternion.Inverse(Node.Rotation) * animator.HandTurn[(int)Hand.Left]
        );
        return Place.Mix(hand, goal, weight);
    }

    /// <summary>The transform of a bone at <c>a</c> whose -y axis points to <c>b</c>.</summary>
    private protected static Place Bone(Vector3 a, Vector3 b, Vector3 front)
    {
        Vector3 y = Space.Normal(a - b),
            x = Space.Normal(Vector3.Cross(y, front)),
            z = Vector3.Cross(x, y);
        return new(
            a,
            Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1))
        );
    }

    /// <summary>
    /// Two-bone IK: the middle joint between <c>a</c> and <c>b</c>, bent towards a point. Pulls <c>b</c> in if out of
    /// reach.
    /// </summary>
    private protected static Vector3 Bend(Vector3 a, ref Vector3 b, float upper, float lower, Vector3 towards)
    {
        Vector3 way = b - a;
        float length = way.Length(),
            most = (upper + lower) * 0.998f;
        if (length > most)
        {
            way *= most / length;
            b = a + way;
            length = most;
        }
        Vector3 along = way / MathF.Max(length, 0.001f),
            side = towards - a;
        side -= along * Vector3.Dot(side, along);
        float on = (upper * upper - lower * lower + length * length) / (2 * MathF.Max(length, 0.001f));
        return a + along * on + Space.Normal(side) * MathF.Sqrt(MathF.Max(0, upper * upper - on * on));
    }
}

/// <summary>The rig of the first-person hands and sleeves. Its node is at the eye.</summary>
public sealed class OwnArms : HandRig
{
    private Node? _right;
    private Node? _left;
    private Node _rightSleeve = null!;
    private Node _leftSleeve = null!;

    protected internal override void Apply(Animator animator, Pose pose)
    {
        if (_right is null || _left is null)
        {
            _right = Part("HandRight");
            _left = Part("HandLeft");
            _rightSleeve = Part("ForearmRight");
            _leftSleeve = Part("ForearmLeft");
            WeaponPoint(_right, left: false);
            WeaponPoint(_left, left: true);
        }
        Place eye = new(default, Quaternion.Identity);
        Place gun = new(
            new Vector3(0.160f, -0.150f, 0.68f) + pose[GunAt],
            Space.Rotation(pose[GunTurn] + new Vector3(-2, -3.2f, -3))
        );
        Place right = RightHand(gun),
            left = LeftHand(gun, eye, new(-0.30f, -0.40f, 0.45f), pose, animator);
        Set(_right, right);
        Set(_left, left);
        Sleeve(_rightSleeve, right.To(Wrist), new(0.34f, -0.40f, 0.34f));
        Sleeve(_leftSleeve, left.To(Wrist * new Vector3(-1, 1, 1)), new(-0.12f, -0.52f, 0.50f));
    }

    private static void Sleeve(Node sleeve, Vector3 wrist, Vector3 elbow) =>
        Set(sleeve, Bone(wrist, elbow, Vector3.UnitY));
}
