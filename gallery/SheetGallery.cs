using System.Text.Json;

/// <summary>
/// Shows all items of one kind on cards, as the shop does: weapons, attachments, skins or consumables.
/// </summary>
internal static class SheetGallery
{
    private static readonly Dictionary<string, Color> Rarities = new()
    {
        ["Common"] = "#9FAAB0",
        ["Uncommon"] = "#62BF7C",
        ["Rare"] = "#2FB7B0",
        ["Epic"] = "#9A6BE8",
        ["Legendary"] = "#F2A227",
        ["Cult"] = "#F0508E",
    };
    private static Node _page = null!;

    public static void Show(string what)
    {
        _page = Content.Load<Template>("UI/Gallery/Sheet")!.Instantiate();
        switch (what)
        {
            case "weapons":
                Cells(4, 4);
                foreach (JsonElement row in Rows("Weapons"))
                    Card(
                        row,
                        "Title",
                        PrefabLoader.WEAPON_COLORED_ICON,
                        PrefabLoader.WEAPON_ICON,
                        row.GetProperty("Type").GetString()!
                    );
                Card(
                    "Melee_1",
                    "Melee_1Title",
                    "Common",
                    "Equipment/Melee/IconColored/",
                    PrefabLoader.MELEE_SIMPLEICON,
                    "Knife"
                );
                break;
            case "attachments" or "skins":
                bool skins = what == "skins";
                Cells(skins ? 6 : 4, skins ? 6 : 4);
                foreach (JsonElement row in Rows("Devices"))
                    if (row.GetProperty("Slot").GetString() is { } slot && slot == "Skin" == skins)
                        Card(
                            row,
                            "Title",
                            skins ? PrefabLoader.WEAPON_SKIN_ICON : PrefabLoader.DEVICE_ICON,
                            null,
                            skins ? "" : slot
                        );
                break;
            default:
                Cells(5, 3);
                foreach (JsonElement row in Rows("Grenades"))
                    Card(row, "Title", PrefabLoader.EXPLOSIVE_ICON, PrefabLoader.EXPLOSIVE_SIMPLEICON, "Grenade");
                foreach (string device in (string[])["Grenade_Smoke", "ClaymoreMine", "HealerSphere", "ForceShield"])
                    Card(
                        device,
                        "",
                        "Common",
                        PrefabLoader.EXPLOSIVE_ICON,
                        PrefabLoader.EXPLOSIVE_SIMPLEICON,
                        "Ability"
                    );
                foreach (JsonElement row in Rows("MedKits"))
                    Card(row, "Title", PrefabLoader.MEDKIT_ICON, null, "Medkit");
                foreach (JsonElement row in Rows("Armors"))
                    Card(row, "Title", PrefabLoader.ARMOR_COLORED_ICON, PrefabLoader.ARMOR_ICON, "Armour");
                break;
        }
    }

    private static void Cells(int columns, int rows) =>
        _page.Find("Cards")!.Get<Grid>()!.Cell = new(
            (1232 - 8 * (columns - 1)) / (float)columns,
            (672 - 8 * (rows - 1)) / (float)rows
        );

    private static IEnumerable<JsonElement> Rows(string catalog) =>
        JsonDocument
            .Parse(
                File.ReadAllText(Path.Combine(Content.Folder, "catalogs", catalog + ".json")),
                new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
            )
            .RootElement.EnumerateArray();

    private static void Card(JsonElement row, string title, string colored, string? plain, string note)
    {
        string name = row.GetProperty("Name").GetString()!;
        Card(name, name + title, row.GetProperty("Rarity").GetString()!, colored, plain, note);
    }

    private static void Card(string name, string title, string rarity, string colored, string? plain, string note)
    {
        Node first = _page.Find("Item")!,
            card = first.Copy(first.Parent);
        Color tint = Rarities[rarity];
        card.Get<Panel>()!.Color = Color.Mix("#10181D", tint, 0.42f);
        card.Get<Panel>()!.Bottom = Color.Mix("#10181D", tint, 0.10f);
        card.Find("Bar")!.Get<Panel>()!.Color = tint;
        card.Find("Picture")!.Get<Image>()!.Sprite = Content.Load<Sprite>(colored + name);
        if (plain is null)
            card.Find("Plain")!.Active = false;
        else
            card.Find("Plain")!.Get<Image>()!.Sprite = Content.Load<Sprite>(plain + name);
        card.Find("Title")!.Get<Label>()!.Key = title;
        card.Find("Note")!.Get<Label>()!.Text = note;
        card.Active = true;
    }
}
