/*
 * Shows a reminder with ready-made texts and a button that plays a rewarded advert. Success closes
 * the window and asks the server to double the reward, by a call that depends on where the reward
 * came from; the reply then updates the profile. Failure only closes the window.
 */
namespace Grimwall;

/// <summary>The reward that can be doubled, and the reminder's texts as they are shown.</summary>
public sealed record ParametersAdRemind(
    WindowRewardParameters LastBattleResult,
    string Title,
    string Description,
    string Button
);

/// <summary>Offers once more to double the last reward by an advert. Nothing opens it.</summary>
public sealed class PopupAdRemind : WindowBaseWithParameters<ParametersAdRemind>
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private Button _button;
    private WindowRewardParameters _parameters;

    public override WindowType Type => WindowType.AdRemind;

    public override void ShowWithParameters(ParametersAdRemind parameters)
    {
        // Kept for OnSuccess, which needs the reward's source after the advert.
        _parameters = parameters.LastBattleResult;
        _title.Text = parameters.Title;
        _description.Text = parameters.Description;
        _button.Text = parameters.Button;
        base.ShowWithParameters(parameters);
    }

    /// <summary>
    /// Goes past the server's advert rules, so the doubling is requested by OnSuccess itself.
    /// </summary>
    public void OnReviewClick() =>
        AdvertisingViewer.Instance.ShowWithoutRules(AdType.Rewarded, OnSuccess, OnFail, AdsCallPlace.POPUP_AD_REMIND);

    public void OnSuccess()
    {
        BackBehaviour();
        // A battle reward is claimed by the battle's ID, a level-up reward without one. Any other
        // source closes the window and claims nothing.
        if (_parameters.source == WindowRewardParameters.Source.Battle)
            RewardsApi
                .DoubleRewardForBattle(PhotonController.Instance.CurrentBattleID)
                .TellIfLate()
                .Subscribe(GetChanges);
        else if (_parameters.source == WindowRewardParameters.Source.LevelUp)
            RewardsApi.DoubleRewardForLevelUp().TellIfLate().Subscribe(GetChanges);
    }

    public void GetChanges(ChangesProfileResponse? changes)
    {
        // A reply without changes leaves the profile as it is.
        if (changes is not null)
            ServerActions.UpdateProfile(changes);
    }

    public void OnFail() => BackBehaviour();

    public void OnCloseClick() => BackBehaviour();
}
