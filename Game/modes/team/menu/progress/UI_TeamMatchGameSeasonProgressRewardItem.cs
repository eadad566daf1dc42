/*
 * Draws one step of the prize track and lets the player collect its gift. Show stores the entry in
 * a field, from which IsClaimed, IsReached and IsNext derive the step's state by comparing its id
 * with the player's progress. Each step fills only its own stretch between the previous point and
 * itself, so the steps together look like one long bar. A click either explains the gift or
 * requests it from the server.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>A point on the track, with the part of the track that leads to it.</summary>
public sealed class UI_TeamMatchGameSeasonProgressRewardItem : UITrackStep<TeamMatchGradeRewardData>
{
    public SceneObject m_NewGrade;
    public Image teamMatchGradeIconBig;
    public Q4Text m_GradeName;

    /// <summary>The gems for the grade at the season's end.</summary>
    public Q4Text m_SeasonGems;
    public UI_RewardItem rewardIcon;
    public SceneObject m_Waits;
    public SceneObject rewardReceivedIconObject;
    public Slider currentGradeSlider;
    public Slider bestGradeSlider;
    public SceneObject myCursor;
    public Q4Text myLadderPoint;
    public Q4Text ladderPointSmallText;
    public UIProgressFriendCursorItem m_Friends;

    TeamMatchGradeRewardData point = new();

    protected override bool IsClaimed => TeamMatches.GetTeamMatchProgressReceivedRewardId() >= point.id;

    bool IsReached => TeamMatches.GetTeamMatchProgressBestId() >= point.id;

    /// <summary>
    /// Gifts are collected in order, so a reached point can still have to wait for an earlier one.
    /// </summary>
    bool IsNext => IsReached && TeamMatches.GetTeamMatchProgressNextRewardId() == point.id;

    protected override void Show(TeamMatchGradeRewardData entry)
    {
        point = entry;
        Object.Name = $"Point{point.id}";
        // Ids are expected to be consecutive. Without a previous point, the comparison below
        // counts the grade as new.
        TeamMatchGradeRewardData? previousPoint = TeamMatches.GetTeamMatchGradeRewardData((int)point.id - 1);
        m_NewGrade.Active = previousPoint?.gradeId != point.gradeId;
        TeamMatchGradeInfo? grade = TeamMatches.GetTeamMatchGradeInfo(point.gradeId);
        TeamGradeIcon.Show(grade, teamMatchGradeIconBig);
        m_GradeName.TextKey = grade?.gradeTextKey ?? "";
        m_SeasonGems.text = $"{grade?.SeasonGems}";
        rewardIcon.Object.Active = point.HasReward;
        if (point.HasReward) rewardIcon.SetReward(point.rewardTypes[1], (int)point.rewardIds[1], point.rewardDisplayCount);
        (m_Waits.Active, rewardReceivedIconObject.Active) = (IsNext, IsClaimed);
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        currentGradeSlider.Value = GetProgress(season.ladderPoint, previousPoint);
        bestGradeSlider.Value = GetProgress(season.progressLp, previousPoint);
        bool isLast = point == TeamMatches.GetAllTeamMatchGradeRewardData()[^1];
        // The lower bound is exclusive and the upper one inclusive, so that one step shows the
        // cursor: with points at 100 and 200, a player with 100 is on the first. The -1 lets 0
        // points count on the first step, and the last step also takes everything above it.
        myCursor.Active = season.ladderPoint > (previousPoint?.ladderPoint ?? -1) && (season.ladderPoint <= point.ladderPoint || isLast);
        myCursor.Rect.Shift =
            new Vector2(Rect.Size.X * Math.Max(currentGradeSlider.Value, previousPoint is null
                ? UI_MatchGameSeasonProgressRewardItem.MinCursorFraction : 0f),
                0f);
        myLadderPoint.text = $"{season.ladderPoint:N0}";
        ladderPointSmallText.text = $"{point.ladderPoint:N0}";
        m_Friends.Show(TeamMatches.FriendsOnTrack.Select(static line => (line.Name, line.Points)), previousPoint?.ladderPoint,
            isLast ? null : point.ladderPoint);
    }

    /// <summary>The progress from the previous point to this one, from 0 to 1.</summary>
    float GetProgress(int points, TeamMatchGradeRewardData? previousPoint)
    {
        int start = previousPoint?.ladderPoint ?? 0;
        // From 100 to 200, 150 points give 0.5. The minimum of 1 avoids a division by zero if both
        // points need the same score, for instance a first point at 0.
        return Math.Clamp((points - start) / (float)Math.Max(point.ladderPoint - start, 1), 0f, 1f);
    }

    public void OnClickItem()
    {
        Track.TurnTo(Index);
        if (!IsNext)
        {
            // A gift that is reached but not yet its turn gives a notice about that; otherwise the
            // text describes the gift.
            UIWindowManager.Instance?.ShowInstancePopup(IsReached && !IsClaimed ? "NERR_PLURAL_REWARD" : point.rewardTexKeyword);
            return;
        }
        // All parts of the gift are checked before the request, so one that doesn't fit stops the
        // whole collection.
        for (int i = point.rewardTypes.Length - 1; i >= 0; i--)
            if (Inventory.IsFullWarningByItemIDX((int)point.rewardIds[i], point.rewardTypes[i], point.rewardCounts[i])) return;
        Network.GAME_REQ_TEAM_RANK_PROGRESS_REWARD(TeamMatches.ServerInfoData.seasonId, (int)point.id).Await();
    }
}
