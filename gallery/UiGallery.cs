using Engine;

/// Every control in every state, the shared widgets with sample data, and a window that could be shipped.
internal static class UiGallery
{
    public static void Controls()
    {
        Node page = Content.Load<Template>("UI/Gallery/Controls")!.Instantiate();
        Label heard = page.Find("Heard")!.Get<Label>()!;
        void Hear(string what) { heard.Text = what; Console.WriteLine(what); }

        page.Find("Main")!.Get<Button>()!.Click += () => Hear("Main clicked");
        page.Find("Switch")!.Get<Toggle>()!.Changed += on => Hear($"Switch {on}");
        page.Find("Check")!.Get<Toggle>()!.Changed += on => Hear($"Check {on}");
        page.Find("Slider")!.Get<Slider>()!.Changed += value => Hear($"Slider {value:f2}");
        page.Find("Input")!.Get<TextInput>()!.Changed += text => Hear($"Text {text}");
        DropDown choice = page.Find("DropDown")!.Get<DropDown>()!;
        choice.Add("Kiln Yard", "Harbour", "North gate", "Water tower", "Tram depot", "Quarry", "Old mill", "Any map");
        choice.Changed += chosen => Hear($"Chose {choice.Options[chosen]}");

        Node row = page.Find("Item")!;
        for (int i = 1; i <= 100; i++)
        {
            int number = i;
            Node copy = row.Copy(row.Parent);
            copy.Find("Text")!.Get<Label>()!.Text = $"Row {number}";
            copy.Find("Buy")!.Get<Button>()!.Click = () => Hear($"Bought row {number}");
            copy.Active = true;
        }
    }
}
