using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// The ball simulator. A shot is first computed into a trace and then played back, so that everybody sees the same shot and the cameras
/// know where it goes. Lengths are in metres, velocities in metres per millisecond, spins in rpm.
/// </summary>
/// <remarks>
/// A run is live (the visible shot, which moves the golfer's ball), simulated (a trial on the real course) or flat (a trial on an endless
/// level fairway without wind). Trials use separate simulators and never affect the live shot.
/// </remarks>
public sealed partial class CPhysics : Singleton<CPhysics>
{
    readonly CTerrain m_pTerrain = CTerrain.Instance;

    /// <summary>The golfer whose shot is simulated.</summary>
    public CPlayer? m_pPlayer;

    /// <summary>That golfer's ball, which a live run moves.</summary>
    public CBall? m_pBall;

    // The start and the aim of the shot

    public Vector3 m_sSourcePos;
    public eTERRAIN_TYPE m_eSourceTType;
    public TERRAINGROUP m_eSourceTGroup;
    public Vector3 m_sTargetPos;
    public CShotInfo m_CShotInfo = new();

    // The hole

    public float m_fTemperature = DEFAULT_TEMPERATURE;
    public float m_fHumidity = DEFAULT_HUMIDITY;
    public COURSE m_eCourse = COURSE.MAX;
    bool m_bCourseSkill;
    ShotWind? shotWind;

    // The state of one run, which is reset at its start

    SimulatedBall ball = new() { State = BALLSTATE.BS_STOP };
    StepEvents stepEvents = new();
    ShotEvents events = new();
    TraceMarks marks;
    SkillEvents skillEvents;

    // Clocks, in seconds

    /// <summary>How long the live shot has been simulated.</summary>
    public float m_fCurTime;

    /// <summary>How long a trial has been simulated.</summary>
    public float m_fCurSimulationTime;

    float m_fRemainTerm;

    // Switches

    public eIMPACT_ZONE m_eImpactZone = eIMPACT_ZONE.MAX;
    public bool m_bIgnoreWind;
    public bool m_bIgnoreObjectCollision;

    /// <summary>Reads the hole's weather and what the course does to balls.</summary>
    public void InitHole()
    {
        m_fTemperature = m_pTerrain.m_fCurTemperature;
        m_fHumidity = m_pTerrain.m_fCurHumidity;
        m_eCourse = m_pTerrain.GetCourse();
        m_bCourseSkill = m_pTerrain.HasCourseSkill;
    }

    public void SetPlayer(CPlayer? player)
    {
        m_pPlayer = player;
        m_pBall = player?.m_CBall;
    }

    float GetRunTime(bool isSimulate) => isSimulate ? m_fCurSimulationTime : m_fCurTime;
}
