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
    public void ApplyAddress(Address address, bool stepsUp = false)
    {
        bool isSkillNew = stepsUp || address.SpecialSkill != Address.SpecialSkill;
        Address = address;
        if (stepsUp) MoveToBall();
        if (m_bMain) ApplyItemsAndWind();
        SetPlayerStat();
        if (!address.IsPressed) SetClubDist();
        if (ChooseClub(address) is var club && (stepsUp || club != m_eClubType)) SetClub(club);
        if (!address.IsPressed) ShowAim(address);
        if (!m_bMain) return;
        if (isSkillNew) ShowActiveSkill(address.SpecialSkill);
        SetStatInvokeAbility(impactcontrolonly: false);
        CSimBall.Instance?.StopSimulation();
        if (PlayerState == PLAYERSTATE.PS_AIM) PuttGuides.ShowPuttingGrid();
        RefreshChoices();
    }

    void MoveToBall()
    {
        SetPosition(Address.BallPosition);
        Address = Address with { BallPosition = m_sBallSourcePosition };
        ReadLie();
        Abilities.LoadRecordedAbilities();
        Swing = new Swing(this);
        if (Address.Wind is null) StrokeWind.ChangeWindByRule(Address.StrokeNumber); // some abilities depend on whether there is wind
        if (!m_bMain) return;
        Terrain.SelectNearestCup(m_sBallSourcePosition);
        CGauge.Instance.ResetGaugeShuttleCount(Address.ShuttleCount);
        TendFlag();
        if (m_bIsTShot) m_CBall?.SetState(BALLSTATE.BS_TEE);
    }

    /// <summary>Activates the items of the visible golfer, and shows the wind in which its ball will fly.</summary>
    void ApplyItemsAndWind()
    {
        ApplyItems();
        SetPlayerWind();
        if (Address.Wind is { } wind) Terrain.ShowWind(wind);
    }

    /// <summary>The player's choice as long as skills and lie allow it, otherwise the shortest club that reaches the aim.</summary>
    eCLUB_TYPE ChooseClub(Address address) =>
        address.IsPressed && DoSkillsAllow(m_eClubType) ? m_eClubType
        : address.Club is { } chosenClub && IsAbleClub(chosenClub) ? chosenClub
        : ChooseProperClub(address.AimLength == AimLength.Place ? address.Aim ?? DefaultAim : Terrain.GetHolePos());

    void ShowAim(Address address)
    {
        bool ignoresFairway = m_bIsTShot && WorksAtCup(address.SpecialSkill); // the fairway may bend away from the cup
        Vector3 aim = address.Aim ?? (ignoresFairway ? Terrain.GetHolePos() : DefaultAim);
        if (!m_bMain)
        {
            RefreshTargetDirection(aim, aim);
            return;
        }
        Target.Instance?.Place(aim, new AimMove { DirectionOnly = address.AimLength != AimLength.Place });
        bool isForCup = address.AimLength switch { AimLength.Place => address.Aim is null, AimLength.Cup => true, _ => IsPutting() };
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
    internal void StoreAim(Vector3 point) => Address = Address with { Aim = point, AimLength = AimLength.Place };

    /// <summary>The golfer's default aim.</summary>
    Vector3 DefaultAim => Terrain.GetIPPos(this, GetClubDist(ChooseProperClub(Terrain.GetHolePos())), m_bIsTShot);

    /// <summary>Prepares the next shot from where the ball lies: club, aim, gauge, guides.</summary>
    public void Reset() => StepUpTo(m_sBallSourcePosition);

    void StepUpTo(Vector3 ball)
    {
        if (m_bMain) ClearLastStroke();
        ApplyAddress(GetDefaultAddress(ball), stepsUp: true);
        ApplyNormalSkillRule();
        m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        m_CBall?.Refresh();
        if (m_bMain) Terrain.Reset();
        m_AutoPlayer?.DiscardPlan();
    }

    /// <summary>The next stroke without any choices yet.</summary>
    Address GetDefaultAddress(Vector3 ball) =>
        new(ball) { StrokeNumber = GetHoleShotCount(), PerfectStreak = m_nShotResultPerfectShotCounter, SpareTime = m_PrevTurnRemainTime };

    /// <summary>Removes everything that belongs to the last stroke.</summary>
    void ClearLastStroke()
    {
        Hud?.UiGauge?.Reset();
        CPuttingLine.Instance?.InitPuttingGuideLine();
        RoundCamera.ResetLift();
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
            RoundCamera.FollowAction(PlayerActions.Receive(view));
            RoundCamera.CurrentCam?.FinishObservedMove();
        }
        ApplyAddress(Address.WithChoicesOf(remoteChoices));
        if (remoteChoices.IsSwinging) StartRoutine(WatchedGauge.GaugeStartAction());
    }

    /// <summary>
    /// Called when the golfer's player has lost the connection. After reconnecting, the player aims again; only items already used stay
    /// active.
    /// </summary>
    public void DiscardRemoteAim()
    {
        remoteChoices = new Address(Vector3.Zero) { ItemsInUse = remoteChoices.ItemsInUse };
        if (!m_bMain || PlayerState is < PLAYERSTATE.PS_STANDBY or > PLAYERSTATE.PS_CRUSH) return;
        if (PlayerState >= PLAYERSTATE.PS_POWER) SetState(PLAYERSTATE.PS_AIM);
        SetObserveSkill(SKILL.COUNT, SKILL.COUNT);
    }
}
