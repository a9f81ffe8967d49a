namespace Grimwall;

/// <summary>The end-of-match sequence: fades the battle out, then shows the result and the best players.</summary>
public class FinishBattleFader : Component
{
    public const float TIME = 3;
    public const float MVP_TIME = 16;
    protected const float PAUSE = 0.3f;
    protected const float BACK = 0.5f;

    protected static FinishBattleFader? _instance;

    [FromTemplate]
    protected Image finishFader;

    [FromTemplate]
    protected Group resultBlock;

    [FromTemplate]
    protected Label resultText;

    /// <summary>Null where nobody is ranked, like its text.</summary>
    [FromTemplate]
    private Group? _summaryBlock;

    [FromTemplate]
    private Label? _summaryText;

    [FromTemplate]
    private List<MVPPlayerBlock> _playerBlocks = [];
    protected Action onDone = delegate { };
    protected Routine? waitingRoutine;

    protected override void OnWake() => _instance = _instance.Alive() ?? this;

    /// <summary>The action runs when the show is over.</summary>
    public static void Fade(BattleResult result, Action action)
    {
        Events.ResultShown(result);
        if (_instance.Alive() is { } fader)
            fader.FadeInternal(result, action);
        else
            CoroutineContainer.DelayRealtimeAction(MVP_TIME, action);
    }

    protected virtual void FadeInternal(BattleResult result, Action action)
    {
        finishFader.Node.Active = resultBlock.Node.Active = _summaryBlock!.Node.Active = true;
        finishFader.BlocksPointer = false;
        resultText.Key = result.ToString();
        _summaryText!.Text =
            $"{Texts.Get(BattleController.currentMap?.Name + "Title")}. {LoadingScene.GetLocalizedModeTitle(BattleController.CurrentMode)}";
        StartRoutine(UpdatePlayerBlocks());
        StartRoutine(Show());
        onDone += action;
        waitingRoutine = CoroutineContainer.DelayRealtimeAction(MVP_TIME, ProceedToNextFinishScreens, this);
    }

    private IEnumerator UpdatePlayerBlocks()
    {
        while (true)
        {
            yield return Yielders.EndOfFrame;
            foreach (MVPPlayerBlock block in _playerBlocks)
                block.UpdateVisible();
        }
    }

    private IEnumerator Show()
    {
        resultBlock.Alpha = 0;
        finishFader.Alpha = 0;
        _summaryBlock!.Alpha = 0;
        resultBlock.FadeTo(1, TIME, realTime: false);
        finishFader.FadeTo(1, TIME, realTime: false);
        yield return Yielders.WaitForSeconds(TIME + PAUSE);
        RankPlayers();
        MVPController.Show();
        CameraController.IsCanControl = Keys.CursorLocked = false; // from here on there are buttons to press
        resultBlock.FadeTo(0, TIME, realTime: false);
        finishFader.FadeTo(0, BACK, realTime: false);
        _summaryBlock.FadeTo(1, BACK, realTime: false);
        yield return Yielders.WaitForSeconds(TIME);
        finishFader.BlocksPointer = true;
    }

    /// <summary>Not at the final whistle: the score of the last kill arrives just after it.</summary>
    private void RankPlayers()
    {
        Players.SortAllPlayers();
        for (int i = 0; i < Math.Min(_playerBlocks.Count, Players.AllPlayers.Count); i++)
            _playerBlocks[i].Setup(i, Players.AllPlayers[i]);
    }

    /// <summary>Moves on to the next end screen, when the player skips or the time is up.</summary>
    public void ProceedToNextFinishScreens()
    {
        finishFader.BlocksPointer = false;
        _summaryBlock?.FadeTo(0, BACK).Then(() => _summaryBlock.Node.Active = false);
        StopRoutine(waitingRoutine);
        waitingRoutine = null;
        Action done = onDone;
        onDone = delegate { }; // however often the button is pressed
        done();
    }
}
