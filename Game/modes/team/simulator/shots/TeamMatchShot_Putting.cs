/*
 * Decides a putt with a single draw, whose chance GetRate builds from the distance to the cup, the
 * golfer's putting and the hole. The plan is not used.
 */
using System.Globalization;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>A putt. It is holed or ends near the cup.</summary>
sealed class TeamMatchShot_Putting(TeamMatchSimulator simulator) : TeamRankShot(simulator)
{
    public override TeamMatchShotInfo OnExecute(in ShotPlan plan)
    {
        bool isHoled = Happens(GetRate());
        TeamMatchShotInfo shot = CreateShot(eShotInfoType.PUTTING,
            isHoled ? Simulator.HoleData.HolePos : Simulator.FindOnGreen(RandomSource.Shared.Range(1f, 3f), maxDistance: 0f));
        shot.IsHoleOut = isHoled;
        (shot.ShotImpactRate, shot.ShotClubRate, shot.PuttingDist) = (0f, 0f, distanceRate);
        return shot;
    }

    /// <summary>
    /// Set by GetRate, which must run before OnExecute copies it to PuttingDist. It holds a chance,
    /// not metres.
    /// </summary>
    float distanceRate;

    float GetRate()
    {
        // The table parses this text with the invariant culture, so it must be written the same
        // way.
        distanceRate = TeamMatches.GetShotFactorValue(PUTTING, REMAIN_DISTANCE,
            Simulator.DistanceToHole.ToString(CultureInfo.InvariantCulture));
        float statRate = TeamMatches.GetShotFactorValue(PUTTING, PUTT_STAT, $"{Simulator.GetStatPoints(eABILITY_TYPE.PUTT)}");
        // The ability scales the clamped sum: 0.6 with an ability factor of 0.1 gives 0.66.
        return Math.Clamp(Simulator.RankingCourse.Green_Level_Factor + distanceRate + statRate, 0f, 1f)
            * (1f + Simulator.GetAbilityFactor(eABILITY_EFFECT.AUTOPUTTRATE));
    }
}
