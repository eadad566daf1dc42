namespace Plumefrolic;

/// <summary>
/// The large button that starts the swing and stops the gauge, immediately when touched. It also shows the ball's lie, the possible
/// distance from it, and the number of the stroke.
/// </summary>
public sealed class UIShotButton : UIGameBase
{
    const string LieSpritePrefix = "ICON_SHOT_GROUND_INFO_";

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

    static readonly Color TurfColor = Color.Parse("#055700"), RoughColor = Color.Parse("#8CC714"), SandColor = Color.Parse("#784003"),
        StoneColor = Color.Parse("#333B3D");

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
        m_sTeePinEffect.Active = Golfer?.UsesItem(eSPEND_TYPE.TEE) == true;
        if (!m_sButton.q4Interactable && Golfer is { IsPlayerControlled: true, PlayerState: PLAYERSTATE.PS_ACCURACY } golfer)
            golfer.ShotCancelAction(observeshot: false); // a tutorial has locked the button, so the gauge couldn't be stopped
        if (!Input.Pressed(Key.Space) || !AcceptsKeys || !m_sButton.q4Interactable) return;
        UIManager.Instance?.ButtonDownCallback?.Invoke(m_sButton.Object.Name); // tutorials wait for the button, even if a key is pressed
        ShotButtonAction();
    }

    public void ShotButtonAction()
    {
        if (OverrideShotButtonAction is { } action)
        {
            action();
            return;
        }
        if (Golfer is not { IsPlayerControlled: true } golfer) return;
        PLAYERSTATE previousState = golfer.PlayerState;
        CGauge.Instance.RestoreVisibleCursor();
        golfer.ShotButtonAction();
        if (golfer.PlayerState == previousState) return;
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
        bool isOnTee = tType == eTERRAIN_TYPE.TSHOT;
        TERRAINGROUP ground = CTerrain.GetTerrainGroupByTerrainType(tType);
        string lie = isOnTee ? "TSHOT" : TERRAINIMAGEDICTIONARY.GetValueOrDefault(ground, "ROAD");
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, LieSpritePrefix + lie, m_sTerrain);
        m_sDistRangeLabel.Object.Active = !isOnTee;
        m_sDistRangeLabel.Color = ground switch
        {
            TERRAINGROUP.TG_TEEINGGROUND or TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => RoughColor,
            TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_EDGE or TERRAINGROUP.TG_GREEN => TurfColor,
            TERRAINGROUP.TG_BUNKER => SandColor,
            _ => StoneColor,
        };
    }

    public void SetDistRange(float minPercent, float maxPercent) =>
        m_sDistRangeLabel.text = $"{(int)(minPercent + 0.5f)}~{(int)(maxPercent + 0.5f)}%";
}
