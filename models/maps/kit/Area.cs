namespace Grimwall;

/// <summary>A rectangle on a map's plan. East is +x, north is +z.</summary>
public readonly record struct Area(float West, float East, float South, float North)
{
    public float X => (West + East) / 2;
    public float Z => (South + North) / 2;
    public float Width => East - West;
    public float Depth => North - South;

    public Area Grown(float by) => new(West - by, East + by, South - by, North + by);

    public bool Contains(float x, float z) => x > West && x < East && z > South && z < North;

    public float Length(Side side) => side is Side.South or Side.North ? Width : Depth;
}

/// <summary>A side of an area. Its number is the yaw that turns a thing facing -z to face that way.</summary>
public enum Side
{
    South = 0,
    West = 90,
    North = 180,
    East = 270,
}
