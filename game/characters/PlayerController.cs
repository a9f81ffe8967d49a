namespace Grimwall;

/// The root component of every character.
public class PlayerController : Component
{
    public WeaponController WeaponController;
    public VirtualPlayer VirtualPlayer { get; protected set; }
    public CharacterEvents CharacterEvents { get; protected set; }
}
