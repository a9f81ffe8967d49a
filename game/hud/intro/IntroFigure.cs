namespace Grimwall;

/// <summary>A character in the intro. It is left out when its model doesn't exist.</summary>
public sealed class IntroFigure : ShopCharacter
{
    [FromTemplate]
    private string _name = "Recruit";

    [FromTemplate]
    private string _weapon = "Weapon_1";

    protected override void OnEnable()
    {
        if (Content.Exists<Template>(PrefabLoader.CHARACTER_ROOT + _name))
            SetCharacter(DB.Characters.GetItemByName(_name));
    }

    public override void ResetModelWeapon()
    {
        if (DB.Weapons.GetItemByName(_weapon) is { } weapon)
            SetWeapon(weapon);
        StartAnimation();
    }
}
