namespace Rooms;

sealed class HubObject
{
    public required int Creator;
    public required byte[] Message; // as its creator sent it, for those who join later
}
