namespace Plumefrolic;

/// <summary>A line about what happens next to the golfer.</summary>
public sealed class UI_InGameText : UIGameBase
{
    public Q4Text mText;

    public void SetText(string text) => mText.text = text;
}
