namespace Grimwall;

/// <summary>Removes the local player from the battle when he has been idle for too long.</summary>
public sealed class AFKKik : Component
{
    [FromTemplate]
    private int _secondsToKik = 120;
    private int _timeWithoutInteraction;

    /// <summary>Set while the player has a reason to do nothing, such as an advert.</summary>
    public static bool IsDisabled;

    protected override void OnStart()
    {
        Scenes.ActiveChanged += OnSceneChanged;
        StartRoutine(Kik());
    }

    protected override void OnDestroy() => Scenes.ActiveChanged -= OnSceneChanged;

    private void OnSceneChanged(string scene) => _timeWithoutInteraction = 0;

    protected override void OnFrame()
    {
        if (Keys.Any || IsDisabled)
            _timeWithoutInteraction = 0;
    }

    private IEnumerator Kik()
    {
        for (_timeWithoutInteraction = 0; ; _timeWithoutInteraction++)
        {
            yield return Yielders.WaitForSeconds(1);
            if (_timeWithoutInteraction < _secondsToKik)
                continue;
            bool isInMenus = Scenes.Active is "Startup" or "MainMenu";
            if (isInMenus || BattleController.CurrentMode == BattleModeType.Test)
                continue;
            if (BattleController.IsBattleActive)
                BattleController.QuitBattle();
            _timeWithoutInteraction = 0;
        }
    }
}
