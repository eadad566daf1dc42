namespace Q4;

/// <content>The gear that each golfer uses in a season. From the day of its registration, it keeps its stats.</content>
public sealed partial class ClanWarManager
{
    /// <summary>The season for which the player has registered.</summary>
    public CLUB_WAR_SEASON ClanWarGearSeasonInfo { get; private set; } = new();

    /// <summary>The registered gear by golfer, from the server.</summary>
    CLUB_WAR_REGISTERED[] registeredGear = [];

    /// <summary>The gear to register instead of what golfers wear.</summary>
    readonly Dictionary<(eCHAR_TYPE Golfer, ITEM_TYPE Kind), ulong> chosenGear = [];

    /// <summary>Resets the choice to what each golfer wears.</summary>
    public void InitalizedEquipServerIDs() => chosenGear.Clear();

    public ulong GetEquipID(eCHAR_TYPE charType, ITEM_TYPE itemType) =>
        chosenGear.TryGetValue((charType, itemType), out ulong serverIndex) ? serverIndex : Inventory.GetEquipServerIdx(charType, itemType);

    public void SetEquipID(eCHAR_TYPE charType, ITEM_TYPE itemType, ulong serverID) => chosenGear[(charType, itemType)] = serverID;

    /// <summary>Whether any golfer uses it.</summary>
    public bool IsEquip(ulong serverID)
    {
        ITEM_TYPE kind = InventoryManager.GetItemType(serverID);
        return Golfers.PlayableCharacters.Any(golfer => GetEquipID(golfer, kind) == serverID);
    }

    public void SetClanWarGearRegisteredInfo(CLUB_WAR_SEASON season, CLUB_WAR_REGISTERED[] golfers) =>
        (ClanWarGearSeasonInfo, registeredGear) = (season, golfers);

    public bool IsClanWarGearRegister =>
        ClanUIInfo?.scheduleInfo.scheduleInfo.seasonInfo is { } currentSeason
            && (currentSeason.season, currentSeason.seq) == (ClanWarGearSeasonInfo.season, ClanWarGearSeasonInfo.seq);

    /// <summary>
    /// In a round for the clan, the gear that the server allows the golfer; otherwise null, even if the player has just returned from such
    /// a round.
    /// </summary>
    public static PLAY_DECK_INFO? GetClanWarGearRegisterInfo(eCHAR_TYPE golfer) => CEngine.Instance?.IsInGamePacketState() == true
        && RoomManager.Instance is { IsClanWarMatchMode: true } room ? room.m_tMyPlayer.GetDeckInfo(golfer, isFriendChar: false) : null;

    /// <summary>A golfer's stats in a round for the clan, with the registered gear instead of what it wears.</summary>
    public static int[] ChangeGearStat(eCHAR_TYPE golfer, int[] stat)
    {
        if (GetClanWarGearRegisterInfo(golfer) is not { } deck) return stat;
        int[] wornStats = Inventory.GetGearItemAbility(golfer, originStat: false), cardStats = CharacterStats.GetCardPoints(deck);
        return [.. stat.Select((value, i) => value - wornStats[i] + deck.eqGearTotalAbt[i] + cardStats[i])];
    }

    /// <summary>The same before the round, including the set bonuses of the registered gear.</summary>
    public int[] GetStats(eCHAR_TYPE golfer)
    {
        if (!IsClanWarGearRegister || (int)golfer >= registeredGear.Length) return WithChosenGear(golfer, Golfers.GetCharacterStat(golfer));
        CLUB_WAR_REGISTERED gear = registeredGear[(int)golfer];
        var sets =
            GearSetBonuses.Of(golfer, Items.GetSetPieces(gear.eqGearsInfo.Select(static piece => piece.itemId), gear.specialGearGroupId));
        int[] setStats = InventoryManager.GetAbilityStat(sets.Abilities, eShowStatType.ALL);
        return [.. Golfers.GetCharacterStat(golfer, skipStatType: eShowStatType.GEAR)
            .Select((value, i) => value + gear.eqGearTotalAbt[i] + setStats[i])];
    }

    int[] WithChosenGear(eCHAR_TYPE golfer, int[] stats)
    {
        foreach (((_, ITEM_TYPE kind), ulong serverIndex) in chosenGear.Where(piece => piece.Key.Golfer == golfer))
        {
            int[] chosenStats = Inventory.GetGearItemAbility(serverIndex),
                wornStats = Inventory.GetGearItemAbility(golfer, kind, originStat: true);
            stats = [.. stats.Select((value, i) => value - wornStats[i] + chosenStats[i])];
        }
        return stats;
    }

    /// <summary>Gives a golfer the registered gear.</summary>
    public PLAY_DECK_INFO WithRegisteredGear(PLAY_DECK_INFO golfer)
    {
        if (IsClanWarGearRegister && (int)golfer.charType < registeredGear.Length)
            golfer.eqGearsInfo = registeredGear[(int)golfer.charType].eqGearsInfo;
        return golfer;
    }
}
