namespace Plumefrolic;

/// <content>
/// Special skills that nobody has to find: abilities bring them along, at the begin of a turn or by a press of the gauge.
/// </content>
public partial class CPlayer
{
    /// <summary>The press has brought the special skill that is played.</summary>
    public bool BringsSkill => Swing.m_sImpactAbilityList.Exists(static ability => ability.IsSpecialSkillUseAbility);

    /// <summary>
    /// Plays a special skill with the shot that has just been aimed. Its aim and club stay, and so does what the golfer holds.
    /// </summary>
    internal bool UseSkillAtPress(AbilityData ability)
    {
        SKILL skill = ability.m_eGetSkill;
        if (!Found.HasRoomForSkill || IsSkillTypeUse(SKILLTYPE.SPECIAL) || !IsSkillAbleTerrain(skill)) return false;
        if (SkillLimits.Refusal(this, skill) is not null) return false;
        FinishObserved();
        Take(Address.With(SKILLTYPE.SPECIAL, skill) with { IsPressed = true });
        AnnounceCall(skill);
        return true;
    }
}
