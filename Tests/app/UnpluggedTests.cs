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
        WebDefine.InitAutoURL("");
        pilot.Dispose();
    }

    /// <summary>Who plays alone would else have a box over his aim after every good stroke.</summary>
    [Fact]
    public void Only_who_waits_for_an_answer_is_told()
    {
        pilot.EnterLobby();
        WebDefine.InitAutoURL("http://nowhere.invalid/");
        CNetwork.HasNetwork = static () => false;
        Ask(isAwaited: false);
        Assert.Null(UIWindowManager.Instance!.FindPopup("UI_NetworkCheck"));
        Ask(isAwaited: true);
        Assert.NotNull(UIWindowManager.Instance.FindPopup("UI_NetworkCheck"));
    }

    void Ask(bool isAwaited)
    {
        bool isDropped = false;
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("") { bUIloadingHide = !isAwaited, onErrCallback = _ => isDropped = true });
        pilot.Until("it is given up", () => isDropped, 60f);
        pilot.Seconds(1f);
    }
}
