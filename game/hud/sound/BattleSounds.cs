/*
 * Turns match, damage and player events into interface sounds. Match and damage events are held
 * while the component is enabled, whereas the player's own events are attached by Follow, which
 * OnFrame calls whenever the local player object changes. Every cue ends in Play, which stays
 * silent if there is no sound controller.
 */
namespace Grimwall;

/// <summary>Plays the local player's battle cues: start, result, headshot, armour break and weapon change.</summary>
public sealed class BattleSounds : Component
{
    [FromTemplate]
    private AudioClip _start;

    [FromTemplate]
    private AudioClip _win;

    [FromTemplate]
    private AudioClip _lose;

    [FromTemplate]
    private AudioClip _draw;

    [FromTemplate]
    private AudioClip _headHit;

    [FromTemplate]
    private AudioClip _armourBreak;

    [FromTemplate]
    private AudioClip _weaponChange;
    private PlayerController? _player;
    /// <summary>
    /// Whether the last armour report was above zero; it tells a break from armour that was already
    /// gone.
    /// </summary>
    private bool _hasArmour;

    protected override void OnEnable()
    {
        Events.OnMatchStarted += OnStarted;
        Events.OnResultShown += OnResultShown;
        Events.OnSendDamage += OnSendDamage;
    }

    protected override void OnDisable()
    {
        Events.OnMatchStarted -= OnStarted;
        Events.OnResultShown -= OnResultShown;
        Events.OnSendDamage -= OnSendDamage;
        // Also clears _player, so the first frame after enabling again finds a difference and
        // subscribes anew.
        Follow(null);
    }

    protected override void OnFrame()
    {
        // Compares references, so a new player object is noticed and so is a change to null.
        if (!ReferenceEquals(_player, GlobalVariables.MyPlayerController))
            Follow(GlobalVariables.MyPlayerController);
    }

    private void Follow(PlayerController? player)
    {
        // Detaches from the old player first; otherwise its changes would still be heard and
        // following it again would double the cues.
        if (_player?.CharacterEvents is { } before)
        {
            before.onArmorChange -= OnArmorChange;
            before.onWeaponChange -= OnWeaponChange;
        }
        _player = player;
        // Armour seen on the previous player must not make the new player's first report of zero
        // sound like a break.
        _hasArmour = false;
        if (player?.CharacterEvents is { } now)
        {
            now.onArmorChange += OnArmorChange;
            now.onWeaponChange += OnWeaponChange;
        }
    }

    private void OnStarted() => Play(_start);

    /// <summary>
    /// Any result other than a win or a draw plays the losing sound.
    /// </summary>
    private void OnResultShown(BattleResult result) =>
        Play(
            result switch
            {
                BattleResult.Win => _win,
                BattleResult.Draw => _draw,
                _ => _lose,
            }
        );

    private void OnSendDamage(DamageInfo damage, VirtualPlayer victim)
    {
        // Limits the cue to headshots dealt by the local player to someone else; damage without a
        // dealer does not match the pattern.
        if (damage is { SelfDamage: false, GetterType: GetterType.Head, DamageDealer.IsMyPlayer: true })
            Play(_headHit);
    }

    private void OnWeaponChange(WeaponLogic weapon) => Play(_weaponChange);

    private void OnArmorChange(float points)
    {
        // Reports of 50, 20, 0 and 0 play the sound once, at the first zero, because the flag is
        // cleared right after it.
        if (_hasArmour && points <= 0)
            Play(_armourBreak);
        _hasArmour = points > 0;
    }

    private static void Play(AudioClip clip) => InterfaceSoundController.Instance?.PlaySound(clip, 1);
}
