using System.Numerics;
using Condition = NetMessage.eCADDIE_ADVICE_CONDITION;

namespace Plumefrolic;

/// <summary>The current facts about a shot, which the caddies' lines require as conditions.</summary>
readonly struct ShotFacts
{
    /// <summary>In metres; farther than any line can require.</summary>
    const float FarFromEdge = 100f;

    /// <summary>Seconds for which the aim must be still before its ground counts.</summary>
    const float AimRest = 0.5f;

    const float WindWatch = 5f;

    readonly Condition target = Condition.MAX;
    readonly Condition lie;
    readonly Condition strike = Condition.MAX;
    readonly Condition division;
    readonly Condition score;
    readonly Condition arrival = Condition.MAX;
    readonly float distance;
    readonly float fromCup;
    readonly float speed;
    readonly float toEdge = FarFromEdge;
    readonly bool holed;
    readonly int wind = -1;

    public ShotFacts(CPlayer golfer, PETSTATE state)
    {
        CPhysics physics = CPhysics.Instance;
        CTerrain terrain = CTerrain.Instance;
        Vector3 ball = golfer.GetBallPos();
        if (Target.Instance is { } aim && aim.AimTerrainTime > AimRest) target = Ground(aim.AimTerrainType);
        lie = Ground(golfer.IsAfterShot() ? physics.GetCurTerrainType() : golfer.m_eBallTerrainType);
        if (!golfer.IsPutting()) strike = Strike(golfer.GetImpactZone());
        division = golfer.IsTShot() ? Condition.TSHOT
            : golfer.IsPutting() ? Condition.PUTTING
            : golfer.IsApproachShot() ? Condition.APPROACHSHOT : Condition.MAX;
        score = Score(golfer.GetCurHoleScore());
        distance = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, ball);
        fromCup = CUtil.GetDistXZ(terrain.GetHolePos(), ball);
        speed = physics.GetCurBallSpeed();
        holed = state == PETSTATE.PS_HOLEIN;
        if (golfer.m_bShotResultIsOnGreen) arrival = Arrival(golfer, terrain);
        bool watched = golfer.PlayerState == PLAYERSTATE.PS_AIM && golfer.GetStateTime() > WindWatch;
        if (watched && golfer.IsTShot()) wind = (int)terrain.m_fCurWindSpeed;
        if (state == PETSTATE.PS_SHOT && physics.IsGreenRollState()) toEdge = ToEdge(physics, terrain);
    }

    static Condition Ground(eTERRAIN_TYPE type) => CTerrain.GetTerrainGroupByTerrainType(type) switch
    {
        _ when CTerrain.IsOBTerrainType(type) => Condition.OB,
        TERRAINGROUP.TG_SEMIROUGH => Condition.SEMIROUGH,
        TERRAINGROUP.TG_HEAVYROUGH => Condition.HEAVYROUGH,
        TERRAINGROUP.TG_BUNKER => Condition.BUNKER,
        TERRAINGROUP.TG_GREEN or TERRAINGROUP.TG_HOLE => Condition.GREEN,
        TERRAINGROUP.TG_WATERHAZARD => Condition.WATERHAZARD,
        _ => Condition.MAX,
    };

    static Condition Strike(eIMPACT_ZONE zone) => zone switch
    {
        eIMPACT_ZONE.PERFECT => Condition.PERFECT,
        eIMPACT_ZONE.NICE => Condition.NICE,
        eIMPACT_ZONE.NORMAL => Condition.NORMAL,
        eIMPACT_ZONE.MISS => Condition.MISS,
        _ => Condition.MAX,
    };

    static Condition Score(eSCORE score) => score switch
    {
        eSCORE.SCORE_HOLEINONE => Condition.HOLEINONE,
        eSCORE.SCORE_ALBATROSS => Condition.ALBATROSS,
        eSCORE.SCORE_EAGLE => Condition.EAGLE,
        eSCORE.SCORE_BIRDIE => Condition.BIRDIE,
        eSCORE.SCORE_PAR => Condition.PAR,
        _ => Condition.MAX,
    };

    /// <summary>How well a shot reached the green, by where it will rest.</summary>
    static Condition Arrival(CPlayer golfer, CTerrain terrain) => golfer.m_fShotResultRemainDistXZ switch
    {
        <= 1f => Condition.INCREDIBLESHOT,
        <= 3f => Condition.AMAZINGSHOT,
        <= 5f => Condition.NICEAPPROACH,
        _ => golfer.IsTShot() && terrain.GetParNumber() > 3 ? Condition.ONEON : Condition.ONGREEN,
    };

    /// <summary>The shortest distance among those in the lines at which the ball's path leaves the green.</summary>
    static float ToEdge(CPhysics physics, CTerrain terrain)
    {
        Vector3 way = BallMaths.UnitXZ(physics.GetCurBallVector());
        float nearest = FarFromEdge;
        IReadOnlyList<float> distances = CCaddieData.Instance.GetCaddieAdviceFringeDataList();
        for (int i = 0; i < distances.Count; i++)
        {
            terrain.GetGround(physics.GetCurBallPos() + way * distances[i], out eTERRAIN_TYPE there);
            if (Ground(there) != Condition.GREEN) nearest = MathF.Min(nearest, distances[i]);
        }
        return nearest;
    }

    /// <summary>Whether all conditions of a line are met. Empty ones always are.</summary>
    public bool Satisfies(CCaddieAdvice line) =>
        MatchesGround(line.condition_targetterrain, target) && MatchesGround(line.condition_ballterrain, lie)
        && Is(line.condition_shotresult, strike) && Is(line.condition_shotdivision, division)
        && Is(line.condition_holeresult, score) && Is(line.condition_ongreen, arrival)
        && distance >= line.condition_shotdistance && IsBelow(line.condition_holecuprange, fromCup)
        && IsBelow(line.condition_ballspeed, speed) && IsBelow(line.condition_fringedistance, toEdge)
        && line.condition_cupin == holed && MatchesWind(line.condition_wind);

    /// <summary>Lines for the strongest wind also fit a stronger one.</summary>
    bool MatchesWind(int asked) => asked == 0 || wind == asked || wind > asked && asked == CCaddieData.Instance.GetCaddieAdviceMaxWind();

    static bool Is(Condition asked, Condition fact) => asked == Condition.NULL || asked == fact;

    static bool MatchesGround(Condition asked, Condition fact) => Is(asked, fact) || asked == Condition.GREENOUT && fact != Condition.GREEN;

    static bool IsBelow(float asked, float fact) => asked == 0f || fact <= asked;
}
