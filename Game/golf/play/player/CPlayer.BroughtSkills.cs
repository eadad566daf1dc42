namespace Plumefrolic;

/// <content>Special skills that abilities provide at the start of a turn or by a press of the gauge, without being found.</content>
public partial class CPlayer
{
    /// <summary>Whether the current special skill was triggered by the press.</summary>
    public bool IsSkillFromPress => Swing.m_sImpactAbilityList.Exists(static ability => ability.IsSpecialSkillUseAbility);

    /// <summary>Plays a special skill with the shot that was just aimed, keeping its aim, its club and the skills in stock.</summary>
    internal bool UseSkillAtPress(AbilityData ability)
    {
        SKILL skill = ability.m_eGetSkill;
        if (!FoundSkills.HasRoomForSkill || IsSkillTypeUse(SKILLTYPE.SPECIAL) || !IsSkillAbleTerrain(skill)) return false;
        if (SkillLimits.GetRefusalKey(this, skill) is not null) return false;
        FinishObservedMove();
        ApplyAddress(Address.With(SKILLTYPE.SPECIAL, skill) with { IsPressed = true });
        AnnounceSkill(skill);
        return true;
    }
}
