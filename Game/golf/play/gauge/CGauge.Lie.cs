namespace Plumefrolic;

/// <content>The effect of the ball's lie on the gauge: the distance for each zone, and the speed of the cursor.</content>
public sealed partial class CGauge
{
    /// <summary>The limit for slowing down, so that the cursor never stands still.</summary>
    const float MaxSlowdown = 0.9f;

    readonly CCourseShot m_sGaugeCourseShot = new();
    eTERRAIN_TYPE m_eGaugeTerrainType;

    public eTERRAIN_TYPE GetGaugeTerrainType() => m_eGaugeTerrainType;

    public float GetMaxDistPercent(eIMPACT_ZONE zone) => m_sGaugeCourseShot.fDicFlyShotMax.GetValueOrDefault(zone);

    public float GetMinDistPercent(eIMPACT_ZONE zone) => m_sGaugeCourseShot.fDicFlyShotMin.GetValueOrDefault(zone);

    /// <summary>Mental strength and abilities reduce the penalty of a bad lie.</summary>
    public static GaugeLie GetGaugeCourseShot(CPlayer golfer)
    {
        float mentalBonus = GetMentalPenaltyReduceFactor(GetMentalStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.MENTAL)) * 100f);
        eTERRAIN_TYPE lie = GetEffectiveLie(golfer);
        (float high, float low) = lie switch
        {
            eTERRAIN_TYPE.SEMIROUGH or eTERRAIN_TYPE.HEAVYROUGH =>
                GetPenaltyReduction(eABILITY_EFFECT.ROUGHPENALTY, eABILITY_EFFECT.ROUGHSCALEPENALTY),
            eTERRAIN_TYPE.BUNKER or eTERRAIN_TYPE.BUNKEREGG =>
                GetPenaltyReduction(eABILITY_EFFECT.BUNKERPENALTY, eABILITY_EFFECT.BUNKERSCALEPENALTY),
            _ => (mentalBonus, mentalBonus),
        };
        float speed = golfer.m_eBallTerrainGroup == TERRAINGROUP.TG_FAIRWAY ? mentalBonus : mentalBonus + GetGroundSlowdown(golfer);
        return new GaugeLie(lie, MathF.Min(high, 1f), MathF.Min(low, 1f), MathF.Min(speed, 1f));

        (float High, float Low) GetPenaltyReduction(eABILITY_EFFECT penalty, eABILITY_EFFECT scale) =>
            (mentalBonus + golfer.GetAbilityFraction(penalty),
                mentalBonus + golfer.GetAbilityFraction(penalty) + golfer.GetAbilityFraction(scale));
    }

    /// <summary>Skills for bad lies have their own rows in COURSESHOT_TABLE.</summary>
    static eTERRAIN_TYPE GetEffectiveLie(CPlayer golfer)
    {
        eTERRAIN_TYPE lie = golfer.IsTShot() ? eTERRAIN_TYPE.TSHOT
            : golfer.m_eBallTerrainGroup == TERRAINGROUP.TG_BUNKER && golfer.GetBallExtraState() == BALLEXTRASTATE.BES_BUNKEREGG
                ? eTERRAIN_TYPE.BUNKEREGG
            : CTerrain.GetTerrainTypeByTerrainGroup(golfer.m_eBallTerrainGroup);
        if (golfer.IsSkillUse(SKILL.TROUBLEMASTER)) return eTERRAIN_TYPE.TROUBLEMASTER_SKILL;
        return lie switch
        {
            eTERRAIN_TYPE.HEAVYROUGH when golfer.IsSkillUse(SKILL.ROUGHSHOT) => eTERRAIN_TYPE.HEAVYROUGH_SKILL,
            eTERRAIN_TYPE.SEMIROUGH when golfer.IsSkillUse(SKILL.ROUGHSHOT) => eTERRAIN_TYPE.SEMIROUGH_SKILL,
            eTERRAIN_TYPE.BUNKEREGG when golfer.IsSkillUse(SKILL.BUNKERSHOT) => eTERRAIN_TYPE.BUNKEREGG_SKILL,
            eTERRAIN_TYPE.BUNKER when golfer.IsSkillUse(SKILL.BUNKERSHOT) => eTERRAIN_TYPE.BUNKER_SKILL,
            _ => lie,
        };
    }

    /// <summary>By how much abilities slow down the cursor on this type of ground.</summary>
    static float GetGroundSlowdown(CPlayer golfer) => golfer.m_eBallTerrainGroup switch
    {
        TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => golfer.GetAbilityFraction(eABILITY_EFFECT.ROUGHSPEED),
        TERRAINGROUP.TG_BUNKER => golfer.GetAbilityFraction(eABILITY_EFFECT.BUNKERSPEED),
        TERRAINGROUP.TG_FAIRWAY => golfer.GetAbilityFraction(eABILITY_EFFECT.FAIRWAYSPEED),
        _ => 0f,
    };

    public void SetGaugeTerrainType()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        GaugeLie lie = GetGaugeCourseShot(golfer);
        m_eGaugeTerrainType = lie.Type;
        CCourseShotData rows = CCourseShotData.Instance;
        m_sGaugeCourseShot.Lerp(rows.GetCourseShotAtTerrainType(lie.Type), rows.GetCourseShotAtTerrainType(eTERRAIN_TYPE.FAIRWAY),
            lie.High, lie.Low, lie.Speed);
        m_sGaugeCourseShot.fGaugeCursorSpeed *= 1f
            - MathF.Min(golfer.GetAbilityFraction(eABILITY_EFFECT.BARSPEED) + GetGroundSlowdown(golfer), MaxSlowdown);
        m_sGaugeCourseShot.fGaugeNiceShotBasic *= 1f + golfer.m_eBallTerrainGroup switch
        {
            // some gear has a negative value in the rough
            TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => golfer.GetAbility(eABILITY_EFFECT.ROUGHSHOTZONE) * 0.01f,
            TERRAINGROUP.TG_BUNKER => golfer.GetAbilityFraction(eABILITY_EFFECT.BUNKERSHOTZONE),
            _ => 0f,
        };
    }
}
