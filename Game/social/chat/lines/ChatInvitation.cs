namespace Plumefrolic;

/// <summary>An invitation to a round, or its new state, as sent to other players.</summary>
/// <param name="Content">The list in which the invitation is sent.</param>
public sealed record ChatInvitation(eCHAT_TYPE Kind, eCHAT_GAMEINVITE_STATE State, CHAT_CONTENT Content)
{
    /// <summary>The player whom it concerns; 0 for everybody.</summary>
    public long OtherPlayer { get; init; }

    /// <summary>The room to come to, if there is one already.</summary>
    public ushort Room { get; init; }

    /// <summary>The stage of a clan war; 0 for any other round.</summary>
    public int Stage { get; init; }

    public string Text { get; init; } = "";
}
