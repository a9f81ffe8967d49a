/*
 * Draws armour as a bar with an optional debug figure; ArmorBarMine feeds it from the local
 * player. SetupValues sets the range, and the Value setter then moves the bar without changing it.
 * ArmorBarMine waits for the player, takes his starting armour and afterwards follows
 * onArmorChange.
 */
namespace Grimwall;

public class ArmorBar : Component
{
    [FromTemplate]
    private ProgressBarWithChangeVisualization _normalArmor;

    [FromTemplate]
    protected Label? _debugLabel;

    public float Value
    {
        get => _normalArmor.Value;
        set
        {
            _normalArmor.SetBar(value);
            DebugValue.Show(_debugLabel, value);
        }
    }

    protected override void OnWake() => DebugValue.Prepare(_debugLabel);

    public void SetupValues(float value, float min, float max)
    {
        _normalArmor.SetValues(value, min, max);
        DebugValue.Show(_debugLabel, value);
    }
}

/// <summary>The local player's armour bar.</summary>
public sealed class ArmorBarMine : ArmorBar
{
    [FromTemplate]
    private Slider? _overloadBar;
    private PlayerController? _myPlayer;

    protected override void OnStart() => StartRoutine(WaitForPlayer());

    private IEnumerator WaitForPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        float armour = _myPlayer.DamageResister.Armor.Value;
        // The armour he has at this moment becomes the maximum, so the bar starts full: 50 gives a
        // range of 0 to 50.
        SetupValues(armour, 0, armour);
        _myPlayer.CharacterEvents.onArmorChange += ChangeBar;
    }

    protected override void OnDestroy()
    {
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onArmorChange -= ChangeBar;
    }

    public void ChangeBar(float armour) => Value = armour;
}
