namespace Grimwall;

/// The maps' palette: warm, half-saturated paints with lighter edges, except on floor joints.
/// Blue and red are reserved for the teams.
public static class Coats
{
    public static readonly Paint Cream = Wall("#F4EBD6"), Plaster = Wall("#EBDDC0"), Sand = Wall("#CDB68C"), Ochre = Wall("#D9983A"), Clay = Wall("#B9714A"),
        Petrol = Wall("#3F7873"), Sage = Wall("#8FA183"), Slate = Wall("#56646B"), Dark = Wall("#333E45"), Wood = Wall("#A67B4E"),
        Lane = new("#BBA67E", 0.18f, 0, -0.2f), Side = new("#A3916C", 0.1f, 0, -0.2f), Joint = new("#9C8B68", 0.05f), Warning = new("#F0B429", 0.12f),
        Leaf = new("#6C9150", 0.05f, 0, 0.2f), LightLeaf = new("#8BAA55", 0.05f, 0, 0.2f), Glass = new("#2F4A50", 0.9f, 0, 0), Pane = new("#5E8A8A", 0.9f, 0, 0),
        Rubber = new("#1E242B", 0.1f), Line = new("#F2E7CC", 0.1f, 0, 0), Steel = new("#6E7A78", 0.4f);

    private static Paint Wall(string color) => new(color, 0.12f, 0, 0.2f);
}
