/*
 * Joins a character's ultimate effect, its scenario and its visible gesture. Init subscribes the
 * local player's own component to character changes and to the ends of a match; CharacterChanged
 * then builds the effect and the scenario for the new character. Activate starts the effect and
 * announces it, OnFrame keeps it updated, and Deactivate ends it. AnimateUlt carries the gesture
 * and the aura to the other clients. Init must come before anything that uses Player.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Logic.Ulta;

/// <summary>
/// A character's ultimate ability. Only the local player's own works; on other bodies it shows the gesture.
/// </summary>
public sealed class UltimateComponent : NetworkComponent
{
    private const float VIPER_THROW_POWER = 14;
    private const float RECRUIT_THROW_POWER = 6;
    private const float CLAYMORE_THROW_POWER = 12;

    [FromTemplate]
    private NetworkView? _photonView;

    [FromTemplate]
    private CharacterAnimator? _characterAnimator;
    /// <summary>
    /// Begins as the empty ultimate, so OnFrame and Deactivate need no null check before the first
    /// character is chosen.
    /// </summary>
    private UltimateBase _ultimateBase = UltimateBase.EmptyUltimate;
    private string _characterName = "";
    private bool _activated;
    private PlayerController? _playerController;
    private Node? _aura;

    public UltimateScenario UltimateScenario { get; set; } = new EmptyScenario();
    public PlayerController Player => _playerController!;

    public void Init(PlayerController playerController)
    {
        _playerController = playerController;
        // Bodies of other players and room objects stop here: they get no effect or scenario from
        // character changes, but can still play the gesture through AnimateUlt.
        if (_photonView is not { IsMine: true, IsRoomObject: false })
            return;
        // the start of the match is not among these: the character is chosen before it
        Events.OnChangeCharacterMine += CharacterChanged;
        Events.onQuitBattle += DisableUlt;
        Events.OnMatchCompleted += DisableUlt;
        Events.OnMatchAbandoned += DisableUlt;
    }

    protected override void OnDestroy()
    {
        Events.OnChangeCharacterMine -= CharacterChanged;
        Events.onQuitBattle -= DisableUlt;
        Events.OnMatchCompleted -= DisableUlt;
        Events.OnMatchAbandoned -= DisableUlt;
        DisableUlt();
    }

    protected override void OnFrame() => _ultimateBase.Update();

    public void CharacterChanged(short characterID, short head, short body)
    {
        // An unknown id leaves the current ultimate and its scenario as they are, even if running.
        if (DB.Characters.GetItem(characterID) is not { } character)
            return;
        // Must run while the fields still hold the old effect and scenario; once they are
        // replaced, nothing here could end the one or unbind the other.
        DisableUlt();
        _characterName = character.Name;
        _ultimateBase = new UltimateFactory(Player).Create(_characterName);
        UltimateScenario = CreateScenario(_characterName);
        UltimateScenario.Bind();
    }

    /// <summary>
    /// The name decides how the ultimate is used: directly, by aiming at a point, or by a throw
    /// with the given power. A name not listed gets an empty scenario, so the caller can always
    /// bind the result.
    /// </summary>
    public UltimateScenario CreateScenario(string characterName) =>
        characterName switch
        {
            Names.Assault or Names.Emma => new UltimateScenario(new Cooldowner(characterName), this),
            Names.Healer => new PredictObjectAtPoint(characterName, this, PredictObjectAtPoint.PointType.MyPlayer),
            Names.Viper => new ProjectileWithPrediction(characterName, this, VIPER_THROW_POWER),
            Names.Recruit => new ProjectileWithPrediction(characterName, this, RECRUIT_THROW_POWER),
            Names.Claymore => new StickableProjectileWithPrediction(characterName, this, CLAYMORE_THROW_POWER),
            _ => new EmptyScenario(),
        };

    public void Activate(Action? onActivate)
    {
        _activated = true;
        _ultimateBase.Start();
        // The callback runs after the effect's Start has returned, which with a delaying decorator
        // can be before the effect itself begins.
        onActivate?.Invoke();
        AnnounceUse();
    }

    /// <summary>Shows the use to the other players, and reports it to the analytics.</summary>
    public void AnnounceUse()
    {
        AnimateUlt();
        AnalyticsManager.BattlePlayerUltimate(_characterName);
    }

    public void Deactivate(Action? onDeactivate)
    {
        // DisableUlt can come several times, for instance at the end of a match and again in
        // OnDestroy. Only the first call after an Activate ends the effect and runs the callback.
        if (!_activated)
            return;
        _activated = false;
        _ultimateBase.Disable();
        // Reaches only the aura on this client. Elsewhere the aura fades by its own timer or when
        // the player dies.
        _aura.Alive()?.Get<UltimateAura>()?.Fade();
        onDeactivate?.Invoke();
    }

    /// <summary>Ends the ultimate and takes it off the button.</summary>
    public void DisableUlt()
    {
        Deactivate(null);
        UltimateScenario.UnBind();
    }

    [RemoteCall]
    public void AnimateUlt()
    {
        // Both the local call from AnnounceUse and the remote one pass through here; a call from
        // anyone but the owner, or one before the character model is there, is dropped.
        if (_photonView is not { IsCallFromOwner: true } || _playerController?.CharacterModel is not { } character)
            return;
        // Only the owner's copy passes the call on. The receivers' copies are not theirs, so they
        // do not send it again.
        if (_photonView.IsMine)
            _photonView.Call(nameof(AnimateUlt), To.Others);
        _characterAnimator?.UltimateAnimation(character.Name);
        // An aura left from the previous use would otherwise overlap the new one. It goes at once,
        // without the fade, and also when the present character has no aura.
        _aura.Alive()?.Destroy();
        if (character.Name is Names.Assault or Names.Emma)
            _aura = PrefabLoader.GetUltaAura(character.Prefab, Node);
    }
}
