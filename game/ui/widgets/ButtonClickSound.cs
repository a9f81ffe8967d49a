namespace Grimwall;

/// <summary>Plays a custom sound when its button is clicked.</summary>
[Dormant("Buttons name their sound themselves.")]
public sealed class ButtonClickSound : Component
{
    private Button _button;
    private AudioClip _onClick;
    private float _loudness = 1;

    protected override void OnWake() =>
        _button.Click += () => InterfaceSoundController.Instance?.PlaySound(_onClick, _loudness);
}
