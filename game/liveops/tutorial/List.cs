/*
 * Builds the scenarios on first use and picks the one to run. A finished lesson and
 * PanelGuideline's check for a missing button both call ScenarioCheck, which hands the first ready
 * scenario to the panel.
 */
namespace Guideline;

/// <summary>The tutorial's scenarios, by their ids.</summary>
public static class List
{
    private static OrderedDictionary<int, Scenario>? _all;

    public static OrderedDictionary<int, Scenario> All => _all ??= Create();

    private static OrderedDictionary<int, Scenario> Create()
    {
        Scenario[] scenarios =
        [
            new GettingLootbox(1, needBattles: 1),
            new CloseAllGoToBattle(2),
            new GettingLootbox(3, needBattles: 2),
            new EquipDeviceOnWeapon(4),
            new UpgradeSmgAndChangeSmgSkin(5),
            new GettingLootbox(6, needBattles: 3),
            new BuyAndUpgradeArmor(7),
            new CloseAllGoToBattle(8),
            new GettingLootbox(9, needBattles: 4),
            new PlaySingleModeMatch(10),
            new GettingLootbox(11, needBattles: 0),
        ];
        // Ids must be unique, as a duplicate key throws here. The dictionary keeps the array's
        // order, which is also the order of the search in ScenarioCheck.
        return new(scenarios.Select(scenario => KeyValuePair.Create(scenario.ID, scenario)));
    }

    public static void ScenarioCheck(bool overrideScenario = false)
    {
        if (All.Values.FirstOrDefault(scenario => scenario.ReadyToStart) is { } ready)
            PanelGuideline.Instance?.StartScenario(ready, overrideScenario);
    }
}
