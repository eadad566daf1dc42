using System.Collections.Immutable;

namespace Plumefrolic;

/// <content>Things that are used up to make one shot easier.</content>
public partial class CPlayer
{
    public FreeItems FreeItems => field ??= new FreeItems(this);

    /// <summary>What helps the ball that is aimed or flies.</summary>
    internal ImmutableArray<eSPEND_TYPE> m_eCurSpendItemList => Address.Help;

    /// <summary>What is in use for the coming shot. Another player may have gone on while the last ball is still seen to fly.</summary>
    ImmutableArray<eSPEND_TYPE> NextHelp => IsPlayedHere ? Address.Help : told.Help;

    static BuffManager Buffs => BuffManager.Instance;

    /// <summary>There is chalk left for another line.</summary>
    static bool IsChalkLeft => Buffs.GetBuffEffectValue(eBUFF_TYPE.REUSE_PUTTGUIDE) > 0;

    /// <summary>Whether the present shot has been helped by it at all.</summary>
    public bool HasSpent(eSPEND_TYPE type) => Address.Help.Contains(type);

    /// <summary>Whether the present shot has all the help that it may have.</summary>
    public bool IsSpendItemUse(eSPEND_TYPE type)
    {
        int once = NextHelp.IndexOf(type);
        if (once < 0 || type != eSPEND_TYPE.PUTTINGGUIDE || !IsChalkLeft) return once >= 0;
        return NextHelp.LastIndexOf(type) > once;
    }

    public void SetSpendItem(SpendItemData item)
    {
        if (IsSpendItemUse(item.type)) return;
        if (!IsPlayedHere)
        {
            told = told.With(item.type);
            if (!m_bMain || PlayerState is < PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_CRUSH) return;
        }
        FinishObserved();
        Take(Address.With(item.type));
        if (!m_bMain) return;
        Hud?.GetGameUI<UISpendItem>()?.ActivateSpendEffect(item.type);
        if (item.type == eSPEND_TYPE.PUTTINGGUIDE && m_bMyPlayer) CPuttingLine.Instance?.SetPuttingGuideLine();
        TellHelpOf(INVOKEABILITYTYPE.USEITEM);
        CameraManager eye = Eye;
        bool mapIsStale = item.type is eSPEND_TYPE.TEE or eSPEND_TYPE.DROPZONEGUIDE && eye.IsQuarterViewCam && !eye.IsTopViewCam;
        if (mapIsStale) eye.Restart(nameof(QuarterViewCamera)); // there is more to see on the way
    }

    /// <summary>Lets everything in use work, and nothing else.</summary>
    void LendHelp()
    {
        Buffs.Clear(eBUFF_SOURCE_TYPE.USEITEM);
        ImmutableArray<eSPEND_TYPE> help = Address.Help;
        for (int i = 0; i < help.Length; i++)
        {
            if (help.IndexOf(help[i]) < i || Items.GetSpendItem(help[i]) is not { } item) continue;
            Buffs.AddBuffEffect(BuffManager.GetBuffTypeAsSpendItem(item.type), eBUFF_SOURCE_TYPE.USEITEM, (int)item.itemValue);
        }
        bool isChalkLeft = m_bMyPlayer && help.Contains(eSPEND_TYPE.PUTTINGGUIDE)
            && Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft;
        if (isChalkLeft) Buffs.AddBuffEffect(eBUFF_TYPE.REUSE_PUTTGUIDE, eBUFF_SOURCE_TYPE.USEITEM, 1);
    }

    /// <summary>What the player has for the shot, and what each of it would do now.</summary>
    void ShowChoices()
    {
        Hud?.RefreshClub(this);
        Hud?.GetGameUI<UISpendItem>()?.RefreshEnable();
    }

    /// <summary>With luck, the chalk that has just been used draws a second line for nothing.</summary>
    public void KeepChalkByLuck(eSPEND_TYPE used)
    {
        if (!m_bMain || used != eSPEND_TYPE.PUTTINGGUIDE || IsChalkLeft
            || RandomSource.Shared.Range(0f, 100f) >= GetAbility(eABILITY_EFFECT.PUTTINGGUIDECHANCE)) return;
        Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft = true;
        LendHelp();
        SharedRoundMemory.Keep();
        ShowChoices();
        UIWindowManager.Instance?.ShowInstancePopup("SPEND_CHALK_LEFT");
    }

    /// <summary>The next shot begins without them.</summary>
    void ResetSpendItem() => Take(Address with { Help = [] });

    /// <summary>Abilities and things in use take some metres per second off the wind.</summary>
    void SetPlayerWind() => Terrain.SetPlayerWindChange(Strengthened(eSPEND_TYPE.WINDSHIELD, eABILITY_EFFECT.WINDCONTROLLER)
        + (int)GetAbility(eABILITY_EFFECT.WINDINTENSITY) + (int)GetAbility(eABILITY_EFFECT.TEAMWIND));

    /// <summary>What a thing in use gives, and what an ability and the round's rules make more of it.</summary>
    int Strengthened(eSPEND_TYPE item, eABILITY_EFFECT more)
    {
        int value = Buffs.GetBuffEffectValue(BuffManager.GetBuffTypeAsSpendItem(item));
        return value > 0 ? value + (int)MathF.Max(GetAbility(more), 0f) + GolferStats.GetRuleBonus(item) : 0;
    }

    /// <summary>Whether the golfer sees the whole line of a putt.</summary>
    public bool DoUsedPuttingGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.GUIDE_LINE) > 0;

    /// <summary>Whether the golfer sees where the aimed ball will rest.</summary>
    public bool DoUsedDropZoneGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.DROPZONE_GUIDE) > 0;

    /// <summary>Metres that a tee adds to every club, and with them some control.</summary>
    internal int GetTeeBuff() => m_bMain && m_bIsTShot ? Strengthened(eSPEND_TYPE.TEE, eABILITY_EFFECT.TEEEFFECT) : 0;
}
