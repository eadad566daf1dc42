namespace Plumefrolic;

/// <summary>
/// Keeps an open shop up to date: offers and their times every minute, and boxes, stamps and purchase limits at midnight.
/// </summary>
public sealed class ShopDay : Component
{
    DateTime lastUpdate;

    static DateTime Now => ServerClock.SafeServerTime;

    /// <summary>Requests today's mail from packages, for players who have played past midnight.</summary>
    protected override void OnEnabled()
    {
        lastUpdate = Now;
        Network.RequestDuePackages();
    }

    protected override void OnFrame()
    {
        DateTime now = Now;
        if (lastUpdate.Minute == now.Minute && lastUpdate.Date == now.Date) return;
        bool isNewDay = lastUpdate.Date != now.Date;
        lastUpdate = now;
        if (isNewDay) RequestDailyOffers();
        Changes.Mark();
    }

    static void RequestDailyOffers()
    {
        Shop.RequestRotationGearBox();
        Network.GAME_REQ_GACHA_POINT_DATA(Gacha.m_GachaType);
    }
}
