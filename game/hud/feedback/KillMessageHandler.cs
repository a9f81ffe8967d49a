/*
 * Turns the death events of players and bots into the lines of a kill feed. Both handlers end in
 * Show, which copies the template, queues the copy, writes its text and limits its width. The
 * queue keeps the lines oldest first, and OnFrame ages them together, so its head is the first to
 * run out. A line is hidden when its time is up or when a newer one needs its place.
 */
namespace Grimwall;

/// <summary>The kill feed: lists who killed whom.</summary>
public sealed class KillMessageHandler : Component
{
    private const string ALLY_COLOUR = "<color=#1BA8FF>";
    private const string ENEMY_COLOUR = "<color=#FF5454>";
    private const string MARK_COLOUR = "<mark=#00000020>";
    private const string RIFLE_SYMBOL = "<sprite name=\"rifle_icon\">";
    private const float LIFETIME = 5;
    private const int MAX_MESSAGES = 4;

    /// <summary>Right of the screen's middle so much belongs to the score and to a line's edges.</summary>
    private const float TAKEN_WIDTH = 240;

    [FromTemplate]
    private Node _mesagesContainer;

    /// <summary>The template of one line; it must contain a label.</summary>
    [FromTemplate]
    private Node _template;
    private readonly Queue<MessageHelper> _labels = new();

    private sealed class MessageHelper(Node label)
    {
        public readonly Node Label = label;
        public float lifetime;
    }

    protected override void OnStart()
    {
        Events.OnRealPlayerDeath += OnRealPlayerDeath;
        Events.OnBotDeath += OnBotDeath;
    }

    /// <summary>
    /// The events would otherwise keep calling this component after it is destroyed.
    /// </summary>
    protected override void OnDestroy()
    {
        Events.OnRealPlayerDeath -= OnRealPlayerDeath;
        Events.OnBotDeath -= OnBotDeath;
    }

    public void OnRealPlayerDeath(PlayerController player, DamageInfo info) =>
        Show(info.DamageDealer, player.VirtualPlayer);

    public void OnBotDeath(VirtualPlayer victim, VirtualPlayer? killer) => Show(killer, victim);

    public void Show(VirtualPlayer? killer, VirtualPlayer victim)
    {
        // In this mode deaths leave no line at all.
        if (BattleController.IsInsanity)
            return;
        Node line = _template.Copy(_mesagesContainer);
        AddLabelToQueue(line);
        string who = killer is null ? "" : GetColoredName(killer) + "  ";
        // The copy may still be inactive here, so the search has to include inactive nodes.
        Label names = line.GetBelow<Label>(inactive: true)!;
        names.Text = $"{MARK_COLOUR}{who}{RIFLE_SYMBOL}  {GetColoredName(victim)}";
        if (victim.IsMyPlayer || killer is { IsMyPlayer: true })
            line.Find("Own")?.Active = true;
        line.Active = true;
        KeepOffScore(names);
    }

    private void KeepOffScore(Label names)
    {
        // The width compared below must be that of the new text.
        names.RebuildLayout();
        // Half the width of the node above less the taken part: 1920 units leave 960 - 240 = 720.
        float room = Node.Rect!.Above!.Width / 2 - TAKEN_WIDTH;
        if (names.Width > room)
            names.Width = room;
    }

    /// <summary>The nickname in its team's colour, made plain so that players can't inject markup.</summary>
    public static string GetColoredName(VirtualPlayer player) =>
        (player.team == GlobalVariables.myTeam ? ALLY_COLOUR : ENEMY_COLOUR)
        + Texts.Plain(player.nickname)
        + "</color>";

    public void AddLabelToQueue(Node line)
    {
        // With four lines queued, a fifth first hides the oldest, so the count never passes
        // MAX_MESSAGES.
        if (_labels.Count == MAX_MESSAGES)
            _labels.Dequeue().Label.Active = false;
        _labels.Enqueue(new(line));
    }

    protected override void OnFrame()
    {
        if (_labels.Count == 0)
            return;
        // MessageHelper is a class, so the sum reaches the queued object and not a copy.
        foreach (MessageHelper message in _labels)
            message.lifetime += Clock.Delta;
        // One line at most expires per frame; another that is due follows in the next.
        if (_labels.Peek().lifetime >= LIFETIME)
            _labels.Dequeue().Label.Active = false;
    }
}
