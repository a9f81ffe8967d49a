/*
 * SwitchObjects finds the first active node and hands the following index to Activate, which sets
 * the state of all nodes. If none is active, nothing changes.
 */
namespace Grimwall;

/// <summary>Shows one node of several, the next one with each switch.</summary>
[Dormant("No template switches between objects this way.")]
public sealed class SceneObjectsSwitcher : Component
{
    [FromTemplate]
    private Node[] _gameObjectsToActivate = [];

    public void SwitchObjects()
    {
        int shown = Array.FindIndex(_gameObjectsToActivate, node => node.Active);
        // The remainder wraps round: after index 2 of three nodes comes 0.
        if (shown >= 0)
            Activate((shown + 1) % _gameObjectsToActivate.Length);
    }

    /// <summary>
    /// An index outside the array switches all nodes off.
    /// </summary>
    public void Activate(int index)
    {
        for (int i = 0; i < _gameObjectsToActivate.Length; i++)
            _gameObjectsToActivate[i].Active = i == index;
    }
}
