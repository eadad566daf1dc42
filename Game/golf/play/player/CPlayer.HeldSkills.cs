namespace Plumefrolic;

/// <content>The special skills that the golfer has found but not used yet.</content>
public partial class CPlayer
{
    public FoundSkills FoundSkills => field ??= new FoundSkills(this);

    /// <summary>Puts a special skill into a free slot, or replaces the oldest one. A black hole in stock is never replaced.</summary>
    /// <param name="thishole">Whether it was found on the current hole.</param>
    /// <returns>The slot, or -1 if there was no room.</returns>
    public int GetSpecialSkill(SKILL skill, bool thishole) => FoundSkills.GetSpecialSkill(skill, thishole);

    string m_sCurSkillLoopSound = "";

    public IReadOnlyDictionary<SKILL, float> GetSpecialSkillRateUpDic() => Abilities.m_sSpecialSkillRateUpDic;

    public void PlaySkillLoopSound()
    {
        StopSkillLoopSound();
        m_sCurSkillLoopSound = GetCurSkill(SKILLTYPE.SPECIAL) switch
        {
            SKILL.BLACKHOLE => "SE_Skill_BlackHole_02",
            SKILL.WINDBREAKER => "SE_Skill_WindBreaker_02",
            SKILL.ROCKETSHOT => "SE_Skill_Rocket_Shot_whoosh",
            SKILL.TORNADO => "SE_Skill_TornadoShot_02",
            _ => "",
        };
        if (m_sCurSkillLoopSound.Length > 0) SoundManager.Instance?.PlayGameSELoop(m_sCurSkillLoopSound, 1f);
    }

    public void StopSkillLoopSound()
    {
        if (m_sCurSkillLoopSound.Length > 0) SoundManager.Instance?.StopGameSELoop(m_sCurSkillLoopSound, 0.2f);
        m_sCurSkillLoopSound = "";
    }
}
