namespace Grimwall;

public abstract class ShopObject : Component
{
    /// <summary>The node that a drag turns, if it isn't this one.</summary>
    [FromTemplate]
    private Node? _turned;
    private Quaternion _startRotation = Quaternion.Identity;

    private Node Turned => _turned ?? Node;

    protected override void OnStart() => _startRotation = Turned.LocalRotation;

    public void ResetRotation() => Turned.LocalRotation = _startRotation;

    /// <summary>Shows the model of that name and hides the others. What has been shown once is kept.</summary>
    protected static Node? Show(List<Node> models, string name, Func<Node?> make)
    {
        foreach (Node other in models)
            other.Active = false;
        if (models.Find(model => model.Name == name) is { } known)
        {
            known.Active = true;
            return known;
        }
        if (make() is not { } made)
            return null;
        made.Name = name;
        made.SetLayer(GameLayers.ModelInInterface);
        made.Active = true;
        models.Add(made);
        return made;
    }
}
