namespace Q4;

/// <content>How the player stands in the season: here, on the device, and by the server's word.</content>
public sealed partial class TeamMatchManager
{
    const string FILE_NAME = "TEAM_MATCH_SEASON_SAVE_FILE";

    /// <summary>Stands for a way up on which no present is left.</summary>
    public const int NoReward = 99999;

    TeamMatchData? m_data;

    /// <summary>What the device remembers of the season.</summary>
    public TeamMatchData Data => m_data ??= Saves.Load<TeamMatchData>(FileName, isSerializationJson: false) ?? new TeamMatchData();

    static string FileName => $"{FILE_NAME}_{WebDefine.cur_type}_{Login.playerID}";

    /// <summary>As the server last told it.</summary>
    public TEAMRANKING_INFO ServerInfoData { get; set; } = new();

    /// <summary>The player as the others see him; null until the server has told of the season.</summary>
    public TeamMatchUserInfo? MyTeamMatchUserInfo { get; private set; }

    public void Save() => Saves.Save(FileName, Data, isSerializationJson: false);

    /// <summary>Another player, or the same one anew.</summary>
    public void ResetMemoryData()
    {
        (m_data, MyTeamMatchUserInfo, ServerInfoData) = (null, null, new TEAMRANKING_INFO());
        NotificationTeamMatchProgress = false;
    }

    public void MakeMyTeamMatchUserInfo() => MyTeamMatchUserInfo = GetOwnTeam();

    static ClanModel? Clan => Clans.HasMyClan() ? Clans.MyClanInfo : null;

    /// <summary>The player's team as it is now.</summary>
    public TeamMatchUserInfo GetOwnTeam() => new()
    {
        userName = Login.teamName,
        clubName = Clan?.name ?? "",
        clubInsideMark = Clan?.insideMarkId ?? 0,
        clubOutsideMark = Clan?.outsideMarkId ?? 0,
        vexaKey = Login.playerID,
        ladderPoint = ServerInfoData.seasonId == 0 ? TeamPoints.First : ServerInfoData.ladderPoint,
        rank = ServerInfoData.rank,
        overall = Golfers.GetPlayerOverall(),
        firstCharacter = Golfers.m_leaderCharacter,
        supportCaddie = Data.SupportCaddie,
        defenseDeck = Data.DefenseDeck,
    };

    /// <summary>The player has been at team matches before.</summary>
    public static bool IsModeOpen() => ModeLevelChecker.IsOpen(eMENU_MODE.TEAMMATCH_MAIN);

    /// <summary>Whether there is a season that concerns the player.</summary>
    public bool HasSeason => IsModeOpen() && !CheckTeamMatchFinishTime();

    /// <summary>Asks how the player stands in it, and what waits for him there.</summary>
    public void AskForSeason()
    {
        if (HasSeason && Network.IsConnectToGameServer()) Network.Send(new sGAME_REQ_TEAM_RANK_DATA());
    }

    /// <summary>The player begins anew: the caddie that helped him is gone, too.</summary>
    public static void OnAccountReset() => Saves.Delete(FileName);

    public int GetTeamMatchTicketCount() => Bag.GetHaveTicketCount(TeamMatchTicket.id);

    /// <summary>A present waits on the season's way up. When the season ends, it is gone.</summary>
    public bool NotificationTeamMatchProgress
    {
        get => field && !IsSeasonOver;
        set
        {
            field = value;
            NotificationTeamMatchProgressCallback?.Invoke(value);
        }
    }

    /// <summary>Hears of it, and first of how it is now.</summary>
    public Action<bool>? NotificationTeamMatchProgressCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(NotificationTeamMatchProgress);
        }
    }

    public void LookForPresent() => NotificationTeamMatchProgress = IsMatchProgressReceivedPossible(GetTeamMatchProgressReceivedRewardId());

    public int GetTeamMatchProgressReceivedRewardId() => ServerInfoData.progressRewardId;

    public int GetTeamMatchProgressNextRewardId() => GetTeamMatchProgressNextRewardId(GetTeamMatchProgressReceivedRewardId());

    /// <summary>The next point with a present; <see cref="NoReward"/> after the last one.</summary>
    public int GetTeamMatchProgressNextRewardId(int rewardId)
    {
        int start = teamMatchGradeRewardList.FindIndex(point => point.id == rewardId) + 1;
        return (int?)teamMatchGradeRewardList.Skip(start).FirstOrDefault(static point => point.HasReward)?.id ?? NoReward;
    }

    /// <summary>The farthest point that the player has reached; 0 for none.</summary>
    public uint GetTeamMatchProgressBestId()
    {
        int points = ServerInfoData.progressLp == 0 ? TeamPoints.First : ServerInfoData.progressLp;
        return teamMatchGradeRewardList.LastOrDefault(point => point.ladderPoint <= points)?.id ?? 0;
    }

    /// <summary>Which point of the way matters now: the present that waits, else the one that the player is on his way to.</summary>
    public long GetTeamMatchProgressGoal() =>
        IsMatchProgressReceivedPossible(GetTeamMatchProgressReceivedRewardId()) ? GetTeamMatchProgressNextRewardId()
        : (teamMatchGradeRewardList.Find(point => point.ladderPoint >= ServerInfoData.ladderPoint)
            ?? teamMatchGradeRewardList.LastOrDefault())?.id ?? 0;

    /// <summary>Whether the next present can be taken.</summary>
    public bool IsMatchProgressReceivedPossible(int receivedId) =>
        GetTeamMatchProgressNextRewardId(receivedId) <= GetTeamMatchProgressBestId();
}
