using System.Collections.Immutable;

namespace Plumefrolic;

/// <content>Items that are used up to make a single shot easier.</content>
public partial class CPlayer
{
    public FreeItems FreeItems => field ??= new FreeItems(this);

    /// <summary>The items in use for the current ball, whether it is aimed or moving.</summary>
    internal ImmutableArray<eSPEND_TYPE> m_eCurSpendItemList => Address.ItemsInUse;

    /// <summary>The items in use for the next shot. Another player may already be there while the last ball is still moving here.</summary>
    ImmutableArray<eSPEND_TYPE> NextItemsInUse => IsPlayedHere ? Address.ItemsInUse : remoteChoices.ItemsInUse;

    /// <summary>Whether the chalk can be used for another line.</summary>
    static bool IsChalkLeft => Buffs.GetBuffEffectValue(eBUFF_TYPE.REUSE_PUTTGUIDE) > 0;

    /// <summary>Whether the current shot uses this item.</summary>
    public bool UsesItem(eSPEND_TYPE type) => Address.ItemsInUse.Contains(type);

    /// <summary>Whether the next shot can't use any more of this item.</summary>
    public bool IsSpendItemInUse(eSPEND_TYPE type)
    {
        int firstIndex = NextItemsInUse.IndexOf(type);
        if (firstIndex < 0 || type != eSPEND_TYPE.PUTTINGGUIDE || !IsChalkLeft) return firstIndex >= 0;
        return NextItemsInUse.LastIndexOf(type) > firstIndex;
    }

    public void SetSpendItem(SpendItemData item)
    {
        if (IsSpendItemInUse(item.type)) return;
        if (!IsPlayedHere)
        {
            remoteChoices = remoteChoices.With(item.type);
            if (!m_bMain || PlayerState is < PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_CRUSH) return;
        }
        FinishObservedMove();
        ApplyAddress(Address.With(item.type));
        if (!m_bMain) return;
        Hud?.GetGameUI<UISpendItem>()?.ActivateSpendEffect(item.type);
        if (item.type == eSPEND_TYPE.PUTTINGGUIDE && m_bMyPlayer) CPuttingLine.Instance?.SetPuttingGuideLine();
        ShowActivatedAbilities(INVOKEABILITYTYPE.USEITEM);
        CameraManager cameraManager = RoundCamera;
        bool isMapOutdated = item.type is eSPEND_TYPE.TEE or eSPEND_TYPE.DROPZONEGUIDE && cameraManager.IsQuarterViewCam
            && !cameraManager.IsTopViewCam;
        if (isMapOutdated) cameraManager.Restart(nameof(QuarterViewCamera)); // the map must now show more
    }

    /// <summary>Activates the effects of all items in use, and removes all others.</summary>
    void ApplyItems()
    {
        Buffs.Clear(eBUFF_SOURCE_TYPE.USEITEM);
        ImmutableArray<eSPEND_TYPE> items = Address.ItemsInUse;
        for (int i = 0; i < items.Length; i++)
        {
            if (items.IndexOf(items[i]) < i || Items.GetSpendItem(items[i]) is not { } item) continue;
            Buffs.AddBuffEffect(BuffManager.GetBuffTypeAsSpendItem(item.type), eBUFF_SOURCE_TYPE.USEITEM, (int)item.itemValue);
        }
        bool isChalkLeft = m_bMyPlayer && items.Contains(eSPEND_TYPE.PUTTINGGUIDE)
            && Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft;
        if (isChalkLeft) Buffs.AddBuffEffect(eBUFF_TYPE.REUSE_PUTTGUIDE, eBUFF_SOURCE_TYPE.USEITEM, 1);
    }

    /// <summary>Updates the player's clubs and items for the shot, and their current effects.</summary>
    void RefreshChoices()
    {
        Hud?.RefreshClub(this);
        Hud?.GetGameUI<UISpendItem>()?.RefreshEnable();
    }

    /// <summary>With some luck, the chalk that was just used can draw a second line for free.</summary>
    public void KeepChalkByLuck(eSPEND_TYPE used)
    {
        if (!m_bMain || used != eSPEND_TYPE.PUTTINGGUIDE || IsChalkLeft
            || RandomSource.Shared.Range(0f, 100f) >= GetAbility(eABILITY_EFFECT.PUTTINGGUIDECHANCE)) return;
        Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft = true;
        ApplyItems();
        SharedRoundMemory.Save();
        RefreshChoices();
        UIWindowManager.Instance?.ShowInstancePopup("SPEND_CHALK_LEFT");
    }

    /// <summary>Removes all items for the next shot.</summary>
    void ResetSpendItem() => ApplyAddress(Address with { ItemsInUse = [] });

    /// <summary>Applies the wind reduction of abilities and items, in metres per second.</summary>
    void SetPlayerWind() => Terrain.SetPlayerWindChange(GetStrengthenedValue(eSPEND_TYPE.WINDSHIELD, eABILITY_EFFECT.WINDCONTROLLER)
        + (int)GetAbility(eABILITY_EFFECT.WINDINTENSITY) + (int)GetAbility(eABILITY_EFFECT.TEAMWIND));

    /// <summary>The value of an item in use, increased by an ability and the round's rules; 0 if it isn't in use.</summary>
    int GetStrengthenedValue(eSPEND_TYPE item, eABILITY_EFFECT ability)
    {
        int value = Buffs.GetBuffEffectValue(BuffManager.GetBuffTypeAsSpendItem(item));
        return value > 0 ? value + (int)MathF.Max(GetAbility(ability), 0f) + GolferStats.GetRuleBonus(item) : 0;
    }

    /// <summary>Whether the golfer sees the whole line of a putt.</summary>
    public bool HasPuttingGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.GUIDE_LINE) > 0;

    /// <summary>Whether the golfer sees where the aimed ball will rest.</summary>
    public bool DoUsedDropZoneGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.DROPZONE_GUIDE) > 0;

    /// <summary>The metres that a tee adds to every club; it also improves control.</summary>
    internal int GetTeeBuff() => m_bMain && m_bIsTShot ? GetStrengthenedValue(eSPEND_TYPE.TEE, eABILITY_EFFECT.TEEEFFECT) : 0;
}
