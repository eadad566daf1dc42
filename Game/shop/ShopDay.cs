namespace Plumefrolic;

/// <summary>
/// A shop that stays open: what is sold, and for how long, is right to the minute. Past midnight boxes, stamps and everybody's share are
/// new.
/// </summary>
public sealed class ShopDay : Component
{
    DateTime seen;

    static DateTime Now => ServerClock.CertainTime;

    /// <summary>A player who has played on after midnight gets today's letters of the packages here.</summary>
    protected override void OnEnabled()
    {
        seen = Now;
        Network.AskForDuePackages();
    }

    protected override void OnFrame()
    {
        DateTime now = Now;
        if (seen.Minute == now.Minute && seen.Date == now.Date) return;
        bool isNewDay = seen.Date != now.Date;
        seen = now;
        if (isNewDay) AskAnew();
        Changes.Mark();
    }

    static void AskAnew()
    {
        CCashShop.Instance.RequestRotationGearBox();
        Network.GAME_REQ_GACHA_POINT_DATA(CGacha.Instance.m_GachaType);
    }
}
