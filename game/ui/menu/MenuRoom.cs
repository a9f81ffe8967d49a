/*
 * Builds the menu's room in code. Preload prepares the recipe and OnWake builds it under the same
 * name, and both do nothing in a headless app. Recipe lays the floor and the stepped base, then
 * the walls and crates, and last the disc, which a coarse mesh omits.
 */
namespace Grimwall;

/// The room behind the menus: a round base before a disc, panelled walls, a few crates.
public sealed class MenuRoom : Component, IPreloads
{
    /// <summary>
    /// The base's top lies at about height 0, so the floor is 0.6 below it.
    /// </summary>
    private const float FLOOR = -0.6f;
    private static readonly Paint Wall = new("#346C69", 0.12f, 0, 0.2f), LightWall = new("#3B7672", 0.12f, 0, 0.2f), Foot = new("#2A5552", 0.12f, 0, 0.2f),
        Cream = new("#EFE4CC", 0.3f, 0, 0.2f), Ring = new("#1C272C", 0.5f, 0, 0.2f);

    void IPreloads.Preload() { if (!App.IsHeadless) Scenery.Prepare(nameof(MenuRoom), Recipe); }
    protected override void OnWake() { if (!App.IsHeadless) Node.Add<Scenery>().Build(nameof(MenuRoom), Recipe); }

    private static void Recipe(MeshBuilder m)
    {
        m.Loft(new("#2F5F5C", 0.12f), 40, 0, new(FLOOR - 0.02f, 30, 30), new(FLOOR, 30, 30));
        m.Loft(Ring, 48, 0.03f, new(FLOOR, 2.9f, 2.9f), new(-0.15f, 2.9f, 2.9f));
        m.Loft(new("#FFC931", 0, 1), 48, 0.002f, new(-0.15f, 2.42f, 2.42f), new(-0.138f, 2.42f, 2.42f));
        m.Loft(Cream, 48, 0.03f, new(-0.14f, 2.3f, 2.3f), new(0, 2.3f, 2.3f));
        // This layer and the next end 0.002 and 0.004 above the cream top; faces at equal height
        // would flicker.
        m.Loft(new("#CDB68C", 0.3f), 48, 0, new(-0.02f, 1.9f, 1.9f), new(0.002f, 1.9f, 1.9f));
        m.Loft(Cream, 48, 0, new(-0.02f, 1.8f, 1.8f), new(0.004f, 1.8f, 1.8f));
        // Thirteen panels stand in an arc, from -55.2 to 55.2 degrees in steps of 9.2.
        for (int i = -6; i <= 6; i++)
        {
            m.Push(0, 0, 0, i * 9.2f);
            // The remainder keeps its sign: -5 % 2 is -1, so odd panels shift by -0.03 on one side
            // and 0.03 on the other.
            m.Box((i % 3 == 0 ? LightWall : Wall).Lit(i % 2 * 0.03f), 0, 2.2f, 5.4f, 0.84f, 6, 0.3f, 0.05f);
            m.Box(Foot, 0, -0.25f, 5.22f, 0.86f, 0.7f, 0.12f, 0.03f);
            m.Box(Cream, 0, 0.14f, 5.22f, 0.86f, 0.07f, 0.14f, 0.02f);
            // Undoes the turn, so the next angle counts from the centre and not from this panel.
            m.Pop();
        }
        m.Crate(2.75f, FLOOR, 2.3f, 1, 18);
        m.Crate(4.12f, FLOOR, 2.1f, 1, -9, Coats.Wood.Lit(-0.05f));
        // Rests on the two crates before it, whose size of 1 gives the added height.
        m.Crate(3.35f, FLOOR + 1, 2.25f, 0.8f, 24, Coats.Wood.Lit(0.08f));
        m.Crate(-3.3f, FLOOR, 2.6f, 0.95f, -14);
        m.Barrel(-4.25f, 2.2f, Coats.Ochre, FLOOR);

        if (m.Coarse) return;       // the disc is a lamp: it throws no shadow
        m.Push(-0.1f, 1.62f, 4.9f, 0, 90);
        m.Loft(new("#FFD866", 0, 1), 72, 0, new(-0.04f, 3.02f, 3.02f), new(0.06f, 3.02f, 3.02f));
        m.Loft(new("#2C5F5C", 0, 1), 72, 0, new(-0.06f, 2.94f, 2.94f), new(0.06f, 2.94f, 2.94f));
        m.Loft(new("#F2A81F", 0, 1), 72, 0, new(-0.08f, 2.74f, 2.74f), new(0.06f, 2.74f, 2.74f));
        m.Pop();
    }
}
