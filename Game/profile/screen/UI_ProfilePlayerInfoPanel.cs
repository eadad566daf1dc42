namespace Plumefrolic;

/// <summary>The golf so far: rounds, scores, and the shots to be proud of.</summary>
public sealed class UI_ProfilePlayerInfoPanel : Component
{
    public Q4Text m_TotalPlayHoleTxt;
    public Q4Text m_BestHole;
    public Q4Text m_Birdies;
    public Q4Text m_EagleCntTxt;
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
    public SceneObject m_Note;

    ProfileView view;

    public void SetInfoUI(ProfileView shown)
    {
        view = shown;
        GAME_RECORD game = view.Records.playerInfo;
        COURSE_RECORD courses = GolfFigures.Sum(view.Records.courseDic.Values);
        m_TotalPlayHoleTxt.text = GolfFigures.Count(game.totalPlayHoleCnt);
        m_BestHole.text = game.holeinoneCnt > 0 ? CUtil.GetScoreName(eSCORE.SCORE_HOLEINONE) : courses.BestHole;
        m_Birdies.text = GolfFigures.Count(game.birdieCnt);
        m_EagleCntTxt.text = GolfFigures.Count(game.eagleCnt + game.albatrossCnt);
        m_HoleInOneCntTxt.text = GolfFigures.Count(game.holeinoneCnt);
        m_PerfectShots.text = GolfFigures.Percent(game.perfectShotCnt, game.shotCnt);
        m_LongestDrive.text = GolfFigures.Distance(game.bestDriveDist);
        m_LongestPutt.text = GolfFigures.Distance(game.bestLongPuttingDist);
        m_LongestChip.text = GolfFigures.Distance(game.bestChipinDist);
        m_ChipinCntTxt.text = GolfFigures.Count(courses.chipInSuccessCnt);
        m_Match.Show(ProfileGrade.OfMatches(game.matchGrade, game.ladderPoint));
        m_TeamRanking.Show(ProfileGrade.OfTeamMatches(game.teamRankLadderPoint));
        m_Division.Show(ProfileGrade.OfLeague(view.Progress.singleLeague));
        m_btnAddFriend.Active = FriendChecks.IsStranger(view.Player);
        m_Note.Active = view.IsOwn;
    }

    public void ReqAddVexaFriend()
    {
        m_btnAddFriend.Active = false;
        FriendChecks.Ask(view.Name);
    }
}
