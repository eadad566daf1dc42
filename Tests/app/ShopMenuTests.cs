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
        UI_GachaMode shop = UIWindowManager.Instance!.GetMenu<UI_GachaMode>()!;
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.GOLD, 1_000_000); // the server knows better
        shop.m_Shelf.m_List.Object.GetAllBelow<UIGoodsCard>()[^1].OnClickCard();

        pilot.Tap("OnClickBuy");
        pilot.Until("the server refuses", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
        Assert.Null(shop.m_Shelf.Chosen!.Owned);
        Assert.True(shop.m_Buy.Interactable);
    }
}
