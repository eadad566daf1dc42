namespace Plumefrolic;

/// <content>
/// The bonuses of gear, cards, clothes and caddie for a shot. Bonuses on stats are part of the stats; this class provides all others by
/// their effect.
/// </content>
public partial class CPlayer
{
    public GolferAbilities Abilities => field ??= new GolferAbilities(this);

    /// <summary>Collects the abilities from everything that the golfer has equipped.</summary>
    public void SetAbility() => Abilities.SetAbility();

    /// <summary>The sum of all active bonuses for an effect, usually in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => Abilities.GetAbility(effect, m_eClubGroup);

    /// <summary>The same for effects on the ball.</summary>
    public float GetBallAbility(eABILITY_EFFECT effect) => Abilities.GetBallAbility(effect);

    /// <summary>The same as a fraction from 0 to 1.</summary>
    public float GetAbilityFraction(eABILITY_EFFECT effect) => Math.Clamp(GetAbility(effect) * 0.01f, 0f, 1f);

    /// <summary>Shows the abilities that a choice has activated. If there are none, the list from the start of the turn stays.</summary>
    void ShowActivatedAbilities(INVOKEABILITYTYPE choice)
    {
        if (Abilities.GetInvokedAbilities(choice).Any()) Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(choice);
    }

    protected internal virtual int Par => Terrain.GetParNumber();

    /// <summary>False after a lost tee shot, although the golfer is on the tee again.</summary>
    protected internal virtual bool IsHoleStart => m_bIsTShot && GetHoleShotCount() == 1;

    protected internal virtual bool IsApplicable(AbilityData ability)
    {
        int course = GameEngine.m_tSceneName.Length >= 3 && int.TryParse(GameEngine.m_tSceneName.AsSpan(1, 2), out int number) ? number : 0;
        return !ability.IsClubAbility() // clan abilities are handled by the room
            && !SpecialRules.IsBanAbility(ability)
            && (ability.m_eMode == SETITEM_GAMEMODE.ALL || ability.m_eMode == Room.GetSetItemGameMode())
            && (course == 0 || ability.m_eCourse == COURSE.MAX || (int)ability.m_eCourse == course)
            && (ability.m_eCharType == eCHAR_TYPE.NONE || ability.m_eCharType == mCharType);
    }
}
