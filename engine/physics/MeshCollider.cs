/*
 * Turns a triangle mesh into physics facets, one for each triangle, attached to a body or, without
 * one, to Physics.Ground. SetMesh only stores the arrays and marks the placement as stale.
 * AttachShapes compares placement, layer and body with the last ones and rebuilds the facets if
 * any of them differ. The facet list also tells whether the collider is placed.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A triangle mesh collider, for ground that boxes can't form. Never a trigger. Each triangle is hit only from the side
/// to which (b - a) x (c - a) points.
/// </summary>
[Dormant("No map has ground made of triangles.")]
public sealed class MeshCollider : Collider
{
    private Vector3[] _vertices = [];
    private int[] _indices = [];
    private readonly List<Facet> _facets = [];
    private Matrix4x4 _matrix;
    private int _layer;

    public Mesh Mesh
    {
        set => SetMesh(Array.ConvertAll(value.Vertices, v => v.Position), value.Indices);
    }

    public void SetMesh(Vector3[] vertices, int[] indices)
    {
        _vertices = vertices;
        _indices = indices;
        // No node has an all-zero matrix, so the next AttachShapes rebuilds even if nothing has
        // moved.
        _matrix = default;
        Change();
    }

    private protected override bool IsPlaced => _facets.Count > 0;

    private protected override void AttachShapes(Body? body)
    {
        RigidBody home = body?.Rigid ?? Physics.Ground;
        Matrix4x4 matrix = Node.Matrix;
        // With a body, the vertices go to its local space: node to world, then world to body.
        if (body is not null && Matrix4x4.Invert(body.Place, out Matrix4x4 back))
            matrix *= back;
        // Without facets the last body counts as null, which never equals home, so an emptied
        // collider is built again.
        if (matrix == _matrix && LayerBit == _layer && home == (_facets.Count > 0 ? _facets[0].RigidBody : null))
            return;
        Remove();
        _matrix = matrix;
        _layer = LayerBit;
        var corners = new JVector[_vertices.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(_vertices[i], matrix).J();
        var mesh = new TriangleMesh(corners, _indices, true);
        for (int i = 0; i < mesh.Indices.Length; i++)
        {
            var facet = new Facet(this, mesh, i);
            _facets.Add(facet);
            Physics.Attach(facet, this, home);
        }
        body?.UpdateMass();
    }

    private protected override void Remove()
    {
        foreach (Facet facet in _facets)
            if (facet.RigidBody is not null)
                Physics.Detach(facet);
        _facets.Clear();
    }

    private protected override void Lose() => _facets.Clear();
}
