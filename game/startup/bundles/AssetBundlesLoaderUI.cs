/*
 * Writes the number of loaded bundles against the number listed, such as "3/12", read from
 * AssetBundlesLoader's collections at each call. The static methods do nothing while no living
 * instance exists, so loading doesn't depend on this label.
 */
namespace Grimwall;

/// <summary>Shows how many of the bundles have been loaded.</summary>
public sealed class AssetBundlesLoaderUI : Component
{
    private const string DESCRIPTION_DOWNLOAD = "bundles_downloading_description";
    private const string DESCRIPTION_UNPACK = "bundles_unpack_description";

    [FromTemplate]
    private Label _labelLoading;
    public static AssetBundlesLoaderUI? Instance { get; private set; }

    protected override void OnWake() => Instance = this;

    /// <summary>
    /// Percent signs and full stops are removed from the whole formatted text, not just from the
    /// numbers.
    /// </summary>
    private static string Progress =>
        Texts
            .Format(
                GameSettings.StreamingAssetsBundles ? DESCRIPTION_UNPACK : DESCRIPTION_DOWNLOAD,
                $"{AssetBundlesLoader.Bundles.Count}/{AssetBundlesLoader.Config.Count}"
            )
            .Replace("%", "")
            .Replace(".", "");

    public static void SetLoadindBundles()
    {
        if (!Instance.IsAlive())
            return;
        Instance._labelLoading.Text = Progress;
        Instance._labelLoading.Node.Active = true;
    }

    public static void AddGoogleDeliveryProgress(string progress)
    {
        // The given text is appended after that removal, so its own percent signs and full stops
        // stay. The label isn't activated here.
        if (Instance.IsAlive())
            Instance._labelLoading.Text = Progress + progress;
    }
}
