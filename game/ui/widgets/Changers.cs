/*
 * Switches elements between looks, by a state number or by a bool that stands for state 1 or 0.
 * ColorChanger, ObjectsChanger and ChosenChanger do so behind IChanger, so a caller need not know
 * what changes. ObjectActivationSwitch and SwitchButton stand apart and turn nodes on and off by a
 * plain bool.
 */
namespace Grimwall;

/// <summary>Switches an element between numbered visual states.</summary>
public interface IChanger
{
    void Change(int index);

    /// <summary>Switches to state 1 for true, 0 for false.</summary>
    void Change(bool state);
    /// <summary>
    /// The excluded numbers are positions of elements, not states; an implementation without
    /// separate elements ignores them.
    /// </summary>
    void Change(int index, List<int> excluded);
    void ChangeOverTime(int index, float duration);
}

/// <summary>A graphic and its colour in each state.</summary>
public sealed class ColorChangeObject
{
    public Graphic Object;
    /// <summary>
    /// Indexed by state, so it needs an entry for each state that is asked for.
    /// </summary>
    public List<Color> Colors = [];
}

public sealed class ColorChanger : Component, IChanger
{
    [FromTemplate]
    private List<ColorChangeObject> _colorData = [];

    public void Change(int index)
    {
        foreach (ColorChangeObject data in _colorData)
            Show(data, index);
    }

    public void Change(bool state) => Change(state ? 1 : 0);

    public void Change(int index, List<int> excluded)
    {
        // With excluded = [1], the graphics at 0 and 2 take the new colour and the one at 1 keeps
        // its own.
        for (int i = 0; i < _colorData.Count; i++)
            if (!excluded.Contains(i))
                Show(_colorData[i], index);
    }

    private static void Show(ColorChangeObject data, int index)
    {
        Tween.Stop(data.Object, "color"); // a glide still under way would paint over it
        if (data.Object.Color != data.Colors[index])
            data.Object.Color = data.Colors[index];
    }

    public void ChangeOverTime(int index, float duration)
    {
        foreach (ColorChangeObject data in _colorData)
            data.Object.ColorTo(data.Colors[index], duration);
    }
}

public struct ObjectsData
{
    public List<Node> Objects;
}

/// <summary>Shows one group of objects and hides the others.</summary>
[Dormant("No template switches between objects this way.")]
public sealed class ObjectsChanger : Component, IChanger
{
    [FromTemplate]
    private List<ObjectsData> _statesData = [];

    public void Change(int index)
    {
        // Hiding comes first, so a node that belongs to both the old and the new group ends up
        // visible.
        for (int i = 0; i < _statesData.Count; i++)
            if (i != index)
                foreach (Node hidden in _statesData[i].Objects)
                    hidden.Active = false;
        // An index outside the list shows no group and leaves them all hidden.
        if (index >= 0 && index < _statesData.Count)
            foreach (Node shown in _statesData[index].Objects)
                shown.Active = true;
    }

    public void Change(bool state) => Change(state ? 1 : 0);

    public void Change(int index, List<int> excluded) => Change(index);

    /// <summary>
    /// Visibility has no halfway state, so the duration is ignored.
    /// </summary>
    public void ChangeOverTime(int index, float duration) => Change(index);
}

/// <summary>Shows the button on the same node as chosen in state 1.</summary>
public sealed class ChosenChanger : Component, IChanger
{
    /// <summary>
    /// Any state other than 1 clears the choice; the node must carry a Button.
    /// </summary>
    public void Change(int index) => Get<Button>()!.Chosen = index == 1;

    public void Change(bool state) => Change(state ? 1 : 0);

    public void Change(int index, List<int> excluded) => Change(index);

    public void ChangeOverTime(int index, float duration) => Change(index);
}

[Dormant("No template switches between objects this way.")]
public sealed class ObjectActivationSwitch : Component
{
    [FromTemplate]
    private List<Node> _objects = [];

    [FromTemplate]
    private bool _allEnabledByDefault = true;
    private bool _active;

    /// <summary>
    /// Puts the nodes and the flag in step, so that the first Switch turns over what is shown.
    /// </summary>
    protected override void OnStart() => Set(_allEnabledByDefault);

    public void EnableAll() => Set(true);

    public void DisableAll() => Set(false);

    public void Switch() => Set(!_active);

    private void Set(bool active)
    {
        foreach (Node node in _objects)
            node.Active = active;
        _active = active;
    }
}

[Dormant("No window has a switch of this kind.")]
public sealed class SwitchButton : Component
{
    [FromTemplate]
    private Node _enabledObject;

    [FromTemplate]
    private Node _disabledObject;
    public bool Value { get; private set; }

    public void SetEnable(bool state)
    {
        Value = state;
        _enabledObject.Active = state;
        _disabledObject.Active = !state;
    }
}
