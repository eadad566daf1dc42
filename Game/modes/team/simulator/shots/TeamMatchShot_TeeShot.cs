/*
 * Plays the first stroke of a hole. If the golfer has the power, GoForGreen draws for a hole in
 * one and then for reaching the green; if both fail it returns null and Drive plays the stroke
 * instead. A drive that ends on the fairway may store a skill in the shot data, which a later
 * approach reads.
 */
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>A tee shot. It tries to reach the green if that is possible; otherwise, or if that fails, it is a normal drive.</summary>
sealed class TeamMatchShot_TeeShot(TeamMatchSimulator simulator) : TeamRankShot(simulator)
{
    public override TeamMatchShotInfo OnExecute(in ShotPlan plan) => (CanReachGreen() ? GoForGreen() : null) ?? Drive();

    /// <summary>
    /// The stat is cut to whole points but the drive length is not: 249.8 counts as 249 and fails a
    /// TeeShot_Distance of 250.
    /// </summary>
    bool CanReachGreen() => Simulator.RankingCourse is { OneOn: true } hole
        && Simulator.GetStatPoints(eABILITY_TYPE.POWER) >= hole.TeeShot_Distance
        && Simulator.GetTeeShotDistance() > Simulator.DistanceToHole;

    /// <summary>
    /// Null means that the attempt failed. No stroke has been recorded by then, so the drive
    /// doesn't count as a second one.
    /// </summary>
    TeamMatchShotInfo? GoForGreen()
    {
        TeamMatchSimulationCourse hole = Simulator.RankingCourse;
        eCLUB_TYPE club = Simulator.ClubForCup;
        string clubName = TeamMatchSimulator.GetShortName(club);
        eIMPACT_ZONE impact = Simulator.GetShotResult(Simulator.DistanceToHole);
        TeamMatchShotInfo? shot = null;
        float holeInOneRate = hole.HoleInOne_Rate + Simulator.GetChanceModifier(HOLEINONE, impact, clubName);
        if (Happens(holeInOneRate))
        {
            shot = CreateShot(eShotInfoType.HOLE_IN_ONE, Simulator.HoleData.HolePos);
            (shot.HoleInOneRate, shot.HoleInOneSumRate) = (hole.HoleInOne_Rate, holeInOneRate);
        }
        else
        {
            // The second chance gets its own impact, and that is the one stored with the shot.
            impact = Simulator.GetShotResult(Simulator.DistanceToHole);
            if (!Happens(hole.OneOn_Rate + Simulator.GetChanceModifier(ONE_ON, impact, clubName))) return null;
            eTEAMMATCH_SHOT_FACTOR_TYPE distanceFactorType = TeamMatchManager.GetClubGroupToFactorType(ONE_ON, CUtil.GetClubGroup(club));
            float radius = TeamMatches.GetShotFactorValue(ONE_ON, distanceFactorType, "MIN");
            shot = CreateShot(eShotInfoType.TEE_SHOT, Simulator.FindOnGreen(radius, Simulator.GetTeeShotDistance()));
            shot.IsOneOn = true;
        }
        (shot.ShotImpactResult, shot.ShotClubType) = (impact, clubName);
        return shot;
    }

    TeamMatchShotInfo Drive()
    {
        float distance = Simulator.GetTeeShotDistance();
        eIMPACT_ZONE impact = Simulator.GetShotResult(distance);
        string club = Simulator.GetClubNameForDistance(MathF.Min(distance, Simulator.DistanceToHole));
        bool missesFairway = Happens(Simulator.RankingCourse.Field_Level_Factor + Simulator.GetChanceModifier(TEE_SHOT, impact, club));
        // Shortened only now, because impact, club and the chance of a miss are based on the full
        // drive: 240 m at a factor of 0.9 lands at 216 m.
        distance *= Simulator.GetShotResultDistFactor(impact);
        TeamMatchShotInfo shot = CreateShot(eShotInfoType.TEE_SHOT, FindLandingPlace(distance, isOnFairway: !missesFairway));
        (shot.ShotImpactResult, shot.ShotClubType) = (impact, club);
        // The ground where the ball really ended counts, not the draw for the fairway.
        if (Terrain.GetTerrainGroup(shot.EndPos) == TERRAINGROUP.TG_FAIRWAY) FindSkill(impact);
        return shot;
    }

    /// <summary>Draws whether the golfer finds a skill on the fairway, and which one. Some holes have none.</summary>
    void FindSkill(eIMPACT_ZONE impact)
    {
        float rate = Simulator.RankingCourse.Field_Skill_Get_Rate;
        // The hole's rate is tested alone first, so a good impact can't find a skill on a hole
        // without any.
        if (rate <= 0f || !Happens(TeamMatches.GetSkillRate(impact) + rate)) return;
        float remainingDraw = RandomSource.Shared.Range(0.1f, 1f);
        foreach (TeamMatchSimulationShotFactor row in TeamMatches.GetShotFactor(SKILLGET, SORT_RATE))
        {
            // The first row at which the running sum reaches the draw wins: a draw of 0.5 with
            // factors 0.3 and 0.4 leaves 0.2, then -0.1, so the second is taken. If the rows add
            // up to less than the draw, no skill is found.
            remainingDraw -= row.GetFactor();
            if (remainingDraw > 0f) continue;
            if (Enum.TryParse(row.Value, out SKILL skill)) Simulator.ShotData.Skill = skill;
            return;
        }
    }
}
