namespace Grimwall;

/// <summary>The assault's stimulant syringe while it is held; plays its sound.</summary>
public sealed class AssaultStimulantLogic : Component
{
    [FromTemplate]
    private AudioClip? _soundAction;
    private PlayerController _playerController;

    public void Init(PlayerController player) => _playerController = player;

    public void PlayActionSound() => _playerController.AudioManager.PlayLimitedSound(_soundAction, 1, 1);
}
