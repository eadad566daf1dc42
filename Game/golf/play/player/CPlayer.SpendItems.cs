using Q4;

namespace Plumefrolic;

/// <content>Things that are used up to make one shot easier.</content>
public sealed partial class CPlayer
{
    readonly List<eSPEND_TYPE> m_eCurSpendItemList = [];

    static BuffManager Buffs => BuffManager.Instance;

    /// <summary>Whether the present shot has its help already.</summary>
    public bool IsSpendItemUse(eSPEND_TYPE type) => m_eCurSpendItemList.Contains(type);

    public void SetSpendItem(SpendItemData item)
    {
        if (IsSpendItemUse(item.type)) return;
        m_eCurSpendItemList.Add(item.type);
        if (!m_bMain) return;
        Buffs.AddBuffEffect(BuffManager.GetBuffTypeAsSpendItem(item.type), eBUFF_SOURCE_TYPE.USEITEM, (int)item.itemValue);
        SetPlayerWind();
        SetClubDist();
        if (item.type == eSPEND_TYPE.TEE) AimAsFarAsPossible();
        SetStatInvokeAbility(impactcontrolonly: false);
        CSimBall.Instance?.StopSimulation();
        Hud?.RefreshClub(this);
    }

    /// <summary>The next shot begins without them.</summary>
    void ResetSpendItem()
    {
        m_eCurSpendItemList.Clear();
        if (!m_bMain) return;
        Buffs.Clear(eBUFF_SOURCE_TYPE.USEITEM);
        SetPlayerWind();
    }

    /// <summary>Abilities and things in use take some metres per second off the wind.</summary>
    void SetPlayerWind() => Terrain.SetPlayerWindChange(Buffs.GetBuffEffectValue(eBUFF_TYPE.WINDCUT)
        + (int)GetAbility(eABILITY_EFFECT.WINDINTENSITY) + (int)GetAbility(eABILITY_EFFECT.TEAMWIND));

    /// <summary>Metres that a tee adds to every club, and with them some control.</summary>
    int GetTeeBuff() => m_bMain && m_bIsTShot ? Buffs.GetBuffEffectValue(eBUFF_TYPE.TEE) : 0;
}
