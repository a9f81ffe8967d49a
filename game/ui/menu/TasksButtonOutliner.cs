namespace Grimwall;

/// <summary>Blinks the quests button's outline while a daily quest's reward is unclaimed.</summary>
[Dormant("Not built yet: the lobby's quests button.")]
public sealed class TasksButtonOutliner : Component
{
    private Node outlineObject;
    private Graphic outlineImage;
    private Color _currentColour;
    private Routine? _blinking;

    protected override void OnEnable()
    {
        if (!DB.Quests.TryGetQuest(QuestType.Daily, QuestState.Finish, out _))
            return;
        outlineObject.Active = true;
        _blinking = StartRoutine(Blink());
    }

    protected override void OnDisable()
    {
        StopRoutine(_blinking);
        _blinking = null;
        outlineObject.Active = false;
    }

    private IEnumerator Blink()
    {
        while (true)
        {
            _currentColour = outlineImage.Color;
            outlineImage.Color = _currentColour.WithAlpha(1 - (float)Math.Abs(Clock.Time * 2 % 2 - 1));
            yield return null;
        }
    }
}
