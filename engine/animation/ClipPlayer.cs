/*
 * Moves, turns and scales child nodes by the tracks of one clip at a time, as offsets from their
 * rest pose. Play picks the clip and shows its start; StepAll then advances each player in the
 * static Active list, which holds enabled players with a current clip. Step poses the nodes,
 * raises the clip's events and stops a clip that has ended. PartsOf binds tracks to nodes once per
 * clip and records the rest values that later offsets build on.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays single clips on the nodes below its own: moving parts of weapons, lids, doors.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>The speed and playback position of one clip on this player.</summary>
    public sealed class Playing(AnimationClip clip)
    {
        public AnimationClip Clip => clip;
        public float Speed = 1;
        public float Time;
        public float Length => clip.Length;
    }

    private readonly record struct Part(
        Node Node,
        Change Change,
        Track Track,
        Vector3 Rest,
        Quaternion RestTurn,
        Vector3 RestSize
    );

    /// <summary>The track "Lid" moves that node, "LidTurn" rotates it, and "LidSize" 1 doubles its size.</summary>
    private enum Change
    {
        Place,
        Turn,
        Size,
    }

    private static readonly List<ClipPlayer> Active = [];

    internal static void StepAll()
    {
        // Runs backwards because Step can end in Stop, which takes the player out of the list.
        for (int i = Active.Count - 1; i >= 0; i--)
            Active[i].Step();
    }

    public List<AnimationClip> Clips = [];
    private readonly List<Playing> _all = [];
    private readonly Dictionary<AnimationClip, Part[]> _parts = [];
    /// <summary>
    /// Null while nothing plays; Step relies on it being set for players in Active.
    /// </summary>
    private Playing? _now;
    private Calls? _calls;

    /// <summary>The playback state of the named clip, or null if the player has no such clip.</summary>
    public Playing? this[string name]
    {
        get
        {
            // Each clip gets one Playing, made on first request and then reused, so a Speed set
            // through the indexer lasts over later plays.
            foreach (Playing playing in _all)
                if (playing.Clip.Name == name)
                    return playing;
            foreach (AnimationClip clip in Clips)
            {
                if (clip.Name != name)
                    continue;
                _all.Add(new(clip));
                return _all[^1];
            }
            return null;
        }
    }
    public bool IsPlaying => _now is not null;

    /// <summary>
    /// Plays the named clip from its start, unless it is playing already. False if there is no such clip.
    /// </summary>
    public bool Play(string name)
    {
        if (this[name] is not { } playing)
            return false;
        if (_now == playing)
            return true;
        // A player that already has a clip needs no second entry in Active. A disabled one is
        // added by OnEnable instead.
        if (_now is null)
        {
            if (IsRunning)
                Active.Add(this);
        }
        else
            Rest(_now);
        _now = playing;
        playing.Time = 0;
        // Shows the first pose at once, without waiting for the next step.
        Show(playing);
        return true;
    }

    /// <summary>Stops the clip and returns the animated nodes to their rest pose.</summary>
    public void Stop()
    {
        if (_now is null)
            return;
        Rest(_now);
        _now = null;
        Active.Remove(this);
    }

    protected override void OnEnable()
    {
        // Resumes a clip at the time it had when the player was disabled.
        if (_now is not null)
            Active.Add(this);
    }

    protected override void OnDisable() => Active.Remove(this);

    private void Step()
    {
        Playing playing = _now!;
        float before = playing.Time;
        playing.Time += Clock.Delta * playing.Speed;
        Show(playing);
        if (playing.Clip.Events.Count > 0)
            playing.Clip.Raise(_calls ??= new(Node), before, playing.Time);
        // An event may have called Play or Stop, so the end counts only if this clip is still the
        // current one.
        if (_now == playing && !playing.Clip.Loops && playing.Time >= playing.Length)
            Stop();
    }

    private Part[] PartsOf(AnimationClip clip)
    {
        if (_parts.TryGetValue(clip, out Part[]? parts))
            return parts;
        // The rest values are read from the nodes' present transforms below, so nodes bound by
        // other clips return to rest first. Otherwise an animated pose could be recorded as rest.
        foreach (Part[] known in _parts.Values)
        foreach (Part part in known)
        {
            part.Node.LocalPosition = part.Rest;
            part.Node.LocalRotation = part.RestTurn;
            if (part.Change == Change.Size)
                part.Node.LocalScale = part.RestSize;
        }
        var found = new List<Part>();
        foreach (Track track in clip.Tracks)
        {
            string name = Pose.NameOf(track.Channel);
            Change change =
                name.EndsWith("Turn") ? Change.Turn
                : name.EndsWith("Size") ? Change.Size
                : Change.Place;
            // Both suffixes have four letters, so "LidTurn" looks for the node "Lid". A track
            // without a node is skipped, and the others still play.
            if (Node.Find(change == Change.Place ? name : name[..^4]) is not { } node)
            {
                Log.Warning($"{clip.Name}: {Node} has no part \"{name}\"");
                continue;
            }
            found.Add(new(node, change, track, node.LocalPosition, node.LocalRotation, node.LocalScale));
        }
        return _parts[clip] = [.. found];
    }

    private void Show(Playing playing)
    {
        // Time keeps growing in a loop and is wrapped here only: 2.5 in a clip of length 2 shows
        // 0.5.
        float time = playing.Clip.Loops ? playing.Time % playing.Length : playing.Time;
        foreach (Part part in PartsOf(playing.Clip))
            Offset(part, part.Track.At(time));
    }

    private void Rest(Playing playing)
    {
        foreach (Part part in PartsOf(playing.Clip))
            Offset(part, Vector3.Zero);
    }

    private static void Offset(in Part part, Vector3 offset)
    {
        // Sets the value from rest instead of adding to the current one, so offsets never
        // accumulate and a zero offset restores the rest pose.
        if (part.Change == Change.Place)
            part.Node.LocalPosition = part.Rest + offset;
        else if (part.Change == Change.Turn)
            part.Node.LocalRotation = part.RestTurn * Space.Rotation(offset);
        else
            part.Node.LocalScale = part.RestSize * (Vector3.One + offset);
    }
}
