using System.Numerics;

namespace Plumefrolic;

/// <content>The fourteen clubs of the bag: which ones can be played, how far they reach, and which one suits a shot.</content>
public partial class CPlayer
{
    /// <summary>The tolerance in metres for a club's distance, because an aim at full distance is never exact.</summary>
    const float DistanceTolerance = 0.01f;

    readonly float[] m_fClubDist = new float[(int)eCLUB_TYPE.CT_MAX];

    static bool IsHaveClub(eCLUB_TYPE club) =>
        club is not (eCLUB_TYPE.CT_2W or eCLUB_TYPE.CT_3W or eCLUB_TYPE.CT_HB or eCLUB_TYPE.CT_MP or eCLUB_TYPE.CT_SP or eCLUB_TYPE.CT_MAX);

    public bool IsAbleClub(eCLUB_TYPE club) => DoSkillsAllow(club) && DoesLieAllow(club, ignoreLie: IsSkillUse(SKILL.TROUBLEMASTER));

    /// <param name="ignoreLie">Whether to ignore the lie, as if the ball were on the fairway.</param>
    bool DoesLieAllow(eCLUB_TYPE club, bool ignoreLie)
    {
        if (!IsHaveClub(club)) return false;
        eCLUB_GROUP group = CUtil.GetClubGroup(club);
        if (m_bIsTShot) return group != eCLUB_GROUP.CG_PUTTER;
        return m_eBallTerrainGroup switch
        {
            TERRAINGROUP.TG_GREEN => group == eCLUB_GROUP.CG_PUTTER,
            TERRAINGROUP.TG_EDGE when GetAbility(eABILITY_EFFECT.USEPUTTER) > 0f => group == eCLUB_GROUP.CG_PUTTER,
            TERRAINGROUP.TG_BUNKER when !ignoreLie => group == eCLUB_GROUP.CG_WEDGE,
            TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH when !ignoreLie => group is eCLUB_GROUP.CG_IRON or eCLUB_GROUP.CG_WEDGE,
            _ => group is not (eCLUB_GROUP.CG_DRIVER or eCLUB_GROUP.CG_PUTTER),
        };
    }

    public float GetClubPhysicalDist(eCLUB_TYPE club) => GetClubPhysicalDist(club, GetPlayerStat(eABILITY_TYPE.POWER));

    void SetClubDist()
    {
        for (int i = 0; i < m_fClubDist.Length; i++)
        {
            eCLUB_TYPE club = (eCLUB_TYPE)i;
            eCLUB_GROUP group = CUtil.GetClubGroup(club);
            float distance = GetClubPhysicalDist(club);
            m_fClubDist[i] = group == eCLUB_GROUP.CG_PUTTER ? distance : ApplySkills(distance) + GetAddedClubDist(group) + GetTeeBuff();
        }
    }

    float ApplySkills(float distance)
    {
        foreach (SKILL skill in (ReadOnlySpan<SKILL>)[Address.NormalSkill, Address.SpecialSkill])
            if (CSkillData.Instance.GetSkill(skill) is { } info)
                distance = CUtil.GetUnionAppliedValue(distance, info.m_eDistUnion, info.m_fDistValue);
        return distance;
    }

    /// <summary>The metres that abilities add. Bonuses for woods also apply to the driver.</summary>
    float GetAddedClubDist(eCLUB_GROUP group)
    {
        if (group == eCLUB_GROUP.CG_DRIVER) group = eCLUB_GROUP.CG_WOODS;
        return MathF.Max(Abilities.GetAbility(eABILITY_EFFECT.ALLSTAT, group), 0f)
            + MathF.Max(Abilities.GetAbility(eABILITY_EFFECT.POWER, group), 0f);
    }

    public float GetClubDist() => GetClubDist(m_eClubType);

    public float GetClubDist(eCLUB_TYPE club) => club < eCLUB_TYPE.CT_MAX ? m_fClubDist[(int)club] : 0f;

    bool CanReach(eCLUB_TYPE club, float distance) => GetClubDist(club) >= distance - DistanceTolerance;

    /// <summary>The distance of the shot with the current aim.</summary>
    public float GetHitDist() => GetClubDist() * CGauge.Instance.m_fPowerPercent * 0.01f;

    /// <summary>The shortest club that reaches the point, or else the one that comes closest.</summary>
    public eCLUB_TYPE ChooseProperClub(Vector3 targetpos)
    {
        float distance = CUtil.GetDistXZ(m_sBallSourcePosition, targetpos);
        eCLUB_TYPE longest = eCLUB_TYPE.CT_LP;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_LP; club >= eCLUB_TYPE.CT_1W; club--)
        {
            if (!IsAbleClub(club)) continue;
            if (CanReach(club, distance)) return club;
            if (longest == eCLUB_TYPE.CT_LP || GetClubDist(club) >= GetClubDist(longest)) longest = club;
        }
        return longest;
    }

    /// <returns>False if the lie doesn't allow this club.</returns>
    public bool SetClub(eCLUB_TYPE club)
    {
        if (!IsAbleClub(club)) return false;
        m_eClubType = club;
        m_eClubGroup = CUtil.GetClubGroup(club);
        HideAllClubs();
        RefreshClubHand(m_eClubGroup, lefthand: true);
        if (m_bMain && PlayerState != PLAYERSTATE.PS_INIT) PlayStandAnimation(crossfade: false);
        Feet.UpdateStance();
        if (!m_bMain) return true;
        RefreshOpacity();
        Hud?.RefreshClub(this);
        return true;
    }

    /// <summary>The next longer club that the lie allows.</summary>
    public bool SetClubUp() => ChangeClub(-1);

    /// <summary>The next shorter one.</summary>
    public bool SetClubDown() => ChangeClub(1);

    bool ChangeClub(int step)
    {
        if (PlayerState is not (PLAYERSTATE.PS_STANDBY or PLAYERSTATE.PS_AIM)) return false;
        for (eCLUB_TYPE club = m_eClubType + step; club is >= eCLUB_TYPE.CT_1W and <= eCLUB_TYPE.CT_LP; club += step)
        {
            if (!IsAbleClub(club) || !StaysOnCourse(club)) continue;
            ApplyAddress(Address with { Club = club, AimLength = AimLength.Cup });
            return true;
        }
        return false;
    }

    /// <summary>While the map is open, clubs that would carry the ball beyond the course are left out.</summary>
    bool StaysOnCourse(eCLUB_TYPE club) => !RoundCamera.IsQuarterViewCam || Target.Instance is not { } target
        || Terrain.IsTerrainExist(m_sBallSourcePosition
            + BallMaths.UnitXZ(target.GetFullDistPosition() - m_sBallSourcePosition) * GetClubDist(club));

    /// <summary>Shows the currently equipped wood, which a story may change during a round.</summary>
    public void SetPlayerClub() => LoadClub(Inventory.GetEquipResourceID(mCharType, ITEM_TYPE.WOOD),
        Inventory.GetEquipColorID(mCharType, ITEM_TYPE.WOOD));
}
