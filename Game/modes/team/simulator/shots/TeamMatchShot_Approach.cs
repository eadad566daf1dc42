/*
 * Plays a stroke from a lie where the cup is in range. OnExecute draws for a chip-in first, then
 * for reaching the green; GetRate gives both chances, and FindEndPosition turns the second result
 * into a place. Only the plan's distance is used, to limit that search; impact and club are worked
 * out again for the distance to the cup.
 */
using System.Numerics;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>A shot that can reach the cup. The first one uses the skill found by the drive, whether it helps or not.</summary>
sealed class TeamMatchShot_Approach(TeamMatchSimulator simulator) : TeamRankShot(simulator)
{
    static readonly TERRAINGROUP[] TerrainAroundGreen =
        [TERRAINGROUP.TG_FAIRWAY, TERRAINGROUP.TG_SEMIROUGH, TERRAINGROUP.TG_HEAVYROUGH, TERRAINGROUP.TG_BUNKER];

    /// <summary>By how many metres backspin brings the ball nearer to the cup.</summary>
    const float BackspinDistance = 2f;

    /// <summary>
    /// Read before this stroke joins the list. Once an earlier stroke has SkillUse set, later
    /// approaches get NONE.
    /// </summary>
    readonly SKILL skill = simulator.ShotData.ShotDatas.Exists(static shot => shot.SkillUse) ? SKILL.NONE : simulator.ShotData.Skill;

    public override TeamMatchShotInfo OnExecute(in ShotPlan plan)
    {
        eCLUB_TYPE club = Simulator.ClubForCup;
        string clubName = TeamMatchSimulator.GetShortName(club);
        eIMPACT_ZONE impact = Simulator.GetShotResult(Simulator.DistanceToHole);
        bool isHoled = Happens(GetRate(CHIP_IN, impact, clubName));
        // The impact that failed to chip in is dropped, so it doesn't affect the approach.
        if (!isHoled) impact = Simulator.GetShotResult(Simulator.DistanceToHole);
        TeamMatchShotInfo shot = isHoled
            ? CreateShot(eShotInfoType.CHIP_IN, Simulator.HoleData.HolePos)
            : CreateShot(eShotInfoType.APPROACH,
                FindEndPosition(impact, club, Happens(GetRate(APPROACH, impact, clubName)), plan.Distance));
        (shot.ShotImpactResult, shot.ShotClubType, shot.SkillUse) = (impact, clubName, skill != SKILL.NONE);
        return shot;
    }

    float GetRate(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eIMPACT_ZONE impact, string club)
    {
        float rate = Simulator.GetChanceModifier(category, impact, club);
        // TORNADO adds nothing here; it only changes the radius in FindEndPosition.
        return skill is SKILL.BURSTBACKSPIN or SKILL.BLACKHOLE
            ? MathF.Min(rate + TeamMatches.GetShotFactorValue(category, FIELDSKILL_HAVE, $"{skill}"), 1f) : rate;
    }

    Vector3 FindEndPosition(eIMPACT_ZONE impact, eCLUB_TYPE club, bool isOnGreen, float maxDistance)
    {
        eTEAMMATCH_SHOT_FACTOR_TYPE type = isOnGreen
            ? TeamMatchManager.GetClubGroupToFactorType(APPROACH, CUtil.GetClubGroup(club)) : MISS_DISTANCE;
        float radius = TeamMatches.GetShotFactorValue(APPROACH, type, "MIN");
        eTEAMMATCH_SHOT_FACTOR_CATEGORY? pullingSkill =
            skill switch { SKILL.TORNADO => TORNADO_SUCCESS, SKILL.BLACKHOLE => BLACKHOLE_SUCCESS, _ => null };
        // A successful pull replaces the radius but not isOnGreen, so a miss still looks for
        // ground off the green. Backspin stops at the MIN row's Factor: radius 2.5 and Factor 1
        // give max(0.5, 1) = 1.
        if (pullingSkill is { } pullCategory && Happens(TeamMatches.GetShotFactorValue(pullCategory, SHOT_RESULT, $"{impact}")))
            radius = TeamMatches.GetShotFactorValue(pullCategory, SKILL_REMAIN_DISTANCE, "MIN");
        else if (skill == SKILL.BURSTBACKSPIN && TeamMatches.GetShotFactor(APPROACH, type, "MIN") is { } minRow)
            radius = MathF.Max(radius - BackspinDistance, minRow.Factor);
        // A miss falls back to the green if no ring has suitable ground within maxDistance of the
        // ball.
        return (isOnGreen ? null : Simulator.GetRandomTerrainType(TerrainAroundGreen, radius, isWidening: true, maxDistance))
            ?? Simulator.FindOnGreen(radius, maxDistance);
    }
}
