namespace Grimwall;

/// <summary>A line of the guide to the keys: the keys of one or more commands, and what they do.</summary>
public sealed class KeyHint : Component
{
    [FromTemplate]
    private List<Command> _commands = [];

    [FromTemplate]
    private PanelTemplates<Command> _caps;

    protected override void OnWake() => _caps.SetItems(_commands);
}
