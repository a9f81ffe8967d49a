/*
 * Draws one level of the track from a bar, a dot and an optional weapon card. Init puts them in
 * the unreached state, and ShowWeapon opens the card for a level that has a weapon. Reach, or
 * FillAtOnce with a full bar, marks the level as reached. SetGot styles the card for either state
 * and remembers it, so the weapon may be set before or after the level is reached.
 */
namespace Grimwall;

/// <summary>
/// One level on the progression track: its experience bar, its number and the weapon that it unlocks.
/// </summary>
public sealed class ProgressNode : Rect
{
    [FromTemplate]
    private ProgressNodeDot _dot;

    [FromTemplate]
    private ProgressNodeSlider _slider;

    [FromTemplate]
    private Node _weapon;

    [FromTemplate]
    private Node _obtainedBack;

    [FromTemplate]
    private Node _checkMark;

    [FromTemplate]
    private Panel _weaponBack;

    [FromTemplate]
    private Panel _diamondBack;

    [FromTemplate]
    private Image _outlineIcon;

    [FromTemplate]
    private Image _weaponIcon;

    [FromTemplate]
    private Label _levelText;

    [FromTemplate]
    private Label _unlockText;

    [FromTemplate]
    private Label _typeText;

    [FromTemplate]
    private Label _nameText;

    [FromTemplate]
    private Label _powerText;

    [FromTemplate]
    private Node _powerBack;

    [FromTemplate]
    private Color defaultColor = "#10181DCC";

    [FromTemplate]
    private Color gettedColor = "#2F6461E6";
    private ProgressLevel _levelData;
    private Weapon? _weaponData;
    private bool _isGotWeapon;

    public ProgressNodeDot Dot => _dot;
    public ProgressNodeSlider Slider => _slider;

    public void Init(ProgressLevel level)
    {
        _levelData = level;
        // The card stays hidden on levels for which ShowWeapon isn't called.
        _weapon.Active = false;
        _dot.Init(level);
        _slider.Init(level);
        SetGot(false);
    }

    /// <summary>Reparents the level's dot to the track, so that it is drawn above all bars.</summary>
    public void PutDotOn(Rect line)
    {
        // The dot keeps its local position when it changes parent, so the node's own X is added: a
        // dot at 10 in a node at 300 lands at 310. The node must therefore be in its place before
        // this call, and a second call would add X again.
        Rect dot = _dot.Node.Rect!;
        dot.Node.SetParent(line.Node, keepWorld: false);
        dot.X += X;
    }

    public void Remove()
    {
        // Once PutDotOn has moved the dot to the track, destroying this node no longer takes the
        // dot with it.
        _dot.Node.Destroy();
        Node.Destroy();
    }

    public void FillAtOnce(float part)
    {
        // The bar jumps without animation. A part of 0.4 just fills it, while 1 or more also marks
        // the level as reached.
        _slider.Value = part;
        if (part >= 1)
            Reach();
    }

    public void Reach()
    {
        _dot.Reach();
        SetGot(true);
    }

    public void ShowWeapon(Weapon weapon)
    {
        // Init must have run before, because the card's text takes the level number from
        // _levelData.
        _weaponData = weapon;
        _weapon.Active = true;
        // Weapons without an icon of their own get a general gun picture.
        _weaponIcon.Sprite = PrefabLoader.GetWeaponIcon(weapon.Prefab) ?? Content.Load<Sprite>("UI/Icons/Gun");
        _outlineIcon.Sprite = _weaponIcon.Sprite;
        _nameText.Key = weapon.Prefab + "Title";
        _typeText.Key = weapon.Type.ToString();
        _levelText.Text = $"{Texts.Get("0103")} {_levelData.Number}";
        // Shows the power at the weapon's first level, or an empty text when the database has no
        // such level.
        _powerText.Text = DB.Weapons.TryGetItemFirstLevel(weapon.Id, out WeaponLevel? first)
            ? first.Power.ToString()
            : "";
        _unlockText.Color = ColorsContainer.GetItemByRarityColor((int)weapon.Rarity);
        // Init called SetGot before this weapon was known. Repeating it with the remembered state
        // applies the rarity colours.
        SetGot(_isGotWeapon);
    }

    private void SetGot(bool got)
    {
        _isGotWeapon = got;
        _weaponBack.Color = got ? gettedColor : defaultColor;
        _obtainedBack.Active = _diamondBack.Node.Active = _checkMark.Active = got;
        _unlockText.Key = got ? "levels_open" : "levels_unlock";
        _powerBack.Active = !got;
        _outlineIcon.Node.Active = !got;
        // The rarity colours below mark a weapon still to be won, and without a weapon there is no
        // rarity to ask for. A won weapon keeps the line and text colours it had.
        if (got || _weaponData is null)
            return;
        Color rarity = ColorsContainer.GetItemByRarityColor((int)_weaponData.Rarity);
        _weaponBack.Line = rarity.WithAlpha(0.6f);
        _levelText.Color = _outlineIcon.Color = rarity;
    }
}

/// <summary>The dot that shows a level's number on the progression track.</summary>
public sealed class ProgressNodeDot : Component
{
    [FromTemplate]
    private Panel _back;

    [FromTemplate]
    private Label _text;

    [FromTemplate]
    private Color _defaultBack = "#2A353B";

    [FromTemplate]
    private Color _progressBack = "#FFC931";

    [FromTemplate]
    private Color _defaultText = "#A9B4B3";

    [FromTemplate]
    private Color _progressText = "#10181D";

    /// <summary>
    /// Gives the dot its unreached look, also after an earlier Reach. With a null level it logs an
    /// error and leaves the dot unchanged.
    /// </summary>
    public void Init(ProgressLevel? level)
    {
        if (level is null)
        {
            Log.Error("ProgressNodeDot Init data is null");
            return;
        }
        _text.Text = level.Number.ToString();
        _back.Color = _defaultBack;
        _text.Color = _defaultText;
    }

    public void Reach()
    {
        _back.Color = _progressBack;
        _text.Color = _progressText;
    }
}
