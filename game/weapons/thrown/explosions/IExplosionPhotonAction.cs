using System.Numerics;

namespace Grimwall;

/// An explosion's effect that runs on every client.
public interface IExplosionPhotonAction
{
    void ExecutePhoton(Vector3 explosionPosition);
}
