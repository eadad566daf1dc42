namespace Plumefrolic.Server;

/// <summary>The skill cards in gear. Each piece can hold one card, which remains when the gear is gone.</summary>
static class GearCards
{
    public static SKILL_CARD? FindIn(Account account, long gear) => account.All<SKILL_CARD>()
        .FirstOrDefault(card => card.equipGearUniqueId == gear);

    /// <summary>Takes the card out of a piece of gear that is about to be removed.</summary>
    /// <returns>The card's id; 0 if there was none.</returns>
    public static long TakeOut(Account account, long gear)
    {
        if (FindIn(account, gear) is not { } card) return 0;
        account.All<SKILL_CARD>().Change(card.itemUniqueId, static changed => changed.equipGearUniqueId = 0);
        return card.itemUniqueId;
    }

    /// <summary>Called when a card has been taken out of its gear. Cards in gear need no room.</summary>
    /// <exception cref="Refusal">There are more free cards than fit.</exception>
    public static void RequireRoom(Account account)
    {
        if (account.All<SKILL_CARD>().Count(static card => card.equipGearUniqueId == 0) > SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_ITEM);
    }
}
