using System.Numerics;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>A shot that can reach the cup. The first one uses the skill found by the drive, whether it helps or not.</summary>
sealed class TeamMatchShot_Approach(TeamMatchSimulator simulator) : TeamRankShot(simulator)
{
    static readonly TERRAINGROUP[] Beside =
        [TERRAINGROUP.TG_FAIRWAY, TERRAINGROUP.TG_SEMIROUGH, TERRAINGROUP.TG_HEAVYROUGH, TERRAINGROUP.TG_BUNKER];

    /// <summary>By how many metres backspin brings the ball nearer to the cup.</summary>
    const float Backspin = 2f;

    readonly SKILL skill = simulator.ShotData.ShotDatas.Exists(static shot => shot.SkillUse) ? SKILL.NONE : simulator.ShotData.Skill;

    public override TeamMatchShotInfo OnExecute(in ShotPlan plan)
    {
        eCLUB_TYPE club = Simulator.ClubForHole;
        string name = TeamMatchSimulator.NameOf(club);
        eIMPACT_ZONE impact = Simulator.GetShotResult(Simulator.DistanceToHole);
        bool holed = Happens(GetRate(CHIP_IN, impact, name));
        if (!holed) impact = Simulator.GetShotResult(Simulator.DistanceToHole);
        TeamMatchShotInfo shot = holed
            ? Shot(eShotInfoType.CHIP_IN, Simulator.Base.HolePos)
            : Shot(eShotInfoType.APPROACH, Land(impact, club, Happens(GetRate(APPROACH, impact, name)), plan.Distance));
        (shot.ShotImpactResult, shot.ShotClubType, shot.SkillUse) = (impact, name, skill != SKILL.NONE);
        return shot;
    }

    float GetRate(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eIMPACT_ZONE impact, string club)
    {
        float rate = Simulator.GetChanceModifier(category, impact, club);
        return skill is SKILL.BURSTBACKSPIN or SKILL.BLACKHOLE
            ? MathF.Min(rate + TeamMatches.GetShotFactorValue(category, FIELDSKILL_HAVE, $"{skill}"), 1f) : rate;
    }

    Vector3 Land(eIMPACT_ZONE impact, eCLUB_TYPE club, bool onGreen, float reach)
    {
        eTEAMMATCH_SHOT_FACTOR_TYPE type = onGreen
            ? TeamMatchManager.GetClubGroupToFactorType(APPROACH, CUtil.GetClubGroup(club)) : MISS_DISTANCE;
        float radius = TeamMatches.GetShotFactorValue(APPROACH, type, "MIN");
        eTEAMMATCH_SHOT_FACTOR_CATEGORY? pulls =
            skill switch { SKILL.TORNADO => TORNADO_SUCCESS, SKILL.BLACKHOLE => BLACKHOLE_SUCCESS, _ => null };
        if (pulls is { } pull && Happens(TeamMatches.GetShotFactorValue(pull, SHOT_RESULT, $"{impact}")))
            radius = TeamMatches.GetShotFactorValue(pull, SKILL_REMAIN_DISTANCE, "MIN");
        else if (skill == SKILL.BURSTBACKSPIN && TeamMatches.GetShotFactor(APPROACH, type, "MIN") is { } nearest)
            radius = MathF.Max(radius - Backspin, nearest.Factor);
        return (onGreen ? null : Simulator.GetRandomTerrainType(Beside, radius, widens: true, reach))
            ?? Simulator.FindOnGreen(radius, reach);
    }
}
