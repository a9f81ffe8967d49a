/*
 * Loads a button's settings by its node's name, replaces their current values with the stored
 * layout and applies them to the node. UpdatePosition does this whenever the button is enabled or
 * a window closes, which brings edits from the layout editor to the HUD. In the editor, dragging,
 * tapping and mirroring change only the node; SaveSettings carries the result into the shared
 * settings and the preferences. A gesture runs from OnPress through OnFrame to OnReleased, and
 * OnClick must see its drag flag before Release clears it.
 */
using System.Text.Json.Serialization;

namespace Grimwall;

/// <summary>
/// A movable HUD button's position and scale. The layout editor and the HUD share one instance per button.
/// </summary>
public sealed class ButtonSettings : Asset
{
    public float MinScale = 0.7f;
    public float MaxScale = 1.6f;
    public float StepScale = 0.15f;
    public float DefaultScale = 1;
    /// <summary>
    /// The current values are overwritten by the stored layout, by saving and by a reset; the
    /// default ones are only read.
    /// </summary>
    public float CurrentScale = 1;
    public Vector3 DefaultPosition;
    public Vector3 CurrentPosition;
}

/// <summary>A button's position and scale as they are stored in the preferences.</summary>
public sealed class ButtonItem
{
    [JsonPropertyName("nameButton")]
    public string NameButton { get; set; } = "";

    [JsonPropertyName("positionButton")]
    public Place PositionButton { get; set; }

    [JsonPropertyName("scaleButton")]
    public float ScaleButton { get; set; }

    public readonly record struct Place(
        [property: JsonPropertyName("x")] float X,
        [property: JsonPropertyName("y")] float Y,
        [property: JsonPropertyName("z")] float Z
    );
}

/// <summary>
/// A HUD button that the player can place. Its copy in the layout editor can be dragged, and tapped to resize.
/// </summary>
public sealed class ButtonItemControl : Component
{
    public enum Type
    {
        GameButton = 0,
        OptionButton = 1,
    }

    /// <summary>
    /// The node's name completes this key as well as the asset path, so renaming a node detaches it
    /// from its stored layout.
    /// </summary>
    private const string PREFS_PREFIX = "ButtonSettings_V6_";
    private const float TABLET_RATIO = 1.4f;
    /// <summary>
    /// Measured in UI units, after division by the UI scale; a shorter way counts as a tap.
    /// </summary>
    private const float DRAG_FROM = 6;

    /// <summary>Positions are stored for a screen of this size, from its middle.</summary>
    private static readonly Vector2 StoredScreen = new(1280, 720);

    /// <summary>On a larger screen, a button beyond this distance from the middle keeps to its edge.</summary>
    private static readonly Vector2 Middle = new(100);

    [FromTemplate]
    private Type type;
    /// <summary>
    /// Stays true from the moment the drag passes DRAG_FROM until Release ends, so that OnClick
    /// doesn't resize a button that was just dragged.
    /// </summary>
    private bool moving;
    private bool _pressed;
    private Vector3 _startMousePosition;
    /// <summary>
    /// Both the base that the drag is added to and the place an invalid drop returns to.
    /// </summary>
    private Vector3 _startPosition;

    public ButtonSettings? Settings { get; private set; }

    protected override void OnWake()
    {
        // The cast avoids integer division. A 4:3 screen gives 1.33 and tries the tablet settings
        // first; 16:9 gives 1.78 and skips them.
        if ((float)Screen.Width / Screen.Height < TABLET_RATIO)
            Settings = Content.Load<ButtonSettings>("UI/HUDButtonsSettingsIPad/" + Node.Name);
        Settings ??= Content.Load<ButtonSettings>("UI/HUDButtonsSettings/" + Node.Name);
        if (Settings is null)
        {
            Log.Error("Can't find HUDButtonSettings for " + Node.Name);
            return;
        }
        string stored = Preferences.Protected.GetText(PREFS_PREFIX + Node.Name);
        // An empty text makes the loaded values the stored layout. A text that Read rejects is
        // left in place, and the loaded values stay in use.
        if (stored == "")
            SaveByJson();
        else if (Read(stored) is { } item)
        {
            Settings.CurrentPosition = new(item.PositionButton.X, item.PositionButton.Y, item.PositionButton.Z);
            Settings.CurrentScale = item.ScaleButton;
        }
    }

    /// <summary>Parses the stored layout; returns null when it is unreadable or out of range.</summary>
    private ButtonItem? Read(string stored)
    {
        try
        {
            // A null result and a NaN scale fail this pattern too, because comparisons with NaN
            // are false.
            if (Json.Read<ButtonItem>(stored) is not { ScaleButton: > 0.1f and < 10 } item)
                return null;
            ButtonItem.Place place = item.PositionButton;
            // One NaN or infinite coordinate makes the sum non-finite, so a single check covers
            // all three.
            return float.IsFinite(place.X + place.Y + place.Z) ? item : null;
        }
        catch (System.Text.Json.JsonException failure)
        {
            Log.Warning($"The place of {Node.Name}: {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// Needs Settings to be set; each caller checks that first.
    /// </summary>
    private void SaveByJson() =>
        Preferences.Protected.Set(
            PREFS_PREFIX + Node.Name,
            Json.Write(
                new ButtonItem
                {
                    NameButton = Node.Name,
                    PositionButton = new(
                        Settings!.CurrentPosition.X,
                        Settings.CurrentPosition.Y,
                        Settings.CurrentPosition.Z
                    ),
                    ScaleButton = Settings.CurrentScale,
                }
            )
        );

    protected override void OnEnable()
    {
        Events.OnWindowClose += CheckControl;
        UpdatePosition();
    }

    protected override void OnDisable() => Events.OnWindowClose -= CheckControl;

    private void CheckControl(WindowBase window) => UpdatePosition();

    public void UpdatePosition()
    {
        if (Settings is null)
            return;
        Vector2 place = Settings.CurrentPosition.AsVector2();
        Vector2 side = Side(place, Middle);
        Rect rect = Node.Rect!;
        // The anchor moves towards the edge the button belongs to, and the offset makes up for it.
        // For (500, -50), side is (1, -0.5), the anchor (1, 0.25) and the offset (-140, 130). With
        // a parent 1280 wide that is 640 - 140 = 500 from the middle; at 1600 it is 660, still 140
        // from the edge.
        rect.AnchorMin = rect.AnchorMax = (Vector2.One + side) / 2;
        rect.AnchoredPosition = place - side * StoredScreen / 2;
        Node.LocalScale = new(Settings.CurrentScale);
    }

    /// <summary>For each axis: -1 or 1 outside the middle, and gradually between them inside it.</summary>
    private static Vector2 Side(Vector2 place, Vector2 middle) =>
        Vector2.Clamp(place / middle, -Vector2.One, Vector2.One);

    private Vector2 ScreenSize => Node.Parent!.Rect!.Size;

    // ---- in the editor

    public void SaveSettings()
    {
        if (Settings is null)
            return;
        Vector2 place = Node.LocalPosition.AsVector2();
        Vector2 spare = (ScreenSize - StoredScreen) / 2;
        // Inverts UpdatePosition, which shifts a button by side * spare. At a width of 1600 spare
        // is 160, so 660 is stored as 500. The middle widens by the same amount: a stored 50 is
        // shown at 130, and 130 / 260 gives back the side of 0.5.
        Settings.CurrentPosition = new(place - Side(place, Middle + spare) * spare, 0);
        Settings.CurrentScale = Node.LocalScale.X;
        SaveByJson();
    }

    public void ResetSettings()
    {
        if (Settings is null)
            return;
        Settings.CurrentScale = Settings.DefaultScale;
        Vector3 place = Settings.DefaultPosition;
        // With the left-hand option on, the default is mirrored: an X of 500 becomes -500.
        Settings.CurrentPosition =
            OptionController.Instance.Alive()?.leftHandControl == true ? new(-place.X, place.Y, 0) : place;
        UpdatePosition();
        SaveByJson();
    }

    /// <summary>
    /// Moves only the node; the settings keep the former place until SaveSettings.
    /// </summary>
    public void ToggleLeftHand() => Node.LocalPosition = Node.LocalPosition with { X = -Node.LocalPosition.X };

    public void OnPress()
    {
        if (type == Type.GameButton)
            return;
        _pressed = true;
        moving = false;
        _startPosition = Node.LocalPosition;
        _startMousePosition = new(Keys.Pointer, 0);
    }

    protected override void OnFrame()
    {
        if (!_pressed || Keys.MouseReleased())
            return;
        // Measured from the press, not from the last frame, so a pointer that leaves the screen
        // and returns finds the button under it again.
        Vector3 way = (new Vector3(Keys.Pointer, 0) - _startMousePosition) / UiSystem.Scale;
        // Once set, the flag survives a return to the starting point, which therefore doesn't
        // become a tap.
        moving |= way.Length() > DRAG_FROM;
        if (moving)
            MoveWithinScreen(_startPosition + way);
    }

    private void MoveWithinScreen(Vector3 place)
    {
        // Half the free space on each axis: a button 200 wide at scale 1.5 covers 300, so on a
        // screen of 1280 its middle may go 490 either way.
        var reach = new Vector3((ScreenSize - Node.Rect!.Size * Node.LocalScale.X) / 2, 0);
        Node.LocalPosition = Vector3.Clamp(place, -reach, reach);
    }

    public void OnReleased()
    {
        if (type == Type.OptionButton)
            StartRoutine(Release());
    }

    private IEnumerator Release()
    {
        _pressed = false;
        yield return Yielders.EndOfFrame; // the click comes first, and must know of the drag
        if (moving && !IsValidPosition())
            Node.LocalPosition = _startPosition;
        moving = false;
    }

    /// <summary>
    /// Without a ButtonsPositionController above it, the result is null and any place counts as
    /// valid.
    /// </summary>
    private bool IsValidPosition() => Node.GetAbove<ButtonsPositionController>()?.IsButtonOverlap(Get<Rect>()!) != true;

    public void OnClick()
    {
        if (type == Type.GameButton || moving || Settings is null)
            return;
        float size = Node.LocalScale.X + Settings.StepScale;
        // Wraps round past the maximum: with a step of 0.15, 1.5 would become 1.65, above 1.6, so
        // it returns to 0.7.
        Node.LocalScale = new(size > Settings.MaxScale ? Settings.MinScale : size);
        // A button that grew at the edge is pushed back inside.
        MoveWithinScreen(Node.LocalPosition);
    }
}
