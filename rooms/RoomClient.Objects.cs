/*
 * Makes, calls and removes networked objects, and sends events. Each action writes one message
 * into the shared _out, from Start to Send, and nothing else may start a message in between. Where
 * the action also takes effect here, Copy reads the written values back first, and the local
 * effect follows the sending, so that messages it causes go out later. _views holds the living
 * objects by id; Wake enters them and RemoveView takes them out without telling anybody.
 */
using System.Numerics;

namespace Rooms;

// Networked objects, their calls, and events.
public sealed partial class RoomClient
{
    public bool RegisterType(Type type, byte code, Func<object, byte[]> write, Func<byte[], object> read) =>
        _values.Register(type, code, write, read);

    /// <summary>An object of the local player: made before the call returns, gone when he leaves.</summary>
    public View Instantiate(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        Make(
            LocalPlayer.ActorNumber * 1000 + NextFree(ref _lastOwnView, LocalPlayer.ActorNumber * 1000),
            template,
            position,
            rotation,
            data
        )!;

    /// <summary>
    /// An object of the room, which outlives its maker. Only the master makes them, others get nothing.
    /// </summary>
    public View? InstantiateRoomObject(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        IsMaster ? Make(NextFree(ref _lastRoomView, 0), template, position, rotation, data) : null;

    /// <summary>
    /// Runs from 1 to RoomViews and then starts again at 1, so a freed number rests until the count
    /// comes round. For actor 3 the first is 3000 + 1. The last number stays in the caller's field,
    /// and one full round without a gap ends in the exception.
    /// </summary>
    private int NextFree(ref int last, int first)
    {
        for (int tries = 0; tries < Limits.RoomViews; tries++)
        {
            last = last % Limits.RoomViews + 1;
            if (!_views.ContainsKey(first + last))
                return last;
        }
        throw new InvalidOperationException("too many objects");
    }

    private View? Make(int id, string template, Vector3 position, Quaternion rotation, object?[] data)
    {
        if (!InRoom)
            throw new InvalidOperationException($"no room to put \"{template}\" in");
        _out.Start(Message.Instantiate).Write(id);
        _out.Write(template);
        _out.Write(position);
        _out.Write(rotation);
        int start = _out.Length;
        _values.Write(_out, data);
        // The object gets the values as read back, not the caller's array. This must happen before
        // Wake, where Create may start another message in _out.
        data = (object?[])Copy(start)!;
        // Before Wake, so that what the new object sends comes after the message that makes it. If
        // the data is too long this throws and no view is left behind.
        Send();
        View view = Wake(
            new View(this)
            {
                Id = id,
                Template = template,
                Position = position,
                Rotation = rotation,
                Data = data,
                CreatorNumber = LocalPlayer.ActorNumber,
                Owner = id > Limits.RoomViews ? LocalPlayer : null,
            }
        );
        if (view.Object != null)
            return view;
        // The others have been told of the object already, so it is withdrawn before the caller
        // gets the exception.
        Destroy(view);
        throw new ArgumentException($"there is no template \"{template}\"");
    }

    /// <summary>What was just written, read back: who sends to himself gets what the others get.</summary>
    private object? Copy(int start) =>
        _values.Read(new MessageReader().Open(_out.Written[start..].ToArray(), 0, _out.Length - start));

    private View Wake(View view)
    {
        // An id belongs to one view: an older object with the same id ends here.
        if (_views.TryGetValue(view.Id, out View? other))
            RemoveView(other);
        // Registered before Create, so that the object can be found by its id while it wakes.
        _views[view.Id] = view;
        Create(view);
        return view;
    }

    /// <summary>Removes an object everywhere; the owner's right, or the master's for the room's.</summary>
    public void Destroy(View view)
    {
        // A second Destroy sends nothing. The view itself is looked for, not its id, which a newer
        // object may have by now.
        if (!view.IsMine || !_views.ContainsValue(view))
            return;
        _out.Start(Message.Destroy).Write(view.Id);
        Send();
        RemoveView(view);
    }

    /// <summary>The object ended here by itself, with its scene: nothing more reaches it.</summary>
    public void Forget(View view)
    {
        // A newer view under the same id stays.
        if (_views.GetValueOrDefault(view.Id) == view)
            _views.Remove(view.Id);
    }

    private void RemoveView(View view)
    {
        // Out of the table first: a Destroy or Forget that comes from within Remove then finds
        // nothing to do.
        _views.Remove(view.Id);
        view.Object?.Remove();
    }

    /// <summary>
    /// To.All runs here at once and is sent to the others. To.Owner runs here without being sent
    /// when the view is this player's. To.AllInOrder doesn't run here now, only if it arrives as a
    /// message.
    /// </summary>
    internal void Call(View view, string name, To target, object?[] arguments)
    {
        bool toOwner = target == To.Owner,
            here = target == To.All || toOwner && view.IsMine;
        int receivers = target switch
        {
            To.Owner => ToOwner,
            To.AllInOrder => ToAllInOrder,
            _ => ToOthers,
        };
        object? copy = WriteCall(view, name, receivers, arguments, here);
        if (!(toOwner && here))
            Send();
        if (here)
            view.Object?.OnCall(name, (object?[])copy!, LocalPlayer);
    }

    internal void Call(View view, string name, RoomPlayer target, object?[] arguments)
    {
        object? copy = WriteCall(view, name, target.ActorNumber, arguments, target.IsLocal);
        if (target.IsLocal)
            view.Object?.OnCall(name, (object?[])copy!, LocalPlayer);
        else
            Send();
    }

    /// <summary>
    /// Leaves the message in _out for the caller to send or drop. The receiver is an actor number
    /// or one of 0, 65534 and 65535, so no actor may have those. The copy is made only for a call
    /// that also runs here.
    /// </summary>
    private object? WriteCall(View view, string name, int target, object?[] arguments, bool here)
    {
        _out.Start(Message.Call).Write(view.Id);
        _out.Write((ushort)target);
        _out.Write(name);
        int start = _out.Length;
        _values.Write(_out, arguments);
        return here ? Copy(start) : null;
    }

    /// <summary>Tells the listeners of everybody else.</summary>
    public void RaiseEvent(byte code, object? content)
    {
        _out.Start(Message.Event).Write(code);
        _values.Write(_out, content);
        Send();
    }

    private void Send()
    {
        // Checked before anything leaves, so a message that is too long is not sent even in part.
        if (_out.Length > Limits.MessageBytes)
            throw new ArgumentException($"{_out.Length} bytes are too much for one message");
        // Answers to another player's message use up his allowance, which MayAct asks about before
        // his next call or event.
        _answering?.Answers.Spend(_out.Length);
        if (State != RoomState.Disconnected)
            _link?.Send(_out.Written, reliable: true);
    }
}
