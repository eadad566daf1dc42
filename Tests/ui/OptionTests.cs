using Engine;

namespace Plumefrolic.Tests;

public sealed class OptionTests : WidgetTest
{
    [Fact]
    public void Options_hold_at_once_and_are_there_again()
    {
        UIPopupOption popup = Open();
        popup.seSlider.Value = 0.25f;
        Tap(popup.Object, "OnClickResolutionBad");
        Assert.Equal((0.25f, 2), (GameOptionManager.Instance.SeVolume, GameOptionManager.Instance.ResolutionLevel));
        Assert.Equal("25%", popup.m_TextSeVal.text);
        Tap(popup.Object, "OnClickClose");

        popup = Open();
        Assert.Equal((0.25f, true, false), (popup.seSlider.Value, popup.toggleResolutionBad.IsOn, popup.toggleResolutionGood.IsOn));
    }

    static UIPopupOption Open()
    {
        UIPopupOption popup = Windows.ShowPopupOption()!;
        Run(0.5f);
        return popup;
    }
}
