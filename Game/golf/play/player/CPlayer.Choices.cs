namespace Plumefrolic;

/// <content>
/// What somebody else has chosen for his next stroke. The view may come to him later, or still show his last ball: then it is taken up as soon as he is
/// seen to aim.
/// </content>
public partial class CPlayer
{
    /// <summary>His view, his aim and a skill of each kind, in the order in which he chose them: each may change what was chosen before it.</summary>
    readonly List<sGAME_NOT_GAME_CONTROL_PLAY> choices = [];

    /// <summary>He has begun to swing, and neither struck the ball nor thought again.</summary>
    bool gaugeRuns;

    void Remember(sGAME_NOT_GAME_CONTROL_PLAY msg, CPlayerAction action)
    {
        PLAYERACTION kind = action.m_eAction;
        if (kind <= PLAYERACTION.GAUGECANCEL) gaugeRuns = kind == PLAYERACTION.GAUGESTART;
        if (kind > PLAYERACTION.SPECIALSKILL || IsAim(kind) && !ForeignShots.IsOnCourse(action.m_sVector)) return;
        choices.RemoveAll(before => IsOutdated(KindOf(before), by: kind));
        choices.Add(msg);
    }

    static PLAYERACTION KindOf(sGAME_NOT_GAME_CONTROL_PLAY choice) => (PLAYERACTION)choice.gameControlPlayData[0];

    static bool IsAim(PLAYERACTION kind) => kind is PLAYERACTION.FIXEDVIEWMOVE or PLAYERACTION.QUARTERVIEWMOVE or PLAYERACTION.TOPVIEWMOVE;

    /// <summary>Whoever aims also tells from where he looks, but another look leaves the aim as it is.</summary>
    static bool IsOutdated(PLAYERACTION before, PLAYERACTION by) => by switch
    {
        <= PLAYERACTION.TOPVIEW => before <= PLAYERACTION.TOPVIEW,
        <= PLAYERACTION.TOPVIEWMOVE => before <= PLAYERACTION.TOPVIEWMOVE,
        _ => before == by,
    };

    void ChooseAgain()
    {
        if (!m_bMain) return;
        bool looksElsewhere = choices.Exists(static choice => KindOf(choice) <= PLAYERACTION.TOPVIEW);
        foreach (sGAME_NOT_GAME_CONTROL_PLAY choice in choices)
        {
            CPlayerAction action = Relay.Receive(choice);
            switch (action.m_eAction)
            {
                case PLAYERACTION.NORMALSKILL:
                    TakeObservedSkill(SKILLTYPE.NORMAL, action.m_eNormalSkill);
                    break;
                case PLAYERACTION.SPECIALSKILL:
                    TakeObservedSkill(SKILLTYPE.SPECIAL, action.m_eSpecialSkill);
                    break;
                default:
                    if (looksElsewhere && IsAim(action.m_eAction)) action.m_eAction = PLAYERACTION.FIXEDVIEWMOVE; // not on the map that he has left since
                    FollowView(action);
                    Eye.CurrentCam?.FinishObserved();
                    break;
            }
        }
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
