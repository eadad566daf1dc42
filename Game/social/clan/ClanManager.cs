using static NetMessage.eCLUB_POSITION;

namespace Q4;

/// <summary>The player's clan, and all clans that the player has looked at.</summary>
public sealed partial class ClanManager : Singleton<ClanManager>
{
    public static readonly eCLUB_POSITION[] MEMBER_CATEGORY = [MASTER, SUB_MASTER, ACE, MEMBER], REQUEST_CATEGORY = [WAIT_MEMBER];

    readonly Dictionary<long, ClanModel> clans = [];
    readonly Dictionary<long, List<ClanMemberModel>> members = [];

    /// <summary>The clan that the player has just left, and that isn't offered again at once.</summary>
    long exceptTargetClanId;

    /// <summary>The player's clan, or the one to which the player has applied; 0 for none.</summary>
    public long MyClanUniqueId
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            InitCoOpMissionDatas();
            War.ClearClanWarInfo();
            ClanNoticeManager.Instance.Clear();
            Chat.ResetClanLog(); // even if the player was removed while disconnected
            Changes.Mark();
        }
    }

    /// <summary>Whether the server has sent all data about the clan.</summary>
    public bool isInitCompleted { get; private set; }

    public eCLUB_POSITION MyClanPosition { get; private set; } = WAIT_MEMBER;

    /// <summary>The player's points from ranked matches.</summary>
    public int MyClanScore { get; private set; }

    /// <summary>Counts the changes of the player's membership. After each one, the clan menu updates its tabs and data.</summary>
    public int MembershipVersion { get; private set; }

    /// <summary>The messages of the applicants.</summary>
    public Dictionary<long, string> JoinIntroductionMap { get; } = [];

    static long MyKey => Login.playerID;

    /// <summary>Called when the server has sent the player's clan.</summary>
    public void InitClan(long uniqueId, List<CLUB_MEMBER> memberList)
    {
        (long previousClan, bool wasMember) = isInitCompleted ? (MyClanUniqueId, HasMyClan()) : default;
        SetMembership(uniqueId, memberList);
        ShowMissedMembershipChange(previousClan, wasMember);
    }

    void SetMembership(long uniqueId, List<CLUB_MEMBER> memberList)
    {
        MyClanUniqueId = uniqueId;
        (isInitCompleted, requestedPeriod) = (true, 0);
        JoinIntroductionMap.Clear(); // applicants may have come back with new messages
        if (uniqueId < 1)
        {
            MyClanPosition = NONE;
            CalcMyClanScore();
            MarkMembershipChanged();
            return;
        }
        Web.GAME_REQ_GET_CLUB_INFO(uniqueId);
        ConvertClanMemberList(uniqueId, memberList);
        if (HasMyClan()) JoinClanChat();
        MarkMembershipChanged(); // after a round, the menu opens before the server has sent this
    }

    void JoinClanChat()
    {
        Q4Messenger.Instance.SendChangeGuild((int)MyClanUniqueId);
        Chat.UIChat?.CheckClanStatus();
    }

    /// <summary>Forgets all other clans when the player is back in the lobby. Their lists are requested again.</summary>
    public void InitMember()
    {
        ClearLists();
        foreach (long clan in clans.Keys.Union(members.Keys).Where(clan => clan != MyClanUniqueId).ToArray())
        {
            clans.Remove(clan);
            members.Remove(clan);
        }
        if (MyClanUniqueId < 1) CalcMyClanScore();
    }

    /// <summary>Whether the player is a member of a clan. Applicants don't count.</summary>
    public bool HasMyClan() => MyClanUniqueId > 0 && MyClanPosition is not (NONE or WAIT_MEMBER);

    /// <summary>Whether a listed clan is the player's.</summary>
    public bool IsMine(ClanModel clan) => HasMyClan() && clan.uniqueId == MyClanUniqueId;

    public int CalcMyClanScore() => MyClanScore = Matches.mMatchInfo?.ladderPoint ?? 0;

    public ClanModel? MyClanInfo => GetClan(MyClanUniqueId);

    /// <summary>Requests the data of the player's clan if that failed at the login.</summary>
    public void RequestMyClan()
    {
        if (HasMyClan() && MyClanInfo is null) Web.GAME_REQ_GET_CLUB_INFO(MyClanUniqueId, Changes.Mark);
    }

    public List<ClanMemberModel>? MyClanMemberList => GetMemberList(MyClanUniqueId);

    public ClanModel? GetClan(long uniqueId) => clans.GetValueOrDefault(uniqueId);

    public List<ClanMemberModel>? GetMemberList(long uniqueId) => members.GetValueOrDefault(uniqueId);

    /// <summary>The best first. Null until the clan's members were requested.</summary>
    public List<ClanMemberModel>? GetMemberList(long uniqueId, bool exceptMyself, IReadOnlyCollection<eCLUB_POSITION> positions) =>
        GetMemberList(uniqueId)?.Where(member => positions.Contains(member.position) && !(exceptMyself && member.vexaKey == MyKey))
            .OrderByDescending(static member => member.score).ToList();

    /// <summary>Null for a player who isn't in the clan.</summary>
    public ClanMemberModel? GetClanMemberModel(long uniqueId, long vexaKey) =>
        GetMemberList(uniqueId)?.Find(member => member.vexaKey == vexaKey);

    public ClanMemberModel? GetMyClanMemberModel(long vexaKey) => GetClanMemberModel(MyClanUniqueId, vexaKey);

    /// <summary>Whether the clan is dissolved when the player leaves it, because house players can't lead it.</summary>
    public bool IsDissolvedWithMe =>
        MyClanPosition == MASTER && GetMemberList(MyClanUniqueId, exceptMyself: true,
            MEMBER_CATEGORY)?.TrueForAll(static member => HouseKey.IsHouse(member.vexaKey)) == true;

    /// <summary>Whether there are applicants whom the player can accept.</summary>
    public bool HasApplicants =>
        MyClanPosition is MASTER or SUB_MASTER or ACE && MyClanMemberList?.Exists(static member => member.position == WAIT_MEMBER) == true;

    /// <summary>Whether there are applicants whose messages are unknown.</summary>
    public bool NeedToRequestIntroduction() =>
        GetMemberList(MyClanUniqueId, exceptMyself: true, REQUEST_CATEGORY)?.Exists(
            member => !JoinIntroductionMap.ContainsKey(member.vexaKey)) == true;

    void MarkMembershipChanged()
    {
        MembershipVersion++;
        Changes.Mark();
    }

    public static void OpenProfile(long vexaKey, string teamName) => PlayerProfile.ReqFriendData(vexaKey, teamName);

    public static void OpenWatch(long vexaKey) => Watching.Begin(vexaKey);

    /// <summary>Clears everything for a new login.</summary>
    public void ResetMemoryData()
    {
        isInitCompleted = false;
        MyClanUniqueId = exceptTargetClanId = 0;
        ClearLists();
        clans.Clear();
        members.Clear();
        JoinIntroductionMap.Clear();
        MyClanScore = 0;
        MyClanPosition = NONE;
    }
}
