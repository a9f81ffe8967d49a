namespace Rooms;

/// <summary>A token bucket: holds at most <c>burst</c>, and fills again by <c>perSecond</c>.</summary>
sealed class Allowance(double burst, double perSecond)
{
    private double _spent;
    private double _time;

    /// <summary>Spends the amount if that much is left.</summary>
    public bool TrySpend(double amount, double now)
    {
        Refill(now);
        if (_spent + amount > burst)
            return false;
        _spent += amount;
        return true;
    }

    /// <summary>Spends the amount even if that leaves a debt.</summary>
    public void Spend(double amount) => _spent += amount;

    private void Refill(double now)
    {
        _spent = Math.Max(_spent - Math.Max(now - _time, 0) * perSecond, 0);
        _time = now;
    }
}
