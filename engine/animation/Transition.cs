namespace Engine;

/// <summary>Cross-fades to the state <c>To</c> in <c>Over</c> seconds once all conditions hold.</summary>
public sealed class Transition
{
    public string To = "";
    public Conditions When = new();
    public float Over = 0.15f;
}
