/*
 * Checks the byte frames of the session protocol against literal arrays: registration, status and
 * exit requests are built and compared byte by byte, and registration answers and fast messages
 * are read back. Malformed answers must come out as a failure or an empty text, not as an
 * exception.
 */
using Corvid;
using Corvid.Protocol;
using Corvid.Protocol.Operations;
using Xunit;

namespace Tests.Server;

public class SessionFramesTest
{
    [Fact]
    public void ARegistrationCarriesTokenVersionAndFlag()
    {
        byte[] frame = Registration.WriteRegistrationRequestSecure(
            new RequestInfo
            {
                Token = "abcdefghij",
                Store = 2,
                Platform = 1,
                VersionId = 258,
                Rogue = 1,
            }
        );
        // The version 258 is written high byte first, as 1 and 2, and what follows the flag is
        // zero up to 52 bytes.
        byte[] start = [4, 100, 2, 1, 10, .. "abcdefghij"u8, 1, 2, 1];
        Assert.Equal([.. start, .. new byte[52 - start.Length]], frame);

        // Besides the token a frame needs 8 bytes, so 44 characters fill the 52 and 45 no longer
        // fit.
        Assert.Equal(
            52,
            Registration.WriteRegistrationRequestSecure(new RequestInfo { Token = new string('t', 44) }).Length
        );
        Assert.Throws<ArgumentException>(() =>
            Registration.WriteRegistrationRequestSecure(new RequestInfo { Token = new string('t', 45) })
        );
        Assert.Equal([4, 70, 150], Status.WriteRequest(150));
        Assert.Equal([4, 99, 1], ExitStatus.WriteRequest(ExitType.NormalExit));
    }

    [Fact]
    public void AnswersAreReadAndBrokenOnesRefused()
    {
        var id = Guid.NewGuid();
        Assert.Equal((true, id), Read([4, 55, 1, .. id.ToByteArray()]));
        Assert.Equal((true, Guid.Empty), Read([4, 55, 0]));
        // No flag, an id cut short after a flag of 1, and a wrong header.
        foreach (byte[] broken in new byte[][] { [4, 55], [4, 55, 1, 7], new byte[20] })
            Assert.Equal((false, Guid.Empty), Read(broken));

        static (bool, Guid) Read(byte[] frame)
        {
            RegistrationResult result = Registration.ReadRegistrationResponse(frame);
            return (result.Success, result.SessionId);
        }
    }

    [Fact]
    public void AMessageLongerThanItsFrameIsEmpty()
    {
        Assert.Equal("ok", FastMessage.ReadResponse([4, 5, 2, .. "ok"u8]));
        // No length, a length of zero, 9 bytes promised but 1 there, and a wrong header.
        foreach (byte[] broken in new byte[][] { [4, 5], [4, 5, 0], [4, 5, 9, 65], new byte[34] })
            Assert.Equal("", FastMessage.ReadResponse(broken));
    }
}
