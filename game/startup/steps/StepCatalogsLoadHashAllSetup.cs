/*
 * Hands the server's hash to CatalogsResponseStorage, which reads the cached archive if the hash
 * is unchanged. It has to run before StepCatalogsLoadAllSetup, which downloads only if that didn't
 * happen.
 */
namespace Grimwall;

/// <summary>Fetches the catalogs' hash, to check whether the cached catalogs are up to date.</summary>
public sealed class StepCatalogsLoadHashAllSetup(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        CatalogsHashResponse reply;
        try
        {
            reply = await CatalogsApi.GetHash().Answer();
        }
        catch (Exception failure) when (failure is not ServerLostException)
        {
            // Rethrown after logging, so StartupHelper still repeats the step.
            Log.Error($"{nameof(StepCatalogsLoadHashAllSetup)} Error: {failure.Message}");
            throw;
        }
        CatalogsResponseStorage.Instance.CheckCatalogHash(reply.Hash);
        Log.Info($"<color=teal>catalog hash loaded:{reply.Hash}</color>");
        if (!string.IsNullOrWhiteSpace(reply.Hash))
            return;
        Log.Error("<color=teal>bad catalog hash</color>");
        throw new InvalidDataException("bad catalog hash");
    }

    protected override Task ExecuteAsyncOffline()
    {
        // Without the server there is no hash to compare, so the stored archive is taken as it is.
        CatalogsResponseStorage.Instance.LoadCatalogs();
        return Task.CompletedTask;
    }
}
