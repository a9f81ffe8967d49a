namespace Grimwall;

/// <summary>Plays a custom sound when its button is clicked.</summary>
[Dormant("Buttons name their sound themselves.")]
public sealed class ButtonClickSound : Component
{
    [FromTemplate]
    private Button _button;

    [FromTemplate]
    private AudioClip _onClick;

    [FromTemplate]
    private float _loudness = 1;

    protected override void OnWake() =>
        _button.Click += () => InterfaceSoundController.Instance?.PlaySound(_onClick, _loudness);
}
