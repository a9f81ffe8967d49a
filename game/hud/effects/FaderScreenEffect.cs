/*
 * Fades an overlay from its start alpha to zero in equal steps, after which it stops itself.
 * StartEffect sets the material's alpha and starts Working, whose last act is StopEffect; that
 * hides the node and, through the base, takes the effect off the manager's list.
 * GetDamageScreenEffect also shifts the mask towards the side of the hit. Init has to come before
 * the first start, since it makes the wait that Working yields.
 */
namespace Grimwall;

/// <summary>A screen effect that fades out by itself.</summary>
public class FaderScreenEffect : ScreenEffectBase
{
    [FromTemplate]
    protected Renderer _renderer;

    [FromTemplate]
    private float _startAlpha = 1;

    [FromTemplate]
    private float _stepLength = 0.1f;

    [FromTemplate]
    private int _stepsCount = 50;
    private WaitSeconds _waiter;
    private bool _isWorking;

    public override void Init(ScreenEffectsManager manager)
    {
        base.Init(manager);
        _waiter = Yielders.WaitForSeconds(_stepLength);
    }

    public override void StartEffect(Effect effect)
    {
        base.StartEffect(effect);
        // A restart in mid-fade ends the old routine, or two loops would write the same alpha by
        // turns.
        if (_isWorking)
            StopAllRoutines();
        _renderer.Material.SetFloat(FXAlpha, _startAlpha);
        StartRoutine(Working());
    }

    private IEnumerator Working()
    {
        _isWorking = true;
        for (int step = 1; step <= _stepsCount; step++)
        {
            yield return _waiter;
            if (!_renderer.IsAlive())
            {
                Log.Error("FaderScreenEffect Working. renderer is null");
                yield break;
            }
            // With 50 steps and a start alpha of 1, step 25 gives 0.5 and step 50 gives 0.
            _renderer.Material.SetFloat(FXAlpha, _startAlpha * (1 - (float)step / _stepsCount));
        }
        StopEffect();
    }

    public override void StopEffect()
    {
        _isWorking = false;
        Node.Active = false;
        base.StopEffect();
    }
}

/// <summary>A flash on the side from which a hit came.</summary>
public sealed class GetDamageScreenEffect : FaderScreenEffect
{
    private const string MaskTex = "_MaskTex";

    [FromTemplate]
    private DamageAnglesData[] _anglesData = [];
    private Node? _enemy;

    public override void StartEffect(Effect effect, object data)
    {
        StartEffect(effect);
        _enemy = (Node)data;
        if (GlobalVariables.myPlayer is not { } player)
            return;
        // Eight sectors of 45 degrees: a bearing of 100 gives index 2. Bearing can return exactly
        // 360, which would give 8, so the index is clamped to 7.
        DamageAnglesData side = _anglesData[Math.Clamp((int)(Bearing.Of(_enemy.Position, player) / 45), 0, 7)];
        _renderer.Material.SetTextureScale(MaskTex, side.Tilling);
        _renderer.Material.SetTextureOffset(MaskTex, side.Offset);
    }
}
