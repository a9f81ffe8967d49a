namespace Tests.Data;

/// <summary>Loads the shipped catalogs as a started game does, and sets up a test player.</summary>
internal static class GameData
{
    public static readonly CatalogsAllResponse Catalogs = new Backend.Catalogs(
        Path.Combine(Content.Folder, "catalogs")
    ).All;

    public static void Fill(User player)
    {
        if (DB.Weapons.AllItems.Count == 0)
        {
            CatalogsResponseStorage.Instance.Response = Json.Read<CatalogsAllResponse>(Json.Write(Catalogs));
            DB.InitCatalogsAll();
        }
        UserData.SetPlayerProfile(player);
    }
}
