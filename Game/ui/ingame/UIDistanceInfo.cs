namespace Plumefrolic;

/// <summary>How far the ball has flown, while it flies.</summary>
public sealed class UIDistanceInfo : UIGameBase
{
    public Lettering m_Distance;

    int shown = -1;

    protected override void OnLateFrame()
    {
        if (Golfer is not { } golfer) return;
        int distance = (int)MathF.Round(CUtil.GetDistXZ(golfer.GetBallPos(), golfer.m_sBallSourcePosition));
        if (distance != shown) m_Distance.Content = $"{shown = distance}";
    }
}
