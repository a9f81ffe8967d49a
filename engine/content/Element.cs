/*
 * Read parses a file with a stack of open elements, and Close hangs each finished one on its
 * parent. A Use element goes to Insert first, which reads the named template recursively in a
 * scope of its own and merges the overrides through Override. Errors are added to the shared
 * problems list: malformed XML makes Read return null, while a failed insertion leaves a
 * placeholder.
 */
using System.Xml;

namespace Engine;

/// <summary>A raw XML element, with inserted templates expanded. <see cref="TemplateReader"/> interprets it.</summary>
internal sealed class Element
{
    /// <summary>
    /// Compared with the number of elements already open, so 201 levels pass and the next one
    /// fails. Each file counts from zero, including inserted ones.
    /// </summary>
    private const int Deepest = 200;

    public required string Name;
    public required Place Place;
    public required Scope Scope;
    public List<ElementAttribute> Attributes = [];
    public List<Element> Children = [];
    public string Text = "";

    /// <summary>Further scopes and names by which references can find this element.</summary>
    public List<(Scope Scope, string Name)> Aliases = [];

    public string? this[string attribute] => Attributes.Find(a => a.Name == attribute)?.Value;

    /// <summary>Whether this is the root of an inserted template, which always gets a node of its own.</summary>
    public bool IsInserted;
    public string NodeName => this["Name"] ?? Name;

    /// <summary>
    /// The file starts the chain of files being expanded, so a template that inserts itself is
    /// caught at the first step.
    /// </summary>
    public static Element? Read(ContentFile file, List<string> problems) =>
        Read(file, new Scope(null), problems, [file.Place]);

    private static Element? Read(ContentFile file, Scope scope, List<string> problems, List<string> within)
    {
        using Stream stream = file.Open();
        using XmlReader xml = XmlReader.Create(
            stream,
            new()
            {
                IgnoreComments = true,
                IgnoreWhitespace = true,
                DtdProcessing = DtdProcessing.Prohibit,
            }
        );
        var lines = (IXmlLineInfo)xml;
        Place Here() => new(file.Place, lines.LineNumber, lines.LinePosition);
        var open = new Stack<Element>();
        Element? root = null;
        try
        {
            while (xml.Read())
            {
                // Pieces are trimmed and joined without a space: "one", a child element and then
                // "two" give "onetwo".
                if (xml.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                    open.Peek().Text += xml.Value.Trim();
                else if (xml.NodeType == XmlNodeType.EndElement)
                    Close(open.Pop());
                if (xml.NodeType != XmlNodeType.Element)
                    continue;
                var element = new Element
                {
                    Name = xml.Name,
                    Place = Here(),
                    Scope = scope,
                };
                // Must be read before moving to the attributes, where the reader no longer
                // describes the element. An empty element brings no EndElement, so it is closed
                // right after being pushed.
                bool empty = xml.IsEmptyElement;
                while (xml.MoveToNextAttribute())
                    element.Attributes.Add(new(xml.Name, xml.Value, Here(), scope));
                if (open.Count > Deepest)
                    throw new XmlException("too many elements inside each other");
                open.Push(element);
                if (empty)
                    Close(open.Pop());
            }
        }
        catch (XmlException e)
        {
            problems.Add($"{file.Place}({e.LineNumber},{e.LinePosition}): {e.Message}");
            return null;
        }
        return root;

        // Runs once an element's children are all attached, so a Use has its complete overrides
        // when it is expanded. If that fails, an Object with only the name stands in, and reading
        // goes on to find further problems.
        void Close(Element element)
        {
            if (element.Name == "Use")
                element =
                    Insert(element, problems, within)
                    ?? new()
                    {
                        Name = "Object",
                        Place = element.Place,
                        Scope = scope,
                        Attributes = [.. element.Attributes.Where(a => a.Name == "Name")],
                    };
            if (open.TryPeek(out Element? parent))
                parent.Children.Add(element);
            else
                root = element;
        }
    }

    /// <summary>
    /// Expands a <c>Use</c> element: reads the template at its "Path" and applies the element's overrides.
    /// </summary>
    private static Element? Insert(Element use, List<string> problems, List<string> within)
    {
        string path = use["Path"] ?? "";
        if (Content.Find(path, ".xml") is not { } file)
        {
            problems.Add($"{use.Place}: there is no template \"{path}\"{Content.Nearest(path)}");
            return null;
        }
        // Holds only the chain of files that led here, and is copied for each insertion. The same
        // template may therefore appear twice side by side, but if a inserts b and b inserts a,
        // the second a is refused.
        if (within.Contains(file.Place))
        {
            problems.Add($"{use.Place}: \"{path}\" would contain itself");
            return null;
        }
        if (Read(file, new Scope(use.Scope), problems, [.. within, file.Place]) is not { } inserted)
            return null;
        if (inserted.Name == "Scene")
        {
            problems.Add($"{use.Place}: \"{path}\" is a scene and can't be inserted");
            return null;
        }
        inserted.IsInserted = true;
        // Taken before Override replaces the name, so that references inside the template still
        // find its root by the name written there. The second alias serves references from the
        // scope of the Use.
        inserted.Aliases.Add((inserted.Scope, inserted.NodeName));
        // The name on the Use wins, then the one on the template's root, then the file name: a
        // bare Use of props/Door is named Door.
        string name = use["Name"] ?? inserted["Name"] ?? file.Name;
        inserted.Aliases.Add((use.Scope, name));
        use.Attributes.RemoveAll(a => a.Name is "Path" or "Name");
        use.Attributes.Add(new("Name", name, use.Place, use.Scope));
        inserted.Override(use);
        return inserted;
    }

    /// <summary>
    /// Attributes keep the scope and place they were written with, so an overriding reference still
    /// belongs to the outer file.
    /// </summary>
    private void Override(Element over)
    {
        foreach (ElementAttribute attribute in over.Attributes)
        {
            Attributes.RemoveAll(a => a.Name == attribute.Name);
            Attributes.Add(attribute);
        }
        foreach (Element child in over.Children)
        {
            // The whole subtree is searched and the first match in document order wins. An Object
            // named Lamp matches any element with that name, while another element name must match
            // as well.
            if (child["Name"] is { } name)
            {
                // an element with the name of an inserted node changes that node
                if (
                    Below()
                        .FirstOrDefault(e => e["Name"] == name && (child.Name == "Object" || e.Name == child.Name)) is
                    { } same
                )
                    same.Override(child);
                else
                    Children.Add(child);
            }
            else if (
                TypeRegistry.Component(child.Name) is { } type
                && !type.IsSubclassOf(typeof(Widget))
                && Children.Find(c => TypeRegistry.Component(c.Name)?.IsAssignableFrom(type) == true) is { } component
            )
            {
                component.Name = child.Name; // a derived component takes the place of its base
                component.Override(child);
            }
            else
            {
                // An unnamed widget, or a component without a counterpart, is simply added and
                // removes nothing.
                if (TypeRegistry.Component(child.Name) is null)
                    Children.RemoveAll(c => c.Name == child.Name); // a list is replaced whole
                Children.Add(child);
            }
        }
    }

    /// <summary>The files of the templates inserted below this element.</summary>
    public IEnumerable<string> Inserted() => Below().Select(e => e.Place.File).Where(f => f != Place.File).Distinct();

    /// <summary>
    /// Yields each child before its own descendants. It is evaluated lazily, so finish enumerating
    /// before changing Children.
    /// </summary>
    private IEnumerable<Element> Below() => Children.SelectMany(c => c.Below().Prepend(c));
}
