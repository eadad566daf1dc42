namespace Plumefrolic;

/// <content>Friends may agree that everybody plays with the same gear.</content>
public partial class NetPlayer
{
    (PLAY_DECK_INFO Own, PLAY_DECK_INFO Lent)? lentGear;

    public override PLAY_DECK_INFO? GetDeckInfo(eCHAR_TYPE type, bool isFriendChar) => WithLentGear(base.GetDeckInfo(type, isFriendChar));

    /// <summary>The server sends the golfer's own gear. During the round the golfer shows and uses the lent gear.</summary>
    PLAY_DECK_INFO? WithLentGear(PLAY_DECK_INFO? ownDeck)
    {
        if (ownDeck is null || !Room.IsShared || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.GEAR_EQUIP) is not { } rule)
            return ownDeck;
        if (lentGear is not { } cached || cached.Own != ownDeck) lentGear = cached = (ownDeck, CreateLentDeck(ownDeck, rule));
        return cached.Lent;
    }

    static PLAY_DECK_INFO CreateLentDeck(PLAY_DECK_INFO ownDeck, InGameSpecialRuleData rule)
    {
        int[] pieces = [.. ownDeck.eqGearsInfo.Select((gear, kind) => rule.GetItemTableID(ownDeck.charType, ITEM_TYPE.WOOD + kind)
            ?? gear.itemId)];
        var deck = new PLAY_DECK_INFO();
        PacketSerializer.Copy(ownDeck, deck);
        for (int kind = 0; kind < pieces.Length; kind++)
            (deck.eqGearsInfo[kind].itemId, deck.eqGearsInfo[kind].enchantCount) = (pieces[kind], 0);
        int[][] stats = [.. pieces.Select(static piece => Items.GetItem(piece).gearInfo.GetStats())];
        int[] cards = CharacterStats.GetCardPoints(ownDeck); // subtracted here, because CharacterStats adds them
        for (int stat = 0; stat < deck.eqGearTotalAbt.Length; stat++)
            deck.eqGearTotalAbt[stat] = (short)(stats.Sum(piece => piece[stat]) - cards[stat]);
        return deck;
    }
}
