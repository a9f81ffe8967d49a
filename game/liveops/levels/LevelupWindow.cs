/*
 * Shows a reached level with its rewards and offers to double them for an advert. Init fills the
 * window and rebuilds the reward views; enabling it plays the sound, brings the views in and
 * starts the floating frames. After the advert, OnSuccess asks the server for the doubled reward,
 * adds the reply to the same reward list and lets ShowRewards refresh the views.
 */
using GameItems;

namespace Grimwall;

/// <summary>The level-up pop-up over the progression track: shows the new level and its rewards.</summary>
public sealed class LevelupWindow : Component
{
    [FromTemplate]
    private Rect _frontFrames;

    [FromTemplate]
    private Rect _rewardsContainer;

    [FromTemplate]
    private GameItemUI _rewardTemplate;

    [FromTemplate]
    private Label _levelNumber;

    [FromTemplate]
    private Button _rewardButton;

    [FromTemplate]
    private Button _unlocksButton;

    [FromTemplate]
    private AudioClip _sound;

    [FromTemplate]
    private float _animationTime = 1.2f;

    [FromTemplate]
    private float _margin = 8;
    /// <summary>
    /// Holds one view per item type. If the list has two rewards of one type, the later one is what
    /// the view shows.
    /// </summary>
    private readonly Dictionary<ItemType, GameItemUI> _createdItems = [];
    private readonly List<GameItem> _rewards = [];
    private WindowUnlocksParameters _unlocks;

    public void Init(ProgressLevel level)
    {
        // The template serves as a pattern for copies and stays hidden; ShowRewards activates each
        // copy itself.
        _rewardTemplate.Node.Active = false;
        _levelNumber.Text = level.Number.ToString();
        _rewardButton.Text = $"{Texts.Get("1006")} {Texts.Get("0476")}";
        bool isNewest = level.Number == GameParams.Level.Value; // the server doubles no other
        _rewardButton.Node.Active = isNewest && AdvertisingViewer.Instance.AdTypeAvailable(AdType.Rewarded);
        _unlocks = WindowUnlocksParameters.OfLevel(level.Number);
        // A level that unlocks nothing gets no button, so its text with a 0 isn't seen.
        _unlocksButton.Node.Active = _unlocks.Count > 0;
        _unlocksButton.Text = Texts.Format("levels_unlocks", _unlocks.Count);
        _rewards.Clear();
        // The views must be destroyed before the dictionary is cleared, because it holds the
        // references to them. Otherwise the old rewards would stay in the container beside the new
        // ones.
        foreach (GameItemUI view in _createdItems.Values)
            view.Node.Destroy();
        _createdItems.Clear();
        // A level whose reward id isn't in the table shows an empty container.
        if (DB.RewardItems.TryGetValue(level.RewardId, out RewardItem[]? items))
            _rewards.Add(items.ToGameItems());
        ShowRewards();
    }

    private void ShowRewards()
    {
        foreach (GameItem reward in _rewards)
        {
            // After doubling, a type already on show updates its view, and a new type gets a copy
            // of the template.
            if (!_createdItems.TryGetValue(reward.Type, out GameItemUI? view))
            {
                _createdItems[reward.Type] = view = _rewardTemplate
                    .Node.Copy(_rewardsContainer.Node)
                    .Get<GameItemUI>()!;
                view.Node.Active = true;
            }
            view.Setup(reward);
        }
    }

    protected override void OnEnable()
    {
        InterfaceSoundController.Instance?.PlaySound(_sound, 1);
        // Works on the views that exist, so Init has to come before enabling if the rewards are to
        // appear this way.
        _createdItems.Values.ComeOneByOne();
        StartRoutine(Float());
    }

    private IEnumerator Float()
    {
        // Read once, so that small errors of the movements don't add up. With a resting height of
        // 20 and a margin of 8, the frames swing between 20 and 28.
        float low = _frontFrames.Y;
        while (true)
        {
            _frontFrames.MoveTo(new(_frontFrames.X, low + _margin), _animationTime, Ease.InOut);
            // Waiting as long as the movement takes keeps the opposite movement from starting too
            // early.
            yield return Yielders.WaitForSeconds(_animationTime);
            _frontFrames.MoveTo(new(_frontFrames.X, low), _animationTime, Ease.InOut);
            yield return Yielders.WaitForSeconds(_animationTime);
        }
    }

    public void OnUnlocksClick() => WindowsController.Show(WindowType.WindowUnlocks, _unlocks);

    public void OnRewardClick() =>
        AdvertisingViewer.Instance.ShowWithoutRules(AdType.Rewarded, OnSuccess, null, AdsCallPlace.LEVELUP_WINDOW);

    /// <summary>Claims the doubled reward after the advert was watched to its end.</summary>
    public void OnSuccess()
    {
        _rewardButton.Node.Active = false; // the reply may take long, and a second advert would pay nothing
        RewardsApi
            .DoubleRewardForLevelUp()
            .TellIfLate()
            .Subscribe(reply =>
            {
                if (reply is null)
                    return;
                ServerActions.UpdateProfile(reply);
                // The profile takes the reply even if the window is gone by then; just the display
                // below needs a living window.
                if (!this.IsAlive())
                    return;
                _rewards.Add(reply.GetGameItems());
                ShowRewards();
            });
    }
}
