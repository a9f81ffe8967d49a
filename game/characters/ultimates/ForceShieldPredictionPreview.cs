/*
 * Counts the colliders that overlap the preview and tints it by whether there are any. The trigger
 * callbacks change the count through SetObstacleCount, which repaints at once, and GetPlaceBlocked
 * lets other code ask for the result without a reference. With no living preview the answer is
 * false.
 */
namespace Ultimate.Recruit;

/// <summary>The ghost of the shield on its marker. It changes colour where something stands in its way.</summary>
public sealed class ForceShieldPredictionPreview : Component
{
    [FromTemplate]
    private Renderer _renderer;

    [FromTemplate]
    private Color _colorNormal;

    [FromTemplate]
    private Color _colorDenied;
    private int _obstacleCount;

    public static ForceShieldPredictionPreview? Instance
    {
        get => field.Alive();
        private set;
    }

    public static bool GetPlaceBlocked() => Instance is { _obstacleCount: > 0 };

    protected override void OnWake() => Instance = this;

    protected override void OnEnable() => SetObstacleCount(0);

    protected override void OnDisable() => _obstacleCount = 0;

    protected override void OnTriggerEnter(Collider other) => SetObstacleCount(_obstacleCount + 1);

    /// <summary>
    /// Repairs a count that was reset while something still overlapped. If two colliders remain
    /// after a reset, this gives 1; when one leaves, the count drops to 0 until the next Stay of
    /// the other raises it again.
    /// </summary>
    protected override void OnTriggerStay(Collider other) => SetObstacleCount(Math.Max(_obstacleCount, 1));

    protected override void OnTriggerExit(Collider other) => SetObstacleCount(Math.Max(_obstacleCount - 1, 0));

    private void SetObstacleCount(int count)
    {
        _obstacleCount = count;
        _renderer.Material.Color = count == 0 ? _colorNormal : _colorDenied;
    }
}
