namespace Q4.effect;

/// <summary>Plays the effects when a special skill is chosen and when the golfer casts it.</summary>
public sealed class EffectTriggerSkillCast : EffectTrigger<EffectTriggerSkillCast>
{
    public void PlayCastCommonEffect() => Play("SKILLCOMMON");

    /// <summary>A golfer may have its own effect for a skill.</summary>
    public void PlayCastEffect(SKILL skill, eCHAR_TYPE charType, float skillScale)
    {
        SceneObject? makers = Find($"{skill}/{charType}") ?? Find($"{skill}");
        Director.Fire(makers, TYPE_ROOT_EFFECTMAKER.SKILL_CAST, scale: skillScale);
    }

    public void PlayCastDirectionEffect(eCHAR_TYPE charType) => Play(charType + "_SKILLSWING");

    void Play(string path) => Director.Fire(Find(path), TYPE_ROOT_EFFECTMAKER.SKILL_CAST);
}
