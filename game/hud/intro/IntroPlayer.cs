namespace Grimwall;

/// <summary>Plays the intro cinematic for a new player, then starts his first battle.</summary>
public sealed class IntroPlayer : Component
{
    [FromTemplate]
    private Film _source;

    [FromTemplate]
    private Node _cinematic;

    [FromTemplate]
    private Node _skipButton;
    private bool _isOver;

    protected override void OnStart()
    {
        _source.Prepared += OnPrepareComplete;
        _source.Prepare();
    }

    protected override void OnDestroy()
    {
        _source.Prepared -= OnPrepareComplete;
        _source.Finished -= OnClipFinish;
    }

    public void OnPrepareComplete(Film film)
    {
        film.Finished += OnClipFinish;
        film.Play();
    }

    public void OnClipFinish(Film film) => OnFinish(false);

    public void OnSkipClick() => OnFinish(true);

    public void OnFinish(bool skipped)
    {
        if (_isOver)
            return;
        _isOver = true;
        StopAllRoutines();
        _skipButton.Active = false;
        StartRoutine(HideCinematic());
        _source.Node.Active = false;
        if (!skipped)
            AnalyticsManager.LogEvent("PromoDone");
        MainMenuLoader.StartFirstBattle();
    }

    /// <summary>Not before the battle's loading picture covers it, or the bare set would flash up.</summary>
    private IEnumerator HideCinematic()
    {
        while (!Screen.IsWorldCovered)
            yield return null;
        _cinematic.Active = false;
    }
}
