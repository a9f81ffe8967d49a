using System.Diagnostics;

namespace Rooms;

// The clock that everybody in a room shares.
public sealed partial class RoomClient
{
    private static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <summary>Seconds, the same for everybody in a room; 0 until it is known.</summary>
    public double Time
    {
        get
        {
            double time;
            if (_offline)
                time = OfflineClock() + 1;
            else
                lock (_inbox)
                    time = _clockOffset == 0 ? 0 : Now() + _clockOffset;
            return _lastTime = Math.Max(_lastTime, time);
        }
    }

    public void RefreshTime()
    {
        lock (_inbox)
        {
            _bestTrip = double.MaxValue;
            _probesLeft = TimeProbes;
        }
        SendTimeProbe();
    }

    private void SendTimeProbe()
    {
        Span<byte> probe = stackalloc byte[11];
        probe[0] = (byte)Message.Time;
        BitConverter.TryWriteBytes(probe[3..], _lastProbe = Now());
        _link?.Send(probe, reliable: false);
    }

    /// <summary>On the link's thread, so that a slow frame doesn't count as a long way.</summary>
    private void TakeTime(ReadOnlySpan<byte> message)
    {
        if (message.Length < 19)
            return;
        double now = Now(),
            trip = now - BitConverter.ToDouble(message[3..]),
            server = BitConverter.ToDouble(message[11..]);
        bool more;
        lock (_inbox)
        {
            if (trip < _bestTrip && trip >= 0)
            {
                _bestTrip = trip;
                _clockOffset = server + trip / 2 - now;
            }
            more = --_probesLeft > 0;
        }
        if (more)
            SendTimeProbe();
    }
}
