namespace NetworkLogic;

/// <summary>Replicates a character's fast-changing state: health, armour, movement and aim.</summary>
public sealed class PlayerPhotonSerialization : Component, IHealthKeeper
{
    /// <summary>After a gap in the stream a copy makes up for no more shots than these.</summary>
    private const int MOST_UNSHOWN_SHOTS = 4;

    /// <summary>Seconds for which a copy may still hear of shots that were fired before the last call.</summary>
    public const float SHOT_DELAY = 0.25f;

    /// <summary>Turns with the aim.</summary>
    [FromTemplate]
    private Node _cameraParent;

    /// <summary>In the world, metres a second or shares of it.</summary>
    public Vector3 MoveVector;
    public Vector3 LastMoveVector { get; private set; }
    public Vector3 SightDirectionCurrent;
    public float LastArmsAngle { get; private set; }

    /// <summary>Up is positive.</summary>
    public float CurrentArmsAngle;
    public float Speed;
    public bool Shooting;

    /// <summary>Counts the shots fired, going round. The flag alone doesn't tell a copy how many there were.</summary>
    public byte ShotCount;

    /// <summary>On a copy: the shots that its owner has fired and its weapon has yet to show.</summary>
    public int UnshownShots;

    /// <summary>On a copy: when it heard of its owner's last shot.</summary>
    public double LastShotTime { get; private set; }
    private bool _isShotCountKnown;
    public ReactiveParameterShort HealthPercent { get; } = new(10);
    public ReactiveParameterShort ArmorPercent { get; } = new(0);

    public Node CameraParent => _cameraParent;

    public void WriteStream(MessageWriter stream)
    {
        stream.Write(MoveVector);
        stream.Write(CurrentArmsAngle);
        stream.Write(SightDirectionCurrent);
        stream.Write(Speed);
        stream.Write(Shooting);
        stream.Write(HealthPercent.Value);
        stream.Write(ArmorPercent.Value);
        stream.Write(ShotCount);
    }

    public void ReadStream(MessageReader stream, double time)
    {
        MoveVector = stream.ReadVector3();
        CurrentArmsAngle = Math.Clamp(stream.ReadSingle(), -360, 360);
        SightDirectionCurrent = stream.ReadVector3();
        Speed = stream.ReadSingle();
        Shooting = stream.ReadBool();
        HealthPercent.Value = stream.ReadInt16();
        ArmorPercent.Value = stream.ReadInt16();
        TakeShotCount(stream.ReadByte());
    }

    private void TakeShotCount(byte count)
    {
        if (count != ShotCount)
            LastShotTime = Clock.Time;
        if (_isShotCountKnown)
            UnshownShots = Math.Clamp(UnshownShots + (sbyte)(count - ShotCount), 0, MOST_UNSHOWN_SHOTS);
        ShotCount = count;
        _isShotCountKnown = true;
    }

    /// <summary>Called every frame on the controlling client.</summary>
    public void UpdateCharacter(short health, short armor, Vector3 moveVector)
    {
        HealthPercent.Value = health;
        ArmorPercent.Value = armor;
        MoveVector = moveVector;
        SightDirectionCurrent = _cameraParent.Forward;
        float pitch = _cameraParent.LocalEuler.X;
        CurrentArmsAngle = pitch > 270 ? 360 - pitch : -pitch;
    }

    public float GetArmsAngleLerp() => LastArmsAngle += (CurrentArmsAngle - LastArmsAngle) * Smooth;

    public Vector3 GetMoveVectorLerp() => LastMoveVector += (MoveVector - LastMoveVector) * Smooth;

    private static float Smooth => Math.Clamp(Clock.Delta * 10, 0, 1);
}
