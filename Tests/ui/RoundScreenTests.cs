using Engine;
using pv;

namespace Plumefrolic.Tests;

/// <summary>The round's screen during a real stroke on the first hole.</summary>
public sealed class RoundScreenTests : GolferTest
{
    static UIInGame Hud => UIWindowManager.Instance!.InGame!;

    [Fact]
    public void Its_parts_come_and_go_with_what_the_golfer_does()
    {
        AssertShown(true, typeof(UIShotButton), typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton), typeof(UIWindInfo), typeof(UI_NameCardGroup));
        Assert.Null(Hud.GetGameUI<UINameCardGroupBase>());

        Pilot.Tap("BTN_SHOT");
        UntilIn(PLAYERSTATE.PS_ACCURACY);
        AssertShown(true, typeof(UIShotButton), typeof(UIGauge));
        AssertShown(false, typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton));

        Pilot.Until("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble() && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime());
        Pilot.Tap("BTN_SHOT");
        UntilIn(PLAYERSTATE.PS_SHOT);
        AssertShown(true, typeof(UIDistanceInfo));
        AssertShown(false, typeof(UIShotButton), typeof(UIGauge));
        UntilIn(PLAYERSTATE.PS_AIM);
        Assert.Equal("2ND", Hud.UiShotButton!.m_sShotCount.Content);
    }

    void UntilIn(PLAYERSTATE state) => Pilot.Until($"{state}", () => Golfer.PlayerState == state, 60f);

    static void AssertShown(bool shown, params Type[] parts)
    {
        List<UIGameBase> all = UIManager.Instance!.Object.GetAllBelow<UIGameBase>(hidden: true);
        foreach (Type part in parts) Assert.True(all.Find(found => found.GetType() == part)!.IsActive == shown, part.Name);
    }
}
