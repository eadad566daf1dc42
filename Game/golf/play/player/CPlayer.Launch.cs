namespace Plumefrolic;

/// <content>Turns the aim and the gauge's result into the launch of the ball.</content>
public partial class CPlayer
{
    internal StrikeMaker StrikeMaker => field ??= new StrikeMaker(this);

    /// <summary>Called when the local player strikes.</summary>
    public Action? OnMyPlayerStartShotCallback { get; set; }

    internal void StartShot()
    {
        if (!IsPlayedHere || m_playerPacketState is > PLAYERSTATE.PS_REPLAYSWING and not PLAYERSTATE.PS_COUNT) return;
        if (m_bMyPlayer) OnMyPlayerStartShotCallback?.Invoke();
        CGauge gauge = CGauge.Instance;
        gauge.m_fImpactTime = gauge.GetCursorTime();
        if (m_bMyPlayer) PlayerActions.Send(mVexaID, PLAYERACTION.SHOTINPUT, gauge.m_eImpactZone, gauge.m_fImpactTime);
        Swing.ChooseShotDirection();
        StartSwing();
        RunPhysics();
        GAME_REQ_GAME_SHOT1();
    }

    /// <summary>First shows an object that waits for the ball, then casts a special skill, and then swings.</summary>
    void StartSwing()
    {
        if (IsUseObjectAppearDirection()) SetState(PLAYERSTATE.PS_OBJECTAPPEAR);
        else EndObjectAppear();
    }

    public void EndObjectAppear() => SetState(IsUseSkillCastDirection() ? PLAYERSTATE.PS_SKILLCAST : PLAYERSTATE.PS_REPLAYSWING);

    void RunPhysics() =>
        CPhysics.Instance.StartPhysics(m_AutoPlayer?.TakePlannedStrike() ?? BuiltInContentController.FindRecordedStrike()
            ?? StrikeMaker.CreateStrikeFromGauge());
}
