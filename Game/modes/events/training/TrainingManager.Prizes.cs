namespace Plumefrolic;

/// <content>The prizes for the stars of a course.</content>
public sealed partial class TrainingManager
{
    /// <summary>In the order sent by the server.</summary>
    List<RewardTotalstar> prizes = [];

    /// <summary>Null for a course that has none.</summary>
    public RewardTotalstar? GetPrizes(int course) => prizes.Find(row => row.group == course + GROUP_HEADER);

    public void SetClaimedPrizes(IReadOnlyList<STAGE_MODE_CHAPTER_INFO> courses)
    {
        foreach ((RewardTotalstar row, STAGE_MODE_CHAPTER_INFO chapter) in prizes.Zip(courses))
            row.rewardReceived = chapter.receivedStarRewardId;
    }

    /// <summary>Whether the next prize of a course has been earned but not yet claimed.</summary>
    public static bool HasUnclaimedPrize(RewardTotalstar course) => course.rewardReceived < course.rewardCount.Length
        && CheckStarInCourse(course.group - GROUP_HEADER) >= course.rewardCount[course.rewardReceived];

    /// <summary>Claims a course's next prize.</summary>
    public SentRequest ClaimPrize(RewardTotalstar course) =>
        Network.GAME_REQ_STAGE_MODE_STAR_REWARD(prizes.IndexOf(course), course.rewardReceived + 1);
}
