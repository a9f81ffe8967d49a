namespace Grimwall;

/// <summary>What an explosion does to its surroundings: it shakes the view and may scorch the ground.</summary>
public sealed class Blast : Component
{
    /// <summary>The ground is marked if it lies within so many metres below.</summary>
    private const float MARK_DEPTH = 1.8f;

    /// <summary>The shake at the explosion itself, 0 to 1.</summary>
    [FromTemplate]
    private float _strength = 1;

    /// <summary>Metres at which the shake has died away.</summary>
    [FromTemplate]
    private float _reach;

    /// <summary>The pooled mark on the ground; empty for none.</summary>
    [FromTemplate]
    private string _markPath = "";
    private bool _isDue;

    /// <summary>A pooled effect is switched on before it is put in its place, so the work waits for the frame.</summary>
    protected override void OnEnable() => _isDue = true;

    protected override void OnLateFrame()
    {
        if (!_isDue)
            return;
        _isDue = false;
        ShakeView();
        MarkGround();
    }

    private void ShakeView()
    {
        if (GlobalVariables.MyPlayerController.Alive() is not { IsDead: false } player)
            return;
        float nearness = 1 - Vector3.Distance(player.Node.Position, Node.Position) / _reach;
        if (nearness > 0)
            player.CameraEffects.StartEffect(
                CameraAnimationType.EXPLOSION_NEAR,
                new ShakeAnimationEffect.Data(_strength * nearness * nearness)
            );
    }

    private void MarkGround()
    {
        Vector3 above = Node.Position + Vector3.UnitY * 0.1f;
        if (_markPath == "" || !Physics.Ray(above, -Vector3.UnitY, out RayHit ground, MARK_DEPTH, Layers.Map))
            return;
        if (GameObjectPool.GetObjectFromPool(_markPath) is not { } mark)
            return;
        mark.Position = ground.Point;
        mark.Rotation = Space.LookRotation(ground.Normal);
    }
}
