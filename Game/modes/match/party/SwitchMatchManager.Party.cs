namespace Q4;

/// <content>The player's partner, and the invitations that lead to one.</content>
public sealed partial class SwitchMatchManager
{
    /// <summary>Whether the player's grade lets him take part.</summary>
    public static bool CanPlay => IsOpenTo(Matches.AllTimeBestGrade);

    /// <param name="bestGrade">The highest grade that the player has ever reached.</param>
    public static bool IsOpenTo(eMATCH_GRADE bestGrade) => bestGrade >= SwitchMatchRules.minimumPlayMatchGrade;

    /// <summary>
    /// Whether the player can join another player's party. This is still possible in the mode's menu, as long as nobody has been invited.
    /// </summary>
    public static bool CanFollow =>
        UIWindowManager.Instance?.GetMenu<UI_SwitchMatchRoom>()?.IsFree ?? !FriendlyMatches.IsImPossibleFriendlyMatchPlay();

    /// <summary>The partner, who stays from one round to the next; null if there is none.</summary>
    public PARTY_JOIN_INFO? MyPartyMember { get; set; }

    /// <summary>The partner may return from a round earlier and be ready first.</summary>
    public bool IsPartnerReady { get; set; }

    /// <summary>How the player was asked to the party that he is about to join.</summary>
    public eINVITATION_TYPE InviteTypeBeforeJoin { get; set; } = eINVITATION_TYPE.SOLO_INVITE;

    /// <summary>Whether the partner has left the party during the round.</summary>
    public bool IsKickedDuringInGame { get; set; }

    public void ClearAllPartyInfo() => (MyPartyMember, IsPartnerReady) = (null, false);

    /// <summary>The server has dissolved the party along with the connection.</summary>
    public void ResetMemoryData()
    {
        ClearAllPartyInfo();
        (IsKickedDuringInGame, passingParams) = (false, null);
    }

    public void SwitchInviteAccept(long vexaKey, int partySerial, eINVITATION_TYPE inviteType)
    {
        InviteTypeBeforeJoin = inviteType;
        Answer(vexaKey, partySerial, isAccept: true);
    }

    public static void SwitchInviteReject(long vexaKey, int partySerial) => Answer(vexaKey, partySerial, isAccept: false);

    static void Answer(long vexaKey, int partySerial, bool isAccept) =>
        Network.GAME_REQ_PARTY_INVITE_ACCEPT(vexaKey, partySerial, isAccept).Await();
}
