using System.Numerics;

namespace Plumefrolic;

/// <content>The skills chosen for the next shot: one that shapes it, and one of the special ones found on the course.</content>
public partial class CPlayer
{
    /// <summary>By kind; <see cref="SKILL.COUNT"/> for none.</summary>
    readonly SKILL[] m_eCurSkills = [SKILL.COUNT, SKILL.COUNT];

    /// <summary>What the golfer's abilities allow besides plain shots.</summary>
    readonly List<SKILL> m_sNormalSkillList = [];

    public SKILL GetCurSkill(SKILLTYPE skilltype) => m_eCurSkills[(int)skilltype];

    public CSkill? GetCurSkillInfo(SKILLTYPE skilltype) => CSkillData.Instance.GetSkill(GetCurSkill(skilltype));

    public IReadOnlyList<SKILL> GetNormalSkillList() => m_sNormalSkillList;

    public bool IsSkillUse() => IsSkillTypeUse(SKILLTYPE.NORMAL) || IsSkillTypeUse(SKILLTYPE.SPECIAL);

    public bool IsSkillUse(SKILL skill) => skill != SKILL.COUNT && Array.IndexOf(m_eCurSkills, skill) >= 0;

    /// <summary>Whether the chosen special skill leaves the wind no say.</summary>
    public bool DefiesWind => GetCurSkillInfo(SKILLTYPE.SPECIAL) is { m_fWindEffect: 0f };

    public bool IsSkillTypeUse(SKILLTYPE skilltype) => GetCurSkill(skilltype) != SKILL.COUNT;

    /// <summary>Special skills must have been found; the others come with the golfer. Practice allows all.</summary>
    public bool IsSkillAblePlayer(SKILL skill)
    {
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE) return true;
        if (CSkillData.Instance.GetSkill(skill) is not { m_eSkillType: SKILLTYPE.NORMAL })
            return GetNetPlayer()?.mRoundingRecords.mSpecialSkills.Contains(skill) == true;
        if (!m_bMyPlayer || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is not { } only) return m_sNormalSkillList.Contains(skill);
        return only.ruleInfoIndex.Contains((int)skill)
            || skill == SKILL.HIGHSHOT && GetAbility(eABILITY_EFFECT.HIGHSHOTENABLE) > 0f && m_sNormalSkillList.Contains(skill);
    }

    public bool IsSkillAbleTerrain(SKILL skill) => IsSkillAbleTerrain(skill, m_bIsTShot ? eTERRAIN_TYPE.TSHOT : m_eBallTerrainType) && HasClubFor(skill);

    /// <summary>Some shapes work on some lies only. Where the golfer putts from the fringe none does.</summary>
    public bool IsSkillAbleTerrain(SKILL skill, eTERRAIN_TYPE ttype)
    {
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return false;
        if (CTerrain.GetTerrainGroupByTerrainType(ttype) == TERRAINGROUP.TG_EDGE && GetAbility(eABILITY_EFFECT.USEPUTTER) > 0f) return false;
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

    /// <summary>Whether the lie allows a club that suits the skill, and the chosen one of the other kind: there is no drawing a wedge out of the sand.</summary>
    bool HasClubFor(SKILL skill)
    {
        SKILL other = GetCurSkill(CSkillData.Instance.GetSkill(skill)?.m_eSkillType == SKILLTYPE.NORMAL ? SKILLTYPE.SPECIAL : SKILLTYPE.NORMAL);
        bool anyLie = skill == SKILL.TROUBLEMASTER || other == SKILL.TROUBLEMASTER;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_1W; club < eCLUB_TYPE.CT_MAX; club++)
            if (IsSkillAbleClub(skill, club) && (other == SKILL.COUNT || IsSkillAbleClub(other, club)) && DoesLieAllow(club, anyLie)) return true;
        return false;
    }

    /// <summary>Whether the chosen skills leave this club in the bag.</summary>
    bool DoSkillsAllow(eCLUB_TYPE club)
    {
        foreach (SKILL skill in m_eCurSkills)
            if (skill != SKILL.COUNT && !IsSkillAbleClub(skill, club)) return false;
        return true;
    }

    /// <summary>Chooses a skill; another one of its kind gives way.</summary>
    /// <param name="observeshot">Somebody else's choice, which needn't be checked here.</param>
    /// <param name="skilluseability">The shot is aimed already: its aim, club and reach stay.</param>
    public void SetSkill(SKILL skill, bool observeshot, bool skilluseability = false)
    {
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return;
        if (!observeshot && (!IsSkillAblePlayer(skill) || !IsSkillAbleTerrain(skill) || IsSkillUse(skill))) return;
        Choose(info.m_eSkillType, skill, skilluseability);
        if (!m_bMain || info.m_eSkillType != SKILLTYPE.SPECIAL) return;
        TellHelpOf(INVOKEABILITYTYPE.USESKILL);
        PlaySE(skill switch
        {
            SKILL.TORNADO => "SE_Skill_TornadoShot",
            SKILL.TROUBLEMASTER => "SE_Skill_TroubleMaster",
            SKILL.BLACKHOLE => "SE_Skill_BlackHole",
            _ => "SE_Skill_use",
        });
        ShowCalled(skill);
        if (HappensAtCup(skill)) ShowHole();
    }

    public static bool HappensAtCup(SKILL skill) => skill is SKILL.TORNADO or SKILL.BLACKHOLE;

    /// <summary>Its light and its hum, which last until the ball is played. Others hum when the ball flies.</summary>
    void ShowCalled(SKILL skill)
    {
        ShowCast(skill);
        StopSkillLoopSound();
        if (HappensAtCup(skill)) PlaySkillLoopSound();
    }

    void ShowCast(SKILL skill)
    {
        EndCast();
        float scale = skill switch
        {
            SKILL.TORNADO => 1f + GetBallAbility(eABILITY_EFFECT.TORNADORADIUS) * 0.01f,
            SKILL.BLACKHOLE => SkillSetting.Instance.BLACKHOLE_SCALE * (1f + GetBallAbility(eABILITY_EFFECT.BLACKHOLERADIUS) * 0.01f),
            _ => 1f,
        };
        EffectTriggerSkillCast.Instance?.PlayCastCommonEffect();
        EffectTriggerSkillCast.Instance?.PlayCastEffect(skill, mCharType, scale);
    }

    static void EndCast() => EffectDirector.Instance?.ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER.SKILL_CAST);

    /// <summary>The map stays open if the skill is called off.</summary>
    void ShowHole()
    {
        CameraManager eye = Eye;
        if (!eye.IsQuarterViewCam)
        {
            eye.ChangeState(nameof(QuarterViewCamera));
            if (PlayerState == PLAYERSTATE.PS_AIM) Tell(PLAYERACTION.QUARTERVIEW);
        }
        (eye.CurrentCam as QuarterViewCamera)?.SetCameraAtHole();
    }

    public void CancelSkill(SKILL cancelskill)
    {
        if (!IsSkillUse(cancelskill) || isShapeForced && cancelskill is >= SKILL.DRAWSHOT and <= SKILL.LOWSHOT) return;
        SKILLTYPE type = GetCurSkill(SKILLTYPE.NORMAL) == cancelskill ? SKILLTYPE.NORMAL : SKILLTYPE.SPECIAL;
        Choose(type, SKILL.COUNT);
        if (!m_bMain || type != SKILLTYPE.SPECIAL) return;
        EndCast();
        StopSkillLoopSound();
    }

    public void ResetSkill()
    {
        Array.Fill(m_eCurSkills, SKILL.COUNT);
        if (!m_bMain) return;
        EndCast();
        StopSkillLoopSound();
    }

    /// <summary>Shows what another golfer plays with. The call was heard when he chose it.</summary>
    public void SetObserveSkill(SKILL normalskill, SKILL specialskill)
    {
        ResetSkill();
        foreach (SKILL skill in (ReadOnlySpan<SKILL>)[normalskill, specialskill])
        {
            if (skill is SKILL.NONE or SKILL.COUNT || CSkillData.Instance.GetSkill(skill) is not { } info) continue;
            Choose(info.m_eSkillType, skill);
            if (m_bMain && info.m_eSkillType == SKILLTYPE.SPECIAL) ShowCalled(skill);
        }
    }

    /// <param name="skill"><see cref="SKILL.COUNT"/> for none any more.</param>
    void Choose(SKILLTYPE type, SKILL skill, bool keepsAim = false)
    {
        if (m_bMain) Eye.CurrentCam?.FinishObserved();
        bool ledToCup = type == SKILLTYPE.SPECIAL && m_bIsTShot && LeadsToCup;
        (float usual, float aimed) = (UsualLength, AimLength);
        m_eCurSkills[(int)type] = skill;
        if (skill == SKILL.COUNT && GetCurSkill(SKILLTYPE.NORMAL) is not SKILL.COUNT and var shape && !HasClubFor(shape))
            m_eCurSkills[(int)SKILLTYPE.NORMAL] = SKILL.COUNT;
        FollowSkills(changed: type, keepsAim);
        if (!m_bMain || keepsAim || type == SKILLTYPE.SPECIAL && LeadsToCup) return;
        if (ledToCup) TakeAim(UsualAim); // without the skill before, there may be trouble around that cup
        else if (MathF.Abs(aimed - usual) <= SameLength && UsualLength != usual) AimAhead(UsualLength); // some caddies make golfers stronger with a skill
    }

    /// <summary>Club, reach, aim and gauge take the new choice.</summary>
    void FollowSkills(SKILLTYPE changed, bool keepsAim = false)
    {
        SetPlayerStat();
        if (!keepsAim) SetClubDist();
        if (!DoSkillsAllow(m_eClubType)) SetClub(NearestAllowedClub());
        if (!m_bMain) return;
        SetPlayerWind();
        if (changed == SKILLTYPE.SPECIAL && !keepsAim && LeadsToCup) AimAtCup();
        else if (!keepsAim) AimAtSamePlace();
        SetStatInvokeAbility(impactcontrolonly: false);
        CSimBall.Instance?.StopSimulation();
        ShowPuttingGrid();
        ShowChoices();
    }

    /// <summary>
    /// Whether the choice of a special skill asks for another aim: only if the cup is within reach. From the tee the aim lies where the hole has room for a
    /// ball, and only what works at the cup leads elsewhere.
    /// </summary>
    bool LeadsToCup => GetLongestReach() >= m_fHoleDistXZ
        && (!m_bIsTShot || GetCurSkill(SKILLTYPE.SPECIAL) is SKILL.TORNADO or SKILL.BLACKHOLE or SKILL.BURSTBACKSPIN);

    /// <summary>In the direction that the player has chosen, but for one along a fairway that bends away from the cup.</summary>
    void AimAtCup()
    {
        Vector3 cup = Terrain.GetHolePos();
        ownClub = null;
        SetClub(ChooseProperClub(cup));
        if (Target.Instance is { } target)
        {
            Vector3 way = Towards(target.GetFullDistPosition());
            bool isAlongFairway = m_bIsTShot && Vector3.Dot(way, Towards(UsualAim)) > Vector3.Dot(way, Towards(cup));
            target.SetPosition(isAlongFairway ? cup : target.GetFullDistPosition(), refreshPlayerDirection: !Room.IsObserverMode, resetPin: true, forwardOnly: false);
        }
        SetTargetPinAtHole();

        Vector3 Towards(Vector3 place) => BallMaths.UnitXZ(place - m_sBallSourcePosition);
    }

    /// <summary>The clubs reach farther now, or less far, or others may be played: the same place takes another share of one, or another one.</summary>
    void AimAtSamePlace()
    {
        if (Target.Instance is not { } target) return;
        if (ClubFor(target.Meant) is var club && club != m_eClubType) SetClub(club);
        target.SetPosition(target.Meant, refreshPlayerDirection: !Room.IsObserverMode, resetPin: false, forwardOnly: false);
    }

    eCLUB_TYPE NearestAllowedClub()
    {
        eCLUB_TYPE nearest = m_eClubType;
        int least = int.MaxValue;
        for (eCLUB_TYPE club = eCLUB_TYPE.CT_1W; club < eCLUB_TYPE.CT_MAX; club++)
        {
            int away = Math.Abs(club - m_eClubType);
            if (away < least && IsAbleClub(club)) (nearest, least) = (club, away);
        }
        return nearest;
    }

    /// <summary>The thing that waits for the ball is shown before the swing.</summary>
    public bool IsUseObjectAppearDirection() => GetCurSkill(SKILLTYPE.SPECIAL) is SKILL.BUBBLESHOT or SKILL.JELLYSHOT or SKILL.WORMHOLE;
}
