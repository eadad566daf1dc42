namespace Plumefrolic;

/// <content>Power, control, impact, mental strength and putting. Ten make a displayed point.</content>
public partial class CPlayer
{
    const int LeastSkill = 1500;
    const int PointsPerMetre = 10;

    readonly int[] m_nPlayerStat = new int[(int)eABILITY_TYPE.MAX];
    readonly int[] m_nPlayerAbilityStat = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>A lesson lets everybody play alike.</summary>
    int[]? m_nPlayerStatOverwrite;

    /// <summary>What the participant's character brings. Opponents have at least a beginner's stats.</summary>
    public virtual void SetPlayerStat()
    {
        int[]? deck = m_bMyPlayer && !m_bFriendChar
            ? Room.m_tMyPlayer.StatsOf(mCharType) : GetNetPlayer()?.GetPlayerStat(mCharType, m_bFriendChar);
        if (m_bMyPlayer && Room.IsSingleLeagueGame) deck = League.ChangeStats(mCharType, m_bFriendChar, deck!);
        if (m_bMyPlayer) deck = ClanWarManager.ChangeGearStat(mCharType, deck!);
        else if (!IsPlayedHere && deck is not null) deck = WithLearned(deck);
        for (eABILITY_TYPE stat = eABILITY_TYPE.POWER; stat < eABILITY_TYPE.MAX; stat++)
        {
            int least = !m_bMyPlayer && stat <= eABILITY_TYPE.IMPACT ? LeastSkill : 0;
            int value = Math.Max(least, deck?[(int)stat] ?? 0);
            m_nPlayerStat[(int)stat] = m_bMyPlayer ? WithRules(stat, value) : value;
        }
    }

    /// <summary>
    /// The stats of somebody who strikes elsewhere, as they are there. Added to his clubs in metres, what he has learned would lengthen the short ones too
    /// much, and a bubble or jelly would wait for his ball in another place than his.
    /// </summary>
    int[] WithLearned(int[] deck) =>
        [.. deck.Zip(InventoryManager.GetAbilityStat(Abilities.ownAbilities, eShowStatType.ALL), static (brought, learned) => brought + learned)];

    protected void SetPlayerStat(eABILITY_TYPE stat, int value) => m_nPlayerStat[(int)stat] = value;

    public int GetPlayerStat(eABILITY_TYPE stat) => (m_nPlayerStatOverwrite ?? m_nPlayerStat)[(int)stat];

    /// <summary>For the rest of the round.</summary>
    public void SetPlayerStateOverwrite(short power, short impact, short control, short mental, short putt) =>
        m_nPlayerStatOverwrite = [power, control, impact, mental, putt];

    /// <summary>With everything that works on this shot.</summary>
    public int GetPlayerAbilityStat(eABILITY_TYPE stat) => m_nPlayerAbilityStat[(int)stat];

    /// <returns>Whether any has changed.</returns>
    bool RefreshAbilityStat()
    {
        bool changed = false;
        (int all, int tee) = (Bonus(eABILITY_EFFECT.ALLSTAT), GetTeeBuff() * PointsPerMetre);
        for (eABILITY_TYPE stat = eABILITY_TYPE.POWER; stat < eABILITY_TYPE.MAX; stat++)
        {
            int value = GetPlayerStat(stat) + all + Bonus(AbilityStats.EffectOn(stat)) + (stat is eABILITY_TYPE.CONTROL or eABILITY_TYPE.IMPACT ? tee : 0);
            changed |= m_nPlayerAbilityStat[(int)stat] != value;
            m_nPlayerAbilityStat[(int)stat] = value;
        }
        return changed;
    }

    int Bonus(eABILITY_EFFECT effect) => (int)(MathF.Max(GetAbility(effect), 0f) * CharacterStats.Point);

    void ShowAbilities()
    {
        Hud?.UiStat?.Refresh(mCharType, m_nPlayerAbilityStat, Abilities.m_sPowerGapDatas);
        Hud?.UiAbility?.Refresh(this);
    }

    /// <summary>Lets the gauge follow the stats, the lie and the aim.</summary>
    /// <param name="impactcontrolonly">Only what depends on the aim.</param>
    public void SetStatInvokeAbility(bool impactcontrolonly)
    {
        bool changed = RefreshAbilityStat();
        if (changed) Abilities.ComparePower();
        if (!m_bMain) return;
        if (changed || !impactcontrolonly) ShowAbilities();
        CGauge gauge = CGauge.Instance;
        if (!impactcontrolonly) gauge.SetGaugeTerrainType();
        gauge.SetImpactZoneTime();
        gauge.SetControlZone();
        if (impactcontrolonly) return;
        gauge.SetMiniPuttingGuideRatio();
        Hud?.UiShotButton?.ShowLie(this);
    }
}
