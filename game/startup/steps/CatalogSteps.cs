/*
 * Gets the catalogs in two stages: the first step puts the server's reply into
 * CatalogsResponseStorage, the second has DB initialise them. The load has to finish before the
 * second step starts.
 */
namespace Grimwall;

public sealed class StepCatalogsLoadAllSetup(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        Log.Info("<color=teal>catalogs load <b>START</b></color>");
        // The hash check has already read the cached archive, so there is nothing to download.
        if (CatalogsResponseStorage.Instance.UseInnerCatalogs)
            return;
        CatalogsResponseStorage.Instance.SetCatalogs(await CatalogsApi.GetZip().Answer());
        Log.Info("<color=teal>catalogs load <b>END</b></color>");
        Log.Info("<color=teal>catalogs load <b>END STEP</b></color>");
    }

    protected override Task ExecuteAsyncOffline()
    {
        // LoadCatalogs sets this flag, so an archive that has been read isn't unpacked twice.
        if (!CatalogsResponseStorage.Instance.UseInnerCatalogs)
            CatalogsResponseStorage.Instance.LoadCatalogs();
        return Task.CompletedTask;
    }
}

public sealed class StepCatalogsInitSetup(short id) : IStartupStep
{
    public short ID => id;

    public async Task ExecuteAsync()
    {
        Log.Info("<color=teal>catalogs INIT <b>START</b></color>");
        await DB.InitCatalogsAll();
        Log.Info("<color=teal>catalogs INIT <b>END STEP</b></color>");
    }
}
