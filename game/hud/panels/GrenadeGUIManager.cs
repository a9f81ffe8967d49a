/*
 * Mirrors the local player's grenade count on a button. OnStart subscribes to the amount event,
 * shows the count he already holds and reads the cooldown's length. Each later event runs
 * UpdateButtonState, which sets the number, the colour and whether the button can be pressed, and
 * after a throw with grenades left starts Cooldown. In insanity battles the button hides itself
 * and doesn't subscribe.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>The grenade button: shows the count and the cooldown.</summary>
public sealed class GrenadeGUIManager : Component
{
    private static readonly Color Resting = new(0.5f, 0.5f, 0.5f);
    private static readonly Color Red = new(1, 0, 0);

    [FromTemplate]
    private Button button;

    [FromTemplate]
    private Image icon;

    [FromTemplate]
    private Image cooldown;

    [FromTemplate]
    private Label amount;
    private Color _standartColor = Color.White;
    private Routine? _cooldownRoutine;
    private float _cooldownDuration;

    protected override void OnStart()
    {
        if (BattleController.IsInsanity)
        {
            Node.Active = false;
            return;
        }
        Events.onGrenadesAmountChange += UpdateButtonState;
        if (GlobalVariables.MyPlayerController?.Inventory?.GetItem(Slot.Grenade) is Equipment.Items.HandsItem item)
            UpdateButtonState(item.Amount, false);
        _cooldownDuration = (float)(Equipments.Grenade.GetModel()?.BattleCooldown ?? 0);
    }

    protected override void OnDisable()
    {
        // Brings a running cooldown to its final look, so that the icon isn't left grey and partly
        // filled.
        StopRoutine(_cooldownRoutine);
        cooldown.Fill = 1;
        icon.Color = _standartColor;
    }

    protected override void OnDestroy() => Events.onGrenadesAmountChange -= UpdateButtonState;

    public void UpdateButtonState(int count, bool throwing)
    {
        amount.Text = count.ToString(CultureInfo.InvariantCulture);
        button.Interactable = count > 0;
        amount.Color = count > 0 ? _standartColor : Red;
        if (count <= 0)
            cooldown.Fill = 0;
        else if (throwing)
            _cooldownRoutine = StartRoutine(Cooldown());
    }

    private IEnumerator Cooldown()
    {
        icon.Color = Resting;
        // timer is the share that has passed: with a cooldown of 4 seconds, a frame of 0.02 adds
        // 0.005. A duration of 0 skips the loop, so nothing is divided by it.
        for (float timer = 0; timer < 1 && _cooldownDuration > 0; timer += Clock.Delta / _cooldownDuration)
        {
            cooldown.Fill = timer;
            yield return null;
        }
        cooldown.Fill = 1;
        icon.Color = _standartColor;
    }
}
