using System.Numerics;

namespace Plumefrolic;

/// <content>What a golfer can do from where it stands, for those who plan its shots.</content>
public partial class CPlayer
{
    /// <summary>Metres to which the longest club reaches that the lie allows.</summary>
    public float GetLongestReach()
    {
        float longest = 0f;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_1W; club < eCLUB_TYPE.CT_MAX; club++)
            if (IsAbleClub(club)) longest = MathF.Max(longest, GetClubDist(club));
        return longest;
    }

    /// <summary>How far away to aim for a ball that shall go so far: from bad lies it falls short.</summary>
    public float GetAimLength(float distance) =>
        IsPutting() ? distance : MathF.Min(distance / (CGauge.Instance.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f), GetLongestReach());

    /// <summary>Sends a trial's ball towards a place with the club that fits, as a perfect press would, without any luck.</summary>
    internal Strike TryShot(CPhysics simulator, Vector3 aim)
    {
        (eCLUB_TYPE club, eCLUB_GROUP group) = (m_eClubType, m_eClubGroup);
        m_eClubType = ChooseProperClub(aim);
        m_eClubGroup = CUtil.GetClubGroup(m_eClubType);
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        float away = MathF.Min(CUtil.GetDistXZ(m_sBallSourcePosition, aim), GetClubDist());
        float distance = IsPutting() ? MathF.Max(away, LeastPuttTarget) : away * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        Strike strike = StrikeWith(FindLaunch(simulator, distance), aim);
        simulator.StartPhysics(strike, ShotPurpose.TRIAL);
        (m_eClubType, m_eClubGroup) = (club, group);
        return strike;
    }

    /// <summary>Takes club and aim for a shot.</summary>
    internal void TakeAim(Vector3 aim)
    {
        MoveAim(aim);
        SetStatInvokeAbility(impactcontrolonly: true);
        CGauge.Instance.SetSlope();
    }

    /// <summary>The strike that a press at a place of the gauge would make of the present aim, with its luck.</summary>
    internal Strike PlanStrike(eIMPACT_ZONE zone, float ratio, bool early)
    {
        CGauge gauge = CGauge.Instance;
        gauge.m_fPowerPercent = (Target.Instance?.m_fPinRatio ?? 1f) * 100f;
        (gauge.m_eImpactZone, gauge.m_fImpactZoneRatio, gauge.m_bEarlyShot) = (zone, ratio, early);
        Strike strike = MakeStrike();
        gauge.m_fPowerPercent = 0f;
        return strike with { Pressed = zone };
    }
}
