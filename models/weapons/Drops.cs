/*
 * Builds the things that lie on the ground, with the origin at their foot. There are no bones, and
 * each method stands alone, sharing only the paints. Points are plain x, y, z here, except in
 * Plate, whose outlines are (forward, up).
 */
namespace Grimwall;

/// <summary>Models of the pickups.</summary>
public sealed class Drops : Recipe
{
    private static readonly Paint Box = new("#5E6E58", 0.3f);
    private static readonly Paint Dark = new("#39423B", 0.25f);
    private static readonly Paint Band = new("#FFC931", 0.3f);
    private static readonly Paint Glow = new("#FFC931", 0, 1);
    private static readonly Paint Brass = new("#D9A441", 0.7f);

    public void Ammunition(MeshBuilder m)
    {
        m.Box(Box, 0, 0.10f, 0, 0.34f, 0.20f, 0.20f, 0.014f);
        m.Box(Dark, 0, 0.205f, 0, 0.35f, 0.03f, 0.21f, 0.008f);
        m.Box(Band, 0.09f, 0.10f, 0, 0.035f, 0.206f, 0.206f, 0.004f);
        m.Bar(Dark, new(-0.06f, 0.245f, 0), new(0.06f, 0.245f, 0), 0.010f);
        for (int side = -1; side <= 1; side += 2) m.Bar(Dark, new(side * 0.06f, 0.215f, 0), new(side * 0.06f, 0.245f, 0), 0.010f);
        // The rounds stand 6 mm in front of the box's face, so their rear halves are partly sunk
        // into it.
        for (int i = 0; i < 3; i++) m.Bar(Brass, new(-0.10f + i * 0.045f, 0.06f, 0.106f), new(-0.10f + i * 0.045f, 0.13f, 0.106f), 0.014f, 0.008f);
    }

    public void Health(MeshBuilder m)
    {
        Paint cross = new("#35B855", 0.3f);
        m.Box(new Paint("#F4EBD6", 0.3f), 0, 0.13f, 0, 0.34f, 0.26f, 0.14f, 0.02f);
        // The bars are 5 and 6 mm proud of the case, front and back; the different depths keep
        // their faces from flickering where they cross.
        m.Box(cross, 0, 0.13f, 0, 0.17f, 0.055f, 0.15f, 0).Box(cross, 0, 0.13f, 0, 0.055f, 0.17f, 0.152f, 0);
    }

    public void Armour(MeshBuilder m)
    {
        // The quarter turn makes the plate face ahead instead of sideways. It also covers the box
        // below, until Pop.
        m.Push(0, 0, 0, 90).Plate(Band, 0.05f, 0.012f, 0, (0, 0), (0.15f, 0.12f), (0.15f, 0.3f), (0, 0.34f), (-0.15f, 0.3f), (-0.15f, 0.12f));
        m.Box(Dark, 0, 0.19f, 0, 0.06f, 0.18f, 0.04f, 0).Pop();
    }

    /// <summary>Round a weapon that somebody dropped.</summary>
    public void Ring(MeshBuilder m)
    {
        // Pieces 0.13 long every 30 degrees at a radius of 0.46 leave gaps of about 0.11.
        for (int i = 0; i < 12; i++) m.Push(0, 0, 0, i * 30).Box(Glow, 0, 0.012f, 0.46f, 0.13f, 0.014f, 0.035f).Pop();
    }
}
