namespace Plumefrolic;

/// <summary>The set that a piece belongs to: how many of its pieces the golfer wears, and their bonuses.</summary>
public sealed class UI_GearSetInfo : Component
{
    public SceneObject m_Set;
    public Q4Text m_TextSetItemName;

    /// <summary>Explains that special gear only joins a set together with the pieces that complete it.</summary>
    public SceneObject m_SpecialSet;
    public Q4Text m_TextSpecial;
    public Leaf[] m_Pips;

    /// <summary>The bonus for a few pieces, and the one for more.</summary>
    public Q4Text[] m_TextAbility;
    public Image[] m_Reached;
    public UI_GearSetPart[] m_Parts;
    public SceneObject m_PartList;
    public Color m_Worn;
    public Color m_Missing;
    public Color m_Active;
    public Color m_Idle;

    public void Show(ServerItemData gear, eCHAR_TYPE golfer)
    {
        int subGroup = gear.itemInfo.gearInfo.setSubGroupID;
        int group = gear.itemInfo.sortType == ITEM_SORT_TYPE.SPECIAL ? gear.GetMySetGroupId(golfer) : gear.itemInfo.gearInfo.setGroupID;
        Show(gear.itemInfo, group,
            type => (Inventory.GetGearSetItemState(type, group, golfer, subGroup), Inventory.GetEquipServerItem(golfer, type)),
            Inventory.GetGearSetAbility(golfer, originStat: true).Excluded);
    }

    /// <summary>Shows the set with the other gear of the same owner.</summary>
    public void ShowOtherPlayersSet(ItemData gear, FriendCharacterProfile owner)
    {
        int group = gear.GetOtherSetGroupId(owner.specialGearGroupId);
        List<ItemData> wornPieces =
            [.. owner.GearIds.Select(Items.GetItem).Where(item => item.GetOtherSetGroupId(owner.specialGearGroupId) == group)];
        Show(gear, group, type => wornPieces.Find(item => item.type == type) is { } piece ? (eGEAR_SETITEM_STATE.EQUIP, piece)
            : (eGEAR_SETITEM_STATE.VOID, ItemData.NULL), excluded: null);
    }

    /// <param name="getSlot">Returns the state of the set in a slot, and the worn item: special gear looks different from the piece that it
    /// replaces.</param>
    /// <param name="excluded">A bonus that isn't active although there are enough pieces.</param>
    void Show(ItemData gear, int group, Func<ITEM_TYPE, (eGEAR_SETITEM_STATE State, ItemData Worn)> getSlot, GearSetTier? excluded)
    {
        GearSetItemData? set = group > 0 ? Items.GetGearSetItemData(group) : null;
        bool isSpecial = gear.sortType == ITEM_SORT_TYPE.SPECIAL;
        m_PartList.Active &= set is not null;
        Object.Active = set is not null || isSpecial;
        m_SpecialSet.Active = isSpecial && set is null;
        m_Set.Active = set is not null;
        m_TextSpecial.text = CTextData.GetTextFormat("GEAR_SET_NOTICE_6", CTextData.GetText($"RANK_{(int)gear.rank}"));
        if (set is null) return;
        int wornCount = 0;
        foreach (UI_GearSetPart part in m_Parts)
        {
            (eGEAR_SETITEM_STATE state, ItemData piece) = getSlot(part.m_Type);
            part.Show(state >= eGEAR_SETITEM_STATE.EQUIP ? piece.path : Items.GetGearSetItemPartsIcon(set.idx, part.m_Type), state);
            if (state == eGEAR_SETITEM_STATE.EQUIP) wornCount++;
        }
        m_TextSetItemName.text = CTextData.GetTextFormat("GEAR_SET_OF", CTextData.GetText(set.name), wornCount, m_Parts.Length);
        for (int i = 0; i < m_Pips.Length; i++) m_Pips[i].Face = i < wornCount ? m_Worn : m_Missing;
        for (int i = 0; i < set.Tiers.Length; i++)
            ShowTier(i, set.Tiers[i], wornCount >= set.Tiers[i].Count && !IsSame(excluded, set.Tiers[i]));
    }

    static bool IsSame(GearSetTier? tier, GearSetTier otherTier) =>
        tier is not null && tier.Set == otherTier.Set && tier.IsFirst == otherTier.IsFirst;

    void ShowTier(int index, GearSetTier tier, bool isReached)
    {
        m_TextAbility[index].Object.Active = m_Reached[index].Object.Active = tier.HasAbilities;
        m_TextAbility[index].text = tier.GetDescStr();
        m_TextAbility[index].Color = m_Reached[index].Color = isReached ? m_Active : m_Idle;
        UIUtil.ChangeSprite("Icons/", isReached ? "check" : "lock", m_Reached[index]);
    }

    public void OnClickSetItemInfoOnOff() => m_PartList.Active = m_Set.Active && !m_PartList.Active;
}
