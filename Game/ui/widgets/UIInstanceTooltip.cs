namespace Plumefrolic;

/// <summary>A tooltip whose text is updated while it is visible, for example a remaining time.</summary>
public sealed class UIInstanceTooltip : UIMiniTooltip
{
    const double UpdateInterval = 0.5;

    Func<string> updateText;
    double nextUpdateTime = double.PositiveInfinity;

    public void SetSource(Func<string> source)
    {
        updateText = source;
        UpdateText();
    }

    void UpdateText()
    {
        tooltipText.text = updateText();
        nextUpdateTime = Clock.RealTime + UpdateInterval;
    }

    protected override void OnFrame()
    {
        if (Clock.RealTime >= nextUpdateTime) UpdateText();
    }
}
