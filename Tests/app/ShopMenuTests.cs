using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>A new player in the shop.</summary>
public sealed class ShopMenuTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void A_refused_purchase_can_be_tried_again()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Tap("OnClickShopBtn");
        pilot.Until("the shop opens", static () => UIWindowManager.Instance!.GetMenu<UI_GachaMode>() is not null);
        pilot.Seconds(1f);
        pilot.Tap("TabMoney");
        pilot.Seconds(0.5f);
        uint gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        for (int attempt = 0; attempt < 2; attempt++)
        {
            CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 1_000_000); // the server knows better
            pilot.Tap("Goods3023");
            pilot.Seconds(1f);
            pilot.Tap("OnClickBuy");
            pilot.Until("the server refuses", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
            pilot.Seconds(1f);
            UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>()!.OnClose();
            pilot.Seconds(1f);
        }
        Assert.Equal(gold, CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1));
    }
}
