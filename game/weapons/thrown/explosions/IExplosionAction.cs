namespace Grimwall;

/// <summary>An explosion's effect that runs only on the owner's client.</summary>
public interface IExplosionAction
{
    void Execute(List<TargetHelper> affectedObjects, ExplosionBase explodedObject, bool isMine);
}
