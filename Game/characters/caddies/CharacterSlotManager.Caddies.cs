namespace Plumefrolic;

/// <content>The player's caddies. Each walks with one golfer at most.</content>
public sealed partial class CharacterSlotManager
{
    readonly Dictionary<eCADDIE_TYPE, CADDIE_INFO> m_sDicCaddieInfo = [];

    public void SetCaddieInfos(IEnumerable<CADDIE_INFO> caddies)
    {
        m_sDicCaddieInfo.Clear();
        foreach (CADDIE_INFO caddie in caddies) SetCaddieInfo(caddie);
    }

    /// <summary>A place that no caddie has is empty.</summary>
    public void SetCaddieInfo(CADDIE_INFO caddie)
    {
        if (caddie.slotIndex < (byte)eCADDIE_TYPE.MAX) m_sDicCaddieInfo[(eCADDIE_TYPE)caddie.slotIndex] = caddie;
    }

    /// <summary>Null for a caddie that the player doesn't have.</summary>
    public CADDIE_INFO? GetCaddieInfo(eCADDIE_TYPE caddie) => m_sDicCaddieInfo.GetValueOrDefault(caddie);

    /// <param name="golfer">NONE lets the caddie stay at home.</param>
    public void MatchCaddie(eCADDIE_TYPE caddie, eCHAR_TYPE golfer)
    {
        if (GetCaddieInfo(caddie) is { } info) info.equipCharSlot = (byte)golfer;
    }

    /// <summary>
    /// Who walks with a golfer; MAX for nobody. Guests have no caddies of their own: with them walk the golfers' friends.
    /// </summary>
    public eCADDIE_TYPE GetCaddieMatch(eCHAR_TYPE golfer)
    {
        if (m_sDicCaddieInfo.Count == 0) return FriendOf(golfer);
        foreach ((eCADDIE_TYPE caddie, CADDIE_INFO info) in m_sDicCaddieInfo)
            if (info.equipCharSlot == (byte)golfer) return caddie;
        return eCADDIE_TYPE.MAX;
    }

    static eCADDIE_TYPE FriendOf(eCHAR_TYPE golfer) => golfer switch
    {
        eCHAR_TYPE.D02 => eCADDIE_TYPE.P05,
        eCHAR_TYPE.D03 => eCADDIE_TYPE.P06,
        eCHAR_TYPE.D04 => eCADDIE_TYPE.P07,
        _ => eCADDIE_TYPE.P01,
    };

    /// <summary>What a caddie is good at, and what it has learned besides.</summary>
    public IEnumerable<AbilityData> GetCaddieAbilityList(eCADDIE_TYPE caddie)
    {
        if (CCaddieData.Instance.GetCaddie(caddie)?.GetDefaultSkillData() is { } own) yield return own;
        foreach (long id in GetCaddieInfo(caddie)?.skill ?? [])
            if (ItemManager.Instance.GetAbilityData(id) is { } learned) yield return learned;
    }

    /// <summary>What the player can do for a caddie now.</summary>
    public IEnumerable<eCaddieNotification> CheckCaddieNotification(eCADDIE_TYPE caddie)
    {
        if (GetCaddieInfo(caddie) is not { } info) yield break;
        if (info.statPoint > 0) yield return eCaddieNotification.STAT;
        if (GetFreeSkillSlot(caddie) >= 0) yield return eCaddieNotification.SKILL;
    }

    public bool IsCaddieNotification => m_sDicCaddieInfo.Keys.Any(caddie => CheckCaddieNotification(caddie).Any());

    /// <summary>The first place in which a caddie can learn a trick at its level; -1 for none.</summary>
    public int GetFreeSkillSlot(eCADDIE_TYPE caddie)
    {
        if (GetCaddieInfo(caddie) is not { } info || CCaddieData.Instance.GetCaddie(caddie) is not { } row) return -1;
        for (int slot = 0; slot < row.GetSkillSlotCount(); slot++)
            if (info.skill[slot] == 0 && info.level >= row.GetSkillNeedLevel(slot)) return slot;
        return -1;
    }
}
