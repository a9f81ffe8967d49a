/*
 * Hands vibration requests to a vibrator that OnStart creates on Android alone. Before OnStart, or
 * on another system, the field is null and the requests are dropped.
 */
namespace Grimwall;

/// <summary>Vibrates the device. On a desktop its calls do nothing.</summary>
[Dormant("For controls that want to vibrate; a desktop has no motor.")]
public sealed class VibratorFacade : Component
{
    public static readonly long[] VIB_DOUBLE = [10, 10, 10];
    public static readonly long[] VIB_TRIPLE = [10, 10, 10, 10, 10];

    private IVibrator? _currentVibrator;

    public static VibratorFacade? Instance
    {
        // Callers must expect null, both before the first OnStart and when Alive rejects the
        // stored component.
        get => field.Alive();
        private set;
    }

    protected override void OnStart()
    {
        Instance = this;
        if (OperatingSystem.IsAndroid())
            _currentVibrator = new VibratorAndroid();
    }

    public void Vibrate(int milliseconds) => _currentVibrator?.Vibrate(milliseconds);

    public void VibrateByPattern(long[] pattern, int repeats) => _currentVibrator?.VibrateByPattern(pattern, repeats);

    public void Cancel() => _currentVibrator?.Cancel();
}
