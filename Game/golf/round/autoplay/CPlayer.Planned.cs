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

    /// <summary>Takes club and aim for a shot.</summary>
    internal void TakeAim(Vector3 aim)
    {
        MoveAim(aim);
        SetStatInvokeAbility(impactcontrolonly: true);
        CGauge.Instance.SetSlope();
    }
}
