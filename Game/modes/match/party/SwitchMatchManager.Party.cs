namespace Q4;

/// <content>The player's partner, and the invitations that lead to one.</content>
public sealed partial class SwitchMatchManager
{
    /// <summary>Whether the player's grade lets him take part.</summary>
    public static bool MayPlay => IsOpenTo(Matches.AllTimeBestGrade);

    /// <param name="best">The highest grade that somebody has ever had.</param>
    public static bool IsOpenTo(eMATCH_GRADE best) => best >= SwitchMatchRules.minimumPlayMatchGrade;

    /// <summary>A player who has come to where pairs are made, and has asked nobody there, may still become somebody's partner.</summary>
    public static bool MayFollow =>
        UIWindowManager.Instance?.GetMenu<UI_SwitchMatchRoom>()?.IsFree ?? !Friendly.IsImPossibleFriendlyMatchPlay();

    /// <summary>Null for who is alone. He stays from one round to the next.</summary>
    public PARTY_JOIN_INFO? MyPartyMember { get; set; }

    /// <summary>He may be back from a round before the player, and wait for him.</summary>
    public bool IsPartnerReady { get; set; }

    /// <summary>How the player was asked to the party that he is about to join.</summary>
    public eINVITATION_TYPE InviteTypeBeforeJoin { get; set; } = eINVITATION_TYPE.SOLO_INVITE;

    /// <summary>The partner has parted from the player while they played.</summary>
    public bool IsKickedDuringInGame { get; set; }

    public void ClearAllPartyInfo() => (MyPartyMember, IsPartnerReady) = (null, false);

    /// <summary>The server has parted the pair with the connection.</summary>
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
