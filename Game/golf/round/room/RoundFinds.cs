using Q4.GAME;

namespace Plumefrolic;

/// <summary>What a player has found on the course and won there, beside his strokes.</summary>
public sealed class RoundFinds
{
    /// <summary>When it was written down.</summary>
    public int Strokes;

    public List<SKILL> HeldSkills = [];
    public int Boxes, SkillsFound, SkillsUsed, LongestTeeShots;
    public float CompanyPoints;

    /// <summary>Nothing stands there any more on the hole in play.</summary>
    public bool HasTakenBox, HasTakenSkill;

    /// <summary>For a second putting line.</summary>
    public bool HasChalk;

    public static RoundFinds Of(RoundingRecord round) => new()
    {
        Strokes = round.TotalShotCount,
        HeldSkills = [.. round.mSpecialSkills],
        Boxes = round.mFieldItemGetCount,
        SkillsFound = round.mSkillGetCount,
        SkillsUsed = round.mSkillUseCount,
        LongestTeeShots = round.mLongestTeeShotCount,
        CompanyPoints = round.CompanyPoints,
        HasTakenBox = round.mRecords.mGetFieldItemThisHole,
        HasTakenSkill = round.mRecords.mGetSkillThisHole,
        HasChalk = round.mSpendRecords.IsChalkLeft,
    };

    /// <param name="isSameHole">The one on which it was written down is still in play.</param>
    /// <param name="lastUsed">The special skill that the player has played last. His line may have broken before he heard so.</param>
    public void GiveBack(NetPlayer player, bool isSameHole, SKILL lastUsed)
    {
        RoundingRecord round = player.mRoundingRecords;
        if (round.mSkillUseCount > SkillsUsed) HeldSkills.Remove(lastUsed);
        round.mSkillUseCount = Math.Max(round.mSkillUseCount, SkillsUsed); // an older server doesn't tell it
        (round.mFieldItemGetCount, round.mSkillGetCount, round.mLongestTeeShotCount, round.CompanyPoints) =
            (Boxes, SkillsFound, LongestTeeShots, CompanyPoints);
        if (isSameHole) (round.mRecords.mGetFieldItemThisHole, round.mRecords.mGetSkillThisHole) = (HasTakenBox, HasTakenSkill);
        // of a party the server counts the strokes of its balls
        bool isLatest = player.mParty is null ? round.TotalShotCount == Strokes : isSameHole;
        // the server only knows of the last find, and this one may be later
        if (isLatest || round.mSpecialSkills.TrueForAll(HeldSkills.Contains))
        {
            round.mSpecialSkills.Clear();
            round.mSpecialSkills.AddRange(HeldSkills);
        }
        if (isLatest) round.mSpendRecords.IsChalkLeft = HasChalk;
    }
}
