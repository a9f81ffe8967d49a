namespace Halcyon.Friends;

public enum FriendshipActType : byte
{
    SendInvite = 1,
    AcceptInvite = 2,
    CancelInvite = 3,
    ToBlackList = 4,
    DeleteLink = 5,
}

public enum FriendshipResult : byte
{
    InBlackList = 1,
    AlreadyInvited = 2,
    NoActions = 3,
    MaxFriends = 4,
    MaxInvites = 5,
    Accept = 6,
    AlreadyFriends = 7,
    NoInvite = 8,
    NewFriendship = 9,
    UserNotCorrect = 10,
}

public enum FriendshipStatus : byte
{
    InviteSent = 1,
    InviteReceived = 2,
    Friendship = 3,
    InBlackList = 4,
    NoLink = 6,
}

public class Friend : UserEntity, IEntity
{
    public long TargetId { get; set; }
    public FriendshipStatus State { get; set; }
}

/// <summary>A friend with the public part of the profile.</summary>
public class FriendFat : Friend
{
    public string Name { get; set; }
    public byte Level { get; set; }
    public int Exp { get; set; }
    public int Wins { get; set; }
    public short? WeaponId { get; set; }
    public short? ArmorId { get; set; }
    public short? CharacterId { get; set; }
}
