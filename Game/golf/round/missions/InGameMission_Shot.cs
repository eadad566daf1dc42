/*
 * Counts shots in one of two ways, depending on whether a skill is required. Without one, Recount
 * derives the progress from the hole records, so repeated calls can't count a shot twice. With
 * one, OnShot adds matching shots singly, because the records don't hold the skill used.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Plays a number of shots of one type, possibly with a certain skill.</summary>
public sealed class InGameMission_Shot : InGameMissionBase
{
    // Types without bird points
    const string GoodShot = "GOODSHOT", OnePutt = "ONE_PUTTING", GreenInRegulation = "PAR_ON";

    readonly string word;
    readonly eSHOT_COMPENSATION kind;
    readonly SKILL skill;

    public InGameMission_Shot(InGameMissionData info) : base(info)
    {
        word = info.missionCondition.Trim().ToUpperInvariant();
        // Words that aren't members of the enum end up as TYPE_MAX, and Count then tells them
        // apart by the word itself.
        kind = XMLUtil.StringToEnum(word, eSHOT_COMPENSATION.TYPE_MAX);
        skill = XMLUtil.StringToEnum(info.missionConditionSkill.Trim().ToUpperInvariant(), SKILL.NONE);
    }

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        if (skill == SKILL.NONE) Recount(round);
        else if (shot.UsedSkill == skill && IsOfKind(shot)) missionProgressCount++;
    }

    public override void OnHole(MissionRound round)
    {
        if (skill == SKILL.NONE) Recount(round);
    }

    /// <summary>An approach that stops closer than required also counts.</summary>
    bool IsOfKind(ShotResult shot) => kind switch
    {
        eSHOT_COMPENSATION.CHIPIN => shot.IsChipIn,
        >= eSHOT_COMPENSATION.APPROACH_1 and <= eSHOT_COMPENSATION.APPROACH_100 => shot.ApproachPoint <= kind,
        eSHOT_COMPENSATION.NICESHOT => shot is { IsPutting: false, ImpactZone: eIMPACT_ZONE.PERFECT or eIMPACT_ZONE.NICE },
        eSHOT_COMPENSATION.PERFECTSHOT => shot is { IsPutting: false, ImpactZone: eIMPACT_ZONE.PERFECT },
        _ => false,
    };

    bool IsApproach => kind is >= eSHOT_COMPENSATION.APPROACH_1 and <= eSHOT_COMPENSATION.APPROACH_100;

    void Recount(MissionRound round)
    {
        int count = round.Sum(Count);
        // The divisor depends on the kind: holes holed out, balls on the green plus chip-ins, or
        // strokes without putts. One-putting 3 of 4 finished holes gives 75.
        missionProgressCount = !IsPercentage ? count
            : word == OnePutt ? MissionRound.Percent(count, round.Sum(static hole => hole.mHoleOut ? 1 : 0))
            : IsApproach ? MissionRound.Percent(count, round.Sum(static hole => hole.mGreenOnCnt + hole.mChipInCnt))
            : MissionRound.Percent(count, round.StrokesWithoutPutts);
    }

    /// <summary>
    /// Records count a shot in one band only, so bands are added up. APPROACH_5 with one shot in
    /// the 1 metre band, two in the 5 metre band and one chip-in gives 4. Putts go the other way:
    /// PUTT_5 starts at the band after it, leaving out shorter putts.
    /// </summary>
    int Count(Record hole) => kind switch
    {
        eSHOT_COMPENSATION.NICESHOT => hole.mPerfectCount + hole.mNiceCount,
        _ when IsApproach => hole.mChipInCnt + SumBands(hole, eSHOT_COMPENSATION.APPROACH_1, kind),
        >= eSHOT_COMPENSATION.PUTT_1 and <= eSHOT_COMPENSATION.PUTT_10 => SumBands(hole, kind + 1, eSHOT_COMPENSATION.PUTT_100),
        eSHOT_COMPENSATION.TYPE_MAX when word == GoodShot => hole.mPerfectCount + hole.mNiceCount + hole.mGoodCount,
        eSHOT_COMPENSATION.TYPE_MAX when word == OnePutt => hole is { mholeInCnt: > 0, mPuttingCount: <= 1 } ? 1 : 0,
        eSHOT_COMPENSATION.TYPE_MAX when word == GreenInRegulation => hole.mParOn ? 1 : 0,
        _ => hole.GetRecordValueAsEnum(kind),
    };

    static int SumBands(Record hole, eSHOT_COMPENSATION first, eSHOT_COMPENSATION last)
    {
        int sum = 0;
        // Both ends are included, and values without a counter add 0.
        for (eSHOT_COMPENSATION band = first; band <= last; band++) sum += hole.GetRecordValueAsEnum(band);
        return sum;
    }
}
