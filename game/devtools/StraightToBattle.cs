/*
 * Begin instantiates the app template, awaits SignIn and then either starts a battle through Play
 * or loads the main menu. SignIn executes the startup steps one after another and then loads the
 * user's props. Play picks the map and opens an offline room on it.
 */
namespace Grimwall;

/// <summary>A developer shortcut that signs in and starts a battle, skipping the menus and prompts.</summary>
public static class StraightToBattle
{
    public static async Task Begin(BattleModeType mode)
    {
        Content.Load<Template>("UI/App")!.Instantiate();
        await SignIn();
        // Only the Test mode is barred: a player who is no developer ends in the main menu,
        // already signed in.
        if (mode == BattleModeType.Test && !Dal.Settings.IsDeveloper)
        {
            Log.Warning("The test range is for developers");
            SceneLoader.LoadScene("MainMenu");
        }
        else
            Play(mode);
    }

    public static async Task SignIn()
    {
        await LocalServices.Ready;
        IStartupStep[] steps =
        [
            new StepConnectionCheck(1),
            new StepConfigLoading(2),
            new StepServerSetup(6),
            new StepCatalogsLoadHashAllSetup(8),
            new StepCatalogsLoadAllSetup(9),
            new StepCatalogsInitSetup(10),
            new StepAuthorization(13),
            new StepUserLoad(15),
            new StepAdsInit(16),
            new StepEnginePurchaseInit(18),
            new StepPhotonTypesRegister(19),
            new StepAssetBundles(23),
        ];
        foreach (IStartupStep step in steps)
            await StartupHelper.Execute(step);
        await UserData.LoadPropsAsync();
    }

    /// <summary>Starts an offline battle against bots on the map of that name.</summary>
    public static void Play(BattleModeType mode, string mapName = Storage.Scene.ASSAULT)
    {
        // Set before the room is created, because TestRangeObjects reads the mode as it wakes.
        BattleController.CurrentMode = mode;
        BattleMap map = PhotonController.Instance.CheckMap(DB.Maps.GetItemByName(mapName))!;
        // The room needs the new battle's id, so it is created in the callback.
        BattlesApi
            .Battles.CreateBattle(mode, map.Id)
            .Subscribe(id => PhotonController.Instance.CreateRoom(id, map.Name, map.MaxPlayers, offline: true));
    }
}
