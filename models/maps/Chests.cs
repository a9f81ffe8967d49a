/*
 * Builds three loot chests from one shape. The public methods come in pairs of body and lid, and
 * only choose the paint for the boards, so a change to Body or Lid affects all three chests. Both
 * halves repeat the same positions for rims and straps, which is what makes them line up when the
 * lid is shut.
 */
namespace Grimwall;

/// <summary>The three loot chests. A body stands on the origin; a lid hangs on it by its hinge, shut.</summary>
public sealed class Chests : Recipe
{
    private static readonly Paint Wood = new("#A67B4E", 0.12f);
    private static readonly Paint Petrol = new("#3F7873", 0.35f);
    private static readonly Paint Sage = new("#8FA183", 0.35f);
    private static readonly Paint Iron = new("#333E45", 0.6f);
    private static readonly Paint Brass = new("#FFC931", 0.6f);
    private static readonly Paint Treasure = new("#FFD866", 0, 1);
    public override float Reach => 0.25f;

    public void SimpleBody(MeshBuilder m) => Body(m, Wood);
    public void SimpleLid(MeshBuilder m) => Lid(m, Wood);
    public void OfflineBody(MeshBuilder m) => Body(m, Petrol);
    public void OfflineLid(MeshBuilder m) => Lid(m, Petrol);
    public void FreeBody(MeshBuilder m) => Body(m, Sage);
    public void FreeLid(MeshBuilder m) => Lid(m, Sage);

    private static void Body(MeshBuilder m, Paint boards)
    {
        // The boards are as high as their step, 0.16, so they stack without gaps from 0.05 to
        // 0.53, just under the rim.
        for (int i = 0; i < 3; i++) m.Box(boards.Lit(i % 2 * -0.07f), 0, 0.13f + i * 0.16f, 0, 1.24f, 0.16f, 0.74f, 0.015f);
        m.Box(Iron, 0, 0.045f, 0, 1.30f, 0.09f, 0.80f, 0.02f);
        m.Box(Treasure, 0, 0.535f, 0, 1.16f, 0.02f, 0.66f, 0);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Iron, 0, 0.53f, side * 0.365f, 1.30f, 0.06f, 0.07f, 0.012f);
            m.Box(Iron, side * 0.615f, 0.53f, 0, 0.07f, 0.06f, 0.80f, 0.012f);
            // The strap is 0.04 deeper than the boards and shows at front and back. Its x of 0.38
            // and width of 0.11 return in Lid and must stay equal there.
            m.Box(Iron, side * 0.38f, 0.28f, 0, 0.11f, 0.46f, 0.78f, 0.012f);
            m.Box(Brass, side * 0.38f, 0.19f, -0.395f, 0.04f, 0.04f, 0.02f).Box(Brass, side * 0.38f, 0.39f, -0.395f, 0.04f, 0.04f, 0.02f);
            m.Bar(Iron, new(side * 0.68f, 0.34f, -0.14f), new(side * 0.68f, 0.34f, 0.14f), 0.022f);
            for (int end = -1; end <= 1; end += 2)
            {
                m.Box(Iron, side * 0.65f, 0.34f, end * 0.14f, 0.09f, 0.06f, 0.04f, 0.01f);
                m.Box(Brass, side * 0.60f, 0.075f, end * 0.35f, 0.14f, 0.15f, 0.14f, 0.025f);
            }
        }
        m.Box(Brass, 0, 0.41f, -0.385f, 0.22f, 0.22f, 0.05f, 0.02f).Box(Iron, 0, 0.39f, -0.412f, 0.04f, 0.09f, 0.01f, 0);
        // Scatters coins without random numbers, so the mesh comes out the same each time. i * 7 %
        // 5 runs 0, 2, 4, 1, 3 and puts neighbours in different rows, at z -0.22, 0, 0.22, -0.11
        // and 0.11.
        for (int i = 0; i < 14; i++) m.Push(-0.48f + i * 0.074f, 0.545f, i * 7 % 5 * 0.11f - 0.22f, i * 47, i % 3 * 6).Loft(Brass, 8, 0.004f, new(-0.03f, 0.13f, 0.13f), new(0.02f + i % 4 * 0.018f, 0.13f, 0.13f)).Pop();
    }

    private static void Lid(MeshBuilder m, Paint boards)
    {
        // Moves the lid forward by half its depth, so its back edge lies on the origin. Turning
        // the lid about the origin then opens it on its hinge.
        m.Push(0, 0, -0.39f);
        m.Plate(boards.Lit(0.08f), 1.24f, 0.02f, 0, (-0.37f, 0.01f), (0.37f, 0.01f), (0.37f, 0.14f), (0.24f, 0.27f), (-0.24f, 0.27f), (-0.37f, 0.14f));
        for (int side = -1; side <= 1; side += 2)
        {
            // The outline is given as depth and height and extended along x. It lies 0.01 to 0.02
            // outside that of the boards, so the strap stands proud.
            m.Plate(Iron, 0.11f, 0.012f, side * 0.38f, (-0.39f, 0), (0.39f, 0), (0.39f, 0.15f), (0.25f, 0.29f), (-0.25f, 0.29f), (-0.39f, 0.15f));
            m.Box(Iron, 0, 0.025f, side * 0.365f, 1.30f, 0.06f, 0.07f, 0.012f);
            m.Box(Iron, side * 0.615f, 0.025f, 0, 0.07f, 0.06f, 0.80f, 0.012f);
        }
        m.Box(Brass, 0, 0.02f, -0.41f, 0.12f, 0.16f, 0.04f, 0.012f);
        m.Pop();
    }
}
