using System.Numerics;

namespace Grimwall;

/// An explosion's effect that runs only on the owner's client.
public interface IExplosionAction
{
    void Execute(List<TargetHelper> affectedObjects, ExplosionBase explodedObject, bool isMine);
}
