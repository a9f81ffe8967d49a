namespace Corvid.Protocol
{
    /// <summary>Writes values into a byte array and advances the index past them.</summary>
    public static class Converter
    {
        /// <summary>Seven bytes: ids never need the eighth.</summary>
        public static void LongToByteArray(long value, byte[] into, ref int index) => Write(value, 7, into, ref index);

        public static void HalfLongToByteArray(long value, byte[] into, ref int index) =>
            Write(value, 4, into, ref index);

        public static void IntToByteArray(int value, byte[] into, ref int index) => Write(value, 4, into, ref index);

        public static void ShortToByteArray(short value, byte[] into, ref int index) =>
            Write(value, 2, into, ref index);

        public static void GuidToByteArray(Guid value, byte[] into, ref int index)
        {
            value.TryWriteBytes(into.AsSpan(index));
            index += 16;
        }

        private static void Write(long value, int bytes, byte[] into, ref int index)
        {
            for (int shift = (bytes - 1) * 8; shift >= 0; shift -= 8)
                into[index++] = (byte)(value >> shift);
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
            if (info.Token.Length > MaxLengthToken)
                throw new ArgumentException("The token is too long for a registration.");
            var frame = new byte[Options.BufferRegLen];
            frame[0] = Options.ApiVers;
            frame[1] = (byte)ClientEventType.Registration;
            frame[2] = info.Store;
            frame[3] = info.Platform;
            int index = 4;
            frame[index++] = (byte)info.Token.Length;
            foreach (char character in info.Token)
                frame[index++] = (byte)character;
            Converter.ShortToByteArray(info.VersionId, frame, ref index);
            frame[index] = info.Rogue;
            return frame;
        }

        public static byte[] WriteRegistrationRequest(RequestInfo info)
        {
            var frame = new byte[8];
            frame[0] = Options.ApiVers;
            frame[1] = (byte)ClientEventType.Registration;
            int index = 2;
            Converter.HalfLongToByteArray(info.UserId, frame, ref index);
            frame[6] = info.Store;
            frame[7] = info.Platform;
            return frame;
        }

        /// <summary>Any flag but 1 is a success without an id.</summary>
        public static RegistrationResult ReadRegistrationResponse(byte[] body)
        {
            if (body.Length > MaxLengthResponse)
                Options.Logger?.Info("ReadRegistrationResponse too long");
            else if (body.Length < MinLengthResponse)
                Options.Logger?.Info("ReadRegistrationResponse too short");
            else if (body[2] != 1)
                return new() { Success = true };
            else if (body.Length == MaxLengthResponse)
                return new() { Success = true, SessionId = new(body.AsSpan(3, GuidLen)) };
            return default;
        }
    }
}
