/*
 * Adds a header to the window container, hidden on wake until SetHeader picks another type.
 */
namespace Grimwall;

public sealed class WindowsContainerWithHeader : WindowsContainer
{
    [FromTemplate]
    private WindowsHeader _header;

    protected override void OnWake() => SetHeader(HeaderType.NO_HEADER);

    public void SetHeader(HeaderType type) => _header.SetHeaderType(type);
}
