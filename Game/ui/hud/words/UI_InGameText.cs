namespace Plumefrolic;

/// <summary>A text about what happens to the golfer next.</summary>
public sealed class UI_InGameText : UIGameBase
{
    public Q4Text mText;

    public void SetText(string text) => mText.text = text;
}
