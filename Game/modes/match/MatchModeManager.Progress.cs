namespace Q4;

/// <content>The season's prize track: steps are reached by points, and their prizes are collected in order.</content>
public sealed partial class MatchModeManager
{
    /// <summary>Stands for no step at all.</summary>
    const uint NoStep = 99999;

    List<MatchGradeRewardData> matchGradeRewardList = [];

    public IReadOnlyList<MatchGradeRewardData> GetAllMatchGradeRewardData() => matchGradeRewardList;

    public MatchGradeRewardData? GetMatchGradeRewardData(uint id) => matchGradeRewardList.Find(row => row.id == id);

    /// <summary>The highest grade that the player has ever had.</summary>
    public eMATCH_GRADE AllTimeBestGrade => mMatchInfo?.allTimeBestGrade ?? eMATCH_GRADE.TRAINEE;

    /// <summary>The highest step whose prize the player has collected in any season.</summary>
    public uint mGradeRewardProgress => mMatchInfo?.allTimeGradeRewardProgress ?? 0u;

    /// <summary>Whether the player has collected the prize of the step that unlocks a mode.</summary>
    public bool CheckModeOpenCondition(uint id) => mGradeRewardProgress >= id;

    /// <summary>The last step that can be reached with these points; 0 for none.</summary>
    public uint GetMatchProgressId(int ladderPoint) => matchGradeRewardList.FindLast(row => row.ladderPoint <= ladderPoint)?.id ?? 0u;

    public uint GetMatchProgressBestId() => GetMatchProgressId(mMatchInfo?.seasonBestLadderPoint ?? 0);

    public uint GetMatchProgressReceivedRewardId() => mMatchInfo?.gradeRewardProgress ?? 0u;

    /// <summary>The next step with a prize to collect.</summary>
    public uint GetMatchProgressNextRewardId() =>
        matchGradeRewardList.Find(row => row.id > GetMatchProgressReceivedRewardId() && row.HasReward)?.id ?? NoStep;

    /// <summary>Whether the player's points reach a step, even if its prize has already been collected.</summary>
    public bool IsMatchProgressReceivedPossibleId(uint id) => GetMatchProgressBestId() >= id;

    public bool IsMatchProgressReceivedPossible() => IsMatchProgressReceivedPossibleId(GetMatchProgressNextRewardId());

    /// <summary>Marks the prize of a step as collected.</summary>
    public void UpdateMatchProgressReceivedId(ushort id)
    {
        if (mMatchInfo is not { } info) return;
        info.gradeRewardProgress = id;
        info.allTimeGradeRewardProgress = Math.Max(info.allTimeGradeRewardProgress, id);
        Changes.Mark();
    }
}
