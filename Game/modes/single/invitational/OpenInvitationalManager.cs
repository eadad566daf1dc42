using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// The open invitational: each week there are two rounds on two courses, with a few tries for each. The best results of both are added.
/// </summary>
public sealed partial class OpenInvitationalManager : Singleton<OpenInvitationalManager>
{
    List<OpenInvitationalRule> m_ruleList = [];
    List<OpenInvitationalCourse> m_courseList = [];
    List<OpenInvitationalReward> m_rewardList = [];
    List<OpenInvitationalSpecialReward> m_specialRewardList = [];
    readonly Dictionary<eOPENINVITATIONAL_SPECIAL_REWARD, OpenInvitationalEndSpecialReward> endSpecialRewards = [];

    /// <summary>The round that is played: 0 or 1.</summary>
    public int PlayRoundIndex { get; set; }

    /// <summary>Has no course until the server has sent the data.</summary>
    public OPENINVITATIONAL_INFO MainInfo { get; private set; } = new();

    /// <summary>How often each round may still be played.</summary>
    public IReadOnlyList<int> EnterableCounts { get; private set; } = [0, 0];

    /// <summary>The time at which tries used on the week's first day are refilled.</summary>
    public DateTime GetRechargeTime() => Week.AddDays(1);

    /// <summary>
    /// The number of tries left for a round, and the time until they are refilled; zero if that has happened or isn't possible.
    /// </summary>
    public (int Left, TimeSpan Refill) GetTriesLeft(int round)
    {
        int maxTries = (round == 0 ? GetRule()?.playCountStage1 : GetRule()?.playCountStage2) ?? 0;
        int triesLeft = EnterableCounts[round];
        if (triesLeft >= maxTries || MainInfo.roundInfos[round].lastPlayTime.ToDateTime() >= GetRechargeTime())
            return (triesLeft, TimeSpan.Zero);
        TimeSpan timeToRefill = GetRechargeTime() - ServerClock.GetCurrentTime();
        return timeToRefill > TimeSpan.Zero ? (triesLeft, timeToRefill) : (maxTries, TimeSpan.Zero);
    }

    public int TotalPlayerCount { get; private set; }
    public string LastWinnerTeamName { get; private set; } = "";

    /// <summary>How many others have won with the same result.</summary>
    public int LastWinnerCount { get; private set; }

    /// <summary>0 if the player hasn't finished a round.</summary>
    public int MyRank { get; private set; }

    /// <summary>The player's place as a percentage of all players; 0 without a place.</summary>
    public int MyRankPercent { get; private set; }

    public IReadOnlyList<OpenInvitationalRankInfo> RankInfoList { get; private set; } = [];

    /// <inheritdoc cref="GetRanksWithOwn" />
    public IReadOnlyList<OpenInvitationalRankInfo> RanksWithOwn => GetRanksWithOwn(int.MaxValue);

    /// <summary>The first entries of the list, followed by the player if not among them.</summary>
    public IReadOnlyList<OpenInvitationalRankInfo> GetRanksWithOwn(int max)
    {
        OpenInvitationalRankInfo[] firstEntries = [.. RankInfoList.Take(max)];
        return MyRank == 0 || Array.Exists(firstEntries, static entry => entry.IsMyPlayer) ? firstEntries
            : [.. firstEntries, OpenInvitationalRankInfo.CreateForPlayer(MyRank, MainInfo)];
    }

    /// <summary>Clears everything before another account logs in.</summary>
    public void ResetMemoryData()
    {
        (MyRank, RankInfoList) = (0, []);
        endSpecialRewards.Clear();
        (MainInfo, EnterableCounts, LocalRankData) = (new(), [0, 0], new());
        (TotalPlayerCount, LastWinnerTeamName, LastWinnerCount, announcedWeek) = (0, "", 0, default);
    }

    public void Parse()
    {
        m_rewardList = BinaryParser.StartLoadData<OpenInvitationalReward>("TOUR_OPEN_INVITATIONAL_REWARD_TABLE_data");
        m_specialRewardList = BinaryParser.StartLoadData<OpenInvitationalSpecialReward>("TOUR_OPEN_INVITATIONAL_REWARD_SPECIAL_TABLE_data");
        m_courseList = BinaryParser.StartLoadData<OpenInvitationalCourse>("TOUR_OPEN_INVITATIONAL_COURSE_TABLE_data");
        m_ruleList = BinaryParser.StartLoadData<OpenInvitationalRule>("TOUR_OPEN_INVITATIONAL_RULE_TABLE_data");
    }

    /// <summary>Whether the server has sent a week that isn't over.</summary>
    public bool IsOpenInvitational() => MainInfo.courseId != 0 && !IsOver;

    /// <summary>Whether the week has certainly ended on the server, too, so that it pays the prize.</summary>
    public bool IsOver => ServerClock.SafeServerTime >= MainInfo.nextSeasonEndTime.ToDateTime();

    /// <summary>The week whose end has been reported during a round.</summary>
    DateTime announcedWeek;

    /// <returns>True if the week is over and this hasn't been reported yet.</returns>
    public bool TryAnnounceEnd()
    {
        if (!IsOver || announcedWeek == Week) return false;
        announcedWeek = Week;
        return true;
    }

    /// <summary>Whether the week has begun and isn't over.</summary>
    public bool IsRunning => ServerClock.IsTimePast(MainInfo.nextSeasonStartTime) && !IsOver;

    /// <summary>Whether the prize of the last finished week hasn't been paid.</summary>
    public bool HasUnclaimedReward => IsOver && MainInfo.lastRewardReceivedTime.ToDateTime() < MainInfo.nextSeasonEndTime.ToDateTime();

    public OpenInvitationalRule? GetRule() => m_ruleList.Find(row => row.groupId == MainInfo.groupId);

    /// <summary>The rule of the lowest group, in which everybody starts.</summary>
    public OpenInvitationalRule? LowestRule => m_ruleList.Find(static row => row.groupId == 1);

    /// <summary>Whether the player's tour grade is high enough for the lowest group.</summary>
    public bool IsEligible(TOUR_INFO tour) => LowestRule?.IsReached((eTOUR_GRADE)tour.grade, tour.tier) == true;

    /// <summary>The sum of all prizes in the player's group.</summary>
    public long GetPrizePool(eITEM_TYPE itemType) => GetRewardList().Sum(row => row.Sum(itemType, TotalPlayerCount));

    public OpenInvitationalCourse? GetCourse() => m_courseList.Find(row => row.courseId == MainInfo.courseId);

    public uint GetPlayStage() => GetCourse()?.GetStage(PlayRoundIndex) ?? 0;

    /// <summary>The best group first.</summary>
    public IEnumerable<OpenInvitationalRule> Groups => m_ruleList.AsEnumerable().Reverse();

    public List<OpenInvitationalReward> GetRewardList() => GetRewardList(MainInfo.groupId);

    /// <summary>Prizes for single places come before those for percentages.</summary>
    public List<OpenInvitationalReward> GetRewardList(int group) =>
        [.. m_rewardList.Where(row => row.groupId == group).OrderBy(static row => row.percentage).ThenBy(static row => row.minRank)];

    /// <summary>The prize for a place in the player's group.</summary>
    /// <param name="rankPercent">The place as a percentage of all players; 0 if only the place counts.</param>
    public OpenInvitationalReward? GetReward(int rank, int rankPercent) =>
        GetRewardList().Find(row =>
        {
            int reached = row.percentage ? rankPercent : rank;
            return row.minRank <= reached && reached <= row.maxRank;
        });

    public List<OpenInvitationalSpecialReward> GetSpecialRewardList() =>
        m_specialRewardList.FindAll(row => row.groupId == MainInfo.groupId);

    /// <summary>The winner of a special prize in the last paid week; null if none was paid.</summary>
    public OpenInvitationalEndSpecialReward? GetEndSpecialReward(eOPENINVITATIONAL_SPECIAL_REWARD prize) =>
        endSpecialRewards.GetValueOrDefault(prize);

    /// <summary>After the first round of a week, the team can't be changed.</summary>
    public bool IsTeamFixed => MainInfo.roundInfos.Any(static round => round.playCount > 0);

    public List<eCHAR_TYPE> GetTeam() => !IsTeamFixed ? Golfers.GetCharacterDeck(eDeckType.openInvitation)
        : [.. MainInfo.charDeck.Where(static golfer => golfer != SIZE_DEFINE.NOT_EQUIP).Select(static golfer => (eCHAR_TYPE)golfer)];

    /// <summary>The team with a friend's golfer in the last place, if there is one.</summary>
    public List<eCHAR_TYPE> GetTeamWithGuest()
    {
        List<eCHAR_TYPE> team = GetTeam();
        if (League.Guest is { } guest) team[^1] = guest.characterDeckInfo.charType;
        return team;
    }

    public void OnGameAnsOpenInvitationalInfo(sGAME_ANS_OPENINVITATIONAL_INFO answer) => UpdateInfo(answer.info);

    /// <summary>Clears the places when a new week begins.</summary>
    void UpdateInfo(OPENINVITATIONAL_INFO info)
    {
        if (info.nextSeasonStartTime.ToDateTime() != Week) (MyRank, RankInfoList) = (0, []);
        MainInfo = info;
    }

    public void OnGameAnsOpenInvitationalCheckCount(sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT answer)
    {
        UpdateInfo(answer.info);
        (EnterableCounts, TotalPlayerCount) = (answer.enterableCount, answer.totalPlayerCount);
        if (answer.lastSeasonWinner.userVexaKey != 0)
            (LastWinnerTeamName, LastWinnerCount) = (answer.lastSeasonWinner.teamName.Text(), answer.lastSeasonWinnerCount);
    }

    public void OnGameAnsOpenInvitationalMyRank(sGAME_ANS_OPENINVITATIONAL_MY_RANK answer) =>
        (MyRank, MyRankPercent) = (answer.rank, answer.rankPercent);

    public void OnGameAnsOpenInvitationalReward(sGAME_ANS_OPENINVITATIONAL_REWARD answer)
    {
        MainInfo.lastRewardReceivedTime = answer.lastRewardReceivedTime;
        foreach (List<ITEM_INFO> items in (List<ITEM_INFO>[])[.. answer.reward1, .. answer.reward2]) Items.setServerRewardInfo(items);
        UpdateInfo(eOPENINVITATIONAL_SPECIAL_REWARD.HOLE_IN_ONE, answer.holeInOneTopRanker, answer.holeInOneRankerCount,
            answer.holeInOneCount, answer.holeInOnePrizes);
        UpdateInfo(eOPENINVITATIONAL_SPECIAL_REWARD.LONGEST, answer.longestTopRanker, answer.longestRankerCount, answer.longestDistance,
            answer.longestPrizes);
        UpdateInfo(eOPENINVITATIONAL_SPECIAL_REWARD.LONG_CHIP_IN, answer.longChipInRanker, answer.longChipInRankerCount,
            answer.longChipInDistance, answer.longChipInPrizes);
        UpdateInfo(eOPENINVITATIONAL_SPECIAL_REWARD.LONG_PUTTING, answer.longPuttRanker, answer.longPuttRankerCount,
            answer.longPuttDistance, answer.longPuttingPrizes);
        endSpecialRewards[eOPENINVITATIONAL_SPECIAL_REWARD.PARTICIPATION] = new(Login.teamName, answer.participationCount, record: 0)
        {
            isMyTeam = true, rewardItemList = answer.participationPrizes,
        };
    }

    void UpdateInfo(eOPENINVITATIONAL_SPECIAL_REWARD prize, SIMPLE_USERINFO winner, int otherWinnerCount, int record,
        List<List<ITEM_INFO>> rewardItems) =>
        endSpecialRewards[prize] = new(winner.teamName.Text(), otherWinnerCount, record)
        {
            isMyTeam = winner.userVexaKey == Login.playerID, rewardItemList = rewardItems,
        };

    /// <summary>Collects all remaining special prizes, for a player who can't do it any more.</summary>
    public void ClaimSpecialRewards()
    {
        foreach (OpenInvitationalEndSpecialReward reward in endSpecialRewards.Values) reward.Claim();
    }

    /// <summary>
    /// Whether the finished round beats the best result that the menu last showed. A round that ends after the week doesn't count, on the
    /// server either.
    /// </summary>
    public bool IsNewBest(sGAME_ANS_SINGLE_GAME_RESULT result) =>
        !ServerClock.IsTimePast(MainInfo.nextSeasonEndTime) && MainInfo.roundInfos[PlayRoundIndex] is var best
        && (result.totalScore, -result.birdPoint).CompareTo((best.score, -best.birdPoint)) < 0;

    /// <summary>Requests the players from one place to another. If that fails, the list stays as it was.</summary>
    public void RequestRanks(int first, int last, Action onDone) =>
        Web.GAME_REQ_OPEN_INVITATIONAL_RANK(MainInfo.nextSeasonStartTime, first, last, answer =>
        {
            if (answer is JsonObject && answer["rankList"] is JsonArray list) SetRanks(list);
            onDone();
        }, _ => onDone());

    public void SetRanks(JsonArray list) =>
        RankInfoList = [.. list.Select(OpenInvitationalRankInfo.Read).OfType<OpenInvitationalRankInfo>()];

    public void RequestLastWinner(Action<OpenInvitationalRankInfo> onDone) =>
        Web.GAME_REQ_OPEN_INVITATIONAL_RANK(Week.AddDays(-1).DBTIMESTAMP(), 1, 1, answer =>
        {
            if (answer is JsonObject && OpenInvitationalRankInfo.Read((answer["rankList"] as JsonArray)?.FirstOrDefault()) is { } winner)
                onDone(winner);
        }, static _ => { });
}
