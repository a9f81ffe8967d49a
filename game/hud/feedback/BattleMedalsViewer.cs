/*
 * Queues earned medals and shows them in a row, one second apart, with the name of the latest.
 * ShowMedal fills the queue and starts ShowingOnebyOne unless it is already running; that loop
 * also takes medals added meanwhile, and hides the row once none are waiting. Icons move between
 * the on-screen queue and the pool, and the template is copied only when neither can supply one.
 */
namespace Grimwall;

/// <summary>Shows the medals earned by a kill, one per second.</summary>
public sealed class BattleMedalsViewer : Component
{
    private const float TIME_FOR_MEDAL = 1;

    [FromTemplate]
    private BattleMedalView _template;

    [FromTemplate]
    private BattleAnimatedText _medalName;

    [FromTemplate]
    private Sprite[] _sprites = [];

    [FromTemplate]
    private AnimationStep[] _animationSteps = [];
    private readonly Queue<Medal> _battleMedalsWaited = new();
    private readonly Queue<BattleMedal> _showedOnScreen = new();
    private readonly Queue<BattleMedal> _poolMedals = new();
    private bool _isShowing;

    public void ShowMedal(IEnumerable<Medal> medals)
    {
        // Medals that come while the node is inactive are dropped and not shown later.
        if (!Node.ActiveInScene)
            return;
        foreach (Medal medal in medals)
            _battleMedalsWaited.Enqueue(medal);
        if (_battleMedalsWaited.Count > 0 && !_isShowing)
            ShowingOnebyOne().Forget();
    }

    public async Task ShowingOnebyOne()
    {
        _isShowing = true;
        while (_battleMedalsWaited.TryDequeue(out Medal? medal))
        {
            ShowNewMedal(medal);
            // Disabling doesn't break off this loop. OnDisable empties the queue, so unless new
            // medals come the loop ends after the current wait and resets _isShowing.
            await Tasks.Seconds(TIME_FOR_MEDAL, DestroyToken);
        }
        HideAll(false);
        _isShowing = false;
    }

    public void ShowNewMedal(Medal medal)
    {
        BattleMedal icon = GetMedal();
        // The new icon isn't in the queue yet, so only the older ones move on and it starts at
        // step 0 itself.
        foreach (BattleMedal shown in _showedOnScreen)
            shown.MoveToNextAnimationStep();
        _showedOnScreen.Enqueue(icon);
        _medalName.Show(Texts.Get(medal.TitleLocalizationKey));
        // The slash makes the whole last part of the name count: "star" matches "medals/star" but
        // not "medals/bigstar". Without a match the first sprite is used, so the array needs at
        // least one.
        Sprite? sprite = Array.Find(_sprites, s => s.Name.EndsWith("/" + medal.Icon));
        if (sprite is null)
            Log.Error($"No sprite for {medal.Icon} type:{medal.Type}");
        icon.ShowNewMedal(sprite ?? _sprites[0], medal.Multiplier);
    }

    private BattleMedal GetMedal()
    {
        // A full row gives up its oldest icon: with four steps, the fifth medal reuses the first
        // one's.
        if (_showedOnScreen.Count >= _animationSteps.Length)
            return _showedOnScreen.Dequeue();
        if (_poolMedals.TryDequeue(out BattleMedal? pooled))
            return pooled;
        BattleMedalView view = _template.Node.Copy(Node).Get<BattleMedalView>()!;
        view.Node.Active = true;
        return new(view, _animationSteps);
    }

    public void HideAll(bool isImmidiate)
    {
        _medalName.Hide(isImmidiate);
        while (_showedOnScreen.TryDequeue(out BattleMedal? icon))
        {
            icon.Hide(isImmidiate);
            _poolMedals.Enqueue(icon);
        }
    }

    protected override void OnDisable()
    {
        _battleMedalsWaited.Clear();
        HideAll(true);
        // Icons pooled by an earlier slow hide may still be fading, so they are switched off here
        // too.
        foreach (BattleMedal icon in _poolMedals)
            icon.Hide(true);
    }
}
