using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>The machine is no longer connected to any network.</summary>
public sealed class UnpluggedTests : IDisposable
{
    readonly Func<bool> usualCheck = CNetwork.HasNetwork;
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose()
    {
        CNetwork.HasNetwork = usualCheck;
        pilot.Dispose();
    }

    /// <summary>Otherwise, a player who plays alone would get a message over the aim after every good stroke.</summary>
    [Fact]
    public void Only_players_waiting_for_an_answer_are_notified()
    {
        DisconnectNetwork();
        SendRequest(isAwaited: false);
        Assert.Null(UIWindowManager.Instance!.FindPopup("UI_NetworkCheck"));
        SendRequest(isAwaited: true);
        Assert.NotNull(UIWindowManager.Instance.FindPopup("UI_NetworkCheck"));
    }

    /// <summary>Otherwise, a player who has closed the box would wait at the end of a round that nobody counts.</summary>
    [Fact]
    public void The_back_key_looks_for_the_network_as_the_button_does()
    {
        DisconnectNetwork();
        UIPopupBase box = UIWindowManager.Instance!.ShowNetworkCheckPopup()!;
        pilot.WaitSeconds(0.5f);
        UIWindowManager.Instance.TouchBackButtonClose(isBackButton: true);
        pilot.WaitSeconds(1f);
        Assert.True(box.IsActive);
        CNetwork.HasNetwork = static () => true;
        pilot.WaitUntil("the game goes on", () => !box.IsActive);
    }

    /// <summary>The game closes the box by itself when the connection is lost for good.</summary>
    [Fact]
    public void The_login_stays_clickable_when_the_network_search_ends_early()
    {
        DisconnectNetwork();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowNetworkCheckPopup();
        pilot.WaitSeconds(0.5f);
        windows.TouchBackButtonClose(isBackButton: true);
        pilot.WaitSeconds(1f);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        windows.CloseMessageBoxes();
        pilot.WaitSeconds(1f);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    [Theory]
    [InlineData("localhost")]
    [InlineData("127.0.0.1")]
    [InlineData("[::1]")]
    public void A_server_on_this_machine_needs_no_network(string host)
    {
        DisconnectNetwork();
        Assert.False(CNetwork.Instance.IsPossibleNetwork());
        WebDefine.InitAutoURL($"http://{host}:10003");
        Assert.True(CNetwork.Instance.IsPossibleNetwork());
    }

    void DisconnectNetwork()
    {
        pilot.EnterLobby();
        WebDefine.InitAutoURL("http://nowhere.invalid/");
        CNetwork.HasNetwork = static () => false;
    }

    void SendRequest(bool isAwaited)
    {
        bool hasFailed = false;
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("") { bUIloadingHide = !isAwaited, onErrCallback = _ => hasFailed = true });
        pilot.WaitUntil("the request has failed", () => hasFailed, 60f);
        pilot.WaitSeconds(1f);
    }
}
