namespace Plumefrolic;

/// <summary>The end of the swing, up to the strike.</summary>
sealed class SwingView : ShotView
{
    public SwingView(ShotCamera shot, CPlayer golfer, in BallSight ball) : base(shot)
    {
        (shot.Look.Highest, shot.Look.Lowest) = (12f, ball.Above);
        shot.Site = SiteChoice.Choose(shot, golfer);
        shot.Prepared?.Begin(golfer, ball);
        aside = new AsideBounds(ball.Aside, shot.Set == IMPACTCAMERASET.NORMAL_B03 && !golfer.IsSkillUse(SKILL.ROCKETSHOT) ? 10f : 0f);
    }

    readonly AsideBounds aside;

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.CUT;

    public override ShotView Step(CPlayer golfer, in BallSight ball, float seconds)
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
