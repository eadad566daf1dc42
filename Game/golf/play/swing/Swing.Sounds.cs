/*
 * Chooses and plays what is heard and seen around a swing, depending on the club, the lie, the
 * impact zone and the skill. PlaySwingSounds takes the time step of an update, plays the upswing
 * sound at once and the whoosh shortly before the impact. PlayShotSound and PlayShotEffect cover
 * the strike itself, and PlaySwingVoice the golfer's comment. A flag and two counters prevent
 * repeats; the counters are compared with finishedSwings, so that each swing of a staged series
 * gets its own sounds.
 */
namespace Plumefrolic;

/// <content>The sounds of a swing, and the flying turf. Each sound plays once per swing.</content>
public sealed partial class Swing
{
    /// <summary>Seconds until the loudest moment of the club's whoosh, which must match the impact.</summary>
    const float WhooshLead = 0.1f;

    bool m_bUpSwingSoundPlayed;

    /// <summary>The number of staged swings whose whoosh and impact have been played.</summary>
    int whooshCount, impactCount;

    void PlaySwingSounds(float runtime)
    {
        PlayUpSwingSound();
        // Subtracting the time step starts the whoosh an update early rather than late. With an
        // impact at 1 s and steps of 0.02 s, it is due after 0.88 s, less ImpactLead.
        if (m_fSwingTime > GetImpactTime() - runtime - ImpactLead - WhooshLead) PlayDownSwingSound();
    }

    void PlayUpSwingSound()
    {
        if (m_bUpSwingSoundPlayed) return;
        m_bUpSwingSoundPlayed = true;
        // A skill cast already contains the upswing, so the club's sound is left out.
        if (golfer.m_eClubGroup <= eCLUB_GROUP.CG_IRON && !golfer.IsUseSkillCastDirection()) CPlayer.PlaySE("SE_Club_Swing_back");
        if (golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT && !golfer.IsPutting()) CPlayer.PlaySE("SE_Club_Impact_P_FX");
    }

    void PlayDownSwingSound()
    {
        if (whooshCount > finishedSwings) return;
        // Set before the sound is chosen, so that the early return and the silent clubs count as
        // played too.
        whooshCount = finishedSwings + 1;
        if (m_eShotDirection == SHOTDIRECTION.SD_STOPCAMERA)
        {
            CPlayer.PlaySE("SE_Club_Impact_slowmotion");
            return;
        }
        // Wedges and putters make no whoosh.
        string? club = golfer.m_eClubGroup switch { <= eCLUB_GROUP.CG_WOODS => "Driver", eCLUB_GROUP.CG_IRON => "Iron", _ => null };
        if (club is not null) CPlayer.PlaySE($"SE_Club_Swing{club}0{RandomSource.Shared.Range(1, 3)}");
    }

    void PlayShotSound(eIMPACT_ZONE zone)
    {
        if (impactCount > finishedSwings) return;
        impactCount = finishedSwings + 1;
        // The order sets the priority: a rocket shot replaces the other sounds, and a bunker
        // replaces that of the club.
        if (golfer.IsSkillUse(SKILL.ROCKETSHOT))
        {
            CPlayer.PlaySE("SE_Skill_Rocket_Shot");
            return;
        }
        if (golfer.m_eBallTerrainGroup == TERRAINGROUP.TG_BUNKER)
        {
            CPlayer.PlaySE("SE_Play_BunkerFX");
            return;
        }
        CPlayer.PlaySE(HasTapInSound ? "SE_Club_Impact_Foot" : GetImpactSound(golfer.m_eClubGroup, zone));
        if (golfer.IsSkillUse(SKILL.WINDBREAKER))
        {
            // The loop takes the place of the rough and whoosh sounds below, but is heard together
            // with the impact.
            golfer.PlaySkillLoopSound();
            return;
        }
        if (golfer.m_eBallTerrainGroup is TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH) CPlayer.PlaySE("SE_Play_RoughFX");
        else if (zone <= eIMPACT_ZONE.GOOD && golfer.m_eClubGroup <= eCLUB_GROUP.CG_IRON)
            CPlayer.PlaySE($"SE_Club_Impact_Whoosh0{RandomSource.Shared.Range(1, 4)}");
    }

    /// <summary>Conceded putts are tapped in casually, except by golfers who take even these seriously.</summary>
    bool HasTapInSound => golfer.IsAutoPutting() && golfer.mCharType is not (eCHAR_TYPE.D03 or eCHAR_TYPE.D04);

    static string GetImpactSound(eCLUB_GROUP group, eIMPACT_ZONE zone)
    {
        // The order matters: a missed putt still sounds like a putt, whereas a missed wedge shot
        // sounds like a miss.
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
        if (golfer.IsPutting()) return;
        INGAMEEFFECT effect = golfer.m_eBallTerrainGroup switch
        {
            TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => INGAMEEFFECT.IGE_BALLSHOT_ROUGH,
            TERRAINGROUP.TG_FAIRWAY => INGAMEEFFECT.IGE_BALLSHOT_FAIRWAY,
            TERRAINGROUP.TG_BUNKER => INGAMEEFFECT.IGE_BALLSHOT_BUNKER,
            _ => INGAMEEFFECT.IGE_COUNT,
        };
        // IGE_COUNT stands for no effect, on terrain without flying turf or sand.
        if (effect != INGAMEEFFECT.IGE_COUNT) CEffectManager.Instance?.Play(effect);
        if (golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLSHOT_PERFECTSHOT);
        else if (golfer.GetImpactZone() == eIMPACT_ZONE.NICE) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLSHOT_NICESHOT);
        // If both kinds of skill are in use, the special one decides.
        if (golfer.IsSkillUse() && golfer.GetCurSkillInfo(golfer.IsSkillTypeUse(SKILLTYPE.SPECIAL)
            ? SKILLTYPE.SPECIAL : SKILLTYPE.NORMAL) is { m_eSkillCategory: SKILLCATEGORY.SHORT })
            CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL3);
    }

    /// <summary>Plays the golfer's comment on the swing. After a perfect one, the finish has its own.</summary>
    public void PlaySwingVoice()
    {
        // The last two conditions belong together: a perfect finish silences this comment only if
        // the swing isn't staged.
        if (m_bShotTimeJump || golfer.IsPutting() || m_eShotDirection == SHOTDIRECTION.SD_NONE
            && m_eAfterSwingAnimation == PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT) return;
        golfer.PlayAnimationVoice(m_eShotDirection switch
        {
            SHOTDIRECTION.SD_TRIPLESWING => PLAYERANIMATION.PA_DRIVER_SWING_PERFECT02,
            SHOTDIRECTION.SD_STOPCAMERA => PLAYERANIMATION.PA_DRIVER_SWING_PERFECT,
            _ => golfer.m_eClubGroup switch
            {
                eCLUB_GROUP.CG_IRON => PLAYERANIMATION.PA_IRON_SWING,
                eCLUB_GROUP.CG_WEDGE => PLAYERANIMATION.PA_WEDGE_SWING,
                _ => PLAYERANIMATION.PA_DRIVER_SWING,
            },
        }, -1f);
    }
}
