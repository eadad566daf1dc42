using System.Collections.Immutable;
using static pv.CConst;

namespace Plumefrolic;

/// <content>
/// The cast of a special skill before its shot. Each golfer has its own animation, which ends at the top of the swing so that the strike
/// can follow immediately.
/// </content>
public sealed partial class Swing
{
    /// <summary>The seconds until the downswing starts, and until the ball is struck.</summary>
    static readonly ImmutableArray<float>[] SkillCast =
        [SKILLCAST_TIME_D01, SKILLCAST_TIME_D02, SKILLCAST_TIME_D03, SKILLCAST_TIME_D04, SKILLCAST_TIME_D05, SKILLCAST_TIME_D06];

    public float GetSkillCastCutTime() => SkillCastTimes[0];

    public float GetSkillCastImpactTime() => SkillCastTimes[1];

    ImmutableArray<float> SkillCastTimes => SkillCast[Math.Clamp((int)golfer.mCharType, 0, SkillCast.Length - 1)];

    internal void CastSkill()
    {
        golfer.PlayAnimation(PLAYERANIMATION.PA_SKILL01_SWING, crossfade: true, replay: true);
        CPlayer.PlaySE($"SE_Skill_{golfer.mCharType}_start01");
        EffectTriggerSkillCast.Instance?.PlayCastDirectionEffect(golfer.mCharType);
        CameraDirection.Instance?.PlayImpactEffect(EFFECT_START_TYPE.UPSWING); // the upswing is part of the cast, not of the swing
        RoundCamera.StartCeremony(CAMERA_CEREMONY.CEREMONY_SKILLCAST);
    }
}
