namespace Grimwall;

public static class PlayerComparer
{
    /// The higher figure first, but who has left behind who stayed. Equal figures are equal, whoever has left.
    public static int ComparePlayersByParameter(int xParameter, int yParameter, bool xLeft, bool yLeft)
    {
        if (xLeft && yLeft || xParameter == yParameter) return 0;
        bool xFirst = xLeft || yLeft ? yLeft : xParameter > yParameter;
        return xFirst ? -1 : 1;
    }
}
