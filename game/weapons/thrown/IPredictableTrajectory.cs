using System.Numerics;

namespace Grimwall;

/// Receives the predicted landing point of its device.
public interface IPredictableTrajectory
{
    void Predict();
    void EndPrediction();
}
