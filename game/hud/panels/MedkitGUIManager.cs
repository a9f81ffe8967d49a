/*
 * Follows the local player's medkit count, health and armour. OnStart subscribes to his events and
 * shows the current count. UpdateButtonState sets the number, the colours and whether the button
 * can be pressed, and starts Cooldown when healing begins. Changes of health or armour lead only
 * to ShowNeed, which asks the medkit whether it is urgent and starts or stops the blinking. In
 * insanity battles, or without a local player, nothing is subscribed.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>
/// The medkit button: shows the count and the healing time, and blinks while the player should use his medkit.
/// </summary>
public sealed class MedkitGUIManager : Component
{
    private static readonly Color Empty = new(0.5f, 0.5f, 0.5f);
    private static readonly Color Red = new(1, 0, 0);

    [FromTemplate]
    private Button button;

    [FromTemplate]
    private Image image;

    [FromTemplate]
    private Label amount;

    [FromTemplate]
    private ButtonBlink _blinker;
    private Color _standartColor = Color.White;
    private PlayerController? _myPlayer;
    private float _cooldownDuration;

    protected override void OnStart()
    {
        if (BattleController.IsInsanity)
        {
            Node.Active = false;
            return;
        }
        _myPlayer = GlobalVariables.MyPlayerController;
        if (_myPlayer is null)
        {
            Log.Error("MedkitGUIManager: Start: GlobalVariables.MyPlayerController == null");
            return;
        }
        _myPlayer.CharacterEvents.onMedkitAmountChange += UpdateButtonState;
        _myPlayer.CharacterEvents.onArmorChange += OnArmorChange;
        Events.OnHealthChanged += OnHealthChange;
        _myPlayer.CharacterEvents.onDeath += OnDeath;
        if (_myPlayer.Inventory?.GetItem(Slot.Medkit) is Equipment.Items.HandsItem item)
            UpdateButtonState(item.Amount, false);
        if (Equipments.MedKit.GetModel() is not { } medkitItem)
        {
            Log.Error("MedkitGUIManager: Start: medkitItem == null");
            return;
        }
        _cooldownDuration = (float)medkitItem.Duration.TotalSeconds;
        _blinker.SetBlinkingSpeed(true);
    }

    protected override void OnDestroy()
    {
        // Null when OnStart left before subscribing, so there is nothing to undo.
        if (_myPlayer is null)
            return;
        _myPlayer.CharacterEvents.onMedkitAmountChange -= UpdateButtonState;
        _myPlayer.CharacterEvents.onArmorChange -= OnArmorChange;
        Events.OnHealthChanged -= OnHealthChange;
        _myPlayer.CharacterEvents.onDeath -= OnDeath;
    }

    public void UpdateButtonState(int count, bool healing)
    {
        button.Interactable = count > 0;
        amount.Text = count.ToString(CultureInfo.InvariantCulture);
        ShowNeed();
        if (count <= 0)
        {
            amount.Color = Red;
            image.Fill = 0;
            button.Color = Empty;
            return;
        }
        // Only a button that is active in the scene animates the healing; otherwise the picture is
        // simply set to full below.
        if (healing && Node.ActiveInScene)
            StartRoutine(Cooldown());
        amount.Color = Color.White;
        // Cooldown yields before its first write, so this full picture lasts only until the
        // routine's next step and doesn't disturb its progress.
        image.Fill = 1;
        button.Color = _standartColor;
    }

    private IEnumerator Cooldown()
    {
        for (float timer = 0; timer < 1 && _cooldownDuration > 0; )
        {
            yield return null;
            // Advances and shows the share in one step: with 2 seconds of healing, a frame of 0.02
            // adds 0.01. The last step may pass 1, which is why exactly 1 is set after the loop.
            image.Fill = timer += Clock.Delta / _cooldownDuration;
        }
        image.Fill = 1;
    }

    public void OnArmorChange(float armour) => ShowNeed();

    private void OnHealthChange(float health) => ShowNeed();

    /// <summary>
    /// A missing player, inventory or medkit counts as no need, so the blinking stops.
    /// </summary>
    private void ShowNeed()
    {
        if (_myPlayer?.Inventory?.GetItem(Slot.Medkit) is Equipment.Items.Medkit { IsUrgent: true })
            _blinker.StartBlinking();
        else
            _blinker.StopBlinking();
    }

    public void OnDeath() => _blinker.StopBlinking();
}
