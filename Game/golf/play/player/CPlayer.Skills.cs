namespace Plumefrolic;

/// <content>The skills for the next shot: one that shapes it, and a special one found on the course.</content>
public partial class CPlayer
{
    public SKILL GetCurSkill(SKILLTYPE skilltype) => Address[skilltype];

    public CSkill? GetCurSkillInfo(SKILLTYPE skilltype) => CSkillData.Instance.GetSkill(GetCurSkill(skilltype));

    public IReadOnlyList<SKILL> GetNormalSkillList() => Abilities.m_sNormalSkillList;

    public bool IsSkillUse() => IsSkillTypeUse(SKILLTYPE.NORMAL) || IsSkillTypeUse(SKILLTYPE.SPECIAL);

    public bool IsSkillUse(SKILL skill) => skill != SKILL.COUNT && (Address.NormalSkill == skill || Address.SpecialSkill == skill);

    /// <summary>Whether the chosen special skill ignores the wind.</summary>
    public bool IgnoresWind => GetCurSkillInfo(SKILLTYPE.SPECIAL) is { m_fWindEffect: 0f };

    public bool IsSkillTypeUse(SKILLTYPE skilltype) => GetCurSkill(skilltype) != SKILL.COUNT;

    /// <summary>Special skills must be found first; the others belong to the golfer. Practice allows all.</summary>
    public bool IsSkillAblePlayer(SKILL skill)
    {
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE) return true;
        if (CSkillData.Instance.GetSkill(skill) is not { m_eSkillType: SKILLTYPE.NORMAL })
            return GetNetPlayer()?.mRoundingRecords.mSpecialSkills.Contains(skill) == true;
        if (!m_bMyPlayer || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is not { } rule)
            return Abilities.m_sNormalSkillList.Contains(skill);
        return rule.ruleInfoIndex.Contains((int)skill)
            || skill == SKILL.HIGHSHOT && GetAbility(eABILITY_EFFECT.HIGHSHOTENABLE) > 0f && Abilities.m_sNormalSkillList.Contains(skill);
    }

    public bool IsSkillAbleTerrain(SKILL skill) =>
        IsSkillAbleTerrain(skill, m_bIsTShot ? eTERRAIN_TYPE.TSHOT : m_eBallTerrainType) && HasClubFor(skill, GetOtherSkill(skill));

    /// <summary>Some shapes only work from certain lies, and none when the golfer putts from the fringe.</summary>
    public bool IsSkillAbleTerrain(SKILL skill, eTERRAIN_TYPE ttype)
    {
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return false;
        if (CTerrain.GetTerrainGroupByTerrainType(ttype) == TERRAINGROUP.TG_EDGE && GetAbility(eABILITY_EFFECT.USEPUTTER) > 0f)
            return false;
        return info.m_eAvailableTerrainType switch
        {
            SKILLTERRAINTYPE.ALL_TERRAIN => true,
            SKILLTERRAINTYPE.ROUGHBUNKERGREENDIS =>
                ttype is not (eTERRAIN_TYPE.SEMIROUGH or eTERRAIN_TYPE.HEAVYROUGH or eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.BUNKER),
            SKILLTERRAINTYPE.ROUGH => ttype is eTERRAIN_TYPE.SEMIROUGH or eTERRAIN_TYPE.HEAVYROUGH,
            SKILLTERRAINTYPE.BUNKER => ttype == eTERRAIN_TYPE.BUNKER,
            SKILLTERRAINTYPE.TSHOT => ttype is eTERRAIN_TYPE.TEEINGGROUND or eTERRAIN_TYPE.TSHOT,
            SKILLTERRAINTYPE.OUT_GREEN => ttype != eTERRAIN_TYPE.GREEN,
            _ => false,
        };
    }

    public static bool IsSkillAbleClub(SKILL skill, eCLUB_TYPE clubtype) =>
        CSkillData.Instance.GetSkill(skill) is { } info && clubtype >= info.m_eAvailableFirstClub && clubtype <= info.m_eAvailableLastClub;

    /// <summary>The chosen skill of the other kind.</summary>
    SKILL GetOtherSkill(SKILL skill) =>
        Address[CSkillData.Instance.GetSkill(skill)?.m_eSkillType == SKILLTYPE.NORMAL ? SKILLTYPE.SPECIAL : SKILLTYPE.NORMAL];

    /// <summary>Whether the lie allows a club that suits both skills.</summary>
    bool HasClubFor(SKILL skill, SKILL other)
    {
        bool ignoresLie = skill == SKILL.TROUBLEMASTER || other == SKILL.TROUBLEMASTER;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_1W; club < eCLUB_TYPE.CT_MAX; club++)
            if (IsSkillAbleClub(skill, club) && (other == SKILL.COUNT || IsSkillAbleClub(other, club)) && DoesLieAllow(club, ignoresLie))
                return true;
        return false;
    }

    /// <summary>Whether the chosen skills can be played with this club.</summary>
    bool DoSkillsAllow(eCLUB_TYPE club) => (Address.NormalSkill == SKILL.COUNT || IsSkillAbleClub(Address.NormalSkill, club))
        && (Address.SpecialSkill == SKILL.COUNT || IsSkillAbleClub(Address.SpecialSkill, club));

    /// <summary>Chooses a skill, replacing another of the same type.</summary>
    /// <param name="observeshot">Whether another player made the choice, which then isn't checked again.</param>
    public void SetSkill(SKILL skill, bool observeshot)
    {
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return;
        if (!observeshot && (!IsSkillAblePlayer(skill) || !IsSkillAbleTerrain(skill) || IsSkillUse(skill))) return;
        FinishObservedMove();
        ApplyAddress(Address.With(info.m_eSkillType, skill) with { IsPressed = false });
        if (info.m_eSkillType == SKILLTYPE.SPECIAL) AnnounceSkill(skill);
    }

    /// <summary>
    /// Announces a special skill that was just chosen: shows the abilities that it activates, and moves the map to where the skill works.
    /// </summary>
    void AnnounceSkill(SKILL skill)
    {
        if (!m_bMain) return;
        ShowActivatedAbilities(INVOKEABILITYTYPE.USESKILL);
        PlaySE(skill switch
        {
            SKILL.TORNADO => "SE_Skill_TornadoShot",
            SKILL.TROUBLEMASTER => "SE_Skill_TroubleMaster",
            SKILL.BLACKHOLE => "SE_Skill_BlackHole",
            _ => "SE_Skill_use",
        });
        if (WorksAtCup(skill)) ShowCupOnMap();
    }

    /// <summary>Completes the movement of the view to another player's aim.</summary>
    void FinishObservedMove()
    {
        if (m_bMain) RoundCamera.CurrentCam?.FinishObservedMove();
    }

    public static bool WorksAtCup(SKILL skill) => skill is SKILL.TORNADO or SKILL.BLACKHOLE;

    /// <summary>
    /// Shows the skill's light and plays its sound until the ball is played. Some skills only have a sound during the flight.
    /// </summary>
    void ShowActiveSkill(SKILL skill)
    {
        EffectDirector.Instance?.ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER.SKILL_CAST);
        StopSkillLoopSound();
        if (skill == SKILL.COUNT) return;
        if (WorksAtCup(skill)) PlaySkillLoopSound();
        float scale = skill switch
        {
            SKILL.TORNADO => 1f + GetBallAbility(eABILITY_EFFECT.TORNADORADIUS) * 0.01f,
            SKILL.BLACKHOLE => SkillTuning.BLACKHOLE_SCALE * (1f + GetBallAbility(eABILITY_EFFECT.BLACKHOLERADIUS) * 0.01f),
            _ => 1f,
        };
        EffectTriggerSkillCast.Instance?.PlayCastCommonEffect();
        EffectTriggerSkillCast.Instance?.PlayCastEffect(skill, mCharType, scale);
    }

    /// <summary>Opens the map at the cup. It stays open if the skill is cancelled.</summary>
    void ShowCupOnMap()
    {
        CameraManager cameraManager = RoundCamera;
        if (!cameraManager.IsQuarterViewCam)
        {
            cameraManager.ChangeState(nameof(QuarterViewCamera));
            if (PlayerState == PLAYERSTATE.PS_AIM) SendAction(PLAYERACTION.QUARTERVIEW);
        }
        (cameraManager.CurrentCam as QuarterViewCamera)?.SetCameraAtHole();
    }

    public void CancelSkill(SKILL cancelskill)
    {
        if (!IsSkillUse(cancelskill)) return;
        FinishObservedMove();
        if (Address.SpecialSkill == cancelskill)
        {
            Address newAddress = Address.With(SKILLTYPE.SPECIAL, SKILL.COUNT);
            ApplyAddress(HasClubFor(Address.NormalSkill, SKILL.COUNT) ? newAddress : newAddress with { NormalSkill = SKILL.COUNT });
        }
        else if (!Address.IsNormalSkillForced) ApplyAddress(Address.With(SKILLTYPE.NORMAL, SKILL.COUNT));
    }

    public void ResetSkill() => ApplyAddress(Address with { NormalSkill = SKILL.COUNT, SpecialSkill = SKILL.COUNT });

    /// <summary>Shows another golfer's choice.</summary>
    public void SetObserveSkill(SKILL normalskill, SKILL specialskill)
    {
        ApplyChoice(GetCurSkill(SKILLTYPE.NORMAL), normalskill);
        ApplyChoice(GetCurSkill(SKILLTYPE.SPECIAL), specialskill);
        void ApplyChoice(SKILL previous, SKILL chosen)
        {
            if (chosen == previous) return;
            if (chosen == SKILL.COUNT) CancelSkill(previous);
            else SetSkill(chosen, observeshot: true);
        }
    }

    /// <summary>Whether an object that waits for the ball is shown before the swing.</summary>
    public bool IsUseObjectAppearDirection() => GetCurSkill(SKILLTYPE.SPECIAL) is SKILL.BUBBLESHOT or SKILL.JELLYSHOT or SKILL.WORMHOLE;

    /// <summary>Whether the cast of a special skill is shown before the swing.</summary>
    public bool IsUseSkillCastDirection() => IsSkillTypeUse(SKILLTYPE.SPECIAL);
}
