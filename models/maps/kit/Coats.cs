/*
 * Holds the shared paints as static fields that the map kit hands to the mesh builder, so a change
 * here repaints each place that uses the field. The wall colours go through one helper for a
 * common finish, while the rest set their own numbers in the constructor. Callers derive lighter
 * and darker shades with Lit and leave these fields as they are.
 */
namespace Grimwall;

/// <summary>
/// The maps' palette: warm, half-saturated paints with lighter edges, except on floor joints. Blue and red are reserved
/// for the teams.
/// </summary>
public static class Coats
{
    public static readonly Paint Cream = Wall("#F4EBD6");
    public static readonly Paint Plaster = Wall("#EBDDC0");
    public static readonly Paint Sand = Wall("#CDB68C");
    public static readonly Paint Ochre = Wall("#D9983A");
    public static readonly Paint Clay = Wall("#B9714A");
    public static readonly Paint Petrol = Wall("#3F7873");
    public static readonly Paint Sage = Wall("#8FA183");
    public static readonly Paint Slate = Wall("#56646B");
    public static readonly Paint Dark = Wall("#333E45");
    public static readonly Paint Wood = Wall("#A67B4E");
    public static readonly Paint Lane = new("#BBA67E", 0.18f, 0, -0.2f);
    public static readonly Paint Side = new("#A3916C", 0.1f, 0, -0.2f);
    public static readonly Paint Joint = new("#9C8B68", 0.05f);
    public static readonly Paint Warning = new("#F0B429", 0.12f);
    public static readonly Paint Leaf = new("#6C9150", 0.05f, 0, 0.2f);
    public static readonly Paint LightLeaf = new("#8BAA55", 0.05f, 0, 0.2f);
    public static readonly Paint Glass = new("#2F4A50", 0.9f, 0, 0);
    public static readonly Paint Pane = new("#5E8A8A", 0.9f, 0, 0);
    public static readonly Paint Rubber = new("#1E242B", 0.1f);
    public static readonly Paint Line = new("#F2E7CC", 0.1f, 0, 0);
    public static readonly Paint Steel = new("#6E7A78", 0.4f);

    /// <summary>
    /// The wall paints differ in colour alone. The other three numbers are fixed here, so changing
    /// one of them alters ten fields at once.
    /// </summary>
    private static Paint Wall(string color) => new(color, 0.12f, 0, 0.2f);
}
