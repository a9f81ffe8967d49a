using System.Numerics;
using Engine;

/// Every control in every state, the shared widgets with sample data, and a window that could be shipped.
internal static class UiGallery
{
    public static void Controls()
    {
        Node root = new Node("Interface");
        root.Add<Panel>(p => { p.Color = "#2F5F5C"; p.Bottom = "#1B3234"; });
        var column = new Node("Column", root).Add<Column>(c => { c.Anchor = Anchor.TopLeft; c.Margin = 24; c.Spacing = 12; c.Stretch = false; });
        foreach (string style in new[] { "Title", "Header", "Name", "Strong", "Body", "Note", "Caption" })
            new Node(style, column.Node).Add<Label>(l => { l.Style = style; l.Text = $"{style}: Kiln Yard 1 234 Щит и меч"; });
        foreach (string style in new[] { "Main", "Quiet", "Danger", "Small", "Tab" })
        {
            var row = new Node("Row", column.Node).Add<Row>(r => r.Spacing = 12);
            new Node(style, row.Node).Add<Button>(b => { b.Style = style; b.Text = "To battle"; b.Icon = Content.Load<Sprite>("UI/Icons/Star"); });
            new Node(style, row.Node).Add<Button>(b => { b.Style = style; b.Text = "Disabled"; b.Interactable = false; });
            new Node(style, row.Node).Add<Button>(b => { b.Style = style; b.Text = "Chosen"; b.Chosen = true; });
        }
        new Node("Great", root).Add<Button>(b => { b.Style = "Great"; b.Text = "To battle"; b.Anchor = Anchor.BottomRight; b.Margin = 24; b.Width = 288; });
        var card = new Node("Card", root).Add<Panel>(p => { p.Style = "Window"; p.Anchor = Anchor.Right; p.Margin = 24; p.Size = new(400, 300); });
        new Node("Text", card.Node).Add<Label>(l => { l.Anchor = Anchor.Fill; l.Margin = 16; l.Align = Anchor.TopLeft; l.Style = "Body"; l.Text = "A <color=#FFC931>longer</color> text that is broken into several lines, with <b>bold words</b>, <size=20>large ones</size> and <mark=#FF545480>marked</mark> ones. <unknown> tags stand as they are."; });
    }
}
