using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The steps of a run, and the ground with the cup in it.</content>
public sealed partial class CPhysics
{
    /// <summary>Metres from a cup within which a ball moves in short steps, so that it can't jump over it.</summary>
    const float NearCupDistance = 0.2f;

    /// <summary>A ball without ground below it that has fallen this far below the last known ground is lost, as if in water.</summary>
    const float LostBallDepth = 10f;

    /// <summary>Continues the shot for some seconds of its own time.</summary>
    public void UpdatePhysics(bool isSimulate, float term)
    {
        if (m_bBallTraceEnd) return;
        float budget = m_fRemainTerm + term;
        (float sum, float last) = (0f, 0f);
        while (sum < budget)
        {
            last = DoMove(isSimulate, isFlat: false);
            sum += last;
            if (ball.State < BALLSTATE.BS_FLY) break;
        }
        m_fRemainTerm = budget - (sum - last);
        m_bBallTraceEnd = ball.State < BALLSTATE.BS_FLY;
    }

    /// <summary>Calculates one step. Returns its duration in seconds, since a contact ends it early.</summary>
    public float DoMove(bool isSimulate, bool isFlat)
    {
        bool isFineStep = ball.State == BALLSTATE.BS_ROLL || !isFlat && ball.DistanceToCup < NearCupDistance;
        float step = isFineStep ? T_UNIT_GREEN_SEC : T_UNIT_SEC;
        if (isSimulate) m_fCurSimulationTime += step;
        else m_fCurTime += step;
        stepEvents = new StepEvents();

        step = ball.State switch
        {
            BALLSTATE.BS_FLY => DoFly(isSimulate, isFlat, step),
            BALLSTATE.BS_ROLL => DoRoll(isSimulate, isFlat, step),
            _ => step,
        };
        if (isFlat)
        {
            if (stepEvents.TerrainBound) marks.m_nBallTerrainBoundCount++;
            return step;
        }

        ProbeGround();
        Record(isSimulate, step);
        if (!isSimulate) m_pBall?.ShowStep(this);
        return step;
    }

    void ProbeGround()
    {
        ball.Ground = ProbeGround(ball.Position, out bool exists);
        // A sunken ball may drift to the bank or the bottom, but can't be played from there.
        if (events.m_bWaterHazardIn && !CTerrain.IsWaterTerrainType(ball.Ground.Type))
            ball.Ground = ball.Ground with { Type = eTERRAIN_TYPE.WATERHAZARD, Group = TERRAINGROUP.TG_WATERHAZARD };
        if (exists) events.LastGroundHeight = ball.Ground.Height;
        else if (ball.Position.Y < events.LastGroundHeight - LostBallDepth) LoseBall();
        ball.DistanceToCup = DistanceXZ(ball.Position, m_pTerrain.GetHolePos(ball.Position));
        events.m_fMinHoleDistXZ = MathF.Min(events.m_fMinHoleDistXZ, ball.DistanceToCup);
    }

    Ground ProbeGround(Vector3 point) => ProbeGround(point, out _);

    Ground ProbeGround(Vector3 point, out bool exists)
    {
        exists = GetTerrainInfo(point, ball.State, out float height, out Vector3 normal, out eTERRAIN_TYPE ttype, out TERRAINGROUP tgroup,
            out HOLEAREA area);
        return new Ground(height, normal, ttype, tgroup, area);
    }

    void LoseBall()
    {
        events.m_bWaterHazardIn = true;
        ball.Velocity = ball.Acceleration = Vector3.Zero;
        ball.State = BALLSTATE.BS_STOP;
    }

    /// <summary>The ground under a ball. Near a cup, the cup's own shape replaces it.</summary>
    public bool GetTerrainInfo(Vector3 ballpos, BALLSTATE ballstate, out float height, out Vector3 normal, out eTERRAIN_TYPE ttype,
        out TERRAINGROUP tgroup, out HOLEAREA holearea)
    {
        Vector3 cup = m_pTerrain.GetHolePos(ballpos);
        float distanceToCup = DistanceXZ(ballpos, cup);
        if (distanceToCup >= m_pTerrain.GetHoleRadiusArtifitialPhysics(cup))
        {
            holearea = HOLEAREA.HOLEAREA_NOTHOLEAREA;
            return m_pTerrain.GetTerrainInfo(ballpos, out height, out normal, out ttype, out tgroup);
        }

        normal = Up;
        float rim = m_pTerrain.GetHoleHeightOut(ballpos);
        float radius = m_pTerrain.GetHoleRadius(cup);
        if (distanceToCup > radius)
        {
            holearea = distanceToCup > m_pTerrain.GetHoleOuterRadius(cup) ? HOLEAREA.HOLEAREA_OUTSIDE : HOLEAREA.HOLEAREA_ARROUND;
            (height, ttype, tgroup) = (rim, eTERRAIN_TYPE.GREEN, TERRAINGROUP.TG_GREEN);
            return true;
        }

        (ttype, tgroup) = (eTERRAIN_TYPE.HOLE, TERRAINGROUP.TG_HOLE);
        float inner = m_pTerrain.GetHoleInnerRadius(cup);
        float distanceFromRim = radius - distanceToCup;
        float depth = 1f - (ballpos.Y - rim) / BALL_RADIUS;
        if (ballstate == BALLSTATE.BS_FLY && depth < 0f)
        {
            (holearea, height) = (HOLEAREA.HOLEAREA_OVER, m_pTerrain.GetHoleHeightIn(cup));
        }
        else if (distanceToCup < inner - BALL_RADIUS)
        {
            (holearea, height) = (HOLEAREA.HOLEAREA_BOTTOM, m_pTerrain.GetHoleHeightIn(cup));
        }
        else if (distanceFromRim < BALL_RADIUS && depth < 1f)
        {
            holearea = distanceFromRim < BALL_RADIUS * 0.5f ? HOLEAREA.HOLEAREA_OUTEREDGE : HOLEAREA.HOLEAREA_EDGE;
            float tilt = Asin(distanceFromRim / BALL_RADIUS);
            height = rim - BALL_RADIUS * (1f - Cos(tilt));
            if (GameEngine.m_bUseHoleEdgePhysics && holearea == HOLEAREA.HOLEAREA_OUTEREDGE)
                tilt = GameEngine.m_fHoleOuterEdgeAngleTest * D2R;
            normal = TiltToCup(cup - ballpos, tilt);
        }
        else
        {
            holearea = HOLEAREA.HOLEAREA_WALL;
            float steepness = HOLE_DEPTH / (radius - inner);
            height = rim - distanceFromRim * steepness;
            normal = TiltToCup(cup - ballpos, Atan(steepness));
        }
        return true;
    }

    /// <summary>The upward direction, tilted towards the cup by an angle in radians.</summary>
    static Vector3 TiltToCup(Vector3 toCup, float tilt) =>
        Unit(new Vector3(toCup.X * Sin(tilt), LengthXZ(toCup) * Cos(tilt), toCup.Z * Sin(tilt)));
}
