namespace Plumefrolic;

/// <content>
/// What gear, the cards in it, clothes and the caddie add to a shot. What they write into the golfer's stats counts there; the rest is
/// asked for here, by what it works on.
/// </content>
public partial class CPlayer
{
    public GolferAbilities Abilities => field ??= new GolferAbilities(this);

    /// <summary>Takes all that the golfer brings along.</summary>
    public void SetAbility() => Abilities.SetAbility();

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => Abilities.GetAbility(effect, m_eClubGroup);

    /// <summary>The same for what becomes of the ball.</summary>
    public float GetBallAbility(eABILITY_EFFECT effect) => Abilities.GetBallAbility(effect);

    /// <summary>The same as a share, from none to all of it.</summary>
    public float GetAbilityShare(eABILITY_EFFECT effect) => Math.Clamp(GetAbility(effect) * 0.01f, 0f, 1f);

    /// <summary>Tells what helps because of a choice. Where nothing does, the list from the turn's start goes on.</summary>
    void TellHelpOf(INVOKEABILITYTYPE choice)
    {
        if (Abilities.GetInvokedAbilities(choice).Any()) Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(choice);
    }

    protected internal virtual int Par => Terrain.GetParNumber();

    /// <summary>After a lost tee shot the golfer stands on the tee again, but the hole has begun.</summary>
    protected internal virtual bool IsHoleStart => m_bIsTShot && GetHoleShotCount() == 1;

    protected internal virtual bool IsMeantHere(AbilityData ability)
    {
        int course = Engine.m_tSceneName.Length >= 3 && int.TryParse(Engine.m_tSceneName.AsSpan(1, 2), out int number) ? number : 0;
        return !ability.IsClubAbility() // a room tells what all in it have
            && !SpecialRules.IsBanAbility(ability)
            && (ability.m_eMode == SETITEM_GAMEMODE.ALL || ability.m_eMode == Room.GetSetItemGameMode())
            && (course == 0 || ability.m_eCourse == COURSE.MAX || (int)ability.m_eCourse == course)
            && (ability.m_eCharType == eCHAR_TYPE.NONE || ability.m_eCharType == mCharType);
    }
}
