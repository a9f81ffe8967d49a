/*
 * Counts an amount up through a routine. Transfer resets the display to 0, waits, then adds one
 * unit per step, while StartTransfer sets the total at once. A subclass supplies the total and
 * writes to the display, as CurrencyIncome does with a currency label after SetIncome.
 */
namespace Grimwall;

/// <summary>Counts an income up one unit at a time, with a click whose pitch rises.</summary>
public abstract class BaseIncome : Component
{
    private const float FIRST_PITCH = 0.5f;

    [FromTemplate]
    private float _changeTime = 0.1f;

    [FromTemplate]
    private float _delay;

    [FromTemplate]
    private AudioClip? _clip;
    private AudioSource? _ASource;

    protected abstract int IncomeValue { get; }

    protected abstract void SetChanges(int amount, int piece);

    protected abstract void SetValue(int amount);

    protected override void OnWake() => _ASource = Get<AudioSource>();

    /// <summary>Shows the whole income at once.</summary>
    public void StartTransfer() => SetValue(IncomeValue);

    public IEnumerator Transfer()
    {
        SetValue(0);
        yield return Yielders.WaitForSeconds(_delay);
        // Without a clip the count runs silently.
        AudioSource? clicks = _clip is null ? null : _ASource;
        clicks?.Pitch = FIRST_PITCH;
        for (int counted = 0; counted < IncomeValue; counted++)
        {
            yield return Yielders.WaitForSeconds(_changeTime);
            // An income of 100 raises the pitch by 0.01 a step, from 0.5 to 1.5 at the end.
            clicks?.Pitch += 1f / IncomeValue;
            clicks?.PlayOneShot(_clip, GlobalVariables.SoundsF);
            SetChanges(IncomeValue, 1);
        }
    }
}

[Dormant("No window counts an income up; the gallery shows it.")]
public sealed class CurrencyIncome : BaseIncome
{
    [FromTemplate]
    private CurrencyLabel _currencyReward;
    private Price _incomeValue = new(ItemType.None, 0);

    protected override int IncomeValue => _incomeValue.Value;

    public void SetIncome(Price income)
    {
        _incomeValue = new(income.Currency, income.Value);
        // The label writes into the price it holds, so it gets its own object and the income stays
        // intact.
        _currencyReward.SetPrice(new(income.Currency, 0));
    }

    public void Setup()
    {
        SetIncome(new(ItemType.SoftCurrency, 100));
        StartTransfer();
    }

    protected override void SetValue(int amount) => _currencyReward.Value = amount;

    protected override void SetChanges(int amount, int piece) => _currencyReward.Value += piece;
}
