/*
 * Draws the contract's prizes as slots over a slider and moves it to the player's position.
 * LoadData asks the server, OnLoad turns the answer into static data shared by all instances, and
 * the _onLoad event makes living tracks update their slots and slide forward. Init draws the same
 * data without animation. A claimed prize leads back to LoadData, which closes the circle.
 */
namespace Grimwall;

/// <summary>The contract's track: its prizes in a row, over a slider that stands at the player's position.</summary>
public sealed class ProgressContracts : Component
{
    /// <summary>
    /// Static, like the prizes, so that IsPrizeReady can answer without a track on screen and a new
    /// track can draw what was already loaded.
    /// </summary>
    private static int _currentProgress;
    private static List<ProgressContract> _currentPrizes = [];

    [FromTemplate]
    private Slider _progressSlider;

    [FromTemplate]
    private Row _slotHolder;

    [FromTemplate]
    private ProgressSlotContracts _slot;
    private readonly List<ProgressSlotContracts> _createdList = [];
    private Routine? _fillingSlider;

    public static event Action _onLoad = delegate { };

    public static bool IsPrizeReady => _currentPrizes.Exists(prize => prize.state == ProgressContractState.WaitForTap);

    public static void LoadData()
    {
        if (QuestsApiHandler.IsOnline)
            QuestsApi.Contract.GetContractInfo().Subscribe(OnLoad);
    }

    public static void OnLoad(UserContractInfo info)
    {
        // A progress id that is not in the database counts as position 1.
        _currentProgress = DB.ContractProgresses.GetItem(info.ContractProgressId)?.Number ?? 1;
        _currentPrizes =
        [
            .. DB.ContractProgresses.AllItems.Select(position => new ProgressContract(
                StateOf(position.Number),
                position.RewardId,
                position.Number
            )),
        ];
        _onLoad();

        // Only the current position takes its state from the server. At position 3, numbers 1 and
        // 2 are Closed, 4 and above wait, and 3 gets info.State, whose numbers must match
        // ProgressContractState.
        ProgressContractState StateOf(int number) =>
            number < _currentProgress ? ProgressContractState.Closed
            : number == _currentProgress ? (ProgressContractState)info.State
            : ProgressContractState.WaitQuest;
    }

    protected override void OnWake()
    {
        _onLoad += UpdateSlots;
        _progressSlider.Resized += SetUpLayout;
    }

    /// <summary>
    /// The event is static and would otherwise keep a destroyed track alive and go on calling it.
    /// </summary>
    protected override void OnDestroy() => _onLoad -= UpdateSlots;

    public void Init()
    {
        InitSlots();
        FillSlider(immediate: true);
    }

    private void UpdateSlots()
    {
        InitSlots();
        FillSlider(immediate: false);
    }

    private void InitSlots()
    {
        // The track stays hidden until there are prizes to show.
        Node.Active = _currentPrizes.Count > 0;
        SetUpLayout();
        _currentPrizes.ForEach(CreateSlot);
    }

    /// <summary>Spaces the slots so that each stands over its own number on the slider.</summary>
    private void SetUpLayout()
    {
        // One stretch more than there are prizes leaves room after the last. Nine prizes on a
        // slider 1000 wide give ten stretches of 100; with slots 60 wide the spacing is 40, so
        // slots start 100 apart.
        int stretches = _currentPrizes.Count + 1;
        _slotHolder.Spacing = _progressSlider.Width / stretches - _slot.Node.Rect!.Width;
        _progressSlider.MaxValue = stretches;
    }

    private void CreateSlot(ProgressContract prize)
    {
        // Slots are found again by number and refreshed, so a reload does not add a second one for
        // the same prize.
        ProgressSlotContracts? slot = _createdList.Find(made => made.Number == prize.number);
        if (slot is null)
        {
            slot = _slot.Node.Copy(_slotHolder.Node).Get<ProgressSlotContracts>()!;
            slot.Node.Active = true;
            _createdList.Add(slot);
        }
        slot.Init(prize);
    }

    private void FillSlider(bool immediate)
    {
        StopRoutine(_fillingSlider);
        _fillingSlider = null;
        // Jumps when asked to, when the node is not active in the scene, or when the slider is
        // past the position, since the animation only moves forward.
        if (immediate || !Node.ActiveInScene || _progressSlider.Value > _currentProgress)
            _progressSlider.Value = _currentProgress;
        else
            _fillingSlider = StartRoutine(FillingSlider());
    }

    private IEnumerator FillingSlider()
    {
        while (_progressSlider.Value < _currentProgress)
        {
            yield return Yielders.EndOfFrame;
            // Capped at the target: 2.99 plus a step of 0.02 ends at 3, which also ends the loop.
            _progressSlider.Value = Math.Min(_progressSlider.Value + Clock.Delta, _currentProgress);
        }
        _fillingSlider = null;
    }

    /// <summary>
    /// The reload is passed as a callback, so the track is fetched again once the claim reports
    /// back.
    /// </summary>
    public void OnSlotClick(ProgressSlotContracts slot) => QuestsApiHandler.ContractTakeReward(slot.Number, LoadData);
}
