using System.Numerics;
using Q4.GAME;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// A golfer in a round. One of all golfers is the main one: it has the turn, and cameras and HUD follow it. It can be the player's own
/// golfer or another one.
/// </summary>
public partial class CPlayer : CPlayerBase
{
    const float TeeHeight = 0.0435f;
    protected const float MaxTeeDistance = 0.01f;

    /// <summary>A ball in a bunker is plugged if less than this fraction of its height is visible.</summary>
    const float PluggedFraction = 0.2f;

    public long mVexaID;

    /// <summary>Whether this is the local player's golfer.</summary>
    public bool m_bMyPlayer;

    /// <summary>Whether this is a friend's golfer, borrowed for the round.</summary>
    public bool m_bFriendChar;

    /// <summary>Whether the golfer has the turn.</summary>
    public bool m_bMain { get; private set; }

    /// <summary>Whether the golfer is shown while another one has the turn.</summary>
    public bool m_bShow { get; private set; }

    public Swing Swing { get => field ??= new Swing(this); internal set; }

    /// <summary>The record of the current stroke.</summary>
    public ShotRecord? mCurShotRecord { get; private set; }

    // The lie

    public eTERRAIN_TYPE m_eBallTerrainType;
    public TERRAINGROUP m_eBallTerrainGroup;
    public Vector3 m_sBallPrevPosition;

    /// <summary>Where the ball lies at address.</summary>
    public Vector3 m_sBallSourcePosition;

    /// <summary>The horizontal distance from the ball to the cup.</summary>
    public float m_fHoleDistXZ;

    protected internal bool m_bIsTShot;

    // The aim

    /// <summary>The point that the club reaches in the direction of the aim.</summary>
    public Vector3 m_sTargetPosition;
    public Vector3 m_sTargetPinPosition;

    internal static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    public NetPlayer? GetNetPlayer() => Room.GetPlayerByVexaID(mVexaID);

    /// <summary>Whether the computer plays this golfer.</summary>
    public bool IsAIPlayer() => GetNetPlayer()?.aiPlayer == true;

    public bool IsLoaded() => m_bResourceLoaded && m_CBall is not null;

    public Vector3 GetBallPos() => m_CBall?.position ?? m_sBallSourcePosition;

    public BALLEXTRASTATE GetBallExtraState() => m_CBall?.m_eBallExtraState ?? BALLEXTRASTATE.BES_NONE;

    /// <summary>Gives this golfer the turn, or takes it away.</summary>
    public void SetMain(bool isMain)
    {
        if (isMain && mCurShotRecord is null
            && Assert.VERIFY(GetNetPlayer() is not null,
                $"Can't find netPlayer[ID:{mVexaID}LIST:{Room.MakePlayerIDLog()}]")) OpenShotRecord();
        if (!isMain && m_bMain)
        {
            EndTurnEffects();
            if (!m_bMyPlayer && Room.IsMatchRule && PlayerState == PLAYERSTATE.PS_HOLEIN) SetHoleOut();
        }
        m_bMain = isMain;
        if (!isMain) StrikeOffScreen();
        ShowPlayerObject(isMain);
        Bystander.nearbyOpacity = 0f;
        FadeTo(1f, 0f);
        RefreshClubEffect(simpleview: !isMain, transparency: 1f);
        if (isMain) BeginTurn();
        else if (m_bMyPlayer && m_playerPacketState == PLAYERSTATE.PS_SHOTSTOP) GAME_REQ_GAME_SHOT_MOTION();
        else if (!m_bMyPlayer && m_bIsTShot && PlayerState <= PLAYERSTATE.PS_REPLAYSWING) m_CBall?.SetActive(false);
    }

    void BeginTurn()
    {
        CPhysics.Instance.SetPlayer(this);
        if (m_CBall is not null) m_CBall.m_CPlayer = this;
        ApplyItemsAndWind();
        Hud?.UiShotButton?.EnableButton(m_bMyPlayer);
        if (!IsPlayedHere && PlayerState != PLAYERSTATE.PS_COUNT) JoinTurn();
    }

    /// <summary>
    /// Ends everything that only a golfer with the turn shows, such as a running gauge, the effects of a flight or an active black hole.
    /// </summary>
    public void EndTurnEffects()
    {
        CameraDirection.Instance?.EndCameraDirection();
        LeaveState(PlayerState);
        SwingTrails.End();
        CEffectManager.Instance?.Reset(); // otherwise a trail would continue behind the next golfer's ball
        EffectDirector.Instance?.ClearRootEffectMaker();
        StopSkillLoopSound();
    }

    void OpenShotRecord() =>
        mCurShotRecord = GetNetPlayer()?.mRoundingRecords.CreateNextShotRecord(Terrain.GetHoleIndex(), (byte)Terrain.GetParNumber());

    public void ShowPlayerObject(bool show)
    {
        m_bShow = show;
        ShowModel(show);
        m_CPet?.SetActive(show && (m_bMain || Bystander.appearance.isPetAppear));
        if (!show && m_bMain) EffectDirector.Instance?.ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER.ANIMATION);
    }

    /// <summary>
    /// Uses the basic lie of the ground: if a rule allows play from out of bounds, the rough there counts as normal rough.
    /// </summary>
    void ReadLie()
    {
        m_eBallTerrainGroup = Terrain.GetTerrainGroup(m_sBallSourcePosition);
        m_eBallTerrainType = CTerrain.GetTerrainTypeByTerrainGroup(m_eBallTerrainGroup);
    }

    /// <summary>Removes the flag for a putt, and puts it back for other shots.</summary>
    void TendFlag()
    {
        bool isPutting = IsHoleGreen();
        Terrain.SetFlagCollider(!isPutting);
        Terrain.SetFlagEnable(!isPutting);
        Terrain.SetHoleCupPillar(!isPutting);
    }

    bool IsHoleGreen() => m_eBallTerrainType == eTERRAIN_TYPE.GREEN && m_fHoleDistXZ < 50f;

    /// <summary>Places ball and golfer; <see cref="CTerrain.INVALID_POSITION"/> stands for the start of the hole.</summary>
    public virtual void SetPosition(Vector3 pos)
    {
        if (pos == CTerrain.INVALID_POSITION)
        {
            pos = m_sBallSourcePosition = Terrain.StartPosition;
            if (mCurShotRecord is { } record) record.CurBallPos = record.PreBallPos = pos;
        }
        m_sBallPrevPosition = m_sBallSourcePosition;
        m_bIsTShot = CUtil.GetDistXZ(pos, Terrain.m_sTShotPos) <= MaxTeeDistance;
        if (m_bIsTShot) pos.Y = Terrain.m_sTShotPos.Y + TeeHeight;
        m_sBallSourcePosition = pos;
        PacketTrace.OnGameMySetPosition(this, pos);
        if (m_bMain) CPhysics.Instance.SetPosition(pos, replayshot: false);
        m_fHoleDistXZ = CUtil.GetDistXZ(pos, Terrain.GetHolePos(pos));
        if (m_CBall is { } ball)
        {
            ball.m_sSourcePosition = pos;
            ball.SetPosition(pos);
            ball.SetState(BALLSTATE.BS_STOP);
            ball.m_eBallExtraState = IsPlugged(pos) ? BALLEXTRASTATE.BES_BUNKEREGG : BALLEXTRASTATE.BES_NONE;
            ball.Refresh();
        }
        if (m_bMain)
        {
            Terrain.SetTeePin(m_bIsTShot);
            Terrain.SetShadedPosition(pos);
        }
        Feet.UpdateStance();
    }

    /// <summary>On a slope, even a half-buried ball is higher above the ground below its centre, so this is subtracted.</summary>
    protected static bool IsPlugged(Vector3 pos)
    {
        Terrain.GetTerrainInfo(pos, out float ground, out Vector3 slope, out _, out TERRAINGROUP group);
        float slopeOffset = BALL_RADIUS / slope.Y - BALL_RADIUS;
        return group == TERRAINGROUP.TG_BUNKER && pos.Y - ground - slopeOffset < BALL_RADIUS * 2f * PluggedFraction;
    }

    /// <summary>At the end of every hole.</summary>
    public void OnExitHole()
    {
        CameraDirection.Instance?.EndCameraDirection();
        OnMyPlayerStartShotCallback = OnMyPlayerTimeOverCallback = null;
        Result = ShotResult.None; // otherwise a delayed text would show the next hole's score
        GetNetPlayer()?.IsPenaltyStroke = false; // the next hole starts with the full time
        if (m_AutoPlayer is { IsAutoPlaying: true } autoPlayer) autoPlayer.IsAutoPlaying = false;
    }
}
