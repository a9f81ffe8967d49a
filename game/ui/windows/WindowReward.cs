/*
 * Lists received rewards and experience, offers to double them for an advert, and sends the player
 * on. ShowWithParameters stores the parameters and calls Fill, which runs again once the server
 * has confirmed a doubling. The continue button, the back key and, outside the lobby, a close all
 * go through OnContinueClick, where _goesOn lets only the first one act.
 */
using GameItems;

namespace Grimwall;

/// <summary>
/// Shows the rewards just received. After a battle it leads on to the level progression; in the menus it closes.
/// </summary>
public sealed class WindowReward : WindowBaseWithParameters<WindowRewardParameters>
{
    [FromTemplate]
    private Node _rewardButton;

    [FromTemplate]
    private Node _continueButton;

    [FromTemplate]
    private Button _rewardButtonText;

    [FromTemplate]
    private Label _experience;

    [FromTemplate]
    private PanelTemplates<GameItem> _panelTemplates;
    private WindowRewardParameters _rewardParams;

    /// <summary>Set once the player continues, so that a second click during the fade is ignored.</summary>
    private bool _goesOn;

    public override WindowType Type => WindowType.Reward;

    protected override void OnWake() => _rewardButtonText.Text = Texts.Get("0350") + " x2";

    public override void ShowWithParameters(WindowRewardParameters reward)
    {
        _rewardParams = reward;
        base.ShowWithParameters(reward);
        Fill();
        UiSystem.PlaySound("Reward");
    }

    private void Fill()
    {
        _panelTemplates.SetItems(_rewardParams.rewards);
        _panelTemplates.Rows.ComeOneByOne();
        _experience.Text = Texts.Format("reward_experience", _rewardParams.experienceIncome);
        // Hidden when there is no experience to report.
        _experience.Node.Active = _rewardParams.experienceIncome > 0;
        // Needs both a reward that can be doubled and an advert ready to show.
        _rewardButton.Active =
            _rewardParams.isCanToDoubleReward && AdvertisingViewer.Instance.AdTypeAvailable(AdType.Rewarded);
        _continueButton.Active = true; // the mouse always has a way on
    }

    public void OnAdsButton()
    {
        // Hidden at once, so that a second click can't start another advert; the callback after
        // OnSuccess brings it back.
        _rewardButton.Active = false;
        AdvertisingViewer.Instance.ShowWithoutRules(
            AdType.Rewarded,
            OnSuccess,
            () => _rewardButton.Active = true,
            AdsCallPlace.DOUBLE_END_MATCH
        );
    }

    /// <summary>Claims the doubled reward after the advert was watched to its end.</summary>
    public void OnSuccess()
    {
        RewardsApi
            .DoubleRewardForBattle(PhotonController.Instance.CurrentBattleID)
            .TellIfLate()
            .Subscribe(reply =>
            {
                // Without a reply the profile and the list stay as they are.
                if (reply is null)
                    return;
                ServerActions.UpdateProfile(reply);
                // Adds to the same list that the opener passed in, not to a copy.
                _rewardParams.rewards.Add(reply.GetGameItems());
                // The copy made by "with" shares the list, so Fill shows the added items and now
                // hides the doubling button.
                _rewardParams = _rewardParams with { isCanToDoubleReward = false };
                // The reply may come after the window is gone. The profile is updated all the
                // same; only the drawing is skipped.
                if (this.IsAlive())
                    Fill();
            });
    }

    public void OnContinueClick()
    {
        if (_goesOn)
            return;
        _goesOn = true;
        // Experience comes first, whatever the source: 120 points open the level progression even
        // from the lobby. With 0 points a lobby reward just closes, and any other source leaves
        // the battle.
        if (_rewardParams.experienceIncome > 0)
            WindowsController.Show(
                WindowType.LevelProgression,
                new WindowLevelProgressionParameters(_rewardParams.experienceIncome)
            );
        else if (_rewardParams.source == WindowRewardParameters.Source.Lobby)
            WindowsController.Close(this);
        else
            BattleController.QuitBattle();
    }

    public override void BackBehaviour() => OnContinueClick();

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // A reused window would otherwise ignore its continue button on the next showing.
        if (visible)
            _goesOn = false;
    }

    public override void Close()
    {
        SetVisible(false);
        // Closing from outside must still lead on after a battle. If the close results from the
        // continue itself, _goesOn is already set and the call returns at once.
        if (_rewardParams.source != WindowRewardParameters.Source.Lobby)
            OnContinueClick();
    }
}
