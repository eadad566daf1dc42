namespace Plumefrolic;

/// <content>Power, control, impact, mental strength and putting. A displayed point is ten here.</content>
public sealed partial class CPlayer
{
    const int LeastSkill = 1500;
    const int PointsPerMetre = 10;

    readonly int[] m_nPlayerStat = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>What the participant's characters bring, or a beginner's stats where they bring less.</summary>
    void SetPlayerStat()
    {
        int[]? deck = GetNetPlayer()?.GetPlayerStat(mCharType, m_bFriendChar);
        for (eABILITY_TYPE stat = eABILITY_TYPE.POWER; stat < eABILITY_TYPE.MAX; stat++)
        {
            int least = stat <= eABILITY_TYPE.IMPACT ? LeastSkill : 0;
            m_nPlayerStat[(int)stat] = Math.Max(least, deck?[(int)stat] ?? 0);
        }
    }

    public int GetPlayerStat(eABILITY_TYPE stat) => m_nPlayerStat[(int)stat];

    /// <summary>With everything that works on this shot.</summary>
    public int GetPlayerAbilityStat(eABILITY_TYPE stat) =>
        GetPlayerStat(stat) + (stat is eABILITY_TYPE.CONTROL or eABILITY_TYPE.IMPACT ? GetTeeBuff() * PointsPerMetre : 0);

    /// <summary>Lets the gauge follow the stats, the lie and the aim.</summary>
    /// <param name="impactcontrolonly">Only what depends on the aim.</param>
    public void SetStatInvokeAbility(bool impactcontrolonly)
    {
        if (!m_bMain) return;
        CGauge gauge = CGauge.Instance;
        if (!impactcontrolonly) gauge.SetGaugeTerrainType();
        gauge.SetImpactZoneTime();
        gauge.SetControlZone();
        if (!impactcontrolonly) gauge.SetMiniPuttingGuideRatio();
    }
}
