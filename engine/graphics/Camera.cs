using System.Numerics;

namespace Engine;

/// <summary>Renders the view along its node's forward axis. Cameras draw in the order of their <c>Depth</c>.</summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> All = [];

    /// <summary>The vertical field of view in degrees.</summary>
    public float FieldOfView = 58;
    public float Near = 0.05f;
    public float Far = 400;

    /// <summary>The height of an orthographic view in metres; 0 for a perspective camera.</summary>
    public float Height;

    /// <summary>The drawing order: cameras with a higher depth draw over the others.</summary>
    public float Depth;

    /// <summary>The layers that the camera draws, one bit each.</summary>
    public int Mask = -1;

    /// <summary>
    /// The camera's background. <c>Depth</c> draws on top of the earlier cameras' picture, as for the own weapon.
    /// </summary>
    public CameraClear Clear = CameraClear.Sky;
    public Color Background = Color.Black;

    /// <summary>The texture to render into, or null for the screen.</summary>
    public Texture? Target;

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);

    /// <summary>
    /// The first camera that draws the world on the screen, preferring one tagged "MainCamera"; or null.
    /// </summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (Camera camera in All)
            {
                if (camera.Target is not null || camera.Clear == CameraClear.Depth)
                    continue;
                if (main is null || Rank(camera) < Rank(main))
                    main = camera;
            }
            return main;
            static float Rank(Camera camera) => camera.Depth - (camera.Node.Tag == "MainCamera" ? 1e6f : 0);
        }
    }

    public bool Sees(int layer) => (Mask >> layer & 1) != 0;

    public float PixelWidth => Target?.Width ?? Screen.Width;
    public float PixelHeight => Target?.Height ?? Screen.Height;

    /// <summary>World to camera: x right, y up, z ahead.</summary>
    internal Matrix4x4 View
    {
        get
        {
            Matrix4x4.Invert(
                Matrix4x4.CreateFromQuaternion(Node.Rotation) * Matrix4x4.CreateTranslation(Node.Position),
                out Matrix4x4 view
            );
            return view;
        }
    }
    internal Matrix4x4 Projection => GraphicsDevice.Projection(this);

    /// <summary>
    /// Projects a world point to pixels from the bottom left; z is the distance ahead, negative behind the camera.
    /// </summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        Vector3 seen = Vector3.Transform(point, View);
        Vector2 half = HalfSize(
            Height > 0 ? 1
            : seen.Z == 0 ? 1e-6f
            : seen.Z
        );
        return new((seen.X / half.X + 1) / 2 * PixelWidth, (seen.Y / half.Y + 1) / 2 * PixelHeight, seen.Z);
    }

    /// <summary>The point that lies z metres ahead of the camera under the screen point.</summary>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        Vector2 half = HalfSize(Height > 0 ? 1 : point.Z);
        Vector3 seen = new((point.X / PixelWidth * 2 - 1) * half.X, (point.Y / PixelHeight * 2 - 1) * half.Y, point.Z);
        return Node.Position + Vector3.Transform(seen, Node.Rotation);
    }

    /// <summary>The ray from the camera through a screen point.</summary>
    public (Vector3 Origin, Vector3 Direction) ScreenRay(Vector2 point)
    {
        Vector3 near = ScreenToWorld(new(point, Near));
        return (near, Height > 0 ? Node.Forward : Vector3.Normalize(near - Node.Position));
    }

    /// <summary>Half the width and height of what it sees at a distance.</summary>
    private Vector2 HalfSize(float distance)
    {
        float half = Height > 0 ? Height / 2 : MathF.Tan(FieldOfView / 2 * Space.Radians) * distance;
        return new(half * PixelWidth / PixelHeight, half);
    }
}
