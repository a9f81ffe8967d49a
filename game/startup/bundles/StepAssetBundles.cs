/*
 * Reads the bundle list from the settings and loads the bundles of the first group, then those of
 * the second. If loading fails and the step is repeated, finished groups and bundles are skipped.
 */
namespace Grimwall;

public sealed class StepAssetBundles(short id) : IStartupStep
{
    private const string FIRST = "first_";
    private const string SECOND = "second_";

    public short ID => id;

    public async Task ExecuteAsync()
    {
        AssetBundlesLoader.Config = Json.Read<List<AssetBundleData>>(GameSettings.Settings.localBundleData)!;
        // Shown before the first bundle is loaded, since the loader updates the label only after
        // each one.
        AssetBundlesLoaderUI.SetLoadindBundles();
        if (!AssetBundlesLoader.LoadedPrefix.Contains(FIRST))
            await AssetBundlesLoader.LoadBundlesByPrefix(FIRST);
        await LoadOtherBundles();
    }

    public static Task LoadOtherBundles() =>
        AssetBundlesLoader.LoadedPrefix.Contains(SECOND)
            ? Task.CompletedTask
            : AssetBundlesLoader.LoadBundlesByPrefix(SECOND);
}
