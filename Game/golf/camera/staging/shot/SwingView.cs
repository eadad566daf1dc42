/*
 * Fixes the framing and the ball's drop site once, on construction, then runs any preset camera
 * each frame until the strike, when the camera set picks the next view; the side bounds prepared
 * here go to StrikeView.
 */
namespace Plumefrolic;

/// <summary>The end of the swing, up to the strike.</summary>
sealed class SwingView : ShotView
{
    readonly SideAngleBounds sideBounds;

    public SwingView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        if (shot.Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08) golfer.MakeOpaque();
        (shot.Framing.MaxBallDegrees, shot.Framing.MinGroundDegrees) = (16f, ball.DegreesUp);
        float targetDegrees = shot.Set == IMPACTCAMERASET.NORMAL_B03 && !golfer.IsSkillUse(SKILL.ROCKETSHOT) ? 10f : 0f;
        // For NORMAL_B05 both bounds are 0, less than the 2 degrees that count as arrived, so
        // StrikeView can follow the ball at once. Otherwise a ball at 6 with target 0 must first
        // close that gap.
        sideBounds = new SideAngleBounds(shot.Set == IMPACTCAMERASET.NORMAL_B05 ? targetDegrees : ball.DegreesRight, targetDegrees);
        shot.ChooseSite(golfer);
        shot.Preset?.Begin(golfer, shot, ball);
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.CUT;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.Preset?.Show(golfer, ball);
        if (!golfer.IsBallStruck) return this;
        return Shot.Set switch
        {
            IMPACTCAMERASET.PUTT_A08 => Shot.BeginFlight(golfer, ball),
            IMPACTCAMERASET.PUTT_A03 => new ChaseView(Shot, golfer, ball),
            _ => new StrikeView(Shot, sideBounds),
        };
    }
}
