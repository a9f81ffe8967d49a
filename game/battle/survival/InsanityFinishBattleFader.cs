namespace Grimwall;

/// <summary>The end of a survival run: the picture fades out, and nobody is ranked.</summary>
public sealed class InsanityFinishBattleFader : FinishBattleFader
{
    /// <summary>Takes the place of the HUD's own fader, which wakes earlier.</summary>
    protected override void OnWake() => _instance = this;

    protected override void FadeInternal(BattleResult result, Action action)
    {
        finishFader.Node.Active = true;
        resultBlock.Node.Active = true;
        finishFader.BlocksPointer = false;
        resultText.Key = "0565";
        StartRoutine(Show());
        onDone += action;
        waitingRoutine = CoroutineContainer.DelayRealtimeAction(TIME, ProceedToNextFinishScreens, this);
    }

    private IEnumerator Show()
    {
        resultBlock.Alpha = 0;
        finishFader.Alpha = 0;
        resultBlock.FadeTo(1, TIME, realTime: false);
        finishFader.FadeTo(1, TIME, realTime: false);
        yield return Yielders.WaitForSeconds(TIME + PAUSE);
        resultBlock.FadeTo(0, TIME, realTime: false);
        finishFader.FadeTo(0, BACK, realTime: false);
        yield return Yielders.WaitForSeconds(TIME);
        finishFader.BlocksPointer = true;
    }
}
