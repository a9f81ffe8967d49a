using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Grimwall;

/// <summary>The Healer's sphere: heals the allies round it once, and each by more the more of them there are.</summary>
public sealed class HealerSphere : NetworkComponent
{
    private const float TICK_DURATION = 0.5f;
    private const float LIFETIME = 3;

    /// <summary>The part of his maximum health that each gets when one, two, three... players are healed.</summary>
    private static readonly float[] _healPercents = [0.30f, 0.35f, 0.40f, 0.50f, 0.60f];

    [FromTemplate]
    private Particles _circleParticles;
    private float _sphereRadius;
    private float _healTime;

    public static Grenade GetGrenadeModel() => new() { Name = "HealerSphere", Icon = "HealerSphere" };

    protected override void OnWake()
    {
        _sphereRadius = DB.Characters.GetParameter(Names.Healer, "UltaRadius");
        _healTime = DB.Characters.GetParameter(Names.Healer, "UltaHealTime");
    }

    protected override void OnStart()
    {
        _circleParticles.Play();
        if (!NetworkView.IsMine)
            return;
        CoroutineContainer.DelayRealtimeAction(LIFETIME, () => Network.Destroy(Node), this);
        List<PlayerController> allies = new CharacterFinder().FindLiving(Node.Position, _sphereRadius);
        allies.RemoveAll(character => character.damageGetterPlayer.IsEnemy());
        foreach (PlayerController ally in allies)
            Heal(ally, _healPercents[Math.Min(allies.Count, _healPercents.Length) - 1]);
    }

    /// <summary>Half comes at once and may go above the maximum, half comes in ticks.</summary>
    private void Heal(PlayerController ally, float fraction)
    {
        float half = ally.Health.MaximumHP * fraction / 2;
        int ticks = Math.Max((int)(_healTime / TICK_DURATION), 1);
        ally.Heal(new(half, half / ticks, TICK_DURATION, ticks, overheal: true));
        ally.materialController.NetworkEnableMaterial(EffectMaterialType.AconitHeal, _healTime);
    }
}
