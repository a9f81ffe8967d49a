/*
 * Starts a battle against bots and, once the local player exists, adds a node with a camera of its
 * own. On start it switches off the other cameras that draw without a target and takes the
 * player's body out of the physics. Each late frame then parks the player, reads the keys, picks a
 * bot from the current players and places the node for the chosen view. The window with the bot's
 * logic is renewed in the same pass, so it changes together with the bot.
 */
namespace Grimwall;

/// <summary>
/// A debug camera that follows a bot; the local player is parked far above the map. N follows the next bot, V changes
/// the view, L shows what the bot thinks, and C the conditions behind it.
/// </summary>
public sealed class BotWatch : Component
{
    /// <summary>
    /// The V key steps through these by number, modulo 4. A new view needs that 4 raised and a case
    /// of its own, as the default case serves Above.
    /// </summary>
    private enum View
    {
        Shoulder,
        Side,
        Eyes,
        Above,
    }

    private static readonly Vector3 OutOfTheWay = new(0, 300, 0);
    private Camera _camera;
    private View _view;
    /// <summary>
    /// Only grows; the remainder by the number of bots picks one. With 3 bots, 4 means index 1.
    /// </summary>
    private int _number;
    private bool _showsLogic;
    private BotLogicWindowInfo? _logic;

    /// <summary>Starts a battle against bots and watches it.</summary>
    public static async Task Begin(BattleModeType mode)
    {
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        await StraightToBattle.Begin(mode);
        Screen.FrameRate = 0; // after the options, which set their own limit
        // Delayed until the player exists, because OnStart uses him without a check.
        CoroutineContainer.WaitMainPlayer(() => new Node("BotWatch").Add<BotWatch>());
        await Tasks.Until(() =>
            BattleController.IsBattleActive
            && Players.CurrentPlayers.Exists(player => player.PlayerController is BotController)
        );
        Console.WriteLine("Ready");
    }

    protected override void OnStart()
    {
        _camera = Node.Add<Camera>();
        foreach (Camera camera in Node.FindAll<Camera>())
            if (camera != _camera && camera.Target is null)
                camera.Enabled = false;
        // A kinematic body does not fall, so the player stays where each frame puts him.
        GlobalVariables.MyPlayerController!.rigidBody!.IsKinematic = true;
    }

    protected override void OnLateFrame()
    {
        if (GlobalVariables.MyPlayerController is not { } me)
            return;
        me.Node.Position = OutOfTheWay;
        if (Keys.Pressed(Key.N))
            _number++;
        if (Keys.Pressed(Key.V))
            _view = (View)(((int)_view + 1) % 4);
        List<VirtualPlayer> bots = Players.CurrentPlayers.FindAll(player => player.PlayerController is BotController);
        if (bots.Count == 0)
            return;
        var bot = (BotController)bots[_number % bots.Count].PlayerController!;
        ShowLogic(bot);
        Node eyes = bot.PlayerCamera.Node;
        switch (_view)
        {
            case View.Shoulder:
                Place(
                    bot.Node.Position + Vector3.Transform(new(0.8f, 1.9f, -2.8f), bot.Node.Rotation),
                    Quaternion.Slerp(Node.Rotation, eyes.Rotation, Math.Min(1, Clock.Delta * 8))
                );
                break;
            case View.Side:
                // The offset is along the world's axes, so this view does not swing round when the
                // bot turns.
                Vector3 beside = bot.Node.Position + new Vector3(2.6f, 1.5f, 2.2f);
                Place(beside, Space.LookRotation(bot.Node.Position + Vector3.UnitY - beside));
                break;
            case View.Eyes:
                Place(eyes.Position + eyes.Forward * 0.3f, eyes.Rotation);
                break;
            default:
                Place(bot.Node.Position with { Y = 17 }, Space.Rotation(90, 0, 0));
                break;
        }
    }

    private void ShowLogic(BotController bot)
    {
        if (Keys.Pressed(Key.L))
            _showsLogic = !_showsLogic;
        // Removes a window that is switched off or belongs to the previous bot. In the latter case
        // the next block creates one for the new bot in the same frame.
        if (_logic is not null && (!_showsLogic || _logic.Target != bot.Node))
        {
            UIFollowTargetController.RemoveCreatedUIFollowObject(_logic);
            _logic = null;
        }
        if (_showsLogic && _logic is null)
        {
            _logic = UIFollowTargetController.GetUIFollowObject(FollowType.BotLogic) as BotLogicWindowInfo;
            _logic?.Init(bot.Node);
            _logic?.GameCamera = _camera;
        }
        if (_logic is not null && Keys.Pressed(Key.C))
            foreach (BotLogicSlotInfo row in _logic.Node.GetAllBelow<BotLogicSlotInfo>())
                row.ButtonSwitchConditions();
    }

    private void Place(Vector3 position, Quaternion rotation)
    {
        Node.Position = position;
        Node.Rotation = rotation;
    }
}
