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

    /// <summary>The index of the last sample.</summary>
    public int m_nBallTraceOffset;

    /// <summary>The trace is complete: the ball rests.</summary>
    public bool m_bBallTraceEnd;

    public float m_fBallTraceTime;
    public int m_nBallTerrainBoundCount;
    public int m_nBallObjectBoundCount;
    public int m_nBallSoundCount;
    public int m_nBallHoleBottomBoundCount;
    public int m_nBallHoleBottomBoundIndexRecord;
    public int m_nBallOBThroughCount;
    public int m_nBallOBThroughIndexRecord;
    public int m_nBallWaterThroughCount;
    public int m_nBallWaterThroughIndexRecord;
    public int m_nHighestPointIndex;
    public float m_fHighestHeight;
    public float m_fHighestDist;

    public Vector3 BallStartedPosition => m_bBallTraceEnd ? m_sBallPosRecord[0] : CTerrain.INVALID_POSITION;

    public Vector3 BallStoppedPosition => m_bBallTraceEnd ? m_sBallPosRecord[m_nBallTraceOffset] : CTerrain.INVALID_POSITION;

    public eTERRAIN_TYPE BallStoppedTerrainType => m_bBallTraceEnd ? m_eTerrainTypeRecord[m_nBallTraceOffset] : eTERRAIN_TYPE.COUNT;

    void Record(bool isSimulate, float step)
    {
        if (!AppendSamples(step))
        {
            m_eCurBallState = BALLSTATE.BS_STOP;
            return;
        }
        RecordHighest();
        if (m_eCurBallSoundClip.Length > 0) AppendSound(m_nBallTraceOffset, m_eCurBallSoundClip, m_fCurBallSoundVolume, m_eCurBallEffect);
        if (m_bCurBallTerrainBound) AppendTerrainBound();
        if (m_bCurBallObjectBound) AppendObjectBound();
        if (m_nBallOBThroughCount == 0 && CTerrain.IsOBTerrainType(m_eCurTType))
            (m_nBallOBThroughCount, m_nBallOBThroughIndexRecord) = (1, m_nBallTraceOffset);
        if (m_nBallWaterThroughCount == 0 && CTerrain.IsWaterTerrainType(m_eCurTType))
            (m_nBallWaterThroughCount, m_nBallWaterThroughIndexRecord) = (1, m_nBallTraceOffset);
        if (m_nHighestPointIndex == 0 && m_sBallPosRecord[m_nBallTraceOffset].Y < m_sBallPosRecord[m_nBallTraceOffset - 1].Y)
            m_nHighestPointIndex = m_nBallTraceOffset - 1;

        float time = S_UNIT_SEC * m_nBallTraceOffset;
        m_fBallTraceTime = time;
        if (isSimulate) m_fCurSimulationTime = time;
        else m_fCurTime = time;
    }

    /// <summary>Fills the time of a step with samples. False when the trace is full.</summary>
    bool AppendSamples(float step)
    {
        int count = step > S_UNIT_SEC ? (int)(step / S_UNIT_SEC) : 1;
        int from = m_nBallTraceOffset;
        if (from + count >= BALL_TRACE_LENGTH) return false;
        for (int i = 1; i < count; i++)
        {
            float ratio = i / (float)count;
            int at = from + i;
            m_sBallPosRecord[at] = m_sBallPosRecord[from] + (m_sCurBallPos - m_sBallPosRecord[from]) * ratio;
            m_sNormalRecord[at] = m_sNormalRecord[from] + (m_sCurNormal - m_sNormalRecord[from]) * ratio;
            m_fHeightRecord[at] = Lerp(m_fHeightRecord[from], m_fCurHeight, ratio);
            m_eTerrainTypeRecord[at] = m_eCurTType;
            m_fBallRenderSpinPitchRecord[at] = Lerp(m_fBallRenderSpinPitchRecord[from], m_fCurBallRenderSpinPitch, ratio);
        }
        m_nBallTraceOffset = from + count;
        WriteSample();
        return true;
    }

    void WriteSample()
    {
        m_sBallPosRecord[m_nBallTraceOffset] = m_sCurBallPos;
        m_sNormalRecord[m_nBallTraceOffset] = m_sCurNormal;
        m_fHeightRecord[m_nBallTraceOffset] = m_fCurHeight;
        m_eTerrainTypeRecord[m_nBallTraceOffset] = m_eCurTType;
        m_fBallRenderSpinPitchRecord[m_nBallTraceOffset] = m_fCurBallRenderSpinPitch;
    }

    void RecordHighest()
    {
        float gain = m_sCurBallPos.Y - m_sBallPosRecord[0].Y;
        if (gain <= m_fHighestHeight) return;
        m_fHighestHeight = gain;
        m_fHighestDist = DistanceXZ(m_sCurBallPos, m_sBallPosRecord[0]);
    }

    /// <summary>A sound or effect that finds no room is left out; the shot goes on.</summary>
    void AppendSound(int traceOffset, string clip, float volume, INGAMEEFFECT effect)
    {
        if (m_nBallSoundCount == BALL_BOUND_TRACE_LENGTH - 1) return;
        m_nBallSoundIndexRecord[m_nBallSoundCount] = traceOffset;
        m_eBallSoundClipRecord[m_nBallSoundCount] = clip;
        m_fBallSoundVolumeRecord[m_nBallSoundCount] = volume;
        m_eBallEffectRecord[m_nBallSoundCount] = effect;
        m_nBallSoundCount++;
    }

    void AppendTerrainBound()
    {
        if (m_nBallTerrainBoundCount == BALL_BOUND_TRACE_LENGTH - 1)
        {
            m_eCurBallState = BALLSTATE.BS_STOP;
            return;
        }
        m_nBallTerrainBoundIndexRecord[m_nBallTerrainBoundCount++] = m_nBallTraceOffset;
        if (m_bCurBallHoleBottomBound && m_nBallHoleBottomBoundCount == 0)
            (m_nBallHoleBottomBoundCount, m_nBallHoleBottomBoundIndexRecord) = (1, m_nBallTraceOffset);
    }

    void AppendObjectBound()
    {
        if (m_nBallObjectBoundCount == BALL_BOUND_TRACE_LENGTH - 1)
        {
            m_eCurBallState = BALLSTATE.BS_STOP;
            return;
        }
        m_nBallObjectBoundIndexRecord[m_nBallObjectBoundCount] = m_nBallTraceOffset;
        m_eBallObjectBoundTypeRecord[m_nBallObjectBoundCount++] = m_eCurBallObjectBoundType;
    }
}
