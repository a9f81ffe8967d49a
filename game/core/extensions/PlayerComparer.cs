namespace Grimwall;

public static class PlayerComparer
{
    /// <summary>
    /// Orders by the higher value, with players who left last. Equal values tie, even if one player has left.
    /// </summary>
    public static int ComparePlayersByParameter(int xParameter, int yParameter, bool xLeft, bool yLeft)
    {
        if (xLeft && yLeft || xParameter == yParameter)
            return 0;
        bool xFirst = xLeft || yLeft ? yLeft : xParameter > yParameter;
        return xFirst ? -1 : 1;
    }
}
