namespace Grimwall;

/// <summary>Receives the predicted landing point of its device.</summary>
public interface IPredictableTrajectory
{
    void Predict();
    void EndPrediction();
}
