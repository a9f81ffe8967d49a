namespace Corvid.Protocol;

public enum ClientEventType : byte
{
    SetStatus = 70,
    OnPause = 97,
    Check = 98,
    Exit = 99,
    Registration = 100,
    ReConnect = 101,
}
