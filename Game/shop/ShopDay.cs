using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>A shop that stays open past midnight: boxes, stamps and everybody's share are new then.</summary>
public sealed class ShopDay : Component
{
    DateTime day;

    static DateTime Today => TimeManager.Instance.GetCurrentTime().Date;

    protected override void OnEnabled() => day = Today;

    protected override void OnFrame()
    {
        if (day == Today) return;
        day = Today;
        CNetwork.Instance.ForgetInformation(GAME_REQ_GACHA_POINT_DATA);
        CNetwork.Instance.networkInfoHelper.RequestInfos([GAME_REQ_GACHA_POINT_DATA], static () => InventoryManager.Instance.OnChanged?.Invoke());
    }
}
