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

    /// <summary>Ignores slots without a caddie.</summary>
    public void SetCaddieInfo(CADDIE_INFO caddie)
    {
        if (caddie.slotIndex < (byte)eCADDIE_TYPE.MAX) m_sDicCaddieInfo[(eCADDIE_TYPE)caddie.slotIndex] = caddie;
        Changes.Mark();
    }

    /// <summary>Nothing happens to a caddie that the player doesn't have.</summary>
    public void Change(eCADDIE_TYPE caddie, Action<CADDIE_INFO> change)
    {
        if (GetCaddieInfo(caddie) is { } info) change(info);
        Changes.Mark();
    }

    /// <summary>The caddie that the player looks at; MAX while it is none.</summary>
    public eCADDIE_TYPE CurrentCaddieType { get; private set; } = eCADDIE_TYPE.MAX;

    public void SelectCaddie(eCADDIE_TYPE caddie) => CurrentCaddieType = caddie;

    public int GetCaddieCount() => m_sDicCaddieInfo.Count;

    /// <summary>Null for a caddie that the player doesn't have.</summary>
    public CADDIE_INFO? GetCaddieInfo(eCADDIE_TYPE caddie) => m_sDicCaddieInfo.GetValueOrDefault(caddie);

    /// <summary>Whom a caddie walks with.</summary>
    public CharacterSlotData? GetEquippedCharacterInfo(eCADDIE_TYPE caddie) =>
        GetCaddieInfo(caddie) is { } info ? GetHaveCharacterSlot((eCHAR_TYPE)info.equipCharSlot) : null;

    /// <param name="golfer">NONE separates the caddie from its golfer.</param>
    public void MatchCaddie(eCADDIE_TYPE caddie, eCHAR_TYPE golfer) => Change(caddie, info => info.equipCharSlot = (byte)golfer);

    /// <summary>
    /// The caddie of a golfer; MAX for none. Guests have no caddies of their own; their golfers are accompanied by their friends.
    /// </summary>
    public eCADDIE_TYPE GetCaddieMatch(eCHAR_TYPE golfer)
    {
        if (m_sDicCaddieInfo.Count == 0) return GolferRoster.GetStartingCaddie(golfer);
        foreach ((eCADDIE_TYPE caddie, CADDIE_INFO info) in m_sDicCaddieInfo)
            if (info.equipCharSlot == (byte)golfer) return caddie;
        return eCADDIE_TYPE.MAX;
    }

    /// <summary>A caddie's own ability, and those that it has learned.</summary>
    public IEnumerable<AbilityData> GetCaddieAbilityList(eCADDIE_TYPE caddie)
    {
        if (CCaddieData.Instance.GetCaddie(caddie)?.GetDefaultSkillData() is { } ownSkill) yield return ownSkill;
        foreach (long id in GetCaddieInfo(caddie)?.skill ?? [])
            if (Items.GetAbilityData(id) is { } learnedSkill) yield return learnedSkill;
    }

    /// <summary>What the player can do for a caddie now.</summary>
    public IEnumerable<eCaddieNotification> CheckCaddieNotification(eCADDIE_TYPE caddie)
    {
        if (GetCaddieInfo(caddie) is not { } info) yield break;
        if (info.statPoint > 0) yield return eCaddieNotification.STAT;
        if (GetFreeSkillSlot(caddie) >= 0) yield return eCaddieNotification.SKILL;
        if (HasNewClothes(caddie)) yield return eCaddieNotification.COSTUME;
        if (HasNewFood(caddie)) yield return eCaddieNotification.FOOD;
    }

    /// <summary>Whether new food has arrived since a caddie was last fed, and this one can eat.</summary>
    public bool HasNewFood(eCADDIE_TYPE caddie) =>
        Inventory.IsCaddieFoodNotification && GetCaddieInfo(caddie) is { } info && !IsAtRankLimit(info);

    /// <summary>Whether the caddie has no golfer, and the player has never chosen a golfer for any caddie.</summary>
    public bool NeedsFirstMatch(eCADDIE_TYPE caddie) =>
        FirstVisits.IsPending(FirstVisits.Caddies) && GetCaddieInfo(caddie) is not null && GetEquippedCharacterInfo(caddie) is null;

    public static bool HasNewClothes(eCADDIE_TYPE caddie) => CCaddieData.Instance.GetCostumesForSale(caddie)
        .Any(static costume => Inventory.GetHaveItemToScriptIdx(costume.idx) is [{ is_new: true }, ..]);

    /// <summary>Food takes a caddie no further until it rises in rank.</summary>
    public static bool IsAtRankLimit(CADDIE_INFO caddie) => caddie.level >= CCaddieData.Instance.GetLevelLimit(caddie);

    public static bool CanEvolve(CADDIE_INFO caddie)
    {
        (CCaddieData caddieData, var type) = (CCaddieData.Instance, (eCADDIE_TYPE)caddie.slotIndex);
        return IsAtRankLimit(caddie) && !caddieData.CheckLastRank(type, caddie.rank)
            && caddieData.GetNextCaddieEvolutionByRank(type, caddie.rank)?.CheckMissionComplete(caddie.evolutionMissionCount) == true;
    }

    public bool HasNews(eCADDIE_TYPE caddie) =>
        GetCaddieInfo(caddie) is { } info && (CanEvolve(info) || CheckCaddieNotification(caddie).Any());

    /// <summary>The first place in which a caddie can learn a trick at its level; -1 for none.</summary>
    public int GetFreeSkillSlot(eCADDIE_TYPE caddie)
    {
        if (GetCaddieInfo(caddie) is not { } info || CCaddieData.Instance.GetCaddie(caddie) is not { } row) return -1;
        for (int slot = 0; slot < row.GetSkillSlotCount(); slot++)
            if (info.skill[slot] == 0 && info.level >= row.GetSkillNeedLevel(slot)) return slot;
        return -1;
    }
}
