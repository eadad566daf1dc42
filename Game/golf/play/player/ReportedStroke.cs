using System.Numerics;

namespace Plumefrolic;

/// <summary>A stroke that is only shown here, because it was played elsewhere or before the round was interrupted.</summary>
/// <param name="Address">The choices for the stroke.</param>
/// <param name="Info">The shot, and how long its ball moves.</param>
sealed record ReportedStroke(Address Address, CShotInfo Info)
{
    /// <summary>The assumed duration in seconds until the next notice reports the real end.</summary>
    const float MaxShotDuration = 100f;

    public static ReportedStroke None { get; } = new(new Address(Vector3.Zero), new CShotInfo());

    /// <param name="previous">The previous information about the stroke.</param>
    public static ReportedStroke FromShot(SHOT_INFO1 shot, Address previous)
    {
        Address address = Address.FromShot(shot, previous);
        return new ReportedStroke(address, new CShotInfo
        {
            m_nShotCount = (byte)address.StrokeNumber,
            m_fShotSwingTime = Clock.Time,
            m_fShotImpactTime = Clock.Time,
            m_fShotStopTime = Clock.Time + MaxShotDuration,
            m_eShotClubType = shot.clubType,
            m_sShotStartPos = address.BallPosition,
            m_sShotStopPos = address.BallPosition,
            m_sShotTargetPos = address.Aim!.Value,
            m_fShotSpeed = shot.ballspeed,
            m_fShotYAngle = shot.Yangle,
            m_fShotXZAngle = shot.XZangle,
            m_fShotTSpinAmount = shot.topSpin,
            m_fShotSSpinAmount = shot.sideSpin,
            m_eShotImpactZone = shot.impactZone,
            m_eShotNormalSkill = shot.skill,
            m_eShotSpecialSkill = shot.skill2,
        });
    }

    /// <summary>Adds where and when the ball comes to rest.</summary>
    public ReportedStroke WithResult(SHOT_INFO_EX shot)
    {
        CShotInfo info = Info.Clone();
        info.m_fShotStopTime = info.m_fShotImpactTime + shot.lshotbeziertime[^1] * 0.001f;
        info.m_eShotStopTerrainType = (eTERRAIN_TYPE)shot.endAreaType;
        var stop = new Vector3(shot.ballresultx, shot.ballresulty, shot.ballresultz);
        info.m_sShotStopPos = info.m_eShotStopTerrainType == eTERRAIN_TYPE.HOLE ? Terrain.GetHolePos(stop) : stop;
        return this with { Info = info };
    }

    public bool HasFlightLeft(float seconds) => Info.m_fShotStopTime - Clock.Time >= seconds;

    /// <summary>Repeats the original strike.</summary>
    public Strike CreateStrike() => new(Info.m_eShotClubType,
        new ShotLaunch(0f, Info.m_fShotYAngle, Info.m_fShotXZAngle, Info.m_fShotSpeed, Info.m_fShotTSpinAmount, Info.m_fShotSSpinAmount),
        Info.m_sShotTargetPos)
    {
        ImpactZone = Info.m_eShotImpactZone,
        PressedZone = Info.m_eShotOriImpactZone,
        NormalSkill = Info.m_eShotNormalSkill,
        SpecialSkill = Info.m_eShotSpecialSkill,
        Wind = Address.Wind,
    };
}
