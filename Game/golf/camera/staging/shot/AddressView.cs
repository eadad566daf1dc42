namespace Plumefrolic;

/// <summary>The golfer's own view, until a preset camera starts or the club comes down.</summary>
sealed class AddressView(ShotCamera shot) : ShotView(shot)
{
    const float DownSwingLeadTime = 0.2f;

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.INIT;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        if (Shot.Set is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A03
            or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01)
            return Shot.BeginFlight(golfer, ball);
        bool shouldCut = Shot.Preset?.IsDue(golfer, ball)
            ?? Shot.Staging.IsDueWithin(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, DownSwingLeadTime);
        return shouldCut ? new SwingView(Shot, golfer, ball) : this;
    }
}
