namespace Grimwall;

/// <summary>A pool of shot effects (trails, blood, bullet holes), filled before the battle's first frame.</summary>
public sealed class BlocksContainer : Component
{
    public const string BLOOD_PREFAB_NAME = "bloody_1";

    private static Node? container;

    protected override void OnWake() => container = Node.Children[0];

    protected override void OnStart()
    {
        AddObjects("Trails/Trail", 20);
        AddObjects(BLOOD_PREFAB_NAME, 20);
        AddObjects("bullet_hole", 30);
        AddObjects("ShootParticlesSandSmall", 20);
    }

    public void AddObjects(string path, int count)
    {
        if (PrefabLoader.LoadObject<Template>(path) is not { } template)
            return;
        for (int i = 0; i < count; i++)
            template.Instantiate(container, copy => copy.Name = template.Name);
    }

    /// <summary>
    /// Returns a pooled object without removing it from the pool, or a new one outside the pool if there is none.
    /// </summary>
    public static Node? GetPoolObject(string name, string path)
    {
        if (!container.IsAlive())
            container = Node.FindFirst<BlocksContainer>()?.Node.Children[0];
        if (container is null)
            return null;
        return container.Child(name)
            ?? PrefabLoader.LoadObject<Template>(path)?.Instantiate(before: copy => copy.Name = name);
    }
}
