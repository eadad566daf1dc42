using System.Numerics;

namespace Plumefrolic;

/// <content>The stroke for which the golfer stands at its ball, and the one way in which a stroke comes into force.</content>
public partial class CPlayer
{
    /// <summary>
    /// What another player's messages have told of the next stroke. The view may come to that golfer later, or still show its last ball.
    /// </summary>
    internal Address told = new(Vector3.Zero);

    /// <summary>The stroke that is aimed, or played until the golfer steps up to the next.</summary>
    public Address Address { get; private set; } = new(Vector3.Zero);

    /// <summary>Puts a stroke into force. Each thing goes by those before it: lie, wind and help, reach, club, aim, gauge.</summary>
    /// <param name="stepsUp">The golfer comes to its ball for it. Else it stands there, and its player has thought again.</param>
    public void Take(Address stroke, bool stepsUp = false)
    {
        bool isCalled = stepsUp || stroke.Special != Address.Special;
        Address = stroke;
        if (stepsUp) ComeToBall();
        if (m_bMain) TakeAir();
        SetPlayerStat();
        if (!stroke.IsPressed) SetClubDist();
        if (ClubFor(stroke) is var club && (stepsUp || club != m_eClubType)) SetClub(club);
        if (!stroke.IsPressed) ShowAim(stroke);
        if (!m_bMain) return;
        if (isCalled) ShowCalled(stroke.Special);
        SetStatInvokeAbility(impactcontrolonly: false);
        CSimBall.Instance?.StopSimulation();
        if (PlayerState == PLAYERSTATE.PS_AIM) Green.ShowPuttingGrid();
        ShowChoices();
    }

    void ComeToBall()
    {
        SetPosition(Address.Ball);
        Address = Address with { Ball = m_sBallSourcePosition };
        ReadLie();
        Abilities.TakeRecordedHelp();
        Swing = new Swing(this);
        if (Address.Wind is null) Gusts.ChangeWindByRule(Address.Number); // some abilities wait for wind, others for still air
        if (!m_bMain) return;
        Terrain.PlayToNearestCup(m_sBallSourcePosition);
        CGauge.Instance.ResetGaugeShuttleCount(Address.Passes);
        TendFlag();
        if (m_bIsTShot) m_CBall?.SetState(BALLSTATE.BS_TEE);
    }

    /// <summary>The things in use help the golfer in view, and the flags show the wind in which its ball will fly.</summary>
    void TakeAir()
    {
        LendHelp();
        SetPlayerWind();
        if (Address.Wind is { } wind) Terrain.ShowWind(wind);
    }

    /// <summary>The player's own as long as skills and lie allow it, else the shortest that reaches.</summary>
    eCLUB_TYPE ClubFor(Address stroke) =>
        stroke.IsPressed && DoSkillsAllow(m_eClubType) ? m_eClubType
        : stroke.Club is { } own && IsAbleClub(own) ? own
        : ChooseProperClub(stroke.Length == AimLength.Place ? stroke.Aim ?? UsualAim : Terrain.GetHolePos());

    void ShowAim(Address stroke)
    {
        bool leavesFairway = m_bIsTShot && HappensAtCup(stroke.Special); // which may bend away from the cup
        Vector3 aim = stroke.Aim ?? (leavesFairway ? Terrain.GetHolePos() : UsualAim);
        if (!m_bMain)
        {
            RefreshTargetDirection(aim, aim);
            return;
        }
        Target.Instance?.Place(aim, new AimMove { ResetPin = stroke.Length != AimLength.Place });
        bool isForCup = stroke.Length switch { AimLength.Place => stroke.Aim is null, AimLength.Cup => true, _ => IsPutting() };
        if (isForCup) SetTargetPinAtHole();
    }

    /// <summary>Moves the aim, and takes the club that fits.</summary>
    public void MoveAim(Vector3 place)
    {
        Address = Address with { Club = null };
        if (ChooseProperClub(place) is var club && club != m_eClubType) SetClub(club);
        Target.Instance?.SetPosition(place);
    }

    /// <summary>The marker has been moved.</summary>
    internal void NoteAim(Vector3 place) => Address = Address with { Aim = place, Length = AimLength.Place };

    /// <summary>Where the golfer aims if nobody wants something else.</summary>
    Vector3 UsualAim => Terrain.GetIPPos(this, GetClubDist(ChooseProperClub(Terrain.GetHolePos())), m_bIsTShot);

    /// <summary>Prepares the next shot from where the ball lies: club, aim, gauge, guides.</summary>
    public void Reset() => StepUpTo(m_sBallSourcePosition);

    void StepUpTo(Vector3 ball)
    {
        if (m_bMain) ClearStage();
        Take(ComingStroke(ball), stepsUp: true);
        ShapeByRule();
        m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        m_CBall?.Refresh();
        if (m_bMain) Terrain.Reset();
        m_AutoPlayer?.ThinkAgain();
    }

    /// <summary>Before anybody has thought about it.</summary>
    Address ComingStroke(Vector3 ball) =>
        new(ball) { Number = GetHoleShotCount(), PerfectRow = m_nShotResultPerfectShotCounter, SpareTime = m_PrevTurnRemainTime };

    /// <summary>Nothing of the last stroke is seen any more.</summary>
    void ClearStage()
    {
        Hud?.UiGauge?.Reset();
        CPuttingLine.Instance?.InitPuttingGuideLine();
        Eye.ResetLift();
        EffectDirector.Instance?.ClearRootEffectMaker();
        CEffectManager.Instance?.Reset();
        m_CBall?.SetActive(true);
    }

    /// <summary>Shows what another player has chosen since the last stroke, as if the view had been here all the time.</summary>
    void TakeTold()
    {
        if (!m_bMain || IsPlayedHere) return;
        if (told.View is { } view)
        {
            Eye.Follow(Relay.Receive(view));
            Eye.CurrentCam?.FinishObserved();
        }
        Take(Address.WithChoicesOf(told));
        if (told.IsSwinging) StartRoutine(Watched.GaugeStartAction());
    }

    /// <summary>
    /// The golfer's player has lost the line. Who comes back aims anew; of what was chosen, only things that were used up still help.
    /// </summary>
    public void GiveUpAim()
    {
        told = new Address(Vector3.Zero) { Help = told.Help };
        if (!m_bMain || PlayerState is < PLAYERSTATE.PS_STANDBY or > PLAYERSTATE.PS_CRUSH) return;
        if (PlayerState >= PLAYERSTATE.PS_POWER) SetState(PLAYERSTATE.PS_AIM);
        SetObserveSkill(SKILL.COUNT, SKILL.COUNT);
    }
}
