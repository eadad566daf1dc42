namespace Plumefrolic;

/// <summary>The end of the swing, up to the strike.</summary>
sealed class SwingView : ShotView
{
    readonly AsideBounds aside;

    public SwingView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        if (shot.Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08) golfer.MakeOpaque();
        (shot.Framing.Highest, shot.Framing.Lowest) = (16f, ball.Above);
        float wanted = shot.Set == IMPACTCAMERASET.NORMAL_B03 && !golfer.IsSkillUse(SKILL.ROCKETSHOT) ? 10f : 0f;
        aside = new AsideBounds(shot.Set == IMPACTCAMERASET.NORMAL_B05 ? wanted : ball.Aside, wanted);
        shot.ChooseSite(golfer);
        shot.Prepared?.Begin(golfer, shot, ball);
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.CUT;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.Prepared?.Show(golfer, ball);
        if (!golfer.IsBallStruck) return this;
        return Shot.Set switch
        {
            IMPACTCAMERASET.PUTT_A08 => Shot.BeginFlight(golfer, ball),
            IMPACTCAMERASET.PUTT_A03 => new ChaseView(Shot, golfer, ball),
            _ => new StrikeView(Shot, aside),
        };
    }
}
