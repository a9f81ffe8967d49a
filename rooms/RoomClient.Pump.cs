using System.Buffers;

namespace Rooms;

// The work of each frame: handing out messages and sending states.
public sealed partial class RoomClient
{
    /// <summary>Hands out what has arrived and sends the state of what moves here.</summary>
    public void Pump()
    {
        if (Connected && _probesLeft > 0 && Now() - _lastProbe > ProbePatience)
            SendTimeProbe(); // the last one must have been lost
        _mainThread = Environment.CurrentManagedThreadId;
        if (Dispatch)
        {
            TellOwn();
            TakeAll();
        }
        int? lost;
        lock (_inbox)
            lost = _lost;
        if (lost is { } cause)
            Fail(cause);
        else if (_others.Count > 0 && Now() >= _nextState)
        {
            _nextState = Now() + StateInterval;
            SendStates();
        }
    }

    private void Fail(int cause)
    {
        bool was = _wasConnected;
        End();
        if (cause == 0)
            return;
        if (was)
            Notify(listener => listener.OnConnectionFail(cause));
        else
            Notify(listener => listener.OnFailedToConnectToPhoton(cause));
        TellOwn();
    }

    private void TellOwn()
    {
        if (_ownNotices.Count == 0)
            return;
        List<Action> notices = _ownNotices;
        _ownNotices = [];
        foreach (Action notice in notices)
            notice();
    }

    private void SendStates()
    {
        StartStates();
        int empty = _states.Length;
        foreach (View view in _views.Values)
        {
            if (!view.IsMine || view.Object == null)
                continue;
            int before = _states.Length;
            _states.Write(view.Id);
            _states.Write((ushort)0);
            view.Object.WriteState(_states);
            int length = _states.Length - before - 6;
            _states.Patch(before + 4, (ushort)length);
            if (length == 0)
                _states.Truncate(before);
            if (_states.Length <= Limits.StateBytes)
                continue;

            byte[] rest = _states.Written[before..].ToArray();
            _states.Truncate(before);
            if (before > empty)
                _link?.Send(_states.Written, reliable: false);
            StartStates();
            if (empty + rest.Length <= Limits.StateBytes)
                _states.Write(rest);
            else
                Log($"state of \"{view.Template}\" is too long to send: {rest.Length} bytes");
        }
        if (_states.Length > empty)
            _link?.Send(_states.Written, reliable: false);
    }

    private void StartStates()
    {
        _states.Start(Message.State).Write(++_stateNumber);
        _states.Write(Time);
    }

    /// <summary>Takes what is there now; what a handler brings about waits for the next frame.</summary>
    private void TakeAll()
    {
        int count;
        lock (_inbox)
            count = _inbox.Count;
        for (; count > 0 && Dispatch; count--)
        {
            (byte[] Bytes, int Length) message;
            lock (_inbox)
            {
                if (!_inbox.TryDequeue(out message))
                    return; // a handler has ended the connection
            }
            try
            {
                _in.Open(message.Bytes, 0, message.Length);
                Take((Message)_in.ReadByte(), _in.ReadUInt16());
            }
            catch (Exception problem)
            {
                // one message that can't be read or handled must not cost the others of this frame
                Complain($"room message {(Message)message.Bytes[0]}: {problem}");
            }
            _answering = null;
            ArrayPool<byte>.Shared.Return(message.Bytes);
        }
    }

    private void Notify(Action<IRoomListener> tell)
    {
        foreach (IRoomListener listener in Listeners.ToArray())
        {
            try
            {
                tell(listener);
            }
            catch (Exception problem)
            {
                Complain($"{listener}: {problem}"); // the others must hear of it all the same
            }
        }
    }
}
