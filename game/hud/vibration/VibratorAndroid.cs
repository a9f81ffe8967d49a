/*
 * Forwards vibration calls by method name to the static methods of the plug-in class that the
 * constructor binds and initializes.
 */
namespace Grimwall;

/// <summary>A phone's vibration motor, reached through its plug-in. Without the plug-in every call does nothing.</summary>
public sealed class VibratorAndroid : IVibrator
{
    public const string VIBRATOR = "com.merrow.vibrator.VibratorPlugin";

    private readonly JavaClass? _vibrator;

    public VibratorAndroid()
    {
        // Bind throws for a name missing from Installed. Catching that lets the construction
        // finish with a null field, which the methods below test.
        try
        {
            _vibrator = JavaClass.Bind(VIBRATOR);
        }
        catch (TypeLoadException failure)
        {
            Log.Error(failure.StackTrace ?? failure.Message);
        }
        if (_vibrator is null)
            Log.Error("Android vibrator is null");
        else
            _vibrator.CallStatic("Initialize");
    }

    /// <summary>
    /// Arguments travel as objects, so the cast decides that the plug-in receives a boxed long
    /// instead of an int.
    /// </summary>
    public void Vibrate(int duration) => _vibrator?.CallStatic("Vibrate", (long)duration);

    public void VibrateByPattern(long[] pattern, int repeats) =>
        _vibrator?.CallStatic("VibrateByPattern", pattern, repeats);

    public void Cancel() => _vibrator?.CallStatic("Cancel");
}
