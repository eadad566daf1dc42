namespace Plumefrolic.Server;

/// <summary>The skill cards in gear: one in each piece. A card outlives its gear.</summary>
static class GearCards
{
    public static SKILL_CARD? In(Account account, long gear) => account.All<SKILL_CARD>()
        .FirstOrDefault(card => card.equipGearUniqueId == gear);

    /// <summary>Takes the card out before its gear goes.</summary>
    /// <returns>The card's number; 0 if there was none.</returns>
    public static long Free(Account account, long gear)
    {
        if (In(account, gear) is not { } card) return 0;
        account.All<SKILL_CARD>().Change(card.itemUniqueId, static free => free.equipGearUniqueId = 0);
        return card.itemUniqueId;
    }

    /// <summary>Is asked when a card has become free. Those in gear need no room.</summary>
    /// <exception cref="Refusal">There are more than fit.</exception>
    public static void RequireRoom(Account account)
    {
        if (account.All<SKILL_CARD>().Count(static card => card.equipGearUniqueId == 0) > SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_ITEM);
    }
}
