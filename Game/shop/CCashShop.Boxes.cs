namespace Plumefrolic;

/// <content>Which boxes stand in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// What stands in the place of a box now: on some days one that holds more of one line; for newcomers a welcome; else one that takes the
    /// player's tickets; else a free one if there is one a day, and eleven for half if they are the player's first.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usual)
    {
        int place = (usual.m_sortIndex < 0 ? GetShopItems(usual.m_itemTab).FirstOrDefault(other => other.m_limit_id == usual.m_limit_id) ?? usual : usual).m_sortIndex;
        CCashShopItemData offer = GetShopItems(usual.m_itemTab)
            .Where(other => other.m_sortIndex == place && CheckDate(other) && GetLeft(other) > 0)
            .OrderByDescending(static other => other.m_itemCategory is eSHOP_CATEGORY.EVENT or eSHOP_CATEGORY.BOX_TUTO)
            .ThenByDescending(TakesTickets).ThenBy(static other => other.m_itemCost).FirstOrDefault() ?? usual;
        return KeepsTickets ? GetForMoney(offer) ?? offer : offer;
    }

    /// <summary>The same for somebody who wants the stamp of a purchase: free and first boxes leave none.</summary>
    public CCashShopItemData GetStampOffer(CCashShopItemData usual) =>
        GetBoxOffer(usual) is var offer && offer.m_limit_id == usual.m_limit_id ? offer : usual;

    bool TakesTickets(CCashShopItemData offer) =>
        GetTicketData(offer.m_ticketScriptId) is { IsThere: true } && !(KeepsTickets && GetForMoney(offer) is not null);

    /// <summary>By which the account remembers it: another machine would take them.</summary>
    public static string TicketNote => ServerFolder.KeyOf("keepsTickets");

    /// <summary>By which only this machine used to remember it.</summary>
    static string FormerKeepKey => ServerFolder.KeyOf($"KEEPS_TICKETS_{Login.playerID}");

    /// <summary>The player pays with money and keeps tickets that are good for something else, too.</summary>
    public static bool KeepsTickets
    {
        get => (ToldNotes.Get(TicketNote) is { Length: > 0 } chosen ? chosen : Settings.Current.GetString(FormerKeepKey)) == "1";
        set => ToldNotes.Set(TicketNote, value ? "1" : "0");
    }

    /// <summary>The player begins anew.</summary>
    public static void OnAccountReset() => Settings.Current.Delete(FormerKeepKey);

    /// <summary>The same boxes for somebody who keeps his tickets; null where these are good for nothing else. No shelf shows it by itself.</summary>
    public CCashShopItemData? GetForMoney(CCashShopItemData offer) => offer.m_ticketScriptId == 0 ? null : offers.Find(other => other.m_sortIndex < 0
        && other.m_itemTab == offer.m_itemTab && (other.m_rewardTypeID, other.m_rewardCount) == (offer.m_rewardTypeID, offer.m_rewardCount));
}
