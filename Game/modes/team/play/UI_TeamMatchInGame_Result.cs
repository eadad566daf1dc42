/*
 * Fills the window at the end of a match from two metadata entries: the saved match and the
 * server's answer. OnEnter picks the outcome banner, lets ShowGrade work out the points and grade,
 * and passes rewards, leaderboard and statistics to their own views. OnClose then leaves the
 * match.
 */
using System.Globalization;

namespace Plumefrolic;

/// <summary>The result and the rewards of a match. Closing this window ends the match.</summary>
public sealed class UI_TeamMatchInGame_Result : UIPopupBase
{
    public SceneObject m_Win;
    public SceneObject m_Lose;
    public SceneObject m_Draw;

    /// <summary>The current grade, or the previous one if it has changed.</summary>
    public Image m_Grade;
    public SceneObject m_UpgradeGradeRoot;
    public Image m_UpgradGrade;
    public Q4Text m_GradeText;
    public Q4Text m_GradePoint;
    public Q4Text m_GradeAddPoint;
    public Color m_LossColor;
    public UIRect m_RewardScrollView;
    public UI_TeamMatchInGame_LeaderBoard m_LeaderBoard;
    public UI_TeamMatchInGame_Record m_Record;

    /// <param name="metadata">"SIMULATOR_DATA_KEY" is the match, and "RESULT" the server's answer.</param>
    public override void OnEnter(Metadata? metadata)
    {
        enableBackgroundClose = false;
        base.OnEnter(metadata);
        TeamMatchLocalSaveData match = metadata.Get("SIMULATOR_DATA_KEY", new TeamMatchLocalSaveData());
        sGAME_ANS_TEAM_RANK_GAME_RESULT result = metadata.Get("RESULT", new sGAME_ANS_TEAM_RANK_GAME_RESULT());
        m_Win.Active = result.result == eRESULT.WINNER;
        m_Lose.Active = result.result == eRESULT.LOSE;
        // Any answer other than WINNER or LOSE counts as a draw.
        m_Draw.Active = !m_Win.Active && !m_Lose.Active;
        ShowGrade(result);
        UI_RewardItem.ShowAll(m_RewardScrollView, result.rewardItemInfo);
        m_LeaderBoard.SetInit(match, match.PlayHoleCount);
        List<TeamMatchShotData> playedHoles = match.BlueData.ShotDatas[..match.PlayHoleCount];
        // Each hole is completed with its full number of shots before the statistics are read from
        // it.
        foreach (TeamMatchShotData hole in playedHoles) hole.ShotComplete(hole.ShotDatas.Count);
        m_Record.Set(playedHoles);
    }

    void ShowGrade(sGAME_ANS_TEAM_RANK_GAME_RESULT result)
    {
        TeamMatchManager teamMatches = TeamMatches;
        // The server sends the points before the match and the change: 1200 and -15 give 1185,
        // with "-15" in the loss colour.
        int points = result.playLP + result.changeLP;
        TeamMatchGradeInfo? gradeBefore = teamMatches.GetTeamMatchGradeInfoByLP(result.playLP, teamMatches.ServerInfoData.rank),
            gradeAfter = teamMatches.GetTeamMatchGradeInfoByLP(points, result.currentRank);
        // If either grade is null, the comparison is false and no promotion is shown.
        bool isPromoted = gradeBefore?.id < gradeAfter?.id;
        m_UpgradeGradeRoot.Active = isPromoted;
        // Only a promotion shows the old grade here; after a demotion the new, lower grade
        // appears.
        TeamGradeIcon.Show(isPromoted ? gradeBefore : gradeAfter, m_Grade);
        TeamGradeIcon.Show(gradeAfter, m_UpgradGrade);
        m_GradeText.TextKey = gradeAfter?.gradeTextKey ?? "";
        m_GradePoint.text = CUtil.GetMoneyCommaString(points);
        // Zero needs its own case, because the format would print it as "+0".
        m_GradeAddPoint.text = result.changeLP == 0 ? "-" : result.changeLP.ToString("+0;-0", CultureInfo.InvariantCulture);
        if (result.changeLP < 0) m_GradeAddPoint.Color = m_LossColor;
    }

    public override void OnClose()
    {
        base.OnClose();
        UIWindowManager.Instance?.LeaveTeamMatch();
    }
}
