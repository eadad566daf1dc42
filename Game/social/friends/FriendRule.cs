namespace Plumefrolic;

/// <summary>The rules of friendship.</summary>
public sealed class FriendRule
{
    /// <summary>Holds as long as no rules are known.</summary>
    public static readonly FriendRule NULL = new();

    /// <summary>How many questions may be on their way at once.</summary>
    [ExcelKey("inviteMax")] public ushort inviteMax;

    [ExcelKey("receiveMax")] public ushort receiveMax;

    /// <summary>What a gift is worth to a friend.</summary>
    [ExcelKey("friendshipPointSend")] public ushort friendshipPointSend;
}
