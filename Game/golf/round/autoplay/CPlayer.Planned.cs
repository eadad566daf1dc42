using System.Numerics;

namespace Plumefrolic;

/// <content>What a golfer can do from its current position, for planning its shots.</content>
public partial class CPlayer
{
    /// <summary>The distance in metres of the longest club that the lie allows.</summary>
    public float GetMaxReach()
    {
        float longest = 0f;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_1W; club < eCLUB_TYPE.CT_MAX; club++)
            if (IsAbleClub(club)) longest = MathF.Max(longest, GetClubDist(club));
        return longest;
    }

    /// <summary>The distance to aim at so that the ball covers the given one: from bad lies it falls short.</summary>
    public float GetAimDistance(float distance) =>
        IsPutting() ? distance : MathF.Min(distance / (CGauge.Instance.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f), GetMaxReach());

    /// <summary>Sets club and aim for a shot.</summary>
    internal void AimAt(Vector3 aim)
    {
        MoveAim(aim);
        SetStatInvokeAbility(impactcontrolonly: true);
        CGauge.Instance.SetSlope();
    }
}
