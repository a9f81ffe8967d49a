namespace Engine;

/// Cross-fades to the state `To` in `Over` seconds once all conditions hold.
public sealed class Transition
{
    public string To = "";
    public Conditions When = new();
    public float Over = 0.15f;
}
