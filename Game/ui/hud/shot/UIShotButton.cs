namespace Plumefrolic;

/// <summary>
/// The large button that starts the swing and stops the gauge, immediately when touched. It also shows the ball's lie, the possible
/// distance from it, and the number of the stroke.
/// </summary>
public sealed class UIShotButton : UIGameBase
{
    const string LiePicture = "ICON_SHOT_GROUND_INFO_";

    static readonly Dictionary<TERRAINGROUP, string> TERRAINIMAGEDICTIONARY = new()
    {
        [TERRAINGROUP.TG_TEEINGGROUND] = "TEE",
        [TERRAINGROUP.TG_FAIRWAY] = "FAIRWAY",
        [TERRAINGROUP.TG_EDGE] = "EDGE",
        [TERRAINGROUP.TG_GREEN] = "GREEN",
        [TERRAINGROUP.TG_SEMIROUGH] = "SEMI",
        [TERRAINGROUP.TG_HEAVYROUGH] = "HEAVY",
        [TERRAINGROUP.TG_BUNKER] = "BUNKER",
        [TERRAINGROUP.TG_ROAD] = "ROAD",
    };

    static readonly Color Turf = Color.Parse("#055700"), Rough = Color.Parse("#8CC714"), Sand = Color.Parse("#784003"),
        Stone = Color.Parse("#333B3D");

    public Q4Button m_sButton;
    public Image m_sTerrain;
    public Q4Text m_sDistRangeLabel;
    public Lettering m_sShotCount;
    public SceneObject m_sWatching;

    /// <summary>Shown if the ball is on a tee that makes the shot longer.</summary>
    public SceneObject m_sTeePinEffect;
    public UIPlayParticle shotTouchEffect;
    public ClipPlayer shotTouchAnimation;

    /// <summary>Replaces the button's action in lessons.</summary>
    public Action? OverrideShotButtonAction { get; set; }

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value || Golfer is not { PlayerState: PLAYERSTATE.PS_AIM } golfer) return;
            SetShotCount(golfer.GetHoleShotCount());
            ShowLie(golfer);
        }
    }

    /// <summary>Shows the lie, which skills and abilities can improve while the golfer aims.</summary>
    public void ShowLie(CPlayer golfer)
    {
        CGauge gauge = CGauge.Instance;
        SetDistRange(MathF.Min(gauge.GetMinDistPercent(eIMPACT_ZONE.NICE), 100f),
            MathF.Min(gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT), 100f));
        SetTerrainType(gauge.GetGaugeTerrainType());
        m_sWatching.Active = !golfer.m_bMyPlayer;
    }

    protected override void OnStarted() => m_sButton.OnDown.Add(ShotButtonAction);

    protected override void OnFrame()
    {
        m_sTeePinEffect.Active = Golfer?.HasSpent(eSPEND_TYPE.TEE) == true;
        if (!m_sButton.q4Interactable && Golfer is { IsPlayerControlled: true, PlayerState: PLAYERSTATE.PS_ACCURACY } golfer)
            golfer.ShotCancelAction(observeshot: false); // a tutorial has locked the button, so the gauge couldn't be stopped
        if (!Input.Pressed(Key.Space) || !AcceptsKeys || !m_sButton.q4Interactable) return;
        UIManager.Instance?.ButtonDownCallback?.Invoke(m_sButton.Object.Name); // tutorials wait for the button, even if a key is pressed
        ShotButtonAction();
    }

    public void ShotButtonAction()
    {
        if (OverrideShotButtonAction is { } instead)
        {
            instead();
            return;
        }
        if (Golfer is not { IsPlayerControlled: true } golfer) return;
        PLAYERSTATE before = golfer.PlayerState;
        CGauge.Instance.RestoreSeenCursor();
        golfer.ShotButtonAction();
        if (golfer.PlayerState == before) return;
        shotTouchAnimation.Play("PRESS");
        if (golfer.PlayerState >= PLAYERSTATE.PS_REPLAYSWING) shotTouchEffect.OnPlayParticle();
    }

    public void EnableButton(bool enable) => UIManager.Instance?.BlockInteractableQ4Button(m_sButton.Object, enable);

    public void SetShotCount(int shotcount)
    {
        m_sShotCount.Object.Active = Room.CountsStrokes;
        m_sShotCount.Content = CUtil.GetOrdinalNumber(shotcount).ToUpperInvariant();
    }

    /// <summary>The range isn't shown on the tee, where nothing reduces the distance.</summary>
    public void SetTerrainType(eTERRAIN_TYPE tType)
    {
        bool fromTee = tType == eTERRAIN_TYPE.TSHOT;
        TERRAINGROUP ground = CTerrain.GetTerrainGroupByTerrainType(tType);
        string lie = fromTee ? "TSHOT" : TERRAINIMAGEDICTIONARY.GetValueOrDefault(ground, "ROAD");
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, LiePicture + lie, m_sTerrain);
        m_sDistRangeLabel.Object.Active = !fromTee;
        m_sDistRangeLabel.Color = ground switch
        {
            TERRAINGROUP.TG_TEEINGGROUND or TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => Rough,
            TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_EDGE or TERRAINGROUP.TG_GREEN => Turf,
            TERRAINGROUP.TG_BUNKER => Sand,
            _ => Stone,
        };
    }

    public void SetDistRange(float minPercent, float maxPercent) =>
        m_sDistRangeLabel.text = $"{(int)(minPercent + 0.5f)}~{(int)(maxPercent + 0.5f)}%";
}
