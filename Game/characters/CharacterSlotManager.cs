namespace Plumefrolic;

/// <summary>The player's golfers: the leader, and those who take part in a round.</summary>
public sealed partial class CharacterSlotManager : Singleton<CharacterSlotManager>
{
    const string LeaderKey = "leaderCharacter";
    const int DefaultStatMax = 500;

    /// <summary>The value up to which a stat's bar stays empty, in points.</summary>
    const float MinStat = 100f;

    readonly List<ParseCharacterStatMaxValue> statMaxima =
        BinaryParser.StartLoadData<ParseCharacterStatMaxValue>("CHARACTER_STAT_MAX_TABLE_data");

    /// <summary>
    /// The golfer that stands in the lobby and plays first. The device remembers it for guests; a login replaces it by the player's own.
    /// </summary>
    public eCHAR_TYPE m_leaderCharacter
    {
        get;
        set
        {
            Settings.Current.Set(LeaderKey, (field = value).ToString());
            Changes.Mark();
        }
    } = XMLUtil.StringToEnum(Settings.Current.GetString(LeaderKey), eCHAR_TYPE.D01);

    /// <summary>The golfer that the player looks at. All menus show the same one until the leader greets the player in the lobby.</summary>
    public eCHAR_TYPE CurrentCharacter { get => field == eCHAR_TYPE.NONE ? m_leaderCharacter : field; set; } = eCHAR_TYPE.NONE;

    /// <summary>Whether the player can play with a golfer. Guests have no golfers of their own, and play with the default ones.</summary>
    public bool hasCharacterSlotFormal(eCHAR_TYPE type) => type switch
    {
        eCHAR_TYPE.D05 => false,
        eCHAR_TYPE.D06 when CEngine.Instance?.m_bUseD06 == true => true,
        _ when mdicHaveCharacters.Count == 0 || Room.IsBuiltInTutorialMode => GetSlotInfo(type) is { mDefault: true },
        _ => hasCharacterSlot(type),
    };

    /// <summary>All golfers in the game, whether the player has them or not.</summary>
    public IEnumerable<eCHAR_TYPE> ActiveCharacters => GolferRoster.All.Where(golfer => GetSlotInfo(golfer) is not null);

    /// <summary>All golfers that the player can play with.</summary>
    public IEnumerable<eCHAR_TYPE> PlayableCharacters => GolferRoster.All.Where(hasCharacterSlotFormal);

    /// <summary>The leader. If a guest can't play with that golfer, the next one who is available.</summary>
    public eCHAR_TYPE PlayableLeader =>
        hasCharacterSlotFormal(m_leaderCharacter) ? m_leaderCharacter : NextCharacterSlotFormal(m_leaderCharacter);

    /// <summary>The next golfer after this one that can be shown.</summary>
    public eCHAR_TYPE NextCharacterSlotFormal(eCHAR_TYPE type)
    {
        for (int i = 1; i <= (int)eCHAR_TYPE.TYPE_COUNT; i++)
        {
            var next = (eCHAR_TYPE)(((int)type + i) % (int)eCHAR_TYPE.TYPE_COUNT);
            if (hasCharacterSlotFormal(next)) return next;
        }
        return eCHAR_TYPE.D01;
    }

    public eCHAR_TYPE PrevCharacterSlotFormal(eCHAR_TYPE type)
    {
        for (int i = 1; i <= (int)eCHAR_TYPE.TYPE_COUNT; i++)
        {
            var previous = (eCHAR_TYPE)(((int)type - i + (int)eCHAR_TYPE.TYPE_COUNT) % (int)eCHAR_TYPE.TYPE_COUNT);
            if (hasCharacterSlotFormal(previous)) return previous;
        }
        return eCHAR_TYPE.D01;
    }

    /// <summary>The data with which one of the player's golfers enters a round.</summary>
    public PLAY_DECK_INFO MakeDeckInfo(eCHAR_TYPE type)
    {
        InventoryManager inventory = Inventory;
        var deck = new PLAY_DECK_INFO { charType = type, level = 1, caddie = GetCaddieMatch(type) };
        if (GetHaveCharacterSlot(type) is { } ownGolfer)
            (deck.level, deck.specialGearGroupId) = (ownGolfer.level, ownGolfer.specialGearGroupId);
        for (int i = 0; i < deck.eqGearsInfo.Length; i++)
        {
            deck.eqGearsInfo[i].itemId = inventory.GetEquipItemTableID(type, ITEM_TYPE.WOOD + i);
            deck.eqGearsInfo[i].enchantCount = inventory.GetEquipItemEnchantCount(type, ITEM_TYPE.WOOD + i);
        }
        for (int i = 0; i < deck.costume.Length; i++) deck.costume[i] = inventory.GetEquipItemTableID(type, ITEM_TYPE.CLOTHES + i);
        for (int i = 0; i < deck.caddieCostume.Length; i++)
            deck.caddieCostume[i] = inventory.GetCaddieCostumeEquipTableID(deck.caddie, (eCADDIE_COSTUME)i);
        if (GetCaddieInfo(deck.caddie) is { } caddie) deck.caddieAbt = [.. caddie.abt];
        deck.eqGearTotalAbt = [.. inventory.GetGearItemAbility(type, originStat: false).Select(stat => (short)stat)];
        return deck;
    }

    /// <summary>A golfer's stats together, in points.</summary>
    public int GetCharacterOverall(eCHAR_TYPE type) => AbilityStats.Overall(GetCharacterStat(type));

    /// <summary>The strength of the whole team without its caddies, because only one of them takes part in a team match.</summary>
    public int GetPlayerOverall() => PlayableCharacters
        .Sum(type => AbilityStats.Overall(GetCharacterStat(type, skipStatType: eShowStatType.CADDIE)));

    /// <summary>The value at which a stat's bar is full, in points.</summary>
    public int GetCharacterStatMaxValue(eABILITY_TYPE stat) =>
        statMaxima.Find(row => row.ability_type == stat)?.max_value ?? DefaultStatMax;

    /// <summary>How much of its bar a stat fills.</summary>
    public float GetStatBarFill(eABILITY_TYPE stat, int value) =>
        Math.Clamp(((float)value / CharacterStats.Point - MinStat) / (GetCharacterStatMaxValue(stat) - MinStat), 0f, 1f);
}
