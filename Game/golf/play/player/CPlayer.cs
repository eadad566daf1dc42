using System.Numerics;
using Q4.GAME;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// A golfer in a round. Of all golfers one is the main one: it has the turn, and cameras and HUD follow it. The player's own golfer may be
/// that one or not.
/// </summary>
public partial class CPlayer : CPlayerBase
{
    const float TeeHeight = 0.0435f;
    protected const float OnTee = 0.01f;

    /// <summary>Of a bunker's ball that much of its height must be seen, else it is plugged.</summary>
    const float PluggedShare = 0.2f;

    public long mVexaID;

    /// <summary>The golfer of this device's player.</summary>
    public bool m_bMyPlayer;

    /// <summary>A friend's golfer, lent for the round.</summary>
    public bool m_bFriendChar;

    /// <summary>The golfer that has the turn.</summary>
    public bool m_bMain { get; private set; }

    /// <summary>Drawn while another golfer has the turn.</summary>
    public bool m_bShow { get; private set; }

    public Swing Swing { get => field ??= new Swing(this); internal set; }

    /// <summary>What is written down of the present stroke.</summary>
    public ShotRecord? mCurShotRecord { get; private set; }

    // The lie

    public eTERRAIN_TYPE m_eBallTerrainType;
    public TERRAINGROUP m_eBallTerrainGroup;
    public Vector3 m_sBallPrevPosition;

    /// <summary>Where the ball lies at address.</summary>
    public Vector3 m_sBallSourcePosition;

    /// <summary>Over the ground, from the ball to the cup.</summary>
    public float m_fHoleDistXZ;

    protected internal bool m_bIsTShot;

    // The aim

    /// <summary>Where the club reaches in the direction of the aim.</summary>
    public Vector3 m_sTargetPosition;
    public Vector3 m_sTargetPinPosition;

    static CEngine Engine => CEngine.Instance!;

    static CTerrain Terrain => CTerrain.Instance;

    static UIInGame? Hud => UIWindowManager.Instance?.InGame;

    internal static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    public NetPlayer? GetNetPlayer() => Room.GetPlayerByVexaID(mVexaID);

    /// <summary>Whether the server plays for this golfer.</summary>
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
            EndShow();
            if (!m_bMyPlayer && Room.IsMatchRule && PlayerState == PLAYERSTATE.PS_HOLEIN) SetHoleOut();
        }
        m_bMain = isMain;
        if (!isMain) StrikeUnseen();
        ShowPlayerObject(isMain);
        Aside.nearbyOpacity = 0f;
        FadeTo(1f, 0f);
        RefreshClubEffect(simpleview: !isMain, transparency: 1f);
        if (isMain)
        {
            CPhysics.Instance.SetPlayer(this);
            if (m_CBall is not null) m_CBall.m_CPlayer = this;
            TakeAir();
            Hud?.UiShotButton?.EnableButton(m_bMyPlayer);
            if (!IsPlayedHere && PlayerState != PLAYERSTATE.PS_COUNT) JoinTurn();
        }
        else if (m_bMyPlayer && m_playerPacketState == PLAYERSTATE.PS_SHOTSTOP)
        {
            GAME_REQ_GAME_SHOT_MOTION();
        }
        else if (!m_bMyPlayer && m_bIsTShot && PlayerState <= PLAYERSTATE.PS_REPLAYSWING)
        {
            m_CBall?.SetActive(false);
        }
    }

    /// <summary>
    /// Ends what only a golfer with the turn shows, whatever it was doing: a gauge that runs, the light of a flight, a black hole that was
    /// called.
    /// </summary>
    public void EndShow()
    {
        CameraDirection.Instance?.EndCameraDirection();
        Leave(PlayerState);
        SwingTrails.End();
        CEffectManager.Instance?.Reset(); // a trail would go on behind the next golfer's ball
        EffectDirector.Instance?.ClearRootEffectMaker();
        StopSkillLoopSound();
    }

    void OpenShotRecord() =>
        mCurShotRecord = GetNetPlayer()?.mRoundingRecords.CreateNextShotRecord(Terrain.GetHoleIndex(), (byte)Terrain.GetParNumber());

    public void ShowPlayerObject(bool show)
    {
        m_bShow = show;
        ShowModel(show);
        m_CPet?.SetActive(show && (m_bMain || Aside.appearance.isPetAppear));
        if (!show && m_bMain) EffectDirector.Instance?.ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER.ANIMATION);
    }

    /// <summary>Where a rule lets balls be played beyond the bounds, the rough there is rough like any other.</summary>
    void ReadLie()
    {
        m_eBallTerrainGroup = Terrain.GetTerrainGroup(m_sBallSourcePosition);
        m_eBallTerrainType = CTerrain.GetTerrainTypeByTerrainGroup(m_eBallTerrainGroup);
    }

    /// <summary>The flag is out for a putt, and back for the golfer that is seen next.</summary>
    void TendFlag()
    {
        bool putts = IsHoleGreen();
        Terrain.SetFlagCollider(!putts);
        Terrain.SetFlagEnable(!putts);
        Terrain.SetHoleCupPillar(!putts);
    }

    bool IsHoleGreen() => m_eBallTerrainType == eTERRAIN_TYPE.GREEN && m_fHoleDistXZ < 50f;

    /// <summary>Puts ball and golfer somewhere; <see cref="CTerrain.INVALID_POSITION"/> stands for where the hole begins.</summary>
    public virtual void SetPosition(Vector3 pos)
    {
        if (pos == CTerrain.INVALID_POSITION)
        {
            pos = m_sBallSourcePosition = Terrain.StartPosition;
            if (mCurShotRecord is { } record) record.CurBallPos = record.PreBallPos = pos;
        }
        m_sBallPrevPosition = m_sBallSourcePosition;
        m_bIsTShot = CUtil.GetDistXZ(pos, Terrain.m_sTShotPos) <= OnTee;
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
        Feet.Stand();
    }

    /// <summary>On a slope a ball lies higher above the ground below its middle, also one that is half buried.</summary>
    protected static bool IsPlugged(Vector3 pos)
    {
        Terrain.GetTerrainInfo(pos, out float ground, out Vector3 slope, out _, out TERRAINGROUP group);
        float raised = BALL_RADIUS / slope.Y - BALL_RADIUS;
        return group == TERRAINGROUP.TG_BUNKER && pos.Y - ground - raised < BALL_RADIUS * 2f * PluggedShare;
    }

    /// <summary>At the end of every hole.</summary>
    public void OnExitHole()
    {
        CameraDirection.Instance?.EndCameraDirection();
        OnMyPlayerStartShotCallback = OnMyPlayerTimeOverCallback = null;
        Result = ShotResult.None; // a word that is still to come would take the next hole's score
        GetNetPlayer()?.IsPenaltyStroke = false; // the next hole begins with all its time
        if (m_AutoPlayer is { IsAutoPlaying: true } autoPlayer) autoPlayer.IsAutoPlaying = false;
    }
}
