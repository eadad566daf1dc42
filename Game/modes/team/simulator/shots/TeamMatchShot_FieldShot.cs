/*
 * Turns the impact, club and distance already drawn in the plan into a stroke, with one more draw
 * for whether it misses the fairway.
 */
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;

namespace Q4;

/// <summary>A long shot that can't reach the cup.</summary>
sealed class TeamMatchShot_FieldShot(TeamMatchSimulator simulator) : TeamRankShot(simulator)
{
    public override TeamMatchShotInfo OnExecute(in ShotPlan plan)
    {
        // This is a chance of failure, so a positive modifier makes the stroke worse.
        bool missesFairway =
            Happens(Simulator.RankingCourse.Field_Level_Factor + Simulator.GetChanceModifier(FIELD_SHOT, plan.Impact, plan.Club));
        TeamMatchShotInfo shot = CreateShot(eShotInfoType.FIELD_SHOT, FindLandingPlace(plan.Distance, isOnFairway: !missesFairway));
        (shot.ShotImpactResult, shot.ShotClubType) = (plan.Impact, plan.Club);
        return shot;
    }
}
