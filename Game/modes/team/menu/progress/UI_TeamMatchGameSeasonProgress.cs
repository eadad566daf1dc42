/*
 * Draws the season's prize track and keeps it current. OnEnter fills the grade header, registers
 * the progress callback, draws the track and then requests the friends' ranking. The callback and
 * the answer both go through RefreshItemState to Show, which reads the state anew from
 * TeamMatches, so nothing is cached here. OnFrame updates the remaining time and changes to the
 * lobby once the season is over.
 */
namespace Plumefrolic;

/// <summary>The prize track of a season of team matches. Points fill it, and gifts are collected in order.</summary>
public sealed class UI_TeamMatchGameSeasonProgress : Component
{
    public UITrack scrollRect;
    public Image m_Grade;
    public Q4Text m_GradeName;
    public Q4Text seasonLeftTimeText;
    public Q4Text m_Hint;

    SecondTicker ticker;

    public void OnEnter()
    {
        TeamMatchGradeInfo? grade = TeamMatches.GetMyTeamMatchGradeInfo();
        TeamGradeIcon.Show(grade, m_Grade);
        m_GradeName.TextKey = grade?.gradeTextKey ?? "";
        TeamMatches.NotificationTeamMatchProgressCallback = _ => RefreshItemState();
        Show(resetPosition: true);
        Web.GAME_REQ_TEAMMATCH_FRIEND_RANKING(TeamMatches.Data.SeasonId, answer =>
        {
            TeamMatches.FriendsOnTrack = TeamRankLine.Parse(answer);
            RefreshItemState();
        }, static _ => { });
    }

    /// <summary>Updates the track, for instance when a gift has been collected.</summary>
    public void RefreshItemState()
    {
        // The ranking answer can arrive late, so the component is tested before its fields are
        // used.
        if (this != null) Show(resetPosition: false);
    }

    void Show(bool resetPosition)
    {
        bool hasUnclaimedReward = TeamMatches.IsMatchProgressReceivedPossible(TeamMatches.GetTeamMatchProgressReceivedRewardId());
        long goalId = TeamMatches.GetTeamMatchProgressGoal();
        m_Hint.TextKey = hasUnclaimedReward ? "TEAM_WAY_TAKE" : "TEAM_WAY_HINT";
        // The goal is matched by id. Only OnEnter resets the position; a refresh passes false.
        scrollRect.Show(TeamMatches.GetAllTeamMatchGradeRewardData(), point => point.id == goalId, resetPosition);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        seasonLeftTimeText.text = TeamMatchManager.GetTeamMatchRemainTimeText(TeamMatches.GetTeamMatchSeasonTime(false));
        if (TeamMatches.IsSeasonOver && Windows.CanChangeMenu(eMENU_MODE.LOBBY)) Windows.ChangeMenu(eMENU_MODE.LOBBY);
    }

    protected override void OnDestroyed() => TeamMatches.NotificationTeamMatchProgressCallback = null;
}
