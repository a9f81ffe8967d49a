using GameItems;

/// <summary>Shows every control in every state, the shared widgets with sample data, and a sample window.</summary>
internal static class UiGallery
{
    private static Node Page(string name) => Content.Load<Template>("UI/Gallery/" + name)!.Instantiate();

    private static T In<T>(this Node page, string name)
        where T : class => page.Find(name)!.Get<T>()!;

    public static Node Controls()
    {
        Node page = Page("Controls");
        Label heard = page.In<Label>("Heard");
        void ShowEvent(string what)
        {
            heard.Text = what;
            Console.WriteLine(what);
        }

        page.In<Button>("Main").Click += () => ShowEvent("Main clicked");
        page.In<Toggle>("Switch").Changed += on => ShowEvent($"Switch {on}");
        page.In<Toggle>("Check").Changed += on => ShowEvent($"Check {on}");
        page.In<Slider>("Slider").Changed += value => ShowEvent($"Slider {value:f2}");
        page.In<TextInput>("Input").Changed += text => ShowEvent($"Text {text}");
        DropDown choice = page.In<DropDown>("DropDown");
        choice.Add("Kiln Yard", "Harbour", "North gate", "Water tower", "Tram depot", "Quarry", "Old mill", "Any map");
        choice.Changed += chosen => ShowEvent($"Chose {choice.Options[chosen]}");

        Node row = page.Find("Item")!;
        for (int i = 1; i <= 100; i++)
        {
            int number = i;
            Node copy = row.Copy(row.Parent);
            copy.In<Label>("Text").Text = $"Row {number}";
            copy.In<Button>("Buy").Click = () => ShowEvent($"Bought row {number}");
            copy.Active = true;
        }
        return page;
    }

    /// <summary>One row for each kind of control, one column for each state.</summary>
    public static void States()
    {
        Node page = Page("States");
        foreach (Node row in page.Find("Rows")!.Children.Skip(1).ToArray())
        {
            Node first = row.Children[^1];
            foreach (ControlState state in Enum.GetValues<ControlState>())
            {
                Node cell = state == ControlState.Normal ? first : first.Copy(row);
                foreach (Control control in cell.GetAllBelow<Control>())
                {
                    control.Pose(state);
                    if (control is DropDown choice)
                        choice.Add("Kiln Yard");
                }
            }
        }
    }

    public static void Widgets()
    {
        Node page = Page("Widgets");
        Node item = page.Find("Item")!;
        GameItem[] rewards = [new SoftCurrency(400), new HardCurrency(25), new SoftCurrency(18450)];
        foreach (GameItem reward in rewards)
            item.Copy(item.Parent).Get<GameItemUI>()!.Setup(reward);
        item.Active = false;

        page.In<PriceLabel>("Soft1").SetPrice(new(ItemType.SoftCurrency, 1250));
        page.In<PriceLabel>("Hard1").SetPrice(new(ItemType.HardCurrency, 90));
        page.In<PriceLabel>("Free1").SetPrice(new(ItemType.SoftCurrency, 0));
        page.In<DiscountPriceLabel>("Discount")
            .SetPrice(new(ItemType.HardCurrency, 700), new(ItemType.HardCurrency, 490));
        for (int i = 0; i < 6; i++)
            page.In<RarityElement>("Rarity" + i).SetRarity(i);

        var parts = new SoftCurrency(1);
        GameParams.ShardsCurrency.Add(new UserShard { ItemType = ItemType.SoftCurrency, Count = 18 });
        page.In<ButtonWithPrice>("BuySoft").Setup(1250, ItemType.SoftCurrency, null, true);
        page.In<ButtonWithPrice>("BuyHard").Setup(90, ItemType.HardCurrency, null, true);
        page.In<ButtonWithPrice>("BuyParts").Setup(30, ItemType.Shards, parts, true);
        page.In<ButtonWithPrice>("BuyOff").Setup(990, ItemType.SoftCurrency, null, false);
        page.In<EquipButton>("ToEquip").Setup(false);
        page.In<EquipButton>("IsEquipped").Setup(true);
        page.In<UnavailableFrame>("Locked").Setup(12);
        page.In<UnavailableFrame>("LockedPrice").Setup("Sold out", new(ItemType.SoftCurrency, 300));

        TimerTicker.Start(new(page.In<Label>("Countdown"), Clock.Now.AddMinutes(83), left => $"{left:hh\\:mm\\:ss}"));
        page.In<Button>("ShowToast").Click += () => GlobalMessage.instance!.ShowMessage("Not enough gold", 3);
        ProgressLevel Level(byte number, int experience) => new() { Number = number, Experience = experience };
        page.In<ExperiencePanel>("Experience").Show(3240, Level(14, 1800), Level(15, 5000));
        page.In<ExperiencePanel>("TopLevel").Show(9000, Level(60, 9000), null);

        page.In<SwitchButton>("Doors").SetEnable(true);
        var health = page.In<ProgressBarWithChangeVisualization>("Health");
        health.SetValues(86, 0, 100);
        page.In<Button>("Hit").Click += () => health.SetBar(health.Value - 23);
        page.In<Button>("Heal").Click += () => health.SetBar(health.Value + 31);

        foreach (
            (string name, float now, float next, float most) in new[]
            {
                ("Damage", 62f, 71f, 100f),
                ("Range", 40, 40, 60),
                ("Recoil", 34, 21, 60),
                ("Clip", 30, 35, 60),
            }
        )
        {
            var stat = page.In<ProgressBarChangeWithText>(name);
            stat.SetValues(now, 0, most);
            stat.SetChangeValue(next);
        }
    }

    public static void Window()
    {
        Page("Backdrop");
        Node page = Page("Window");
        foreach (string name in new[] { "Look", "Aim", "Effects volume" })
        {
            Label percent = page.Find(name)!.In<Label>("Percent");
            Slider slider = page.Find(name)!.In<Slider>("Value");
            void Show(float value) => percent.Text = $"{value * 100:0} %";
            slider.Changed += Show;
            Show(slider.Value);
        }
        page.In<DropDown>("Effects").Add("Low", "Medium", "High", "Best");
        page.In<DropDown>("Sharpness").Add("Soft", "Half", "Full");
        page.Find("AutoFire")!.In<ToggleSlider>("Switch").Set(true);
        page.Find("Music")!.In<ToggleSlider>("Switch").Set(true);
        Node frame = page.Find("Frame")!;
        frame.LocalScale = new(0.97f);
        frame.ScaleTo(1, 0.18f, realTime: true);
    }
}
