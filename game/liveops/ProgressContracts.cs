namespace Grimwall;

public static class ProgressContracts
{
    public static void LoadData() { }
}
