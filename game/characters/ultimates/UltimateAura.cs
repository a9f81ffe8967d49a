using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Ultimate;

/// <summary>What everybody sees and hears of a character while his ultimate runs. Hangs on his body.</summary>
public sealed class UltimateAura : Component
{
    /// <summary>Seconds in which the last particles and the last sound die away.</summary>
    private const float FADE_TIME = 1.5f;

    /// <summary>What only others see; it would fly through his own view.</summary>
    [FromTemplate]
    private Node _glow;

    [FromTemplate]
    private AudioSource? _endSound;
    private PlayerController? _player;
    private float _timeLeft;

    protected override void OnStart()
    {
        _player = Node.GetAbove<PlayerController>();
        _glow.Active = _player is not { IsMine: true };
        _timeLeft = _player?.CharacterModel?.GetParameterValue(ParameterNames.COMMON_ULTA_DURATION) ?? 0;
    }

    protected override void OnFrame()
    {
        _timeLeft -= Clock.Delta;
        if (_timeLeft <= 0 || _player is { IsDead: true })
            Fade();
    }

    public void Fade()
    {
        if (!IsRunning)
            return;
        Enabled = false;
        foreach (Particles particles in Node.GetAllBelow<Particles>())
            particles.Stop();
        Node.GetBelow<Decal>()?.Destroy();
        _endSound?.Play();
        Node.Destroy(FADE_TIME);
    }
}
