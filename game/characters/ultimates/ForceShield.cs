/*
 * Runs a placed shield on every client: it unfolds, takes damage, shows its health by colour and
 * breaks. OnPlaced notes the full health and, on the owner's client, replaces his earlier shield;
 * OnSettled then makes the wall visible and solid. OnDamaged either flashes the wall or, at zero
 * health, has the owner tell everybody to destroy it. The owner also sends the current health to
 * players who join later.
 */
namespace Ultimate.Recruit;

/// <summary>
/// The Recruit's wall of light. It stops every shot but its owner's, and its colour tells how much it has left.
/// </summary>
public sealed class ForceShield : DestructibleDevice
{
    private const float MEDIUM_HEALTH = 2f / 3;
    private const float LOW_HEALTH = 1f / 3;
    private const int NORMAL_HEALTH_COLOUR = 0;
    private const int MEDIUM_HEALTH_COLOUR = 2;
    private const int LOW_HEALTH_COLOUR = 3;
    private const int HIT_COLOUR = 3;
    private const float HIT_TIME = 0.1f;
    private const string _tintColour = "_TintColor";

    /// <summary>The local player's shield; he has one at most.</summary>
    public static ForceShield? MineShield
    {
        // Read through Alive(), so a shield that has been destroyed in the meantime does not count
        // as present.
        get => field.Alive();
        private set;
    }

    [FromTemplate]
    private Renderer _renderer;

    /// <summary>Unfolds the wall. Its node is inactive until then.</summary>
    [FromTemplate]
    private ClipPlayer _meshAnimation;

    /// <summary>
    /// Indexed by the colour constants, so the template must supply at least four entries, the
    /// highest index used being 3.
    /// </summary>
    [FromTemplate]
    private List<Color> _fieldColors = [];

    [FromTemplate]
    private AudioSource _hitSound;
    private Routine? _coloringDamage;
    private float _startHealth;

    protected override To HealthKeepers => To.All;

    /// <summary>
    /// Goes by the share of the starting health, so OnPlaced must have set _startHealth. From 300,
    /// a health of 200 or more is normal, 150 is medium, and 100 or less is low.
    /// </summary>
    private int HealthColour =>
        (_health / _startHealth) switch
        {
            >= MEDIUM_HEALTH => NORMAL_HEALTH_COLOUR,
            > LOW_HEALTH => MEDIUM_HEALTH_COLOUR,
            _ => LOW_HEALTH_COLOUR,
        };

    public static Grenade GetGrenadeModel() => new() { Name = "ForceShield", Icon = "ForceShield" };

    protected override void OnPlaced()
    {
        _startHealth = _health;
        Data ??= GetGrenadeModel();
        SetFieldColor(NORMAL_HEALTH_COLOUR);
        if (!NetworkView.IsMine)
            return;
        // The old shield has to go before the next line overwrites the only reference to it here.
        MineShield?.DestroyMine();
        MineShield = this;
        Events.OnPhotonPlayerConnected += TellNewcomer;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Only the owner subscribed; on the other clients removing an absent handler does nothing.
        Events.OnPhotonPlayerConnected -= TellNewcomer;
    }

    private void TellNewcomer(RoomPlayer newcomer) => NetworkView.Call(nameof(SetHealth), newcomer, _health);

    /// <summary>Who joins has missed the hits so far.</summary>
    [RemoteCall]
    private void SetHealth(float health)
    {
        // Takes the value only from the shield's owner, and only a finite one: NaN would fail
        // every comparison with zero, and the shield would never count as broken.
        if (!NetworkView.IsCallFromOwner || !float.IsFinite(health))
            return;
        _health = health;
        SetFieldColor(HealthColour);
    }

    protected override void OnSettled()
    {
        _meshAnimation.Node.Active = true;
        _meshAnimation.Play("unfold");
        // the local player's shots pass through the layer that only bots hit
        Node.Layer = NetworkView.IsMine ? GameLayers.BotDamagableObjects : GameLayers.DamagableObjects;
        _collider.Enabled = true;
    }

    protected override void OnDamaged()
    {
        if (_health <= 0)
        {
            ShowExplosion(Node.Position);
            // Every client that gets here shows the explosion, but only the owner sends the order,
            // so it goes out once and passes the owner check in DestroyMine.
            if (NetworkView.IsMine)
                NetworkView.Call(nameof(DestroyMine), To.All);
            return;
        }
        _hitSound.Play();
        // Without this, the routine of an earlier hit would end the flash of the new one too soon.
        _coloringDamage?.Stop();
        _coloringDamage = StartRoutine(ShowHit());
    }

    private IEnumerator ShowHit()
    {
        SetFieldColor(HIT_COLOUR);
        yield return Yielders.WaitForSeconds(HIT_TIME);
        // The colour is worked out after the wait, so it fits the health at that moment and not at
        // the hit.
        SetFieldColor(HealthColour);
    }

    public void SetFieldColor(int index) => _renderer.Material.SetColor(_tintColour, _fieldColors[index]);

    [RemoteCall]
    public override void DestroyMine()
    {
        if (NetworkView.IsCallFromOwner)
            base.DestroyMine();
    }
}
