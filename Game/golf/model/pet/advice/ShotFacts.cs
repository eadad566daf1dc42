using System.Numerics;
using Condition = NetMessage.eCADDIE_ADVICE_CONDITION;

namespace Plumefrolic;

/// <summary>The current facts about a shot, which the caddies' lines require as conditions.</summary>
readonly struct ShotFacts
{
    /// <summary>In metres; farther than any line can require.</summary>
    const float MaxEdgeDistance = 100f;

    /// <summary>Seconds for which the aim must be still before its ground counts.</summary>
    const float MinAimRestTime = 0.5f;

    const float WindWatchTime = 5f;

    readonly Condition targetGround = Condition.MAX;
    readonly Condition ballGround;
    readonly Condition strikeQuality = Condition.MAX;
    readonly Condition shotKind;
    readonly Condition score;
    readonly Condition approachQuality = Condition.MAX;
    readonly float shotDistance;
    readonly float cupDistance;
    readonly float ballSpeed;
    readonly float edgeDistance = MaxEdgeDistance;
    readonly bool isHoled;
    readonly int wind = -1;

    public ShotFacts(CPlayer golfer, PETSTATE state)
    {
        CPhysics physics = CPhysics.Instance;
        CTerrain terrain = CTerrain.Instance;
        Vector3 ball = golfer.GetBallPos();
        if (Target.Instance is { } aim && aim.AimTerrainTime > MinAimRestTime) targetGround = GetGround(aim.AimTerrainType);
        ballGround = GetGround(golfer.IsAfterShot() ? physics.GetCurTerrainType() : golfer.m_eBallTerrainType);
        if (!golfer.IsPutting()) strikeQuality = GetStrikeQuality(golfer.GetImpactZone());
        shotKind = golfer.IsTShot() ? Condition.TSHOT
            : golfer.IsPutting() ? Condition.PUTTING
            : golfer.IsApproachShot() ? Condition.APPROACHSHOT : Condition.MAX;
        score = GetScore(golfer.GetCurHoleScore());
        shotDistance = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, ball);
        cupDistance = CUtil.GetDistXZ(terrain.GetHolePos(), ball);
        ballSpeed = physics.GetCurBallSpeed();
        isHoled = state == PETSTATE.PS_HOLEIN;
        if (golfer.m_bShotResultIsOnGreen) approachQuality = GetApproachQuality(golfer, terrain);
        bool hasWatchedWind = golfer.PlayerState == PLAYERSTATE.PS_AIM && golfer.GetStateTime() > WindWatchTime;
        if (hasWatchedWind && golfer.IsTShot()) wind = (int)terrain.m_fCurWindSpeed;
        if (state == PETSTATE.PS_SHOT && physics.IsGreenRollState()) edgeDistance = GetEdgeDistance(physics, terrain);
    }

    static Condition GetGround(eTERRAIN_TYPE type) => CTerrain.GetTerrainGroupByTerrainType(type) switch
    {
        _ when CTerrain.IsOBTerrainType(type) => Condition.OB,
        TERRAINGROUP.TG_SEMIROUGH => Condition.SEMIROUGH,
        TERRAINGROUP.TG_HEAVYROUGH => Condition.HEAVYROUGH,
        TERRAINGROUP.TG_BUNKER => Condition.BUNKER,
        TERRAINGROUP.TG_GREEN or TERRAINGROUP.TG_HOLE => Condition.GREEN,
        TERRAINGROUP.TG_WATERHAZARD => Condition.WATERHAZARD,
        _ => Condition.MAX,
    };

    static Condition GetStrikeQuality(eIMPACT_ZONE zone) => zone switch
    {
        eIMPACT_ZONE.PERFECT => Condition.PERFECT,
        eIMPACT_ZONE.NICE => Condition.NICE,
        eIMPACT_ZONE.NORMAL => Condition.NORMAL,
        eIMPACT_ZONE.MISS => Condition.MISS,
        _ => Condition.MAX,
    };

    static Condition GetScore(eSCORE score) => score switch
    {
        eSCORE.SCORE_HOLEINONE => Condition.HOLEINONE,
        eSCORE.SCORE_ALBATROSS => Condition.ALBATROSS,
        eSCORE.SCORE_EAGLE => Condition.EAGLE,
        eSCORE.SCORE_BIRDIE => Condition.BIRDIE,
        eSCORE.SCORE_PAR => Condition.PAR,
        _ => Condition.MAX,
    };

    /// <summary>How well a shot reached the green, by where it will rest.</summary>
    static Condition GetApproachQuality(CPlayer golfer, CTerrain terrain) => golfer.m_fShotResultRemainDistXZ switch
    {
        <= 1f => Condition.INCREDIBLESHOT,
        <= 3f => Condition.AMAZINGSHOT,
        <= 5f => Condition.NICEAPPROACH,
        _ => golfer.IsTShot() && terrain.GetParNumber() > 3 ? Condition.ONEON : Condition.ONGREEN,
    };

    /// <summary>The shortest distance among those in the lines at which the ball's path leaves the green.</summary>
    static float GetEdgeDistance(CPhysics physics, CTerrain terrain)
    {
        Vector3 direction = BallMaths.UnitXZ(physics.GetCurBallVector());
        float nearest = MaxEdgeDistance;
        IReadOnlyList<float> distances = CCaddieData.Instance.GetCaddieAdviceFringeDataList();
        for (int i = 0; i < distances.Count; i++)
        {
            terrain.GetGroundPoint(physics.GetCurBallPos() + direction * distances[i], out eTERRAIN_TYPE groundType);
            if (GetGround(groundType) != Condition.GREEN) nearest = MathF.Min(nearest, distances[i]);
        }
        return nearest;
    }

    /// <summary>Whether all conditions of a line are met. Empty ones always are.</summary>
    public bool Satisfies(CCaddieAdvice line) =>
        MatchesGround(line.condition_targetterrain, targetGround) && MatchesGround(line.condition_ballterrain, ballGround)
        && Matches(line.condition_shotresult, strikeQuality) && Matches(line.condition_shotdivision, shotKind)
        && Matches(line.condition_holeresult, score) && Matches(line.condition_ongreen, approachQuality)
        && shotDistance >= line.condition_shotdistance && IsBelow(line.condition_holecuprange, cupDistance)
        && IsBelow(line.condition_ballspeed, ballSpeed) && IsBelow(line.condition_fringedistance, edgeDistance)
        && line.condition_cupin == isHoled && MatchesWind(line.condition_wind);

    /// <summary>Lines for the strongest wind also fit a stronger one.</summary>
    bool MatchesWind(int required) =>
        required == 0 || wind == required || wind > required && required == CCaddieData.Instance.GetCaddieAdviceMaxWind();

    static bool Matches(Condition required, Condition fact) => required == Condition.NULL || required == fact;

    static bool MatchesGround(Condition required, Condition fact) =>
        Matches(required, fact) || required == Condition.GREENOUT && fact != Condition.GREEN;

    static bool IsBelow(float required, float fact) => required == 0f || fact <= required;
}
