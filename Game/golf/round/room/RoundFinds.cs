using Q4.GAME;

namespace Plumefrolic;

/// <summary>What a player has found and won on the course, besides the score.</summary>
public sealed class RoundFinds
{
    /// <summary>The player's total strokes when this was saved.</summary>
    public int Strokes;

    public List<SKILL> HeldSkills = [];
    public int Boxes, SkillsFound, SkillsUsed, LongestTeeShots;
    public float CompanyPoints;

    /// <summary>Whether the box or skill of the current hole has been taken.</summary>
    public bool HasTakenBox, HasTakenSkill;

    /// <summary>Whether chalk for a second putting line is left.</summary>
    public bool HasChalk;

    public static RoundFinds Of(RoundingRecord round) => new()
    {
        Strokes = round.TotalShotCount,
        HeldSkills = [.. round.mSpecialSkills],
        Boxes = round.mFieldItemGetCount,
        SkillsFound = round.mSkillGetCount,
        SkillsUsed = round.mSkillUseCount,
        LongestTeeShots = round.mLongestTeeShotCount,
        CompanyPoints = round.ClanMemberPoints,
        HasTakenBox = round.mRecords.mGetFieldItemThisHole,
        HasTakenSkill = round.mRecords.mGetSkillThisHole,
        HasChalk = round.mSpendRecords.IsChalkLeft,
    };

    /// <param name="isSameHole">Whether the hole is still the one on which this was saved.</param>
    /// <param name="lastUsed">The special skill that the player used last. The connection may have broken before the server confirmed
    /// it.</param>
    public void RestoreTo(NetPlayer player, bool isSameHole, SKILL lastUsed)
    {
        RoundingRecord round = player.mRoundingRecords;
        if (round.mSkillUseCount > SkillsUsed) HeldSkills.Remove(lastUsed);
        round.mSkillUseCount = Math.Max(round.mSkillUseCount, SkillsUsed); // older servers don't send it
        (round.mFieldItemGetCount, round.mSkillGetCount, round.mLongestTeeShotCount, round.ClanMemberPoints) =
            (Boxes, SkillsFound, LongestTeeShots, CompanyPoints);
        if (isSameHole) (round.mRecords.mGetFieldItemThisHole, round.mRecords.mGetSkillThisHole) = (HasTakenBox, HasTakenSkill);
        // for a party, the server counts the strokes of its balls instead
        bool isLatest = player.mParty is null ? round.TotalShotCount == Strokes : isSameHole;
        // the server only knows the last find, and the saved ones may be older than it
        if (isLatest || round.mSpecialSkills.TrueForAll(HeldSkills.Contains))
        {
            round.mSpecialSkills.Clear();
            round.mSpecialSkills.AddRange(HeldSkills);
        }
        if (isLatest) round.mSpendRecords.IsChalkLeft = HasChalk;
    }
}
