using System.Numerics;

namespace Plumefrolic;

/// <content>
/// What somebody else has chosen for his next stroke. The view may come to him later, or still show his last ball: then it is taken up as soon as he is
/// seen to aim.
/// </content>
public partial class CPlayer
{
    /// <summary>His aim and a skill of each kind, in the order in which he chose them: each may change what was chosen before it.</summary>
    readonly List<Choice> choices = [];

    /// <summary>He has begun to swing, and neither struck the ball nor thought again.</summary>
    bool gaugeRuns;

    /// <param name="Kind">Null for the aim.</param>
    readonly record struct Choice(SKILLTYPE? Kind, SKILL Skill, Vector3 Aim);

    void Remember(CPlayerAction action)
    {
        if (action.m_eAction <= PLAYERACTION.GAUGECANCEL) gaugeRuns = action.m_eAction == PLAYERACTION.GAUGESTART;
        Choice? made = action.m_eAction switch
        {
            PLAYERACTION.NORMALSKILL => new(SKILLTYPE.NORMAL, action.m_eNormalSkill, default),
            PLAYERACTION.SPECIALSKILL => new(SKILLTYPE.SPECIAL, action.m_eSpecialSkill, default),
            PLAYERACTION.FIXEDVIEWMOVE or PLAYERACTION.QUARTERVIEWMOVE or PLAYERACTION.TOPVIEWMOVE when ForeignShots.IsOnCourse(action.m_sVector) =>
                new(null, SKILL.COUNT, action.m_sVector),
            _ => null,
        };
        if (made is not { } choice) return;
        choices.RemoveAll(before => before.Kind == choice.Kind);
        choices.Add(choice);
    }

    void ChooseAgain()
    {
        if (!m_bMain) return;
        foreach (Choice choice in choices)
            if (choice.Kind is { } kind) TakeObservedSkill(kind, choice.Skill);
            else TakeAim(choice.Aim);
        if (gaugeRuns) StartRoutine(GaugeStartAction());
    }

    /// <summary>What was chosen for a stroke that is over counts for no other.</summary>
    void ForgetChoices()
    {
        choices.Clear();
        gaugeRuns = false;
    }

    /// <summary>His line has broken. If he finds back, he aims anew, with nothing chosen.</summary>
    public void GiveUpAim()
    {
        ForgetChoices();
        if (!m_bMain || PlayerState is < PLAYERSTATE.PS_STANDBY or > PLAYERSTATE.PS_CRUSH) return;
        if (PlayerState >= PLAYERSTATE.PS_POWER) SetState(PLAYERSTATE.PS_AIM);
        TakeObservedSkill(SKILLTYPE.NORMAL, SKILL.NONE);
        TakeObservedSkill(SKILLTYPE.SPECIAL, SKILL.NONE);
    }
}
