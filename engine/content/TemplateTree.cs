namespace Engine;

/// <summary>A parsed template file, ready to be instantiated any number of times.</summary>
internal sealed class TemplateTree
{
    public TemplateNode? Root;
    public TemplateNode[] Nodes = [];
    public bool IsScene;
    public bool IsStale;
    public List<string> Problems = [];
}
