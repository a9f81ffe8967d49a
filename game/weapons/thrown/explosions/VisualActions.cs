/*
 * Two explosion effects that put particles at the point of the explosion. One takes a ready node
 * from a pool by its path, the other instantiates a template. The second depends on SetOwnerView
 * being called before Show, because the thrower decides both the colour and the state of the
 * cloud's collider; ExplosionBase keeps that order.
 */
namespace Grimwall;

public sealed class ExplosionParticlesAction : Asset, IExplosionPhotonAction
{
    [FromTemplate]
    private string _explosionPath = "";

    [FromTemplate]
    private float _particlesLifeTime = 3;

    public void ExecutePhoton(Vector3 explosionPosition)
    {
        // When the pool gives nothing, the effect is left out.
        if (GameObjectPool.GetObjectFromPool(_explosionPath, _particlesLifeTime) is not { } particles)
            return;
        particles.Active = false; // its particles must not fly from where it slept
        particles.Position = explosionPosition;
        particles.Rotation = Space.Rotation(-90, 0, 0);
        particles.Active = true;
    }
}

/// <summary>Explosion particles in the ally or enemy colour, depending on the thrower's team.</summary>
public sealed class TeamRelyColoredParticles : Asset, IExplosionPhotonAction, ITeamRelyAction
{
    [FromTemplate]
    private Template _explodeParticles;

    [FromTemplate]
    private float _particlesLifeTime = 3;

    [FromTemplate]
    private Color _ourTeamColor = "#1BA8FF";

    [FromTemplate]
    private Color _enemyTeamColor = "#FF5454";
    private VirtualPlayer? _ownerPlayer;

    public void SetOwnerView(VirtualPlayer? owner) => _ownerPlayer = owner;

    public void ExecutePhoton(Vector3 explosionPosition) => Show(explosionPosition, age: 0);

    /// <summary>Shows the particles as they are so many seconds after the explosion.</summary>
    public void Show(Vector3 explosionPosition, float age)
    {
        // With a lifetime of 3 seconds, an age of 1 skips the first second and leaves the cloud 2
        // more; from 3 on there is nothing to show.
        if (age >= _particlesLifeTime)
            return;
        Node cloud = _explodeParticles.Instantiate(explosionPosition, Quaternion.Identity);
        // The collider is off on the thrower's own client and on for the other players.
        if (cloud.GetBelow<Collider>() is { } collider)
            collider.Enabled = VirtualPlayer.GetMyVirtualPlayer() != _ownerPlayer;
        foreach (Particles particles in cloud.GetAllBelow<Particles>(inactive: true))
        {
            particles.StartColor = _ownerPlayer?.team == GlobalVariables.myTeam ? _ourTeamColor : _enemyTeamColor;
            particles.Skip(age);
        }
        cloud.GetBelow<Flash>()?.Skip(age);
        cloud.Destroy(_particlesLifeTime - age);
    }
}
