using System.Collections.Immutable;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The values that a club gives the ball, depending on how far the golfer hits with it.</content>
public sealed partial class CPhysics
{
    /// <summary>The speed of a full swing in km/h. Distances beyond the club's table are extrapolated.</summary>
    public static float GetClubMaxBallSpeed(eCLUB_TYPE clubkind, float curclubmaxdist) =>
        InterpolateByReach(clubkind, curclubmaxdist, CLUBSPEEDATMINDIST, CLUBSPEEDATMAXDIST) * 1.4f;

    public static float GetClubLoftAngle(eCLUB_TYPE clubkind, float curclubmaxdist) =>
        InterpolateByReach(clubkind, DampenReach(clubkind, curclubmaxdist), CLUBANGLEATMINDIST, CLUBANGLEATMAXDIST);

    public static float GetClubAttackAngle(eCLUB_TYPE clubkind, float curclubmaxdist) =>
        InterpolateByReach(clubkind, DampenReach(clubkind, curclubmaxdist), CLUBATTACKANGLEATMINDIST, CLUBATTACKANGLEATMAXDIST);

    /// <summary>In rpm, from the ball speed in km/h.</summary>
    public static float GetClubBackSpin(float ballspeed, float clubangle) =>
        Sin(clubangle * D2R) * ballspeed / (PI * 0.18f * BALL_RADIUS_PHYSICS);

    /// <summary>The side spin that a draw or fade gives to a shot of this length.</summary>
    public static float GetNormalSkillSideSpin(CSkill normalskill, float destdist, float abilityeffect) =>
        (abilityeffect + 1f) * (1.1f - 0.0012f * destdist) * normalskill.m_fSSpinValue;

    static float InterpolateByReach(eCLUB_TYPE club, float reach, ImmutableArray<float> atMin, ImmutableArray<float> atMax)
    {
        int i = (int)club;
        return atMin[i] + (atMax[i] - atMin[i]) * (reach - CLUBMINDIST[i]) / (CLUBMAXDIST[i] - CLUBMINDIST[i]);
    }

    /// <summary>Beyond the table, the angles change only about half as fast.</summary>
    static float DampenReach(eCLUB_TYPE club, float reach)
    {
        float max = CLUBMAXDIST[(int)club];
        return reach > max ? reach - 0.43f * (reach - max) : reach;
    }
}
