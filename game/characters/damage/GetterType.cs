namespace DamageSystem;

/// <summary>The kind of body part that was hit.</summary>
public enum GetterType
{
    Common = 0,
    Head = 1,
}
