namespace Plumefrolic;

/// <summary>What a player tells others of a round that he wants to play with them.</summary>
/// <param name="Content">Where he asks.</param>
public sealed record ChatInvitation(eCHAT_TYPE Kind, eCHAT_GAMEINVITE_STATE State, CHAT_CONTENT Content)
{
    /// <summary>Whom it concerns; 0 for everybody.</summary>
    public long Other { get; init; }

    /// <summary>The room to come to, if there is one already.</summary>
    public ushort Room { get; init; }

    /// <summary>Of a war between clans; 0 for any other round.</summary>
    public int Stage { get; init; }

    public string Text { get; init; } = "";
}
