/*
 * Turns contacts and overlaps into component events. During a step Begin records new contacts, and
 * Met adds those found by a body's sweep; both look no further than a list of reports. After the
 * step SendEvents scans each registered trigger for overlaps, adds its reports to the same list,
 * delivers them all to both sides and empties the list. Colliders must be made known by shape
 * beforehand, because a contact carries only shape ids.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Collects trigger and collision events, and sends them to the components of both sides after the step.
/// </summary>
internal sealed class ContactEvents
{
    private enum Kind
    {
        Enter,
        Stay,
        Exit,
        Collision,
    }

    /// <summary>
    /// Speed has a meaning only for collisions; trigger reports leave it at 0.
    /// </summary>
    private readonly record struct Report(Kind Kind, Collider One, Collider Other, float Speed = 0);

    private readonly List<SolidCollider> _triggers = [];
    private readonly List<Report> _reports = [];
    private readonly Dictionary<ulong, Collider> _shapes = [];
    private Arbiter? _last;
    /// <summary>
    /// Numbers the calls of SendEvents. Overlaps are stamped with it, so an old stamp marks an
    /// overlap that the current scan didn't find.
    /// </summary>
    private int _step;

    public void Clear()
    {
        _triggers.Clear();
        _reports.Clear();
        _shapes.Clear();
    }

    public void Know(RigidBodyShape shape, Collider owner) => _shapes[shape.ShapeId] = owner;

    public void Forget(RigidBodyShape shape) => _shapes.Remove(shape.ShapeId);

    /// <summary>
    /// Does nothing if the collider is already in the wanted state, so it is listed at most once.
    /// </summary>
    public void SetTrigger(SolidCollider collider, bool on)
    {
        if (on == _triggers.Contains(collider))
            return;
        if (on)
            _triggers.Add(collider);
        else
        {
            _triggers.Remove(collider);
            // Later steps no longer scan this collider, so this is the last chance to queue exits
            // for what is still inside.
            ScanTrigger(collider);
        }
    }

    /// <summary>Records a new contact. Called during the step, once for each of the two bodies.</summary>
    public void Begin(Arbiter arbiter)
    {
        // The second body's call brings the same arbiter and is dropped here, so one contact gives
        // one report.
        if (ReferenceEquals(_last, arbiter))
            return;
        _last = arbiter;
        ref ContactData contact = ref arbiter.Handle.Data;
        if (
            !_shapes.TryGetValue(contact.Key.Key1, out Collider? one)
            || !_shapes.TryGetValue(contact.Key.Key2, out Collider? other)
        )
            return;
        // This is the full relative speed of the two bodies, sliding included and spin left out: 3
        // against -4 along one axis gives 7. Met is given only the speed into the surface.
        float speed = (arbiter.Body1.Velocity - arbiter.Body2.Velocity).Length();
        lock (_reports)
            _reports.Add(new(Kind.Collision, one, other, speed));
    }

    /// <summary>Records a collision that a fast body's own sweep found.</summary>
    public void Met(Body body, Collider other, float speed)
    {
        // The sweep is made for the body as a whole, so one collider found from its node stands
        // for it. Without any, nothing is reported.
        if (body.Node.GetBelow<Collider>() is { } own)
            _reports.Add(new(Kind.Collision, own, other, speed));
    }

    public void SendEvents()
    {
        // Otherwise a contact that begins in the next step with the same arbiter would be taken
        // for a repeat.
        _last = null;
        // Must rise before the scans, or the stamps of the last step would pass for fresh ones.
        _step++;
        for (int i = 0; i < _triggers.Count; i++)
            ScanTrigger(_triggers[i]);
        for (int i = 0; i < _reports.Count; i++) // handlers may add some by switching triggers
        {
            Report report = _reports[i];
            SendEvents(report, report.One, report.Other);
            SendEvents(report, report.Other, report.One);
        }
        _reports.Clear();
    }

    /// <summary>
    /// Compares a trigger's overlaps with those of the last step and queues the enter, stay and exit events.
    /// </summary>
    private void ScanTrigger(SolidCollider trigger)
    {
        // The list belongs to the trigger and lasts from step to step; it is the memory that tells
        // an enter from a stay.
        List<(Collider Other, int Lives, int Step)> inside = trigger.Inside;
        bool works = trigger.IsRunning && trigger.IsTrigger;
        // If the trigger is off or has no shape on a body, the search is skipped, nothing gets a
        // fresh stamp and the loop at the end reports exits.
        if (works && trigger.Solid is { RigidBody: { } home } solid)
        {
            ref RigidBodyData at = ref home.Data;
            int touched = Layers.TouchedBy(trigger.Node.Layer);
            // The bounding box only picks candidates; the exact overlap test below decides.
            foreach (
                IDynamicTreeProxy proxy in new Physics.Near(
                    solid.WorldBoundingBox.Min,
                    solid.WorldBoundingBox.Max
                ).Shapes
            )
            {
                if (!Physics.Counts(proxy, touched, true, out Collider other) || other == trigger)
                    continue;
                // Of triggers 3 and 7, the scan of 7 skips 3 and the scan of 3 reports 7. Delivery
                // goes to both sides, so neither misses it.
                if (other.IsTrigger && other.Number < trigger.Number)
                    continue; // the other trigger reports this pair
                // Colliders of one body don't trigger each other. Two static colliders both have a
                // null body and do pass this test.
                if (other.BodyNow is { } body && ReferenceEquals(body, trigger.BodyNow))
                    continue;
                int known = Find(inside, other);
                if (known >= 0 && inside[known].Step == _step)
                    continue; // another triangle of the same mesh
                var shape = (RigidBodyShape)proxy;
                ref RigidBodyData there = ref shape.RigidBody.Data;
                if (!NarrowPhase.Overlap(solid, shape, at.Orientation, there.Orientation, at.Position, there.Position))
                    continue;
                // Both counts only grow, so the sum changes whenever either side is enabled again.
                // With lives 1 and 2 the entry holds 3; if the other collider restarts, the sum is
                // 4, and an exit and an enter are queued instead of a stay.
                int lives = trigger.Life + other.Life;
                if (known >= 0 && inside[known].Lives == lives)
                    _reports.Add(new(Kind.Stay, trigger, other));
                else
                {
                    if (known >= 0)
                        _reports.Add(new(Kind.Exit, trigger, other));
                    _reports.Add(new(Kind.Enter, trigger, other));
                }
                if (known >= 0)
                    inside[known] = (other, lives, _step);
                else
                    inside.Add((other, lives, _step));
            }
        }
        // Runs backwards because RemoveAt shifts the later entries, which have been checked by
        // then.
        for (int i = inside.Count - 1; i >= 0; i--)
        {
            if (works && inside[i].Step == _step)
                continue;
            _reports.Add(new(Kind.Exit, trigger, inside[i].Other));
            inside.RemoveAt(i);
        }
    }

    private static int Find(List<(Collider Other, int Lives, int Step)> inside, Collider other)
    {
        for (int i = 0; i < inside.Count; i++)
            if (ReferenceEquals(inside[i].Other, other))
                return i;
        return -1;
    }

    /// <summary>
    /// Tells the collider's own node and also its body's node, but only once if they are the same.
    /// </summary>
    private static void SendEvents(in Report report, Collider to, Collider about)
    {
        SendEvents(report, to.Node, about);
        if (to.BodyNow is { } body && body.Node != to.Node)
            SendEvents(report, body.Node, about);
    }

    private static void SendEvents(in Report report, Node node, Collider about)
    {
        for (int i = 0; i < node.Components.Count; i++)
        {
            Component component = node.Components[i];
            if (!component.IsRunning)
                continue;
            // Caught per component, so that one failing handler doesn't keep the event from the
            // others.
            try
            {
                switch (report.Kind)
                {
                    case Kind.Enter:
                        component.OnTriggerEnter(about);
                        break;
                    case Kind.Stay:
                        component.OnTriggerStay(about);
                        break;
                    case Kind.Exit:
                        component.OnTriggerExit(about);
                        break;
                    case Kind.Collision:
                        component.OnCollision(about, report.Speed);
                        break;
                }
            }
            catch (Exception failure)
            {
                Log.Failure(failure, component);
            }
        }
    }
}
