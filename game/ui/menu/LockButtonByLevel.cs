/*
 * Compares the player's level with a required one and shows the result on a button, its locker and
 * an optional label. GetPlacementLevel is the point where a subclass supplies its level; LockMode
 * reads it from its battle mode and checks again when the cheat filter changes. requiredLevel must
 * be set before Show, which prints it.
 */
using System.Globalization;

namespace Grimwall;

public enum Placement
{
    None = 0,
    Mode = 1,
}

/// <summary>Locks a button until the player reaches a required level.</summary>
public class LockButtonByLevel : Component
{
    private const int DEFAULT_LEVEL = 1;

    [FromTemplate]
    protected Button button;

    [FromTemplate]
    protected Node locker;

    [FromTemplate]
    private Label? _textRequiredLevel;

    [FromTemplate]
    private Placement _placement;
    protected int requiredLevel;

    /// <summary>Tells the player the required level when he presses the locked button.</summary>
    public virtual void SendMessage() => PropManager.SendGlobalMessage($"{Texts.Get("0359")} {requiredLevel}", 3);

    protected override void OnEnable()
    {
        requiredLevel = GetPlacementLevel();
        // Reaching the level is enough: with 5 required, level 5 opens the button and level 4
        // doesn't.
        Show(open: GameParams.Level.Value >= requiredLevel);
    }

    protected void Show(bool open)
    {
        button.Interactable = open;
        locker.Active = !open;
        if (!_textRequiredLevel.IsAlive())
            return;
        _textRequiredLevel.Node.Active = !open;
        _textRequiredLevel.Text = requiredLevel.ToString(CultureInfo.InvariantCulture);
    }

    protected virtual int GetPlacementLevel() => DEFAULT_LEVEL;
}

/// <summary>Locks a mode's button until its unlock level. A developer cheat lifts the lock.</summary>
public sealed class LockMode : LockButtonByLevel
{
    [FromTemplate]
    private BattleModeType _mode;

    public BattleMode? BattleMode => DB.BattleModes.AllItems.Find(mode => mode.Type == _mode);

    /// <summary>
    /// Replaces the base check, which knows neither the cheat nor a missing mode.
    /// </summary>
    protected override void OnEnable() => CheckButtonAvailability();

    /// <summary>
    /// Held until destruction rather than until disabling, so a disabled button also follows the
    /// filter.
    /// </summary>
    protected override void OnStart() => CheatWindow.NoRoomFilter.OnValueChange += OnFilter;

    protected override void OnDestroy() => CheatWindow.NoRoomFilter.OnValueChange -= OnFilter;

    private void OnFilter(bool before, bool now) => CheckButtonAvailability();

    /// <summary>
    /// An unknown mode yields level 1, yet the check below still keeps it locked unless the cheat
    /// is on.
    /// </summary>
    protected override int GetPlacementLevel() => BattleMode?.UnlockLevel ?? base.GetPlacementLevel();

    public void CheckButtonAvailability()
    {
        requiredLevel = GetPlacementLevel();
        Show(CheatWindow.FastConnect || (GameParams.Level.Value >= requiredLevel && BattleMode is not null));
    }
}
