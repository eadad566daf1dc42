using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The trace: a sample every 5 ms, and what happened at which sample.</content>
public sealed partial class CPhysics
{
    public readonly Vector3[] m_sBallPosRecord = new Vector3[BALL_TRACE_LENGTH];
    public readonly float[] m_fHeightRecord = new float[BALL_TRACE_LENGTH];
    public readonly Vector3[] m_sNormalRecord = new Vector3[BALL_TRACE_LENGTH];
    public readonly eTERRAIN_TYPE[] m_eTerrainTypeRecord = new eTERRAIN_TYPE[BALL_TRACE_LENGTH];
    public readonly float[] m_fBallRenderSpinPitchRecord = new float[BALL_TRACE_LENGTH];

    public readonly int[] m_nBallTerrainBoundIndexRecord = new int[BALL_BOUND_TRACE_LENGTH];
    public readonly int[] m_nBallObjectBoundIndexRecord = new int[BALL_BOUND_TRACE_LENGTH];
    public readonly OBJECTTYPE[] m_eBallObjectBoundTypeRecord = new OBJECTTYPE[BALL_BOUND_TRACE_LENGTH];
    public readonly int[] m_nBallSoundIndexRecord = new int[BALL_BOUND_TRACE_LENGTH];
    public readonly string[] m_eBallSoundClipRecord = new string[BALL_BOUND_TRACE_LENGTH];
    public readonly float[] m_fBallSoundVolumeRecord = new float[BALL_BOUND_TRACE_LENGTH];
    public readonly INGAMEEFFECT[] m_eBallEffectRecord = new INGAMEEFFECT[BALL_BOUND_TRACE_LENGTH];

    /// <summary>Whether the trace is complete, so that the ball's resting place is known.</summary>
    public bool m_bBallTraceEnd { get; private set; }

    /// <summary>In seconds.</summary>
    public float m_fBallTraceTime { get; private set; }

    public Vector3 BallStartedPosition => m_bBallTraceEnd ? m_sBallPosRecord[0] : CTerrain.INVALID_POSITION;

    public Vector3 BallStoppedPosition => m_bBallTraceEnd ? m_sBallPosRecord[marks.m_nBallTraceOffset] : CTerrain.INVALID_POSITION;

    public eTERRAIN_TYPE BallStoppedTerrainType => m_bBallTraceEnd ? m_eTerrainTypeRecord[marks.m_nBallTraceOffset] : eTERRAIN_TYPE.COUNT;

    void Record(bool isSimulate, float step)
    {
        bool isFull = !AppendSamples(step);
        if (events is { m_bWaterHazardIn: true, m_nWaterHazardInTraceOffset: 0 })
            events.m_nWaterHazardInTraceOffset = marks.m_nBallTraceOffset;
        if (isFull)
        {
            ball.State = BALLSTATE.BS_STOP;
            return;
        }
        RecordHighest();
        if (stepEvents.Sound.Length > 0) AppendSound(marks.m_nBallTraceOffset, stepEvents.Sound, stepEvents.Volume, stepEvents.Effect);
        if (stepEvents.TerrainBound) AppendTerrainBound();
        if (stepEvents.ObjectBound) AppendObjectBound();
        if (marks.m_nBallOBThroughCount == 0 && CTerrain.IsOBTerrainType(ball.Ground.Type))
            (marks.m_nBallOBThroughCount, marks.m_nBallOBThroughIndexRecord) = (1, marks.m_nBallTraceOffset);
        if (marks.m_nBallWaterThroughCount == 0 && CTerrain.IsWaterTerrainType(ball.Ground.Type))
            (marks.m_nBallWaterThroughCount, marks.m_nBallWaterThroughIndexRecord) = (1, marks.m_nBallTraceOffset);
        if (marks.m_nHighestPointIndex == 0
            && m_sBallPosRecord[marks.m_nBallTraceOffset].Y < m_sBallPosRecord[marks.m_nBallTraceOffset - 1].Y)
            marks.m_nHighestPointIndex = marks.m_nBallTraceOffset - 1;

        float time = S_UNIT_SEC * marks.m_nBallTraceOffset;
        m_fBallTraceTime = time;
        if (isSimulate) m_fCurSimulationTime = time;
        else m_fCurTime = time;
    }

    /// <summary>Adds samples for the duration of a step. False if the trace is full.</summary>
    bool AppendSamples(float step)
    {
        int count = step > S_UNIT_SEC ? (int)(step / S_UNIT_SEC) : 1;
        int from = marks.m_nBallTraceOffset;
        if (from + count >= BALL_TRACE_LENGTH) return false;
        for (int i = 1; i < count; i++)
        {
            float fraction = stepEvents.IsTeleported ? 0f : i / (float)count;
            int sample = from + i;
            m_sBallPosRecord[sample] = m_sBallPosRecord[from] + (ball.Position - m_sBallPosRecord[from]) * fraction;
            m_sNormalRecord[sample] = m_sNormalRecord[from] + (ball.Ground.Normal - m_sNormalRecord[from]) * fraction;
            m_fHeightRecord[sample] = Lerp(m_fHeightRecord[from], ball.Ground.Height, fraction);
            m_eTerrainTypeRecord[sample] = ball.Ground.Type;
            m_fBallRenderSpinPitchRecord[sample] = Lerp(m_fBallRenderSpinPitchRecord[from], ball.SpinPitch, fraction);
        }
        marks.m_nBallTraceOffset = from + count;
        WriteSample(marks.m_nBallTraceOffset);
        return true;
    }

    void WriteSample(int sample)
    {
        m_sBallPosRecord[sample] = ball.Position;
        m_sNormalRecord[sample] = ball.Ground.Normal;
        m_fHeightRecord[sample] = ball.Ground.Height;
        m_eTerrainTypeRecord[sample] = ball.Ground.Type;
        m_fBallRenderSpinPitchRecord[sample] = ball.SpinPitch;
    }

    void RecordHighest()
    {
        float gain = ball.Position.Y - m_sBallPosRecord[0].Y;
        if (gain <= marks.m_fHighestHeight) return;
        marks.m_fHighestHeight = gain;
        marks.m_fHighestDist = DistanceXZ(ball.Position, m_sBallPosRecord[0]);
    }

    /// <summary>If there is no room for a sound or effect, it is left out and the shot goes on.</summary>
    void AppendSound(int traceOffset, string clip, float volume, INGAMEEFFECT effect)
    {
        if (marks.m_nBallSoundCount == BALL_BOUND_TRACE_LENGTH - 1) return;
        m_nBallSoundIndexRecord[marks.m_nBallSoundCount] = traceOffset;
        m_eBallSoundClipRecord[marks.m_nBallSoundCount] = clip;
        m_fBallSoundVolumeRecord[marks.m_nBallSoundCount] = volume;
        m_eBallEffectRecord[marks.m_nBallSoundCount] = effect;
        marks.m_nBallSoundCount++;
    }

    void AppendTerrainBound()
    {
        if (marks.m_nBallTerrainBoundCount == BALL_BOUND_TRACE_LENGTH - 1)
        {
            ball.State = BALLSTATE.BS_STOP;
            return;
        }
        m_nBallTerrainBoundIndexRecord[marks.m_nBallTerrainBoundCount++] = marks.m_nBallTraceOffset;
        if (stepEvents.HoleBottomBound && marks.m_nBallHoleBottomBoundCount == 0)
            (marks.m_nBallHoleBottomBoundCount, marks.m_nBallHoleBottomBoundIndexRecord) = (1, marks.m_nBallTraceOffset);
    }

    void AppendObjectBound()
    {
        if (marks.m_nBallObjectBoundCount == BALL_BOUND_TRACE_LENGTH - 1)
        {
            ball.State = BALLSTATE.BS_STOP;
            return;
        }
        m_nBallObjectBoundIndexRecord[marks.m_nBallObjectBoundCount] = marks.m_nBallTraceOffset;
        m_eBallObjectBoundTypeRecord[marks.m_nBallObjectBoundCount++] = stepEvents.ObjectBoundType;
    }
}
