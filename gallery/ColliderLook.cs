/*
 * Builds one mesh from the box, sphere and capsule colliders on its node when it wakes, and adds a
 * renderer that shows it. Colliders added or changed later are not followed, and a headless game
 * builds nothing.
 */
namespace Grimwall;

// What moves in the scene "PhysicsYard", where physics and ways can be watched.

/// <summary>Shows the colliders of its node as solids.</summary>
public sealed class ColliderLook : Component
{
    public Color Color = "#CDB68C";

    protected override void OnWake()
    {
        if (App.IsHeadless)
            return;
        var mesh = new MeshBuilder();
        foreach (Collider collider in Node.Components.OfType<Collider>())
        {
            Vector3 c = collider.Center;
            if (collider is BoxCollider box)
                mesh.Box(Color, c.X, c.Y, c.Z, box.Size.X, box.Size.Y, box.Size.Z, 0.02f);
            else if (collider is SphereCollider ball)
                mesh.Ball(Color, c.X, c.Y, c.Z, 2 * ball.Radius, 2 * ball.Radius, 2 * ball.Radius);
            else if (collider is CapsuleCollider capsule)
            {
                // Half the distance between the centres of the round ends. A capsule of height 2
                // and radius 0.5 gets balls at 0.5 above and below its centre, which together
                // reach the full height.
                Vector3 straight = new(0, capsule.Height / 2 - capsule.Radius, 0);
                mesh.Bar(Color, c - straight, c + straight, capsule.Radius);
                foreach (Vector3 end in (Vector3[])[c - straight, c + straight])
                    mesh.Ball(Color, end.X, end.Y, end.Z, 2 * capsule.Radius, 2 * capsule.Radius, 2 * capsule.Radius);
            }
        }
        Node.Add<MeshRenderer>(r => r.Mesh = mesh.Build(Node.Name));
    }
}
