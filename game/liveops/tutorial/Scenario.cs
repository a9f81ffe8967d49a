namespace Guideline;

/// <summary>One lesson of the tutorial.</summary>
public abstract class Scenario(int id)
{
    /// <summary>A wait that never ends.</summary>
    protected readonly WaitUntil _emptyResult = new(() => false);

    public int ID => id;

    public abstract bool ReadyToStart { get; }

    public abstract void OnFinish();

    public abstract IEnumerator Routine();
}
