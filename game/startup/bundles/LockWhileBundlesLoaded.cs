/*
 * Checks at each frame whether its prefix has been loaded, then calls onLoaded and disables itself
 * to stop checking. The prefix must equal the text given to LoadBundlesByPrefix, such as "first_".
 */
namespace Grimwall;

/// <summary>Keeps something locked until its bundles are there.</summary>
[Dormant("No object is locked until its bundles have loaded.")]
public sealed class LockWhileBundlesLoaded : Component
{
    public string prefix = "";
    public Action? onStart;
    public Action? onLoaded;

    protected override void OnStart() => onStart?.Invoke();

    protected override void OnFrame()
    {
        if (!AssetBundlesLoader.LoadedPrefix.Contains(prefix))
            return;
        onLoaded?.Invoke();
        Enabled = false;
    }
}
