namespace Grimwall;

public sealed class SlotBonus : Component
{
    public enum State
    {
        Lower = 0,
        Higher = 1,
        Same = 2,
    }

    /// <summary>One indicator node for each <see cref="State"/>.</summary>
    [FromTemplate]
    private List<Node> _diffStates = [];

    [FromTemplate]
    private Image _image;
    private SceneBonus? _bonus;
    private Weapon? _weapon;

    public void Init(SceneBonus bonus)
    {
        _bonus = bonus;
        _weapon = bonus.BonusInfo.WeaponData is { } data ? DB.Weapons.GetItem(data.Id) : null;
        if (_weapon is null)
            return;
        _image.Sprite = PrefabLoader.GetUserWeaponIcon(_weapon);
        PlayerWeaponData? mine = GlobalVariables.MyWeaponController?.CurrentWeaponData;
        int found = Power(bonus.BonusInfo.WeaponData),
            held = Power(_weapon.Slot == SlotType.WeaponPrimary ? mine?.Primary : mine?.Secondary);
        ActivateState(
            found == held || held == 0 ? State.Same
            : found > held ? State.Higher
            : State.Lower
        );
    }

    private static int Power(MainWeaponData? data) =>
        data is not null && DB.Weapons.TryGetItemLevel(data.Id, data.Rank, out WeaponLevel? level) ? level.Power : 0;

    public bool Equals(int id) => _bonus.IsAlive() && _bonus.BonusInfo.Id == id;

    public void Reset() => _bonus = null;

    public void ActivateState(State state)
    {
        for (int i = 0; i < _diffStates.Count; i++)
            _diffStates[i].Active = i == (int)state;
    }

    public void OnClick()
    {
        if (UltaView.UltaPressed)
            return;
        if (_bonus.IsAlive())
            SceneBonusController.PickUpBonus(_bonus);
        SceneBonusUI.DestroySlot();
    }
}
