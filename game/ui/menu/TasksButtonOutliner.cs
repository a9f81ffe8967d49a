/*
 * Decides anew whether to blink on enabling, when a window becomes active and when the quests
 * change. UpdateBlinking switches the outline off first, and on again only if a finished daily
 * quest is found. The Blink routine then changes the outline's alpha once a frame until it is
 * stopped.
 */
namespace Grimwall;

/// <summary>Blinks the quests button's outline while a daily quest's reward is unclaimed.</summary>
public sealed class TasksButtonOutliner : Component
{
    [FromTemplate]
    private Node outlineObject;

    [FromTemplate]
    private Graphic outlineImage;
    private Color _currentColour;
    private Routine? _blinking;

    protected override void OnEnable()
    {
        Events.OnWindowActive += OnWindowActive;
        Quests.Changed += UpdateBlinking;
        UpdateBlinking();
    }

    protected override void OnDisable()
    {
        Events.OnWindowActive -= OnWindowActive;
        Quests.Changed -= UpdateBlinking;
        StopBlinking();
    }

    private void OnWindowActive(WindowBase? window) => UpdateBlinking();

    private void UpdateBlinking()
    {
        // Stopping first keeps repeated events from running several routines at once.
        StopBlinking();
        if (!DB.Quests.TryGetQuest(QuestType.Daily, QuestState.Finish, out _))
            return;
        outlineObject.Active = true;
        _blinking = StartRoutine(Blink());
    }

    private void StopBlinking()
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
            // The alpha rises and falls evenly: 0 at time 0, 1 at 0.5, and 0 again at 1.
            outlineImage.Color = _currentColour.WithAlpha(1 - (float)Math.Abs(Clock.Time * 2 % 2 - 1));
            yield return null;
        }
    }
}
