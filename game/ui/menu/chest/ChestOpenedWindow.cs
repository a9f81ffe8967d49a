/*
 * Shows a chest in a dimmed scene, waits for its animation, then reveals the contents.
 * ShowWithParameters stores the parameters, picks the chest model and dims the light;
 * ChestOpenAnimation later calls ShowRewards, which reads the stored parameters, so that order
 * must hold. PutChestAway undoes the dimming on closing or before another chest.
 */
using GameItem = GameItems.GameItem;

namespace Grimwall;

/// <summary>Opens a loot box on the base in the dimmed room, then lists what it held.</summary>
public sealed class ChestOpenedWindow : WindowBaseWithParameters<ChestOpenedParams>
{
    [FromTemplate]
    private Color _ambientColor;

    [FromTemplate]
    private Node _buttonGet;

    [FromTemplate]
    private Node _chestsRootObject;

    [FromTemplate]
    private Node _chestSimple;

    [FromTemplate]
    private Node _chestOffline;

    [FromTemplate]
    private Node _chestFree;

    [FromTemplate]
    private PanelTemplates<GameItem> _panelTemplates;
    private readonly WindowLight _windowLight = new();
    private ChestOpenedParams _params;

    public override WindowType Type => WindowType.ChestOpened;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // below the window it would be measured in the interface's units
        _chestsRootObject.SetParent(null, keepWorld: false);
    }

    protected override void OnDestroy()
    {
        // Init took the chests out from under the window, so they don't go with it and must be
        // destroyed here. They may already be gone, hence the check.
        _chestsRootObject.Alive()?.Destroy();
        base.OnDestroy();
    }

    public override void ShowWithParameters(ChestOpenedParams parameters)
    {
        base.ShowWithParameters(parameters);
        // A chest still on show is put away first, so the scene light is restored before it is
        // dimmed again.
        PutChestAway();
        _params = parameters;
        _chestOffline.Active = parameters.ChestType == LootBoxType.Offline;
        _chestFree.Active = parameters.ChestType == LootBoxType.Free;
        _chestSimple.Active = !_chestOffline.Active && !_chestFree.Active;
        _panelTemplates.Clear();
        _chestsRootObject.Active = true;
        _buttonGet.Active = false;
        _windowLight.DisableSceneLight(_ambientColor, _chestsRootObject);
    }

    public void ShowRewards()
    {
        _buttonGet.Active = true;
        _panelTemplates.SetItems(_params.GameItems);
        float delay = 0;
        // Cards pop up one after another: the third starts at 0.16 and is full size at 0.46.
        foreach (Template<GameItem> card in _panelTemplates.Rows)
        {
            card.Node.LocalScale = Vector3.Zero;
            card.Node.ScaleTo(1, 0.3f, Ease.Bounce, delay: delay);
            delay += 0.08f;
        }
    }

    public void CloseClick() => WindowsController.Close(this);

    public override void Close()
    {
        base.Close();
        PutChestAway();
        AdvertisingViewer.Instance.Show(AdType.Skippable, AdsEvent.ChestOpened, AdsCallPlace.SPECIAL_ADVERTISING);
    }

    private void PutChestAway()
    {
        // The root's active state doubles as the record that the light is dimmed, so a second call
        // doesn't restore it twice.
        if (!_chestsRootObject.Active)
            return;
        _windowLight.EnableSceneLight();
        _chestsRootObject.Active = false;
    }
}

[Dormant("No window holds chests that it shows and hides.")]
public sealed class ChestsWindowController : Component
{
    [FromTemplate]
    private Rect _content;

    public void Show() => _content.Node.Active = true;

    public void Hide() => _content.Node.Active = false;
}
