using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Turns aim and gauge into the ball's launch.</content>
public partial class CPlayer
{
    const float LeastPuttTarget = 0.6f;

    /// <summary>A side of the aim cone in metres gives so much side spin.</summary>
    const float SpinPerOffset = 4000f;

    readonly List<CSpinInfo> spins = [];
    readonly List<CAngleInfo> angles = [];

    /// <summary>Runs when the own player strikes.</summary>
    public Action? OnMyPlayerStartShotCallback { get; set; }

    void StartShot()
    {
        if (!IsPlayedHere || m_playerPacketState is > PLAYERSTATE.PS_REPLAYSWING and not PLAYERSTATE.PS_COUNT) return;
        if (m_bMyPlayer) OnMyPlayerStartShotCallback?.Invoke();
        CGauge gauge = CGauge.Instance;
        gauge.m_fImpactTime = gauge.GetCursorTime();
        if (m_bMyPlayer) Relay.Send(mVexaID, PLAYERACTION.SHOTINPUT, gauge.m_eImpactZone, gauge.m_fImpactTime);
        Swing.ChooseShotDirection();
        StartSwing();
        RunPhysics();
        GAME_REQ_GAME_SHOT1();
    }

    /// <summary>What waits for the ball is shown first, and a special skill is called.</summary>
    void StartSwing()
    {
        if (IsUseObjectAppearDirection()) SetState(PLAYERSTATE.PS_OBJECTAPPEAR);
        else EndObjectAppear();
    }

    public void EndObjectAppear() => SetState(IsUseSkillCastDirection() ? PLAYERSTATE.PS_SKILLCAST : PLAYERSTATE.PS_REPLAYSWING);

    void RunPhysics() => CPhysics.Instance.StartPhysics(m_AutoPlayer?.TakeStrike() ?? BuiltInContentController.TakeStrike() ?? MakeStrike());

    Strike MakeStrike()
    {
        CGauge gauge = CGauge.Instance;
        float reach = GetClubDist();
        float least = IsPutting() ? LeastPuttTarget : Engine.m_fMinTargetDist;
        float aimed = reach * MathF.Max(least / reach, MathF.Min(gauge.m_fPowerPercent * 0.01f, 1f));

        ShapeShot(aimed);
        (float distance, float sideways) = IsPutting() ? (aimed, 0f) : Stray(aimed, gauge);
        ShotLaunch launch = FindLaunch(CPhysics.Instance, distance);
        if (!IsPutting()) launch = launch with { XZAngle = launch.XZAngle + sideways };
        if (!IsPutting() && gauge.m_eImpactZone == eIMPACT_ZONE.MISS) launch = MissedShot.Spoil(launch, gauge.m_bEarlyShot, m_eClubGroup);
        Strike strike = StrikeWith(launch, Destination(m_sTargetPinPosition, distance / aimed));
        return strike with { Zone = gauge.m_eImpactZone, Pressed = IsAutoPlaying || IsAutoPutting() ? gauge.m_eImpactZone : Swing.m_eCrushPrev };
    }

    /// <summary>Sends a trial's ball off as a perfect press would, without any luck.</summary>
    internal void LaunchPerfectly(CPhysics simulator, Vector3 target)
    {
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        float reach = GetClubDist();
        float away = CUtil.GetDistXZ(m_sBallSourcePosition, target);
        float distance = IsPutting()
            ? MathF.Min(MathF.Max(reach * (Target.Instance?.m_fPinRatio ?? 1f), LeastPuttTarget), reach)
            : away * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        Strike strike = StrikeWith(FindLaunch(simulator, distance), Destination(target, away > 0f ? distance / away : 1f));
        simulator.StartPhysics(strike with { Wind = Address.Wind }, ShotPurpose.PREVIEW);
    }

    /// <summary>Collects how the chosen skills and abilities turn the ball and raise its way.</summary>
    void ShapeShot(float distance)
    {
        spins.Clear();
        angles.Clear();
        if (GetCurSkillInfo(SKILLTYPE.NORMAL) is { } shape)
        {
            float side = shape.m_eSkill switch
            {
                SKILL.DRAWSHOT => CPhysics.GetNormalSkillSideSpin(shape, distance, GetAbility(eABILITY_EFFECT.DRAWANGLE) * 0.01f),
                SKILL.FADESHOT => CPhysics.GetNormalSkillSideSpin(shape, distance, GetAbility(eABILITY_EFFECT.FADEANGLE) * 0.01f),
                _ => shape.m_fSSpinValue,
            };
            float angle = shape.m_eSkill switch
            {
                SKILL.HIGHSHOT => shape.m_fAngleValue * (1f + MathF.Max(GetAbility(eABILITY_EFFECT.HIGHANGLE), 0f) * 0.01f),
                SKILL.LOWSHOT => shape.m_fAngleValue * (1f + MathF.Max(GetAbility(eABILITY_EFFECT.LOWANGLE), 0f) * 0.01f),
                _ => shape.m_fAngleValue,
            };
            spins.Add(new CSpinInfo(shape.m_eSpinUnion, side, shape.m_fTSpinValue));
            angles.Add(new CAngleInfo(shape.m_eAngleUnion, angle));
        }
        if (GetCurSkillInfo(SKILLTYPE.SPECIAL) is { } special)
        {
            spins.Add(new CSpinInfo(special.m_eSpinUnion, special.m_fSSpinValue, special.m_fTSpinValue));
            angles.Add(new CAngleInfo(special.m_eAngleUnion, special.m_fAngleValue));
        }
        if (GetAbility(eABILITY_EFFECT.LOFTANGLE) is > 0f and var loft) angles.Add(new CAngleInfo(eUNION_TYPE.ADDITION, loft));
    }

    /// <summary>How the ball must leave the club to go so far from this lie.</summary>
    ShotLaunch FindLaunch(CPhysics simulator, float distance)
    {
        ShotLaunch launch = simulator.RunSimulate(m_eClubType, distance, GetClubDist(), spins, angles, GetCurSkillInfo(SKILLTYPE.NORMAL), GetCurSkillInfo(SKILLTYPE.SPECIAL));
        if (IsPutting()) return launch;
        CGauge gauge = CGauge.Instance;
        return launch with
        {
            YAngle = launch.YAngle + gauge.m_fSlopeFB * SHOT_FBLIE_EFFECT,
            XZAngle = launch.XZAngle - gauge.m_fSlopeLR * SHOT_LRLIE_EFFECT,
        };
    }

    /// <summary>A worm hole opens where the ball really comes to, not where it was sent.</summary>
    Vector3 Destination(Vector3 target, float share) =>
        IsSkillUse(SKILL.WORMHOLE) ? Vector3.Lerp(m_sBallSourcePosition, target, share) : target;

    Strike StrikeWith(ShotLaunch launch, Vector3 target) =>
        new(m_eClubType, launch, target) { Shape = GetCurSkill(SKILLTYPE.NORMAL), Special = GetCurSkill(SKILLTYPE.SPECIAL) };

    /// <summary>How far a press off the middle sends the ball, and how many degrees aside.</summary>
    (float Distance, float Angle) Stray(float aimed, CGauge gauge)
    {
        RandomSource random = RandomSource.Shared;
        eIMPACT_ZONE zone = gauge.m_eImpactZone;
        float ratio = gauge.m_fImpactZoneRatio;
        float perfect = gauge.m_fPerfectZoneRadius / aimed;
        float half = MathF.Max(GetControlZone(gauge) * 0.5f / aimed, perfect * 0.5f);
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
                    float steadied = 1f - GetAbilityShare(zone == eIMPACT_ZONE.NICE ? eABILITY_EFFECT.NICESHOTCONTROL : eABILITY_EFFECT.GOODSHOTCONTROL);
                    (aside, along) = (aside * steadied, along * steadied);
                    float full = gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
                    carried += (full - carried) * GetAbilityShare(zone == eIMPACT_ZONE.NICE ? eABILITY_EFFECT.NICESHOTPOWER : eABILITY_EFFECT.GOODSHOTPOWER);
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
