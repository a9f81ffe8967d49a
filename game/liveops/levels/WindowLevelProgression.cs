/*
 * Replays a battle's gain on a row of level bars and stops at each level-up to show its pop-up.
 * ShowWithParameters rebuilds the row at the experience held before the battle, works out the
 * level that this stood for, and starts the first fill. A bar that fills completely opens the
 * level-up pop-up, and closing that starts the next bar, so FillTowardsNextLevel and
 * OnCloseNewLevelClick take turns until a bar stops short of its end or the levels run out. Nodes
 * are keyed by number minus 1 while _allLevels is read by position, so level numbers must run 1,
 * 2, 3 without gaps. A separate routine puts weapon previews on the same nodes.
 */
using System.Text.Json;

namespace Grimwall;

/// <summary>
/// The level progression window: animates the experience earned in a battle and shows the coming unlocks.
/// </summary>
public sealed class WindowLevelProgression : WindowBaseWithParameters<WindowLevelProgressionParameters>
{
    /// <summary>Raised with the new level's number when the window shows a level-up.</summary>
    public static event Action<int> OnLevelUp = delegate { };

    /// <summary>A tolerance added before a bar's experience is truncated to a whole number.</summary>
    private const float ROUNDING = 0.01f;

    /// <summary>What stands at a level is centred on the end of its bar, so the last one needs room beyond.</summary>
    private const float ROOM_AFTER_LAST = 120;

    [FromTemplate]
    private Scroll _scroll;

    [FromTemplate]
    private Rect _content;

    [FromTemplate]
    private Rect _progressLabel;

    [FromTemplate]
    private Label _progressText;

    [FromTemplate]
    private ProgressNode _nodeTemplate;

    [FromTemplate]
    private Button _continueButton;

    [FromTemplate]
    private LevelupWindow _levelupWindow;

    /// <summary>The track's nodes, keyed by level number minus 1.</summary>
    private readonly Dictionary<int, ProgressNode> _progressLines = [];
    private ProgressLevel[] _allLevels = [];
    private int _curLevelNum;

    /// <summary>The level that the track has reached. It follows the player's own, one level-up at a time.</summary>
    private int _shownLevelNum;
    /// <summary>
    /// The player's experience after the battle, which the bars are filled towards.
    /// </summary>
    private int _expTotal;
    /// <summary>
    /// Upper and lower experience of the bar being filled. The slider's handler reads both whenever
    /// it runs, so FillLine sets them before it installs the handler.
    /// </summary>
    private float _curLevelExp;
    private float _prevLevelExp;
    /// <summary>
    /// Left edge for the next node. CreateNode moves it on by one node's width, and BuildLine sets
    /// it back to 0.
    /// </summary>
    private float _curXCreationPos;
    private WindowLevelProgressionParameters data;
    private Routine? _weapons;

    public override WindowType Type => WindowType.LevelProgression;

    public override void ShowWithParameters(WindowLevelProgressionParameters parameters)
    {
        data = parameters;
        base.ShowWithParameters(parameters);
        _curLevelNum = DB.ProgressLevels.GetCurrentLevelModel().Number;
        _expTotal = GameParams.Exp.Value;
        _levelupWindow.Node.Active = false;
        int before = _expTotal - data.ExperienceIncome;
        BuildLine(before);
        // Counts the levels already reached before the battle. With levels at 0, 100 and 250 and
        // 80 points before, the count is 1, so the track starts at level 1. The lower bound covers
        // experience below the first level's, and the upper one keeps the start from passing the
        // player's present level.
        _shownLevelNum = Math.Clamp(_allLevels.Count(row => row.Experience <= before), 1, _curLevelNum);
        // Announces the gained levels at once, before their pop-ups appear: going from level 2 to
        // 4 raises 3, then 4.
        for (int number = _shownLevelNum + 1; number <= _curLevelNum; number++)
            OnLevelUp(number);
        FillTowardsNextLevel();
        // A routine left from an earlier showing would go on adding weapons to the nodes that have
        // just been rebuilt.
        StopRoutine(_weapons);
        _weapons = StartRoutine(ShowPreviewWeapons());
    }

    public void DebugLine() => ShowWithParameters(data);

    // ---- the line

    private void BuildLine(int experience)
    {
        // The window can be shown again, as DebugLine does, so the nodes of the previous showing
        // go first.
        foreach (ProgressNode old in _progressLines.Values)
            old.Remove();
        _progressLines.Clear();
        _nodeTemplate.Node.Active = false;
        // Sorted because each bar runs from the preceding level in this array to its own.
        _allLevels = [.. DB.ProgressLevels.AllItems.OrderBy(level => level.Number)];
        _content.Width = _nodeTemplate.Width * _allLevels.Length + ROOM_AFTER_LAST;
        _curXCreationPos = 0;
        for (int i = 0; i < _allLevels.Length; i++)
        {
            ProgressNode node = CreateNode(_allLevels[i]);
            // The first level has no level before it to measure from, so its bar is hidden and
            // counted as full.
            if (i == 0)
                node.Slider.Hide();
            node.FillAtOnce(i == 0 ? 1 : Part(experience, _allLevels[i - 1], _allLevels[i]));
        }
        // The new nodes took the sibling indices from 0 upwards, so the label is moved behind them
        // in the order.
        _progressLabel.Node.MoveToEnd();
        _scroll.RebuildLayout();
    }

    /// <summary>
    /// Share of the way between two levels: 120 points between 100 and 250 give 20 / 150, about
    /// 0.13. The result is not clamped; it is negative for a level still ahead and above 1 for one
    /// already passed. Without the cast, integer division would cut fractions down to 0.
    /// </summary>
    private static float Part(int experience, ProgressLevel from, ProgressLevel to) =>
        (experience - from.Experience) / (float)(to.Experience - from.Experience);

    private ProgressNode CreateNode(ProgressLevel level)
    {
        ProgressNode node = _nodeTemplate.Node.Copy(_content.Node).Get<ProgressNode>()!;
        // The node is not in the dictionary yet, so the count equals its own place: 0 for the
        // first, 1 for the second.
        node.Node.SiblingIndex = _progressLines.Count;
        node.Node.Active = true;
        node.X = _curXCreationPos;
        node.Init(level);
        node.PutDotOn(_content);
        _progressLines[level.Number - 1] = node;
        _curXCreationPos += node.Width;
        return node;
    }

    private void FillTowardsNextLevel()
    {
        // Continue stays locked until the track has caught up with the player's level, which takes
        // one closed pop-up for each level gained.
        _continueButton.Interactable = _shownLevelNum == _curLevelNum;
        // Level number N used as a key finds the node of level N + 1, whose bar leads from N to
        // the next level.
        FillLine(_shownLevelNum, _expTotal);
    }

    /// <summary>Animates one node's bar up to the given experience.</summary>
    private void FillLine(int key, int experience)
    {
        // At the highest level there is no further bar: with ten levels the keys stop at 9, and
        // key 10 finds nothing. The last bar is then filled and the label shows the full
        // experience.
        if (!_progressLines.TryGetValue(key, out ProgressNode? node))
        {
            ZQDebug.LogError(
                $"WindowLevelProgression FillLine _progressLines is not contain {key} level",
                LogContext.General
            );
            node = _progressLines[_progressLines.Keys.Max()];
            node.Slider.Fill(1, null);
            ShowProgress(node, experience);
            return;
        }
        ProgressLevel before = _allLevels[key - 1],
            level = _allLevels[key];
        _prevLevelExp = before.Experience;
        _curLevelExp = level.Experience;
        // Turns the slider's value back into points: 0.5 on a bar from 100 to 250 shows 175.
        node.Slider.OnValueChanged = value =>
            ShowProgress(node, (int)(_prevLevelExp + (_curLevelExp - _prevLevelExp) * value + ROUNDING));
        // Called once by hand, so that the label and the scroll match the bar's starting value
        // before it moves.
        node.Slider.OnValueChanged(node.Slider.Value);
        float part = Part(experience, before, level);
        // A share of 1 or more means that the level was reached. The bar stops at 1 and opens the
        // pop-up; points beyond it are shown by the next bar once the pop-up is closed.
        if (part < 1)
            node.Slider.Fill(part, null);
        else
            node.Slider.Fill(
                1,
                () =>
                {
                    _shownLevelNum = level.Number;
                    _levelupWindow.Init(level);
                    _levelupWindow.Node.Active = true;
                    node.Reach();
                }
            );
    }

    private void ShowProgress(ProgressNode node, int experience)
    {
        _progressText.Text = experience.ToString();
        _progressLabel.X = node.X + node.Slider.End;
        _scroll.StopMoving();
        // Centres the label in the view but keeps the track's ends at the view's edges. With a
        // view of 800 and a range of 2000, a label at 1000 gives -600, while one at 100 would give
        // 300 and is held at 0.
        _scroll.Position = new(
            Math.Clamp(_scroll.Width / 2 - _progressLabel.X, -_scroll.Range.X, 0),
            _scroll.Position.Y
        );
    }

    // ---- what waits on the way

    /// <summary>Shows the weapons to be unlocked, one per frame because each icon has to be rendered first.</summary>
    private IEnumerator ShowPreviewWeapons()
    {
        string ids = DB.Config.GetValue("PreviewWeapon", "");
        if (ids == "")
            yield break;
        foreach (short id in JsonSerializer.Deserialize<short[]>(ids) ?? [])
        {
            // An id without a weapon is turned into text, so that the error below can still say
            // which entry failed.
            string name = DB.Weapons.GetItem(id)?.Name ?? id.ToString();
            if (DB.Weapons.GetItemByName(name) is not { } weapon)
                Log.Error($"WindowLevelProgression weapon {name} isn't exist");
            else if (_progressLines.TryGetValue(weapon.UnlockLevel - 1, out ProgressNode? node))
                node.ShowWeapon(weapon);
            else
                Log.Error($"WindowLevelProgression weapon {name} isn't contain {weapon.UnlockLevel} unlockLevel");
            // Stands outside the branches, so an entry that fails also takes a frame.
            yield return null;
        }
    }

    // ---- buttons

    public void OnContinueClick() => BattleController.QuitBattle();

    /// <summary>
    /// Resumes the chain: _shownLevelNum was raised when the bar filled, so the next fill takes the
    /// following bar.
    /// </summary>
    public void OnCloseNewLevelClick()
    {
        GlobalVariables.ShowLevelUpWindow = false;
        _levelupWindow.Node.Active = false;
        FillTowardsNextLevel();
    }

    /// <summary>
    /// Going back closes an open level-up pop-up first, and only without one leaves the battle.
    /// </summary>
    public override void BackBehaviour()
    {
        if (_levelupWindow.Node.Active)
            OnCloseNewLevelClick();
        else
            OnContinueClick();
    }
}
