using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>The machine is in no network any more.</summary>
public sealed class UnpluggedTests : IDisposable
{
    readonly Func<bool> usual = CNetwork.HasNetwork;
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose()
    {
        CNetwork.HasNetwork = usual;
        pilot.Dispose();
    }

    /// <summary>Who plays alone would else have a box over his aim after every good stroke.</summary>
    [Fact]
    public void Only_who_waits_for_an_answer_is_told()
    {
        Unplug();
        Ask(isAwaited: false);
        Assert.Null(UIWindowManager.Instance!.FindPopup("UI_NetworkCheck"));
        Ask(isAwaited: true);
        Assert.NotNull(UIWindowManager.Instance.FindPopup("UI_NetworkCheck"));
    }

    /// <summary>A player who had sent the box away sat before the end of his round, which nobody counted.</summary>
    [Fact]
    public void The_back_key_looks_for_the_network_as_the_button_does()
    {
        Unplug();
        UIPopupBase box = UIWindowManager.Instance!.ShowNetworkCheckPopup()!;
        pilot.Seconds(0.5f);
        UIWindowManager.Instance.TouchBackButtonClose(isBackButton: true);
        pilot.Seconds(1f);
        Assert.True(box.IsActive);
        CNetwork.HasNetwork = static () => true;
        pilot.Until("the game goes on", () => !box.IsActive);
    }

    /// <summary>A line that breaks for good leads him away from the box.</summary>
    [Fact]
    public void Who_is_led_to_the_login_while_it_looks_can_press_its_buttons()
    {
        Unplug();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowNetworkCheckPopup();
        pilot.Seconds(0.5f);
        windows.TouchBackButtonClose(isBackButton: true);
        pilot.Seconds(1f);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        windows.CloseBoxes();
        pilot.Seconds(1f);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    [Theory]
    [InlineData("localhost")]
    [InlineData("127.0.0.1")]
    [InlineData("[::1]")]
    public void A_server_on_this_machine_needs_no_network(string host)
    {
        Unplug();
        Assert.False(CNetwork.Instance.IsPossibleNetwork());
        WebDefine.InitAutoURL($"http://{host}:10003");
        Assert.True(CNetwork.Instance.IsPossibleNetwork());
    }

    void Unplug()
    {
        pilot.EnterLobby();
        WebDefine.InitAutoURL("http://nowhere.invalid/");
        CNetwork.HasNetwork = static () => false;
    }

    void Ask(bool isAwaited)
    {
        bool isDropped = false;
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("") { bUIloadingHide = !isAwaited, onErrCallback = _ => isDropped = true });
        pilot.Until("it is given up", () => isDropped, 60f);
        pilot.Seconds(1f);
    }
}
