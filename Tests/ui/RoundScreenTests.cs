using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>The round's screen during a real stroke on the first hole.</summary>
public sealed class RoundScreenTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    static UIInGame Hud => UIWindowManager.Instance!.InGame!;

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Its_parts_come_and_go_with_what_the_golfer_does()
    {
        pilot.Start("Title");
        pilot.Until("lobby", static () => CSceneMgr.Instance.CurrentScene is SceneDemo);
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1);
        UntilIn(PLAYERSTATE.PS_AIM);
        AssertShown(true, typeof(UIShotButton), typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton), typeof(UIWindInfo), typeof(UI_NameCardGroup));
        Assert.Null(Hud.GetGameUI<UINameCardGroupBase>());

        pilot.Tap("BTN_SHOT");
        UntilIn(PLAYERSTATE.PS_ACCURACY);
        AssertShown(true, typeof(UIShotButton), typeof(UIGauge));
        AssertShown(false, typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton));

        pilot.Until("back", static () => CGauge.Instance.IsGaugeShotAble() && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime());
        pilot.Tap("BTN_SHOT");
        UntilIn(PLAYERSTATE.PS_SHOT);
        AssertShown(true, typeof(UIDistanceInfo));
        AssertShown(false, typeof(UIShotButton), typeof(UIGauge));
        UntilIn(PLAYERSTATE.PS_AIM);
        Assert.Equal("2ND", Hud.UiShotButton!.m_sShotCount.Content);
    }

    void UntilIn(PLAYERSTATE state) => pilot.Until($"{state}", () => Golfer?.PlayerState == state, 60f);

    static void AssertShown(bool shown, params Type[] parts)
    {
        List<UIGameBase> all = UIManager.Instance!.Object.GetAllBelow<UIGameBase>(hidden: true);
        foreach (Type part in parts) Assert.True(all.Find(found => found.GetType() == part)!.IsActive == shown, part.Name);
    }
}
