/*
 * Plays the sounds of the backswing, the downswing and the strike, and shows the visual effects of
 * the strike. Each of the three sound methods has its own flag and ignores further calls while it
 * is set; nothing here clears it. The sound then follows from club group, lie, impact zone and
 * skill. PlayShotEffect has no such flag, so calling it twice shows its effects twice.
 */
namespace Plumefrolic;

/// <content>What a swing sounds like. Each of its sounds plays once a shot.</content>
public partial class CPlayer
{
    /// <summary>The club's whoosh is loudest after so many seconds: then it must meet the ball.</summary>
    const float WhooshLead = 0.1f;

    bool m_bUpSwingSoundPlayed;
    bool m_bDownSwingSoundPlayed;
    bool m_bShotSoundPlayed;

    static void PlaySE(string name) => SoundManager.Instance?.PlayGameSE(name, 1f);

    void PlayUpSwingSound()
    {
        if (m_bUpSwingSoundPlayed) return;
        // Set before any sound is chosen, so a silent backswing, or one without a SoundManager,
        // isn't tried again.
        m_bUpSwingSoundPlayed = true;
        if (m_eClubGroup <= eCLUB_GROUP.CG_IRON && !IsUseSkillCastDirection()) PlaySE("SE_Club_Swing_back");
        if (GetImpactZone() == eIMPACT_ZONE.PERFECT && !IsPutting()) PlaySE("SE_Club_Impact_P_FX");
    }

    void PlayDownSwingSound()
    {
        if (m_bDownSwingSoundPlayed) return;
        m_bDownSwingSoundPlayed = true;
        if (m_eShotDirection == SHOTDIRECTION.SD_STOPCAMERA)
        {
            PlaySE("SE_Club_Impact_slowmotion");
            return;
        }
        // Relies on the order of eCLUB_GROUP; groups other than woods and irons give null and stay
        // silent.
        string? club = m_eClubGroup switch { <= eCLUB_GROUP.CG_WOODS => "Driver", eCLUB_GROUP.CG_IRON => "Iron", _ => null };
        if (club is not null) PlaySE($"SE_Club_Swing{club}0{RandomSource.Shared.Range(1, 3)}");
    }

    void PlayShotSound(eIMPACT_ZONE zone)
    {
        if (m_bShotSoundPlayed) return;
        m_bShotSoundPlayed = true;
        // The order matters: a rocket shot from a bunker plays only the rocket sound, and neither
        // case reaches the club's impact sound.
        if (IsSkillUse(SKILL.ROCKETSHOT))
        {
            PlaySE("SE_Skill_Rocket_Shot");
            return;
        }
        if (m_eBallTerrainGroup == TERRAINGROUP.TG_BUNKER)
        {
            PlaySE("SE_Play_BunkerFX");
            return;
        }
        PlaySE(IsTappedIn ? "SE_Club_Impact_Foot" : ImpactSound(m_eClubGroup, zone));
        // The skill's loop comes on top of the impact sound, but replaces the rough or whoosh
        // sound below.
        if (IsSkillUse(SKILL.WINDBREAKER))
        {
            PlaySkillLoopSound();
            return;
        }
        if (m_eBallTerrainGroup is TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH) PlaySE("SE_Play_RoughFX");
        else if (zone <= eIMPACT_ZONE.GOOD && m_eClubGroup <= eCLUB_GROUP.CG_IRON) PlaySE($"SE_Club_Impact_Whoosh0{RandomSource.Shared.Range(1, 4)}");
    }

    /// <summary>Given putts are tapped in with whatever is at hand, but for those who take even these seriously.</summary>
    bool IsTappedIn => IsAutoPutting() && mCharType is not (eCHAR_TYPE.D03 or eCHAR_TYPE.D04);

    static string ImpactSound(eCLUB_GROUP group, eIMPACT_ZONE zone)
    {
        // Checked before the miss, so a missed putt still sounds like a putter, while a missed
        // wedge shot gives the miss sound. A PERFECT iron shot passes all three checks and gives
        // "SE_Club_Impact_P_Iron".
        if (group == eCLUB_GROUP.CG_PUTTER) return "SE_Club_Impact_Putter";
        if (zone == eIMPACT_ZONE.MISS) return "SE_Club_Impact_Miss";
        if (group == eCLUB_GROUP.CG_WEDGE) return "SE_Club_Impact_Wedge";
        string club = group == eCLUB_GROUP.CG_IRON ? "Iron" : "Driver";
        return zone switch
        {
            eIMPACT_ZONE.PERFECT => "SE_Club_Impact_P_" + club,
            <= eIMPACT_ZONE.GOOD => "SE_Club_Impact_N_" + club,
            _ => "SE_Club_Impact_" + club,
        };
    }

    void PlayShotEffect()
    {
        if (IsPutting()) return;
        INGAMEEFFECT effect = m_eBallTerrainGroup switch
        {
            TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => INGAMEEFFECT.IGE_BALLSHOT_ROUGH,
            TERRAINGROUP.TG_FAIRWAY => INGAMEEFFECT.IGE_BALLSHOT_FAIRWAY,
            TERRAINGROUP.TG_BUNKER => INGAMEEFFECT.IGE_BALLSHOT_BUNKER,
            _ => INGAMEEFFECT.IGE_COUNT,
        };
        // IGE_COUNT means that the lie has no effect of its own; those for impact zone and skill
        // can still follow.
        if (effect != INGAMEEFFECT.IGE_COUNT) CEffectManager.Instance?.Play(effect);
        if (GetImpactZone() == eIMPACT_ZONE.PERFECT) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLSHOT_PERFECTSHOT);
        else if (GetImpactZone() == eIMPACT_ZONE.NICE) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLSHOT_NICESHOT);
        // If a special skill is in use, only its category counts, even when a normal one is used
        // too.
        if (IsSkillUse() && GetCurSkillInfo(IsSkillTypeUse(SKILLTYPE.SPECIAL) ? SKILLTYPE.SPECIAL : SKILLTYPE.NORMAL) is { m_eSkillCategory: SKILLCATEGORY.SHORT })
            CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL3);
    }
}
