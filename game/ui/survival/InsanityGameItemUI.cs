/*
 * Shows one reward with its points, item and gotten look. Init binds the slot to a reward and may
 * run again on the same slot. SetGotten then switches the look whenever the ladder's progress
 * crosses Number.
 */
using GameItems;

namespace Grimwall;

/// <summary>One reward on the survival ladder.</summary>
public sealed class InsanityGameItemUI : Component
{
    private const float TRANSLUCENT_COEFF = 0.5f;

    [FromTemplate]
    private GameItemUI _gameItemUI;

    [FromTemplate]
    private Label _points;

    [FromTemplate]
    private Node _gettedObj;

    [FromTemplate]
    private Group _canvasGroup;

    [FromTemplate]
    private Node _countObj;
    private bool _isGotten;

    public InsanityReward Reward { get; private set; }

    /// <summary>Its place on the ladder, from 1.</summary>
    public int Number { get; private set; }

    public void Init(int number, InsanityReward reward)
    {
        Number = number;
        Reward = reward;
        // On a new slot the flag is already false, so this returns early and the template's look
        // stands; a reused slot is undimmed.
        SetGotten(false);
        _points.Text = reward.Points.ToString();
        if (GameItem.Get(reward.RewardType, reward.ItemId ?? 0, reward.Count) is { } item)
            _gameItemUI.Setup(item);
    }

    public void SetGotten(bool isGotten)
    {
        if (_isGotten == isGotten)
            return;
        _isGotten = isGotten;
        _canvasGroup.Alpha = isGotten ? TRANSLUCENT_COEFF : 1;
        _gettedObj.Active = isGotten;
        _countObj.Active = !isGotten;
    }
}
