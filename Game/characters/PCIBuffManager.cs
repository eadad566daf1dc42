namespace Q4;

/// <summary>Buffs: meals and other treats that help all golfers for some time.</summary>
public sealed class PCIBuffManager : Singleton<PCIBuffManager>
{
    readonly Dictionary<int, PICBuffData> m_dicPCIBuffData = [];
    readonly Dictionary<int, DBTIMESTAMP> m_dicServerBuffData = [];

    protected override void OnInstance()
    {
        List<PICBuffData> buffs = BinaryParser.StartLoadData<PICBuffData>("BUFF_TABLE_data");
        m_dicPCIBuffData.AddRows(buffs, buff => buff.m_itemID);
        foreach (PICBuffData buff in buffs) Items.AddAbilityData(buff, ABILITY_SOURCE.BUFF);
    }

    /// <summary>Removes all buffs, because another player may log in, or a guest may play.</summary>
    public void ResetMemoryData() => m_dicServerBuffData.Clear();

    /// <summary>Replaces all known buffs.</summary>
    public void SyncBuffInfo(sGAME_ANS_BUFF_INFO answer)
    {
        m_dicServerBuffData.Clear();
        foreach (BuffSimpleInfo buff in answer.buffList) m_dicServerBuffData.TryAdd((int)buff.id, buff.expirationTime);
    }

    public void AddServerBuffData(ITEM_INFO reward) => m_dicServerBuffData[reward.itemId] = reward.expirationTime;

    public bool IsBuffActive(int itemId) =>
        m_dicServerBuffData.TryGetValue(itemId, out DBTIMESTAMP? expirationTime) && !ServerClock.IsTimePast(expirationTime);

    public IEnumerable<PICBuffData> ActiveBuffs => m_dicPCIBuffData.Values.Where(buff => IsBuffActive(buff.m_itemID));

    /// <summary>Called at the start of a round, in which the current buffs then work until the end.</summary>
    public void RemoveExpiredBuff()
    {
        foreach (int id in m_dicServerBuffData.Keys.Where(id => !IsBuffActive(id)).ToList()) m_dicServerBuffData.Remove(id);
    }

    /// <summary>
    /// Restores the buffs of an interrupted round, which the other players still count. The server only lists those that haven't expired.
    /// </summary>
    public void RestoreBuffs(IEnumerable<BuffSimpleInfo> buffs)
    {
        foreach (BuffSimpleInfo buff in buffs) m_dicServerBuffData.TryAdd((int)buff.id, buff.expirationTime);
    }

    /// <summary>Buffs that expire during a round still count until its end.</summary>
    bool IsCounted(int itemId) => IsBuffActive(itemId) || CEngine.Instance?.IsInGamePacketState() == true;

    /// <summary>The buffs in the format that other players need to calculate a golfer's stats.</summary>
    public IEnumerable<BuffSimpleInfo> GetBuffInfos() => m_dicServerBuffData.Where(buff => IsCounted(buff.Key))
        .Select(static buff => new BuffSimpleInfo { id = (uint)buff.Key, expirationTime = buff.Value });

    /// <summary>The active buffs that don't improve stats.</summary>
    public IEnumerable<PICBuffData> ActiveNonStatBuffs => ActiveBuffs.Where(static buff => !buff.AffectsStats);

    /// <summary>How long a buff still lasts, in words; empty for one that doesn't.</summary>
    public string LastTime(int itemId) =>
        IsBuffActive(itemId) ? ServerClock.GetRemainTimeString(m_dicServerBuffData[itemId], eTIME_FORMAT.MODE_COMMON) : "";

    /// <summary>The points that all active buffs add to a stat.</summary>
    public int GetServerBuffValueByType(eABILITY_TYPE stat) =>
        m_dicServerBuffData.Keys.Where(IsCounted).Sum(id => GetBuffValue(id, stat));

    /// <summary>The points that a buff adds to a stat.</summary>
    public int GetBuffValue(int itemId, eABILITY_TYPE stat) =>
        m_dicPCIBuffData.GetValueOrDefault(itemId) is { } buff && buff.effect == AbilityStats.EffectOn(stat) ? (int)buff.value : 0;
}
