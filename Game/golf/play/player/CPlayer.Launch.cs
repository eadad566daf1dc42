using static pv.CConst;

namespace Plumefrolic;

/// <content>Turns aim and gauge into the ball's launch.</content>
public sealed partial class CPlayer
{
    const float LeastPuttTarget = 0.6f;

    /// <summary>A side of the aim cone in metres gives so much side spin.</summary>
    const float SpinPerOffset = 4000f;

    readonly List<CSpinInfo> spins = [];
    CShotInfo m_CLastShotInfo = new();

    CShotInfo GetCurShotInfo() => m_bMyPlayer ? CPhysics.Instance.m_CShotInfo : m_CLastShotInfo;

    void StartShot()
    {
        if (!m_bMyPlayer || m_playerPacketState is > PLAYERSTATE.PS_REPLAYSWING and not PLAYERSTATE.PS_COUNT) return;
        CGauge.Instance.m_fImpactTime = CGauge.Instance.GetCursorTime();
        SetState(PLAYERSTATE.PS_REPLAYSWING);
        RunPhysics();
        GAME_REQ_GAME_SHOT1();
    }

    void RunPhysics()
    {
        CGauge gauge = CGauge.Instance;
        float reach = GetClubDist();
        float least = IsPutting() ? LeastPuttTarget : Engine.m_fMinTargetDist;
        float aimed = reach * MathF.Max(least / reach, MathF.Min(gauge.m_fPowerPercent * 0.01f, 1f));

        spins.Clear();
        (float distance, float sideways) = IsPutting() ? (aimed, 0f) : Stray(aimed, gauge);
        CPhysics physics = CPhysics.Instance;
        ShotLaunch launch = physics.RunSimulate(m_eClubType, distance, reach, spins);
        if (!IsPutting())
        {
            launch = launch with
            {
                YAngle = launch.YAngle + gauge.m_fSlopeFB * SHOT_FBLIE_EFFECT,
                XZAngle = launch.XZAngle + sideways - gauge.m_fSlopeLR * SHOT_LRLIE_EFFECT,
            };
            if (gauge.m_eImpactZone == eIMPACT_ZONE.MISS) launch = MissedShot.Spoil(launch, gauge.m_bEarlyShot, m_eClubGroup);
        }
        physics.StartPhysics(false, false, m_eClubType, gauge.m_eImpactZone, gauge.m_eImpactZone, SKILL.NONE, m_sTargetPinPosition,
            launch.YAngle, launch.XZAngle, launch.Speed, launch.TopSpin, launch.SideSpin, SKILL.COUNT);
    }

    /// <summary>How far a press off the middle sends the ball, and how many degrees aside.</summary>
    (float Distance, float Angle) Stray(float aimed, CGauge gauge)
    {
        RandomSource random = RandomSource.Shared;
        eIMPACT_ZONE zone = gauge.m_eImpactZone;
        float ratio = gauge.m_fImpactZoneRatio;
        float perfect = gauge.m_fPerfectZoneRadius / aimed;
        float half = MathF.Max(gauge.m_fControlZoneRadius * 0.5f / aimed, perfect * 0.5f);
        float shortHalf = half * 0.64f;
        float carried = ((1f - ratio) * gauge.GetMaxDistPercent(zone) + ratio * gauge.GetMinDistPercent(zone)) * 0.01f;
        float widest = BallMaths.Atan(2f * (m_eClubType > eCLUB_TYPE.CT_9I ? shortHalf : half)) * R2D;
        float side = gauge.m_bEarlyShot ? 1f : -1f;
        switch (zone)
        {
            case eIMPACT_ZONE.PERFECT:
            {
                float strayed = perfect * random.Range(0f, 1f);
                float direction = random.Range(0f, MathF.Tau);
                return (aimed * (carried + strayed * MathF.Sin(direction)), Aside(strayed * MathF.Cos(direction)));
            }
            case eIMPACT_ZONE.NICE or eIMPACT_ZONE.GOOD:
            {
                float nice = CGauge.GetControlNiceZoneRatio();
                float out_ = zone == eIMPACT_ZONE.NICE ? ratio * nice : nice + ratio * (1f - nice);
                float share = (perfect + (2f * half - perfect) * out_) / (2f * half);
                float strict = 2f * half * share * side;
                float loose = shortHalf * random.Range(0f, 1f) * MathF.Sin(share * MathF.PI);
                // A long club errs sideways, a short one in its length.
                (float aside, float along) = m_eClubType <= eCLUB_TYPE.CT_9I ? (strict, loose) : (loose, strict);
                return (MathF.Max(aimed * (along + carried), MathF.Min(Engine.m_fMinTargetDist, aimed)), Aside(aside));
            }
            case eIMPACT_ZONE.NORMAL:
                AddWeakSpin();
                spins.Add(new CSpinInfo(eUNION_TYPE.ADDITION, side * (0.7f + 0.3f * ratio) * GAUGEZONE_NORMALZONE_MAXSSPIN, 0f));
                return (aimed * carried, side * (widest + 3.9f * ratio));
            case eIMPACT_ZONE.MISS:
                AddWeakSpin();
                return (aimed * carried, side * (widest + 3.9f));
            default:
                return (aimed, 0f);
        }
    }

    void AddWeakSpin() => spins.Add(new CSpinInfo(eUNION_TYPE.MULTIPLICATION, 0.7f, 0.7f));

    /// <summary>The angle of a sideways offset, which also spins the ball of a long club.</summary>
    float Aside(float offset)
    {
        if (m_eClubGroup <= eCLUB_GROUP.CG_WOODS) spins.Add(new CSpinInfo(eUNION_TYPE.ADDITION, offset * SpinPerOffset, 0f));
        return BallMaths.Atan(offset) * R2D;
    }
}
