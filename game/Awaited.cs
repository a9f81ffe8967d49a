#pragma warning disable IDE0060, CA1822, CS0067
namespace Grimwall;

// Small stand-ins for what others are building right now: whoever brings the real thing removes its line.

public static class MainMenuHelper { public static WindowRewardParameters? lastBattleReward; }
public sealed class CrossPlatformMoveController : Component { public static CrossPlatformMoveController? Instance; public void Init() { } }
public static class GrenadeLogic { [System.Diagnostics.CodeAnalysis.AllowNull] public static Action<Grenade> OnThrowGrenade = delegate { }; }

public static class AwaitedMembers
{
    extension(PlayerController player)
    {
        public ReactiveParameter<ObscuredBool> IsAppMinimized => new(false);
        public Inventory? Inventory => null;
        public AudioManager? AudioManager => null;
        public HealthShare? Health => null;
    }
}
public sealed class HealthShare { public float HealthPointPercent => 100; }
