namespace Ultimate;

/// <summary>Base of what an ultimate does while it runs. An ultimate is a chain of decorators round one core.</summary>
public abstract class UltimateBase
{
    private sealed class NullUltimate : UltimateBase
    {
        public override void Start() { }

        public override void Disable() { }
    }

    public static readonly UltimateBase EmptyUltimate = new NullUltimate();

    public abstract void Start();

    public virtual void Update() { }

    public abstract void Disable();
}
