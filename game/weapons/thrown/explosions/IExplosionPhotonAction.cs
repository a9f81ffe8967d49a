namespace Grimwall;

/// <summary>An explosion's effect that runs on every client.</summary>
public interface IExplosionPhotonAction
{
    void ExecutePhoton(Vector3 explosionPosition);
}
