/*
 * Turns a zipped catalog archive into Response, whether it comes from the server or from the
 * protected preferences. CheckCatalogHash compares the server's hash with the stored one and, when
 * they match, reads the stored archive, which sets UseInnerCatalogs and spares the load step its
 * download. Otherwise SetCatalogs takes the downloaded archive and stores it for the next
 * comparison.
 */
namespace Grimwall;

/// <summary>
/// Holds the catalogs' reply from its arrival until the catalogs are built, and keeps its archive for the next start.
/// </summary>
public sealed class CatalogsResponseStorage : Singleton<CatalogsResponseStorage>
{
    public const string CatalogCache = "CatalogCache";
    public const string CatalogCacheHash = "CatalogCacheHash";

    public CatalogsAllResponse? Response;

    /// <summary>Whether the catalogs were read from the cached archive.</summary>
    public bool UseInnerCatalogs;

    private static PreferenceStore Store => Preferences.Protected;

    public void SetCatalogs(CatalogsZipResponse response)
    {
        BuildCatalogs(response.RawData);
        if (Response is null)
            throw new InvalidDataException("The server sent no catalogs");
        if (!Config.Instance!.CatalogCacheEnabled)
            return;
        // The hash follows only when the archive was stored, so a new hash is never paired with an
        // older archive.
        if (Store.Set(CatalogCache, response.RawData))
            Store.Set(CatalogCacheHash, response.Hash);
    }

    public void LoadCatalogs()
    {
        // Cleared first, so a failed read can't leave an earlier reply behind.
        Response = null;
        BuildCatalogs(Store.GetText(CatalogCache));
        if (Response is null)
            throw new InvalidDataException("No catalogs are stored");
        UseInnerCatalogs = true;
    }

    public void CheckCatalogHash(string newHash)
    {
        if (!Config.Instance!.CatalogCacheEnabled)
            Say("CatalogCache is not enabled from config");
        else if (!Store.Has(CatalogCacheHash))
            Say("CatalogCacheHash not exists");
        else if (!Store.Has(CatalogCache))
            Say("CatalogCache not exists");
        else if (newHash != Store.GetText(CatalogCacheHash))
            Say("CatalogCacheHash changed");
        else
        {
            Say("CatalogCacheHash hasn't changed");
            try
            {
                LoadCatalogs();
            }
            catch (Exception broken)
            {
                // A broken archive doesn't fail the step: this read left UseInnerCatalogs unset,
                // so the load step downloads.
                ZQDebug.LogError(
                    $"The stored catalogs can't be read, they are loaded again: {broken.Message}",
                    LogContext.General
                );
            }
        }
    }

    private static void Say(string line) => ZQDebug.Log(line, LogContext.General);

    public void BuildCatalogs(string zipRawData)
    {
        string text = Zip.Decompress(zipRawData);
        // Empty text becomes null, which SetCatalogs and LoadCatalogs turn into an exception.
        Response = text == "" ? null : Json.Read<CatalogsAllResponse>(text);
    }
}
