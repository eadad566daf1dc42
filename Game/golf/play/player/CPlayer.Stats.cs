namespace Plumefrolic;

/// <content>Power, control, impact, mental strength and putting. Ten points equal one displayed point.</content>
public partial class CPlayer
{
    public GolferStats Stats => field ??= new GolferStats(this);

    public int GetPlayerStat(eABILITY_TYPE stat) => Stats.GetPlayerStat(stat);

    /// <summary>Includes all effects on this shot.</summary>
    public int GetPlayerAbilityStat(eABILITY_TYPE stat) => Stats.GetPlayerAbilityStat(stat);

    const int MinStat = 1500;

    internal readonly int[] m_nPlayerStat = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>Takes the stats of the participant's character. Opponents have at least a beginner's stats.</summary>
    public virtual void SetPlayerStat()
    {
        int[]? baseStats = m_bMyPlayer && !m_bFriendChar
            ? Room.m_tMyPlayer.GetStats(mCharType) : GetNetPlayer()?.GetPlayerStat(mCharType, m_bFriendChar);
        if (m_bMyPlayer && Room.IsSingleLeagueGame) baseStats = League.GetModifiedStats(mCharType, m_bFriendChar, baseStats!);
        if (m_bMyPlayer) baseStats = ClanWarManager.ChangeGearStat(mCharType, baseStats!);
        else if (!IsPlayedHere && baseStats is not null) baseStats = Stats.AddOwnAbilities(baseStats);
        for (eABILITY_TYPE stat = eABILITY_TYPE.POWER; stat < eABILITY_TYPE.MAX; stat++)
        {
            int min = !m_bMyPlayer && stat <= eABILITY_TYPE.IMPACT ? MinStat : 0;
            int value = Math.Max(min, baseStats?[(int)stat] ?? 0);
            m_nPlayerStat[(int)stat] = m_bMyPlayer ? Stats.ApplyRules(stat, value) : value;
        }
    }

    protected void SetPlayerStat(eABILITY_TYPE stat, int value) => m_nPlayerStat[(int)stat] = value;

    /// <summary>Updates the gauge after a change of stats, lie or aim.</summary>
    /// <param name="impactcontrolonly">Whether only the aim has changed.</param>
    public void SetStatInvokeAbility(bool impactcontrolonly)
    {
        bool hasChanged = Stats.RefreshAbilityStat();
        if (hasChanged) Abilities.ComparePower();
        if (!m_bMain) return;
        if (hasChanged || !impactcontrolonly) Stats.ShowAbilities();
        CGauge gauge = CGauge.Instance;
        if (!impactcontrolonly) gauge.SetGaugeTerrainType();
        gauge.SetImpactZoneTime();
        gauge.SetControlZone();
        if (impactcontrolonly) return;
        gauge.SetMiniPuttingGuideRatio();
        Hud?.UiShotButton?.ShowLie(this);
    }
}
