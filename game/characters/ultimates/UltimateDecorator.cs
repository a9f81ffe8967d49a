namespace Ultimate;

/// <summary>Base of the decorators, each of which adds one thing to the start or the end of an ultimate.</summary>
public abstract class UltimateDecorator(UltimateBase decorated) : UltimateBase
{
    private readonly UltimateBase _decorated = decorated;

    public override void Start() => _decorated.Start();

    public override void Update() => _decorated.Update();

    public override void Disable() => _decorated.Disable();
}
