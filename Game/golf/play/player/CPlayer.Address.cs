using System.Numerics;

namespace Plumefrolic;

/// <content>The next stroke, and the single place where a stroke is applied.</content>
public partial class CPlayer
{
    /// <summary>
    /// The next stroke as described by another player's messages. The view may not have reached that golfer yet, or may still show the last
    /// ball.
    /// </summary>
    internal Address remoteChoices = new(Vector3.Zero);

    /// <summary>The current stroke, from aiming until the golfer steps up to the next ball.</summary>
    public Address Address { get; private set; } = new(Vector3.Zero);

    /// <summary>
    /// Applies a stroke. The order matters, because each step depends on the previous ones: lie, wind and items, distances, club, aim,
    /// gauge.
    /// </summary>
    /// <param name="stepsUp">Whether the golfer steps up to its ball. Otherwise it is already there, and the player has changed a
    /// choice.</param>
    public void Take(Address stroke, bool stepsUp = false)
    {
        bool isCalled = stepsUp || stroke.Special != Address.Special;
        Address = stroke;
        if (stepsUp) ComeToBall();
        if (m_bMain) ApplyHelpAndWind();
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
        Abilities.LoadRecordedAbilities();
        Swing = new Swing(this);
        if (Address.Wind is null) Gusts.ChangeWindByRule(Address.Number); // some abilities depend on whether there is wind
        if (!m_bMain) return;
        Terrain.PlayToNearestCup(m_sBallSourcePosition);
        CGauge.Instance.ResetGaugeShuttleCount(Address.Passes);
        TendFlag();
        if (m_bIsTShot) m_CBall?.SetState(BALLSTATE.BS_TEE);
    }

    /// <summary>Activates the items of the visible golfer, and shows the wind in which its ball will fly.</summary>
    void ApplyHelpAndWind()
    {
        ApplyHelp();
        SetPlayerWind();
        if (Address.Wind is { } wind) Terrain.ShowWind(wind);
    }

    /// <summary>The player's choice as long as skills and lie allow it, otherwise the shortest club that reaches the aim.</summary>
    eCLUB_TYPE ClubFor(Address stroke) =>
        stroke.IsPressed && DoSkillsAllow(m_eClubType) ? m_eClubType
        : stroke.Club is { } own && IsAbleClub(own) ? own
        : ChooseProperClub(stroke.Length == AimLength.Place ? stroke.Aim ?? DefaultAim : Terrain.GetHolePos());

    void ShowAim(Address stroke)
    {
        bool leavesFairway = m_bIsTShot && HappensAtCup(stroke.Special); // the fairway may bend away from the cup
        Vector3 aim = stroke.Aim ?? (leavesFairway ? Terrain.GetHolePos() : DefaultAim);
        if (!m_bMain)
        {
            RefreshTargetDirection(aim, aim);
            return;
        }
        Target.Instance?.Place(aim, new AimMove { DirectionOnly = stroke.Length != AimLength.Place });
        bool isForCup = stroke.Length switch { AimLength.Place => stroke.Aim is null, AimLength.Cup => true, _ => IsPutting() };
        if (isForCup) SetTargetPinAtHole();
    }

    /// <summary>Moves the aim, and takes the club that fits.</summary>
    public void MoveAim(Vector3 point)
    {
        Address = Address with { Club = null };
        if (ChooseProperClub(point) is var club && club != m_eClubType) SetClub(club);
        Target.Instance?.SetPosition(point);
    }

    /// <summary>Stores the marker's new position.</summary>
    internal void NoteAim(Vector3 point) => Address = Address with { Aim = point, Length = AimLength.Place };

    /// <summary>The golfer's default aim.</summary>
    Vector3 DefaultAim => Terrain.GetIPPos(this, GetClubDist(ChooseProperClub(Terrain.GetHolePos())), m_bIsTShot);

    /// <summary>Prepares the next shot from where the ball lies: club, aim, gauge, guides.</summary>
    public void Reset() => StepUpTo(m_sBallSourcePosition);

    void StepUpTo(Vector3 ball)
    {
        if (m_bMain) ClearStage();
        Take(GetDefaultAddress(ball), stepsUp: true);
        ShapeByRule();
        m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        m_CBall?.Refresh();
        if (m_bMain) Terrain.Reset();
        m_AutoPlayer?.DiscardPlan();
    }

    /// <summary>The next stroke without any choices yet.</summary>
    Address GetDefaultAddress(Vector3 ball) =>
        new(ball) { Number = GetHoleShotCount(), PerfectStreak = m_nShotResultPerfectShotCounter, SpareTime = m_PrevTurnRemainTime };

    /// <summary>Removes everything that belongs to the last stroke.</summary>
    void ClearStage()
    {
        Hud?.UiGauge?.Reset();
        CPuttingLine.Instance?.InitPuttingGuideLine();
        Eye.ResetLift();
        EffectDirector.Instance?.ClearRootEffectMaker();
        CEffectManager.Instance?.Reset();
        m_CBall?.SetActive(true);
    }

    /// <summary>Applies another player's choices since the last stroke, as if the view had been here all the time.</summary>
    void ApplyRemoteChoices()
    {
        if (!m_bMain || IsPlayedHere) return;
        if (remoteChoices.View is { } view)
        {
            Eye.Follow(Relay.Receive(view));
            Eye.CurrentCam?.FinishObserved();
        }
        Take(Address.WithChoicesOf(remoteChoices));
        if (remoteChoices.IsSwinging) StartRoutine(Watched.GaugeStartAction());
    }

    /// <summary>
    /// Called when the golfer's player has lost the connection. After reconnecting, the player aims again; only items already used stay
    /// active.
    /// </summary>
    public void GiveUpAim()
    {
        remoteChoices = new Address(Vector3.Zero) { Help = remoteChoices.Help };
        if (!m_bMain || PlayerState is < PLAYERSTATE.PS_STANDBY or > PLAYERSTATE.PS_CRUSH) return;
        if (PlayerState >= PLAYERSTATE.PS_POWER) SetState(PLAYERSTATE.PS_AIM);
        SetObserveSkill(SKILL.COUNT, SKILL.COUNT);
    }
}
