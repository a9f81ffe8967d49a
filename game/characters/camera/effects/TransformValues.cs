/*
 * Carries a position and a rotation offset from one camera effect to the next, starting without
 * rotation when only a position is given.
 */
namespace CharacterPrefabSystem;

public struct TransformValues(Vector3 position, Quaternion rotation)
{
    public Vector3 position = position;
    public Quaternion rotation = rotation;

    public TransformValues(Vector3 position)
        : this(position, Quaternion.Identity) { }

    public override readonly string ToString() => $"pos:{position} rot:{Space.Euler(rotation)}";
}
