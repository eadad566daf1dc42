namespace Q4;

/// <content>The player's state in the season: on this device, and on the server.</content>
public sealed partial class TeamMatchManager
{
    const string FILE_NAME = "TEAM_MATCH_SEASON_SAVE_FILE";

    /// <summary>Means that no gift is left on the track.</summary>
    public const int NoReward = 99999;

    TeamMatchData? m_data;

    /// <summary>The data of the season that is saved on the device.</summary>
    public TeamMatchData Data => m_data ??= Saves.Load<TeamMatchData>(FileName, isSerializationJson: false) ?? new TeamMatchData();

    static string FileName => $"{FILE_NAME}_{WebDefine.cur_type}_{Login.playerID}";

    /// <summary>The player's state in the season, as last sent by the server.</summary>
    public TEAMRANKING_INFO ServerInfoData { get; set; } = new();

    /// <summary>The player's team as others see it; null until the server has sent the season's data.</summary>
    public TeamMatchUserInfo? MyTeamMatchUserInfo { get; private set; }

    public void Save() => Saves.Save(FileName, Data, isSerializationJson: false);

    /// <summary>Called at each login.</summary>
    public void ResetMemoryData()
    {
        (m_data, MyTeamMatchUserInfo, ServerInfoData) = (null, null, new TEAMRANKING_INFO());
        NotificationTeamMatchProgress = false;
    }

    public void MakeMyTeamMatchUserInfo() => MyTeamMatchUserInfo = GetOwnTeam();

    static ClanModel? OwnClan => Clans.HasMyClan() ? Clans.MyClanInfo : null;

    /// <summary>The player's team as it is now.</summary>
    public TeamMatchUserInfo GetOwnTeam() => new()
    {
        userName = Login.teamName,
        clubName = OwnClan?.name ?? "",
        clubInsideMark = OwnClan?.insideMarkId ?? 0,
        clubOutsideMark = OwnClan?.outsideMarkId ?? 0,
        vexaKey = Login.playerID,
        ladderPoint = ServerInfoData.seasonId == 0 ? TeamPoints.Initial : ServerInfoData.ladderPoint,
        rank = ServerInfoData.rank,
        overall = Golfers.GetPlayerOverall(),
        firstCharacter = Golfers.m_leaderCharacter,
        supportCaddie = Data.SupportCaddie,
        defenseDeck = Data.DefenseDeck,
    };

    /// <summary>Whether the player has visited the team matches before.</summary>
    public static bool IsModeOpen() => ModeLevelChecker.IsOpen(eMENU_MODE.TEAMMATCH_MAIN);

    /// <summary>Whether there is a season in which the player can take part.</summary>
    public bool HasSeason => IsModeOpen() && !CheckTeamMatchFinishTime();

    /// <summary>Requests the player's state in the season, and any gifts that are ready.</summary>
    public void RequestSeason()
    {
        if (HasSeason && Network.IsConnectToGameServer()) Network.Send(new sGAME_REQ_TEAM_RANK_DATA());
    }

    /// <summary>Called when the player starts again with a new account. The selected caddie is deleted, too.</summary>
    public static void OnAccountReset() => Saves.Delete(FileName);

    public int GetTeamMatchTicketCount() => Inventory.GetHaveTicketCount(TeamMatchTicket.id);

    /// <summary>Whether a gift on the track is ready. At the end of the season it is lost.</summary>
    public bool NotificationTeamMatchProgress
    {
        get => field && !IsSeasonOver;
        set
        {
            field = value;
            NotificationTeamMatchProgressCallback?.Invoke(value);
        }
    }

    /// <summary>Called at once with the current value, and then on every change.</summary>
    public Action<bool>? NotificationTeamMatchProgressCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(NotificationTeamMatchProgress);
        }
    }

    public void UpdateRewardNotification() =>
        NotificationTeamMatchProgress = IsMatchProgressReceivedPossible(GetTeamMatchProgressReceivedRewardId());

    public int GetTeamMatchProgressReceivedRewardId() => ServerInfoData.progressRewardId;

    public int GetTeamMatchProgressNextRewardId() => GetTeamMatchProgressNextRewardId(GetTeamMatchProgressReceivedRewardId());

    /// <summary>The next point with a gift; <see cref="NoReward"/> after the last one.</summary>
    public int GetTeamMatchProgressNextRewardId(int rewardId)
    {
        int start = teamMatchGradeRewardList.FindIndex(point => point.id == rewardId) + 1;
        return (int?)teamMatchGradeRewardList.Skip(start).FirstOrDefault(static point => point.HasReward)?.id ?? NoReward;
    }

    /// <summary>The farthest point on the track that the player has reached; 0 for none.</summary>
    public uint GetTeamMatchProgressBestId()
    {
        int points = ServerInfoData.progressLp == 0 ? TeamPoints.Initial : ServerInfoData.progressLp;
        return teamMatchGradeRewardList.LastOrDefault(point => point.ladderPoint <= points)?.id ?? 0;
    }

    /// <summary>The point on which the track is centred: a gift that is ready, otherwise the next point to reach.</summary>
    public long GetTeamMatchProgressGoal() =>
        IsMatchProgressReceivedPossible(GetTeamMatchProgressReceivedRewardId()) ? GetTeamMatchProgressNextRewardId()
        : (teamMatchGradeRewardList.Find(point => point.ladderPoint >= ServerInfoData.ladderPoint)
            ?? teamMatchGradeRewardList.LastOrDefault())?.id ?? 0;

    /// <summary>Whether the next gift can be collected.</summary>
    public bool IsMatchProgressReceivedPossible(int receivedId) =>
        GetTeamMatchProgressNextRewardId(receivedId) <= GetTeamMatchProgressBestId();
}
