/*
 * Draws a quest's row from the player's progress and the catalogue entry it points to. Setup
 * stores both and then fills texts, progress, rewards, icon and buttons from them; subclasses call
 * it first and adjust the protected parts afterwards. Taps take two paths: OnTakeClick hands the
 * row to the PanelMissions above, while OnButtonClick runs the quest's quick action.
 */
using GameItems;

namespace Grimwall;

/// <summary>The row of one quest: what to do, how far the player is, what it pays, and the button for its state.</summary>
public class TemplateUserQuest : Template<UserQuest>
{
    /// <summary>
    /// The quest that a watched ad completes, the same one that QuestStateComparer puts first in
    /// its block once started.
    /// </summary>
    private const short FREE_REWARD_CASE_ID = QuestStateComparer.ADS_QUEST_ID;
    private const float MESSAGE_TIME = 3;
    private const float REWARDED_ALPHA = 0.5f;

    [FromTemplate]
    protected Node _progressParent;

    [FromTemplate]
    private ProgressBarWithText _progress;

    [FromTemplate]
    private Label _labelTitle;

    [FromTemplate]
    private Label _labelDescription;

    [FromTemplate]
    protected TemplateButton _doQuickButton;

    [FromTemplate]
    protected TemplateButton _getButton;

    [FromTemplate]
    protected TemplateButton _completedButton;

    [FromTemplate]
    private Image? _questIcon;

    /// <summary>Stands for the rewards when they outnumber the views.</summary>
    [FromTemplate]
    private Node _chest;

    [FromTemplate]
    private List<GameItemUI> _gameItemUIs = [];

    [FromTemplate]
    private Group _disabledCanvas;

    /// <summary>Lights the row up while its reward waits.</summary>
    [FromTemplate]
    private Node _readyFrame;

    public UserQuest UserQuest { get; private set; }
    public Quest Quest { get; private set; }

    public override void Setup(UserQuest row)
    {
        // Both properties must be set before the helpers below run, as they read them instead of
        // taking parameters. The quest must exist in the catalogue.
        UserQuest = row;
        Quest = DB.Quests.GetItem(row.QuestId)!;
        Node.Name = Quest.Name;
        _labelTitle.Text = Quest.GetTitle();
        _labelDescription.Text = Quest.GetDescription();
        _progress.SetValues(row.Progress, 0, Quest.Target);
        // A quest done in a single step has no progress worth a bar. TemplateForDaily replaces
        // this with its own rule after the base call.
        _progressParent.Active = Quest.Target > 1;
        SetupReward();
        SetQuestIcon();
        SetupButtons();
    }

    private void SetupReward()
    {
        List<GameItem> rewards = Quest.GetRewardsAsGameItems();
        // With three views, two rewards fill the first two and hide the third, while four rewards
        // hide all the views and show the chest.
        _chest.Active = rewards.Count > _gameItemUIs.Count;
        foreach (var (i, view) in _gameItemUIs.Index())
        {
            view.Node.Active = !_chest.Active && i < rewards.Count;
            if (view.Node.Active)
                view.Setup(rewards[i]);
        }
    }

    /// <summary>
    /// In a row without an icon the right side is not evaluated, so no sprite is loaded.
    /// </summary>
    private void SetQuestIcon() =>
        _questIcon?.Sprite = PrefabLoader.GetQuestIcon(
            UserQuest.State == QuestState.Rewarded ? Quest.Icon + "_unavailable" : Quest.Icon
        );

    /// <summary>
    /// Start, Finish and Rewarded each show one button. Any other state, such as Sleep, shows none
    /// and keeps the row at full opacity.
    /// </summary>
    private void SetupButtons()
    {
        QuestState state = UserQuest.State;
        _doQuickButton.SetActive(state == QuestState.Start);
        _getButton.SetActive(state == QuestState.Finish);
        _completedButton.SetActive(state == QuestState.Rewarded);
        _readyFrame.Active = state == QuestState.Finish;
        _disabledCanvas.Alpha = state == QuestState.Rewarded ? REWARDED_ALPHA : 1;
        _doQuickButton.SetLabelText(Texts.Get(GetQuickButtonLocalizationKey()));
        _getButton.SetLabelText(Texts.Get("1006"));
        _completedButton.SetLabelText(Texts.Get("0569"));
    }

    private string GetQuickButtonLocalizationKey() =>
        Quest.QuickButtonType switch
        {
            QuestQuickButtonType.Arsenal => "1194",
            QuestQuickButtonType.Operators => "char_button",
            QuestQuickButtonType.RateGame => "rate",
            QuestQuickButtonType.WatchAd => "0946",
            _ => "0090",
        };

    public void OnTakeClick() => Node.GetAbove<PanelMissions>()!.OnButtonClick(this);

    /// <summary>
    /// TemplateButton calls this whatever the state, so the check keeps the quick action to quests
    /// in progress.
    /// </summary>
    public void OnButtonClick()
    {
        if (UserQuest.State == QuestState.Start)
            DoQuickButtonAction();
    }

    /// <summary>The list draws itself anew when a reply changes a quest.</summary>
    private void DoQuickButtonAction()
    {
        switch (Quest.QuickButtonType)
        {
            case QuestQuickButtonType.Undefined or QuestQuickButtonType.Battle:
                BattleStarter.StartRandomBattle();
                break;
            case QuestQuickButtonType.Arsenal:
                WindowsController.Show(WindowType.Customize);
                break;
            case QuestQuickButtonType.Operators:
                WindowsController.Show(WindowType.CharacterShop);
                break;
            case QuestQuickButtonType.RateGame:
                short id = DB.Quests.GetItemByName(PopupRateApp.QUEST_NAME)!.Id;
                // The store opens only after the server has accepted the completion and if the
                // window that asked is still alive.
                QuestsApiHandler.CompleteSimpleQuest(id, () => GameUpdate.OpenStore());
                break;
            case QuestQuickButtonType.WatchAd:
                WatchAd();
                break;
        }
    }

    private static void WatchAd()
    {
        if (!AdsButton.SoftAvailable && !AdsButton.HardAvailable)
        {
            PropManager.SendGlobalMessage(Texts.Get("1152"), MESSAGE_TIME);
            return;
        }
        // The soft ad is preferred, and the hard one is used only when no soft one is available.
        // The completion request goes straight to QuestsApi, so the one-at-a-time gate of
        // QuestsApiHandler does not apply to it.
        AdvertisingViewer.Instance.Show(
            AdType.Rewarded,
            AdsButton.SoftAvailable ? AdsEvent.SimpleSoft : AdsEvent.SimpleHard,
            () => QuestsApi.CompleteSimpleQuest(FREE_REWARD_CASE_ID).Subscribe(ServerActions.UpdateProfile),
            null,
            AdsCallPlace.QUEST_WATCH_AD
        );
    }
}
