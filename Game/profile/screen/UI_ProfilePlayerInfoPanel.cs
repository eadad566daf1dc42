using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A player's totals: holes, scores and the best shots.</summary>
public sealed class UI_ProfilePlayerInfoPanel : Component
{
    public Q4Text m_TotalPlayHoleTxt;
    public Q4Text m_BestHole;
    public Q4Text m_Birdies;
    public Q4Text m_EagleCntTxt;
    public Q4Text m_AlbatrossCntTxt;
    public Q4Text m_HoleInOneCntTxt;
    public Q4Text m_PerfectShots;
    public Q4Text m_LongestDrive;
    public Q4Text m_LongestPutt;
    public Q4Text m_LongestChip;
    public Q4Text m_ChipinCntTxt;
    public UI_ProfileGrade m_Match;
    public UI_ProfileGrade m_TeamRanking;
    public UI_ProfileGrade m_Division;
    public SceneObject m_btnAddFriend;
    public Q4Text m_Note;

    /// <summary>The team's experience, the points to the next level, and the bonuses of the current one.</summary>
    public SceneObject m_Experience;
    public Slider m_ImgExpPercentageImg;
    public Q4Text m_curExpTxt;
    public Q4Text m_accoutPowTxt;
    public Q4Text m_accoutConTxt;
    public Q4Text m_accoutImpTxt;

    static readonly string[] ComparisonFormats = ["N0", "N0", "N0", "N0", "N0", "0.#", "0.##", "0.##", "0.##"];

    ProfileView view;

    public void SetInfoUI(ProfileView newView)
    {
        view = newView;
        GAME_RECORD game = view.Records.playerInfo;
        COURSE_RECORD courses = GolfStatistics.Sum(view.Records.courseDic.Values);
        m_TotalPlayHoleTxt.text = GolfStatistics.FormatCount(game.totalPlayHoleCnt);
        m_BestHole.text = view.BestResultName;
        m_Birdies.text = GolfStatistics.FormatCount(game.birdieCnt);
        m_EagleCntTxt.text = GolfStatistics.FormatCount(game.eagleCnt);
        m_AlbatrossCntTxt.text = GolfStatistics.FormatCount(game.albatrossCnt);
        m_HoleInOneCntTxt.text = GolfStatistics.FormatCount(game.holeinoneCnt);
        m_PerfectShots.text = GolfStatistics.FormatPercent(game.perfectShotCnt, game.shotCnt);
        m_LongestDrive.text = GolfStatistics.FormatDistance(game.bestDriveDist);
        m_LongestPutt.text = GolfStatistics.FormatDistance(game.bestLongPuttingDist);
        m_LongestChip.text = GolfStatistics.FormatDistance(game.bestChipinDist);
        m_ChipinCntTxt.text = GolfStatistics.FormatCount(courses.chipInSuccessCnt);
        m_Match.Show(ProfileGrade.OfMatches(view.Progress.match.totalMatchCnt > 0 ? game.matchGrade : eMATCH_GRADE.INVALID,
            game.ladderPoint > 0 ? game.ladderPoint : null));
        m_TeamRanking.Show(ProfileGrade.OfTeamMatches(game.teamRankLadderPoint));
        m_Division.Show(ProfileGrade.OfLeague(view.Progress.singleLeague));
        m_btnAddFriend.Active = Windows.InGame is null && FriendChecks.IsStranger(view.PlayerId);
        m_Note.TextKey = view.IsOwn ? "RECORD_NOTE" : "PROFILE_COMPARED";
        m_Experience.Active = view.IsOwn;
        if (view.IsOwn) ShowExperience();
        Object.Get<UI_ProfileComparison>()!.Show(UI_ProfileComparison.GetGains(view, GetStatistics(view.OwnRecord), GetStatistics(game)),
            ComparisonFormats);
        if (game.matchGrade is > eMATCH_GRADE.DIAMOND and < eMATCH_GRADE.MAX)
            Web.GAME_REQ_FRIEND_MATCH_RANK(view.Name, view.PlayerId, ShowMasterRank);
    }

    void ShowExperience()
    {
        CAccountLevelData levels = CAccountLevelData.Instance;
        uint exp = levels.AccountInfo.PlayerAccountExp;
        (float gainedExp, float neededExp) = levels.GetLevelExp(exp);
        m_ImgExpPercentageImg.SetQuietly(levels.GetAccountProgress(exp));
        m_curExpTxt.text = CTextData.GetTextFormat("PROFILE_EXPERIENCE", gainedExp, neededExp);
        if (levels.GetCurAccountLevel() is not { } level) return;
        ShowStat(m_accoutPowTxt, eABILITY_TYPE.POWER, level.pow);
        ShowStat(m_accoutConTxt, eABILITY_TYPE.CONTROL, level.con);
        ShowStat(m_accoutImpTxt, eABILITY_TYPE.IMPACT, level.imp);
    }

    static void ShowStat(Q4Text label, eABILITY_TYPE stat, uint tenths) =>
        label.text = $"{CTextData.GetText(CharacterStats.GetNameKey(stat))} {tenths / 10}";

    void ShowMasterRank(JsonNode? answer)
    {
        if (this != null && answer is JsonObject && (int?)answer["rank"] is > 0 and var rank)
            m_Match.m_Points.text = CTextData.GetTextFormat("PROFILE_MASTER_RANK", rank);
    }

    /// <summary>In the order of the page.</summary>
    static float?[] GetStatistics(GAME_RECORD game) =>
    [
        game.totalPlayHoleCnt, game.birdieCnt, game.eagleCnt, game.albatrossCnt, game.holeinoneCnt,
        game.shotCnt > 0 ? 100f * game.perfectShotCnt / game.shotCnt
            : 0f, DistanceUnits.GetDistance(game.bestDriveDist), DistanceUnits.GetDistance(game.bestLongPuttingDist),
        DistanceUnits.GetDistance(game.bestChipinDist),
    ];

    public void ReqAddVexaFriend()
    {
        m_btnAddFriend.Active = false;
        FriendChecks.SendFriendRequest(view.Name, onRefused: () => m_btnAddFriend.Active = true);
    }
}
