namespace Grimwall;

public interface IPredictableTrajectory
{
    void Predict();
    void EndPrediction();
}

/// Shows where a device would land.
public sealed class Trajectory : Component
{
    public void Show(IPredictableTrajectory? predictable) { }
    public void Hide() { }
}
