namespace Corvid
{
    /// <summary>The data that a client sends to register with the session service.</summary>
    public struct RequestInfo
    {
        public string Token;
        public byte Store;
        public byte Platform;
        public Guid SessionId;
        public long UserId;
        public short VersionId;
        public byte Rogue;
    }
}

namespace Corvid.Protocol
{
    /// <summary>The session service's frame layout: a version byte, an event byte, then the big-endian payload.</summary>
    public static class Options
    {
        public const int MinBodySize = 2;
        public const byte ApiVers = 4;
        public const int EventIndex = 1;
        public const int BufferRegLen = 52;

        public static ILogger? Logger { get; private set; }
        public static void SetLogger(ILogger logger) => Logger = logger;
    }

    public enum ClientEventType : byte
    {
        SetStatus = 70,
        OnPause = 97,
        Check = 98,
        Exit = 99,
        Registration = 100,
        ReConnect = 101,
    }

    public enum ServerEventType : byte
    {
        None = 0,
        KickMe = 1,
        ForceKick = 3,
        FastMessage = 5,
        EndService = 10,
        BigMessage = 11,
        ChatPrevention = 12,
        ChatBan = 13,
        GetOutcomes = 14,
        ReConnect = 49,
        StandartVoid = 50,
        RegisterDone = 55,
    }

    public enum ExitType : byte { NormalExit = 1, Pause = 2 }

    public struct RegistrationResult
    {
        public Guid SessionId;
        public bool Success;
    }

    public interface ILogger
    {
        void Error(string message);
        void Error(string message, params object[] values);
        void Info(string message);
        void Info(string message, params object[] values);
        void Warning(string message, params object[] values);
        void Warning(string message);
    }

    /// <summary>Writes values into a byte array and advances the index past them.</summary>
    public static class Converter
    {
        /// <summary>Seven bytes: ids never need the eighth.</summary>
        public static void LongToByteArray(long value, byte[] into, ref int index) => Write(value, 7, into, ref index);
        public static void HalfLongToByteArray(long value, byte[] into, ref int index) => Write(value, 4, into, ref index);
        public static void IntToByteArray(int value, byte[] into, ref int index) => Write(value, 4, into, ref index);
        public static void ShortToByteArray(short value, byte[] into, ref int index) => Write(value, 2, into, ref index);

        public static void GuidToByteArray(Guid value, byte[] into, ref int index)
        {
            value.TryWriteBytes(into.AsSpan(index));
            index += 16;
        }

        private static void Write(long value, int bytes, byte[] into, ref int index)
        {
            for (int shift = (bytes - 1) * 8; shift >= 0; shift -= 8) into[index++] = (byte)(value >> shift);
        }
    }
}

namespace Corvid.Protocol.Operations
{
    public static class Registration
    {
        public const int GuidLen = 16;
        public const int MaxLengthId = 4;
        public const int MaxLengthResponse = 19;
        public const int MinLengthResponse = 3;
        /// <summary>What the frame has room for.</summary>
        public const int MaxLengthToken = Options.BufferRegLen - 8;

        public static byte[] WriteRegistrationRequestSecure(RequestInfo info)
        {
            if (info.Token.Length > MaxLengthToken) throw new ArgumentException("The token is too long for a registration.");
            var frame = new byte[Options.BufferRegLen];
            (frame[0], frame[1], frame[2], frame[3]) = (Options.ApiVers, (byte)ClientEventType.Registration, info.Store, info.Platform);
            int index = 4;
            frame[index++] = (byte)info.Token.Length;
            foreach (char character in info.Token) frame[index++] = (byte)character;
            Converter.ShortToByteArray(info.VersionId, frame, ref index);
            frame[index] = info.Rogue;
            return frame;
        }

        public static byte[] WriteRegistrationRequest(RequestInfo info)
        {
            var frame = new byte[8];
            (frame[0], frame[1]) = (Options.ApiVers, (byte)ClientEventType.Registration);
            int index = 2;
            Converter.HalfLongToByteArray(info.UserId, frame, ref index);
            (frame[6], frame[7]) = (info.Store, info.Platform);
            return frame;
        }

        /// <summary>Any flag but 1 is a success without an id.</summary>
        public static RegistrationResult ReadRegistrationResponse(byte[] body)
        {
            if (body.Length > MaxLengthResponse) Options.Logger?.Info("ReadRegistrationResponse too long");
            else if (body.Length < MinLengthResponse) Options.Logger?.Info("ReadRegistrationResponse too short");
            else if (body[2] != 1) return new() { Success = true };
            else if (body.Length == MaxLengthResponse) return new() { Success = true, SessionId = new(body.AsSpan(3, GuidLen)) };
            return default;
        }
    }

    public static class Status
    {
        public const int LengthResponse = 3;
        public const int StatusIndex = 2;

        public static byte[] WriteRequest(byte status) => [Options.ApiVers, (byte)ClientEventType.SetStatus, status];
    }

    public static class ExitStatus
    {
        public const int LengthResponse = 3;
        public const int StatusIndex = 2;

        public static byte[] WriteRequest(ExitType type) => WriteRequest((byte)type);
        public static byte[] WriteRequest(byte type) => [Options.ApiVers, (byte)ClientEventType.Exit, type];
    }

    public static class FastMessage
    {
        public const int MaxLengthResponse = 33;
        public const int MinLengthResponse = 3;
        public const int MaxLengthMessage = 30;
        public const int MessageLengthIndex = 2;
        public const int MessageStartIndex = 3;
        public const string DefaultMessage = "";

        public static string ReadResponse(byte[] body)
        {
            if (body.Length > MaxLengthResponse)
            {
                Options.Logger?.Info("FastMessage too long");
                return DefaultMessage;
            }
            int length = body.Length < MinLengthResponse ? 0 : body[MessageLengthIndex];
            if (length > 0 && MessageStartIndex + length <= body.Length)
                return System.Text.Encoding.UTF8.GetString(body, MessageStartIndex, length);
            Options.Logger?.Info("FastMessage too short");
            return DefaultMessage;
        }
    }

    public static class ChatPrevention
    {
        public const int PreventionIndex = 2;
        public const int MinLength = 3;

        public static byte ReadResponse(byte[] body) => body.Length >= MinLength ? body[PreventionIndex] : (byte)0;
    }
}
