namespace Plumefrolic;

/// <summary>A tooltip whose text is updated while it is visible, for example a remaining time.</summary>
public sealed class UIInstanceTooltip : UIMiniTooltip
{
    const double Beat = 0.5;

    Func<string> updateText;
    double next = double.PositiveInfinity;

    public void Follow(Func<string> source)
    {
        updateText = source;
        Tell();
    }

    void Tell()
    {
        tooltipText.text = updateText();
        next = Clock.RealTime + Beat;
    }

    protected override void OnFrame()
    {
        if (Clock.RealTime >= next) Tell();
    }
}
