using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// The open invitational: each week two rounds on two courses, which may be tried a few times, against everybody. The best of both count
/// together.
/// </summary>
public sealed partial class OpenInvitationalManager : Singleton<OpenInvitationalManager>
{
    List<OpenInvitationalRule> m_ruleList = [];
    List<OpenInvitationalCourse> m_courseList = [];
    List<OpenInvitationalReward> m_rewardList = [];
    List<OpenInvitationalSpecialReward> m_specialRewardList = [];
    readonly Dictionary<eOPENINVITATIONAL_SPECIAL_REWARD, OpenInvitationalEndSpecialReward> endSpecialRewards = [];

    /// <summary>Which of its rounds is played, from 0.</summary>
    public int PlayRoundIndex { get; set; }

    /// <summary>Without a course until the server has told of it.</summary>
    public OPENINVITATIONAL_INFO MainInfo { get; private set; } = new();

    /// <summary>How often each round may still be played.</summary>
    public IReadOnlyList<int> EnterableCounts { get; private set; } = [0, 0];

    /// <summary>When the tries of the week's first day come back.</summary>
    public DateTime GetRechargeTime() => Week.AddDays(1);

    /// <summary>
    /// How often a round may still be played, and how long it takes until there are more; nothing if that was, or can't be.
    /// </summary>
    public (int Left, TimeSpan Refill) TriesOf(int round)
    {
        int all = (round == 0 ? GetRule()?.playCountStage1 : GetRule()?.playCountStage2) ?? 0, left = EnterableCounts[round];
        if (left >= all || MainInfo.roundInfos[round].lastPlayTime.ToDateTime() >= GetRechargeTime()) return (left, TimeSpan.Zero);
        TimeSpan refill = GetRechargeTime() - ServerClock.GetCurrentTime();
        return refill > TimeSpan.Zero ? (left, refill) : (all, TimeSpan.Zero);
    }

    public int TotalPlayerCount { get; private set; }
    public string LastWinnerTeamName { get; private set; } = "";

    /// <summary>How many others have won with the same result.</summary>
    public int LastWinnerCount { get; private set; }

    /// <summary>0 while the player has no round.</summary>
    public int MyRank { get; private set; }

    /// <summary>Among how many hundredths of all players the place is; 0 without one.</summary>
    public int MyRankPercent { get; private set; }

    public IReadOnlyList<OpenInvitationalRankInfo> RankInfoList { get; private set; } = [];

    /// <inheritdoc cref="GetRanksWithOwn" />
    public IReadOnlyList<OpenInvitationalRankInfo> RanksWithOwn => GetRanksWithOwn(int.MaxValue);

    /// <summary>The first who are listed, and the player below, if he stands after these.</summary>
    public IReadOnlyList<OpenInvitationalRankInfo> GetRanksWithOwn(int most)
    {
        OpenInvitationalRankInfo[] first = [.. RankInfoList.Take(most)];
        return MyRank == 0 || Array.Exists(first, static entry => entry.IsMyPlayer) ? first
            : [.. first, OpenInvitationalRankInfo.OfPlayer(MyRank, MainInfo)];
    }

    /// <summary>Another account has another place and team, even in the same week, and perhaps isn't invited at all.</summary>
    public void ResetMemoryData()
    {
        (MyRank, RankInfoList) = (0, []);
        endSpecialRewards.Clear();
        (MainInfo, EnterableCounts, LocalRankData) = (new(), [0, 0], new());
        (TotalPlayerCount, LastWinnerTeamName, LastWinnerCount, toldWeek) = (0, "", 0, default);
    }

    public void Parse()
    {
        m_rewardList = BinaryParser.StartLoadData<OpenInvitationalReward>("TOUR_OPEN_INVITATIONAL_REWARD_TABLE_data");
        m_specialRewardList = BinaryParser.StartLoadData<OpenInvitationalSpecialReward>("TOUR_OPEN_INVITATIONAL_REWARD_SPECIAL_TABLE_data");
        m_courseList = BinaryParser.StartLoadData<OpenInvitationalCourse>("TOUR_OPEN_INVITATIONAL_COURSE_TABLE_data");
        m_ruleList = BinaryParser.StartLoadData<OpenInvitationalRule>("TOUR_OPEN_INVITATIONAL_RULE_TABLE_data");
    }

    /// <summary>Whether a season of it runs.</summary>
    public bool IsOpenInvitational() => MainInfo.courseId != 0 && !IsOver;

    /// <summary>
    /// The player's place is fixed, and waits to be paid. It is so for the server, too, which would refuse a moment earlier.
    /// </summary>
    public bool IsOver => ServerClock.CertainTime >= MainInfo.nextSeasonEndTime.ToDateTime();

    /// <summary>The week whose end was told in a round.</summary>
    DateTime toldWeek;

    /// <returns>True if the week is over and nobody has said so yet.</returns>
    public bool HearEnd()
    {
        if (!IsOver || toldWeek == Week) return false;
        toldWeek = Week;
        return true;
    }

    /// <summary>It has begun, and isn't over.</summary>
    public bool IsRunning => ServerClock.IsTimePast(MainInfo.nextSeasonStartTime) && !IsOver;

    /// <summary>The last week that is over hasn't been paid.</summary>
    public bool IsOwed => IsOver && MainInfo.lastRewardReceivedTime.ToDateTime() < MainInfo.nextSeasonEndTime.ToDateTime();

    public OpenInvitationalRule? GetRule() => m_ruleList.Find(row => row.groupId == MainInfo.groupId);

    /// <summary>Of the group that everybody begins in.</summary>
    public OpenInvitationalRule? FirstRule => m_ruleList.Find(static row => row.groupId == 1);

    /// <summary>Whether the player has come far enough in the tour to be invited into any group.</summary>
    public bool IsInvited(TOUR_INFO tour) => FirstRule?.IsReached((eTOUR_GRADE)tour.grade, tour.tier) == true;

    /// <summary>What the places of the player's group bring together.</summary>
    public long GetPot(eITEM_TYPE kind) => GetRewardList().Sum(row => row.Sum(kind, TotalPlayerCount));

    public OpenInvitationalCourse? GetCourse() => m_courseList.Find(row => row.courseId == MainInfo.courseId);

    public uint GetPlayStage() => GetCourse()?.GetStage(PlayRoundIndex) ?? 0;

    /// <summary>The best group first.</summary>
    public IEnumerable<OpenInvitationalRule> Groups => m_ruleList.AsEnumerable().Reverse();

    public List<OpenInvitationalReward> GetRewardList() => GetRewardList(MainInfo.groupId);

    /// <summary>Places come before shares of all players.</summary>
    public List<OpenInvitationalReward> GetRewardList(int group) =>
        [.. m_rewardList.Where(row => row.groupId == group).OrderBy(static row => row.percentage).ThenBy(static row => row.minRank)];

    /// <summary>What a place pays in the player's group.</summary>
    /// <param name="hundredth">Where it lies among all; 0 if only its number counts.</param>
    public OpenInvitationalReward? GetReward(int place, int hundredth) =>
        GetRewardList()
            .Find(row => row.minRank <= (row.percentage ? hundredth : place) && (row.percentage ? hundredth : place) <= row.maxRank);

    public List<OpenInvitationalSpecialReward> GetSpecialRewardList() =>
        m_specialRewardList.FindAll(row => row.groupId == MainInfo.groupId);

    /// <summary>Who has won a prize of the last week that was paid; null before.</summary>
    public OpenInvitationalEndSpecialReward? GetEndSpecialReward(eOPENINVITATIONAL_SPECIAL_REWARD prize) =>
        endSpecialRewards.GetValueOrDefault(prize);

    /// <summary>A player who plays the first round of a week plays all of it.</summary>
    public bool IsTeamFixed => MainInfo.roundInfos.Any(static round => round.playCount > 0);

    public List<eCHAR_TYPE> GetTeam() => !IsTeamFixed ? Golfers.GetCharacterDeck(eDeckType.openInvitation)
        : [.. MainInfo.charDeck.Where(static golfer => golfer != SIZE_DEFINE.NOT_EQUIP).Select(static golfer => (eCHAR_TYPE)golfer)];

    /// <summary>The same with a friend's golfer in the last place, if one comes along.</summary>
    public List<eCHAR_TYPE> GetTeamWithGuest()
    {
        List<eCHAR_TYPE> team = GetTeam();
        if (League.Guest is { } guest) team[^1] = guest.characterDeckInfo.charType;
        return team;
    }

    public void OnGameAnsOpenInvitationalInfo(sGAME_ANS_OPENINVITATIONAL_INFO answer) => Hear(answer.info);

    /// <summary>The places of one week say nothing of the next.</summary>
    void Hear(OPENINVITATIONAL_INFO info)
    {
        if (info.nextSeasonStartTime.ToDateTime() != Week) (MyRank, RankInfoList) = (0, []);
        MainInfo = info;
    }

    public void OnGameAnsOpenInvitationalCheckCount(sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT answer)
    {
        Hear(answer.info);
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
        Hear(eOPENINVITATIONAL_SPECIAL_REWARD.HOLE_IN_ONE, answer.holeInOneTopRanker, answer.holeInOneRankerCount,
            answer.holeInOneCount, answer.holeInOnePrizes);
        Hear(eOPENINVITATIONAL_SPECIAL_REWARD.LONGEST, answer.longestTopRanker, answer.longestRankerCount, answer.longestDistance,
            answer.longestPrizes);
        Hear(eOPENINVITATIONAL_SPECIAL_REWARD.LONG_CHIP_IN, answer.longChipInRanker, answer.longChipInRankerCount,
            answer.longChipInDistance, answer.longChipInPrizes);
        Hear(eOPENINVITATIONAL_SPECIAL_REWARD.LONG_PUTTING, answer.longPuttRanker, answer.longPuttRankerCount,
            answer.longPuttDistance, answer.longPuttingPrizes);
        endSpecialRewards[eOPENINVITATIONAL_SPECIAL_REWARD.PARTICIPATION] = new(Login.teamName, answer.participationCount, record: 0)
        {
            isMyTeam = true, rewardItemList = answer.participationPrizes,
        };
    }

    void Hear(eOPENINVITATIONAL_SPECIAL_REWARD prize, SIMPLE_USERINFO winner, int others, int record, List<List<ITEM_INFO>> things) =>
        endSpecialRewards[prize] = new(winner.teamName.Text(), others, record)
        {
            isMyTeam = winner.userVexaKey == Login.playerID, rewardItemList = things,
        };

    /// <summary>Takes all special prizes that still wait, if the player can't do it himself.</summary>
    public void TakePrizes()
    {
        foreach (OpenInvitationalEndSpecialReward won in endSpecialRewards.Values) won.Take();
    }

    /// <summary>
    /// Whether the round that has ended is better than those before, as the menu has last heard of them. One that ends after the week is
    /// too late, for the server as well.
    /// </summary>
    public bool IsBest(sGAME_ANS_SINGLE_GAME_RESULT result) =>
        !ServerClock.IsTimePast(MainInfo.nextSeasonEndTime) && MainInfo.roundInfos[PlayRoundIndex] is var best
        && (result.totalScore, -result.birdPoint).CompareTo((best.score, -best.birdPoint)) < 0;

    /// <summary>Asks who stands from one place to another. Without an answer the list stays as it was.</summary>
    public void RequestRanks(int first, int last, Action done) =>
        Web.GAME_REQ_OPEN_INVITATIONAL_RANK(MainInfo.nextSeasonStartTime, first, last, answer =>
        {
            if (answer is JsonObject && answer["rankList"] is JsonArray list) SetRanks(list);
            done();
        }, _ => done());

    public void SetRanks(JsonArray list) =>
        RankInfoList = [.. list.Select(OpenInvitationalRankInfo.Read).OfType<OpenInvitationalRankInfo>()];

    /// <summary>Asks who has won the week before this one.</summary>
    public void RequestLastWinner(Action<OpenInvitationalRankInfo> told) =>
        Web.GAME_REQ_OPEN_INVITATIONAL_RANK(Week.AddDays(-1).DBTIMESTAMP(), 1, 1, answer =>
        {
            if (answer is JsonObject && OpenInvitationalRankInfo.Read((answer["rankList"] as JsonArray)?.FirstOrDefault()) is { } winner)
                told(winner);
        }, static _ => { });
}
