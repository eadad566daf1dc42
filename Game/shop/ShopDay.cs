namespace Plumefrolic;

/// <summary>
/// Keeps an open shop up to date: offers and their times every minute, and boxes, stamps and purchase limits at midnight.
/// </summary>
public sealed class ShopDay : Component
{
    DateTime seen;

    static DateTime Now => ServerClock.CertainTime;

    /// <summary>Requests today's mail from packages, for players who have played past midnight.</summary>
    protected override void OnEnabled()
    {
        seen = Now;
        Network.RequestDuePackages();
    }

    protected override void OnFrame()
    {
        DateTime now = Now;
        if (seen.Minute == now.Minute && seen.Date == now.Date) return;
        bool isNewDay = seen.Date != now.Date;
        seen = now;
        if (isNewDay) RequestDailyOffers();
        Changes.Mark();
    }

    static void RequestDailyOffers()
    {
        CCashShop.Instance.RequestRotationGearBox();
        Network.GAME_REQ_GACHA_POINT_DATA(CGacha.Instance.m_GachaType);
    }
}
