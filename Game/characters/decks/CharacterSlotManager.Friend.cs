namespace Plumefrolic;

/// <content>The golfers of other players. One of them can take part in a round of the single league.</content>
public sealed partial class CharacterSlotManager
{
    /// <summary>The golfer's position in the deck, never the first; -1 if there is none.</summary>
    public int friendDeckIndex { get; set; } = -1;

    public PLAY_DECK_INFO? currentSelectedFriendCharacterInfo { get; set; }

    public void ResetSelectedFriendCharacter() => (friendDeckIndex, currentSelectedFriendCharacterInfo) = (-1, null);

    /// <summary>The same data about another player's golfer that a room would have.</summary>
    public static PLAY_DECK_INFO ConvertDeckInfo(FriendCharacterProfile profile)
    {
        var deck = new PLAY_DECK_INFO
        {
            charType = profile.charType,
            level = (byte)profile.level,
            specialGearGroupId = profile.specialGearGroupId,
            costume =
            [
                profile.equipCostumeClothes[0], profile.equipCostumeHair[0], profile.equipCostumeFace[0], profile.equipCostumeBag[0],
            ],
            costumeRank =
            [
                (byte)profile.equipCostumeClothes[1], (byte)profile.equipCostumeHair[1], (byte)profile.equipCostumeFace[1],
                (byte)profile.equipCostumeBag[1],
            ],
            caddie = (eCADDIE_TYPE)profile.equipCaddie,
            caddieCostume = [profile.equipCaddieCostumeHead, profile.equipCaddieCostumeBody, profile.equipCaddieCostumeBag],
        };
        (int Item, int Enchant)[] gears =
        [
            (profile.equipWoodItemId, profile.equipWoodEnchant), (profile.equipIronItemId, profile.equipIronEnchant),
            (profile.equipWedgeItemId, profile.equipWedgeEnchant), (profile.equipPutterItemId, profile.equipPutterEnchant),
            (profile.equipClubCoverItemId, profile.equipClubCoverEnchant), (profile.equipClubBagItemId, profile.equipClubBagEnchant),
            (profile.equipGolfBallItemId, profile.equipGolfBallEnchant),
        ];
        for (int i = 0; i < gears.Length; i++)
            (deck.eqGearsInfo[i].gearType, deck.eqGearsInfo[i].itemId, deck.eqGearsInfo[i].enchantCount) =
                ((eGEAR_TYPE)i, gears[i].Item, (byte)gears[i].Enchant);
        // the profile lacks the caddie's stats
        if (Instance.GetCaddieInfo(deck.caddie) is { } ownCaddie) deck.caddieAbt = [.. ownCaddie.abt];
        return deck;
    }
}
