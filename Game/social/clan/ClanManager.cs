using static NetMessage.eCLUB_POSITION;

namespace Q4;

/// <summary>The player's clan, and every clan that the player has looked at.</summary>
public sealed partial class ClanManager : Singleton<ClanManager>
{
    public static readonly eCLUB_POSITION[] MEMBER_CATEGORY = [MASTER, SUB_MASTER, ACE, MEMBER], REQUEST_CATEGORY = [WAIT_MEMBER];

    readonly Dictionary<long, ClanModel> clans = [];
    readonly Dictionary<long, List<ClanMemberModel>> members = [];

    /// <summary>The clan that the player has just left isn't offered at once.</summary>
    long exceptTargetClanId;

    /// <summary>Also that of a clan at whose door the player waits; 0 for none.</summary>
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
            Chat.ResetClanLog(); // also if the player was sent away while he was cut off
            Changes.Mark();
        }
    }

    /// <summary>Whether the server has told all about the clan.</summary>
    public bool isInitCompleted { get; private set; }

    public eCLUB_POSITION MyClanPosition { get; private set; } = WAIT_MEMBER;

    /// <summary>The player's points from ranked matches.</summary>
    public int MyClanScore { get; private set; }

    /// <summary>Counts the changes of the player's place in a clan: its menu shows other tabs, and asks the server anew.</summary>
    public int Turns { get; private set; }

    /// <summary>With what words those at the door have asked to come in.</summary>
    public Dictionary<long, string> JoinIntroductionMap { get; } = [];

    static long MyKey => Login.playerID;

    /// <summary>The server has told in which clan the player is.</summary>
    public void InitClan(long uniqueId, List<CLUB_MEMBER> memberList)
    {
        (long before, bool wasMember) = isInitCompleted ? (MyClanUniqueId, HasMyClan()) : default;
        TakePlace(uniqueId, memberList);
        TellMissed(before, wasMember);
    }

    void TakePlace(long uniqueId, List<CLUB_MEMBER> memberList)
    {
        MyClanUniqueId = uniqueId;
        (isInitCompleted, askedPeriod) = (true, 0);
        JoinIntroductionMap.Clear(); // somebody may have gone meanwhile, and come back with other words
        if (uniqueId < 1)
        {
            MyClanPosition = NONE;
            CalcMyClanScore();
            Turn();
            return;
        }
        Web.GAME_REQ_GET_CLUB_INFO(uniqueId);
        ConvertClanMemberList(uniqueId, memberList);
        if (HasMyClan()) JoinTalk();
        Turn(); // after a round it is opened before the server knows the player again
    }

    void JoinTalk()
    {
        Q4Messenger.Instance.SendChangeGuild((int)MyClanUniqueId);
        Chat.UIChat?.CheckClanStatus();
    }

    /// <summary>Back in the lobby, only the own clan is worth remembering. Lists of others are asked for anew.</summary>
    public void InitMember()
    {
        ForgetLists();
        foreach (long clan in clans.Keys.Union(members.Keys).Where(clan => clan != MyClanUniqueId).ToArray())
        {
            clans.Remove(clan);
            members.Remove(clan);
        }
        if (MyClanUniqueId < 1) CalcMyClanScore();
    }

    /// <summary>Waiting at the door doesn't count.</summary>
    public bool HasMyClan() => MyClanUniqueId > 0 && MyClanPosition is not (NONE or WAIT_MEMBER);

    /// <summary>Whether a listed clan is the player's.</summary>
    public bool IsMine(ClanModel clan) => HasMyClan() && clan.uniqueId == MyClanUniqueId;

    public int CalcMyClanScore() => MyClanScore = Matches.mMatchInfo?.ladderPoint ?? 0;

    public ClanModel? MyClanInfo => GetClan(MyClanUniqueId);

    /// <summary>Makes up for a login at which nobody has answered who the player's clan is.</summary>
    public void LookForMyClan()
    {
        if (HasMyClan() && MyClanInfo is null) Web.GAME_REQ_GET_CLUB_INFO(MyClanUniqueId, Changes.Mark);
    }

    public List<ClanMemberModel>? MyClanMemberList => GetMemberList(MyClanUniqueId);

    public ClanModel? GetClan(long uniqueId) => clans.GetValueOrDefault(uniqueId);

    public List<ClanMemberModel>? GetMemberList(long uniqueId) => members.GetValueOrDefault(uniqueId);

    /// <summary>The best first. Null as long as nobody has asked for the clan's members.</summary>
    public List<ClanMemberModel>? GetMemberList(long uniqueId, bool exceptMyself, IReadOnlyCollection<eCLUB_POSITION> positions) =>
        GetMemberList(uniqueId)?.Where(member => positions.Contains(member.position) && !(exceptMyself && member.vexaKey == MyKey))
            .OrderByDescending(static member => member.score).ToList();

    /// <summary>Null for who isn't of the clan.</summary>
    public ClanMemberModel? GetClanMemberModel(long uniqueId, long vexaKey) =>
        GetMemberList(uniqueId)?.Find(member => member.vexaKey == vexaKey);

    public ClanMemberModel? GetMyClanMemberModel(long vexaKey) => GetClanMemberModel(MyClanUniqueId, vexaKey);

    /// <summary>Whether the clan ends when the player leaves it: house players don't lead those of others.</summary>
    public bool EndsWithMe =>
        MyClanPosition == MASTER && GetMemberList(MyClanUniqueId, exceptMyself: true,
            MEMBER_CATEGORY)?.TrueForAll(static member => HouseKey.IsHouse(member.vexaKey)) == true;

    /// <summary>Whether somebody waits at the door to whom the player can open it.</summary>
    public bool HasVisitors =>
        MyClanPosition is MASTER or SUB_MASTER or ACE && MyClanMemberList?.Exists(static member => member.position == WAIT_MEMBER) == true;

    /// <summary>Whether somebody waits at the door whose words the game doesn't know.</summary>
    public bool NeedToRequestIntroduction() =>
        GetMemberList(MyClanUniqueId, exceptMyself: true, REQUEST_CATEGORY)?.Exists(
            member => !JoinIntroductionMap.ContainsKey(member.vexaKey)) == true;

    void Turn()
    {
        Turns++;
        Changes.Mark();
    }

    public static void OpenProfile(long vexaKey, string teamName) => PlayerProfile.ReqFriendData(vexaKey, teamName);

    public static void OpenWatch(long vexaKey) => Watching.Begin(vexaKey);

    /// <summary>Another player, or the same one anew.</summary>
    public void ResetMemoryData()
    {
        isInitCompleted = false;
        MyClanUniqueId = exceptTargetClanId = 0;
        ForgetLists();
        clans.Clear();
        members.Clear();
        JoinIntroductionMap.Clear();
        MyClanScore = 0;
        MyClanPosition = NONE;
    }
}
