namespace Q4;

/// <content>What each golfer brings to a season. From the day on which the player has signed, it counts as it was then.</content>
public sealed partial class ClanWarManager
{
    /// <summary>For which season the player has signed.</summary>
    public CLUB_WAR_SEASON ClanWarGearSeasonInfo { get; private set; } = new();

    /// <summary>What the server has on the list, by golfer.</summary>
    CLUB_WAR_REGISTERED[] signed = [];

    /// <summary>What golfers are to bring in place of what they wear.</summary>
    readonly Dictionary<(eCHAR_TYPE Golfer, ITEM_TYPE Kind), ulong> chosen = [];

    /// <summary>Everybody brings what he wears.</summary>
    public void InitalizedEquipServerIDs() => chosen.Clear();

    public ulong GetEquipID(eCHAR_TYPE charType, ITEM_TYPE itemType) =>
        chosen.TryGetValue((charType, itemType), out ulong thing) ? thing : Bag.GetEquipServerIdx(charType, itemType);

    public void SetEquipID(eCHAR_TYPE charType, ITEM_TYPE itemType, ulong serverID) => chosen[(charType, itemType)] = serverID;

    /// <summary>Whether some golfer brings it.</summary>
    public bool IsEquip(ulong serverID)
    {
        ITEM_TYPE kind = InventoryManager.GetItemType(serverID);
        return Golfers.FormalCharacters.Any(golfer => GetEquipID(golfer, kind) == serverID);
    }

    public void SetClanWarGearRegisteredInfo(CLUB_WAR_SEASON season, CLUB_WAR_REGISTERED[] golfers) =>
        (ClanWarGearSeasonInfo, signed) = (season, golfers);

    public bool IsClanWarGearRegister =>
        ClanUIInfo?.scheduleInfo.scheduleInfo.seasonInfo is { } now
            && (now.season, now.seq) == (ClanWarGearSeasonInfo.season, ClanWarGearSeasonInfo.seq);

    /// <summary>
    /// In a round for the clan: what its server lets the golfer play with. Else null, also when the player is back from one.
    /// </summary>
    public static PLAY_DECK_INFO? GetClanWarGearRegisterInfo(eCHAR_TYPE golfer) => CEngine.Instance?.IsInGamePacketState() == true
        && RoomManager.Instance is { IsClanWarMatchMode: true } room ? room.m_tMyPlayer.GetDeckInfo(golfer, isFriendChar: false) : null;

    /// <summary>A golfer's stats in a round for the clan, with the gear on the list in place of what it wears.</summary>
    public static int[] ChangeGearStat(eCHAR_TYPE golfer, int[] stat)
    {
        if (GetClanWarGearRegisterInfo(golfer) is not { } played) return stat;
        int[] worn = Bag.GetGearItemAbility(golfer, originStat: false), cards = CharacterStats.PointsOfCards(played);
        return [.. stat.Select((value, i) => value - worn[i] + played.eqGearTotalAbt[i] + cards[i])];
    }

    /// <summary>The same before the round. What the sets on the list give belongs to it.</summary>
    public int[] StatsOf(eCHAR_TYPE golfer)
    {
        if (!IsClanWarGearRegister || (int)golfer >= signed.Length) return WithChosen(golfer, Golfers.GetCharacterStat(golfer));
        CLUB_WAR_REGISTERED gear = signed[(int)golfer];
        var sets =
            GearSetBonuses.Of(golfer, Items.GetSetPieces(gear.eqGearsInfo.Select(static piece => piece.itemId), gear.specialGearGroupId));
        int[] together = InventoryManager.GetAbilityStat(sets.Abilities, eShowStatType.ALL);
        return [.. Golfers.GetCharacterStat(golfer, skipStatType: eShowStatType.GEAR)
            .Select((value, i) => value + gear.eqGearTotalAbt[i] + together[i])];
    }

    int[] WithChosen(eCHAR_TYPE golfer, int[] stats)
    {
        foreach (((_, ITEM_TYPE kind), ulong thing) in chosen.Where(piece => piece.Key.Golfer == golfer))
        {
            int[] brought = Bag.GetGearItemAbility(thing), worn = Bag.GetGearItemAbility(golfer, kind, originStat: true);
            stats = [.. stats.Select((value, i) => value - worn[i] + brought[i])];
        }
        return stats;
    }

    /// <summary>Puts what the player has signed for into a golfer's hands.</summary>
    public PLAY_DECK_INFO WithGearOnList(PLAY_DECK_INFO golfer)
    {
        if (IsClanWarGearRegister && (int)golfer.charType < signed.Length) golfer.eqGearsInfo = signed[(int)golfer.charType].eqGearsInfo;
        return golfer;
    }
}
