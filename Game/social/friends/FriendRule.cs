namespace Plumefrolic;

/// <summary>The rules of friendship.</summary>
public sealed class FriendRule
{
    /// <summary>Used until the rules are known.</summary>
    public static readonly FriendRule NULL = new();

    /// <summary>The maximum number of open requests.</summary>
    [ExcelKey("inviteMax")] public ushort inviteMax;

    [ExcelKey("receiveMax")] public ushort receiveMax;

    /// <summary>The friend points that a friend gets for a gift.</summary>
    [ExcelKey("friendshipPointSend")] public ushort friendshipPointSend;
}
