using System.Numerics;

namespace Plumefrolic;

/// <summary>One short hole, over and over, while new content arrives: a single button and the gauge of the real game.</summary>
public sealed class PatchMiniGame : Component
{
    /// <summary>Metres from the tee to the cup.</summary>
    const float HOLE_DIST = 100f;

    const float SWING_TIME = 0.65f;
    const float SHOT_TIME = 1f;
    const float SHOTEND_TIME = 2f;
    const float SHOWTEXT_TIME = 1f;

    /// <summary>How far beside the cup a ball ends up, for each metre that it stays short of it.</summary>
    const float SideErrorFactor = 0.7f;

    public Q4Text m_sShotCountText;
    public Q4Text m_sRemainDistText;
    public UIPatchGauge m_sGauge;
    public Q4Button m_sShotButton;
    public UIRect m_sPlayer;
    public UIRect m_sBall;

    /// <summary>Begins at the tee and ends at the cup.</summary>
    public UIRect m_sWay;

    public Lettering m_sPerfectShot;
    public Lettering m_sNiceShot;
    public Lettering m_sGoodShot;
    public Lettering m_sHoleInOne;

    /// <summary>Tells the player that everything has arrived. A shot in progress can be finished first.</summary>
    public SceneObject m_sDownloadEndPopup;

    STATE m_eState;
    float m_fStateTime;
    float m_fShotHoleDist;
    int m_nShotCount;
    int m_nHoleInCount;
    bool m_bDownloadEnd;
    KeyInputGate keys;

    public enum STATE
    {
        AIM,
        GAUGE,
        SWING,
        SHOT,
        SHOTEND,
        END,
    }

    /// <summary>Whether the player has started to play.</summary>
    public bool IsFirstShotStart { get; private set; }

    public STATE GetState() => m_eState;

    protected override void OnStarted()
    {
        CGauge.Instance.SetPatchMiniGame();
        m_sGauge.ShowZones(CGauge.Instance);
        m_sShotButton.OnDown.Add(ShotButtonAction);
        SetState(STATE.AIM);
    }

    void SetState(STATE state)
    {
        (m_eState, m_fStateTime) = (state, 0f);
        Lettering? shownLettering = null;
        switch (state)
        {
            case STATE.AIM:
                CGauge.Instance.ResetGaugeTime();
                m_fShotHoleDist = 0f;
                MoveBall(0f);
                PlaySound("SE_Play_UI_shot_num_1");
                break;
            case STATE.GAUGE:
                IsFirstShotStart = true;
                CGauge.Instance.SetGaugeRunState(true);
                PlaySound("SE_Play_UI_Shot_1");
                break;
            case STATE.SWING:
                CGauge.Instance.SetGaugeRunState(false);
                PlaySound("SE_Play_UI_Gage_Good_1");
                break;
            case STATE.SHOT:
                PlaySound("SE_Club_Impact_N_Driver_1");
                (shownLettering, float min, float max) = CGauge.Instance.m_eImpactZone switch
                {
                    eIMPACT_ZONE.PERFECT => (m_sPerfectShot, 0f, 0f),
                    eIMPACT_ZONE.NICE => (m_sNiceShot, 1f, 10f),
                    _ => (m_sGoodShot, 10f, 20f),
                };
                m_fShotHoleDist = RandomSource.Shared.Range(min, max);
                break;
            case STATE.SHOTEND:
                m_nShotCount++;
                if (m_fShotHoleDist == 0f)
                {
                    m_nHoleInCount++;
                    shownLettering = m_sHoleInOne;
                    PlaySound("SE_Play_HoleCup");
                    PlaySound("SE_Play_FieldBox_Get_text_1");
                }
                if (m_bDownloadEnd) m_sDownloadEndPopup.Active = true;
                break;
        }
        foreach (Lettering lettering in (ReadOnlySpan<Lettering>)[m_sPerfectShot, m_sNiceShot, m_sGoodShot, m_sHoleInOne])
            lettering.Object.Active = lettering == shownLettering;
        m_sShotCountText.text = $"{m_nHoleInCount}/{m_nShotCount}";
    }

    static void PlaySound(string sound) => SoundManager.Instance?.PlayGameSE(sound, 1f);

    protected override void OnFrame()
    {
        bool canUseKeys = keys.IsOpen(isCovered: AssetBundleDownloader.Instance is { IsAsking: true });
        if (m_sDownloadEndPopup.Active)
        {
            if (canUseKeys && Input.Pressed(Key.Enter)) DownloadEndButtonAction();
            return;
        }
        if (canUseKeys && Input.Pressed(Key.Space)) ShotButtonAction();
        m_fStateTime += Clock.Delta;
        if (m_eState == STATE.GAUGE) CGauge.Instance.UpdateGaugeTime(CGauge.FrameTime, test: false);
        m_sGauge.ShowCursor(CGauge.Instance);
        m_sPlayer.LocalEuler = new Vector3(0f, 0f, m_eState == STATE.SWING ? MathF.Sin(m_fStateTime / SWING_TIME * MathF.Tau) * 14f : 0f);
        if (m_fStateTime > SHOWTEXT_TIME) m_sHoleInOne.Object.Active = false;
        if (m_eState == STATE.SHOT) MoveBall(Math.Min(m_fStateTime / SHOT_TIME, 1f));
        if (m_eState == STATE.SWING && m_fStateTime > SWING_TIME) SetState(STATE.SHOT);
        else if (m_eState == STATE.SHOT && m_fStateTime > SHOT_TIME) SetState(STATE.SHOTEND);
        else if (m_eState == STATE.SHOTEND && m_fStateTime > SHOTEND_TIME) SetState(STATE.AIM);
    }

    /// <summary>The ball flies in an arc, and stops beside the cup if it isn't perfect.</summary>
    void MoveBall(float fraction)
    {
        float distance = (HOLE_DIST - m_fShotHoleDist) * fraction;
        float height = MathF.Sin(fraction * MathF.PI) * m_sWay.Size.Y;
        m_sBall.AnchoredPosition = new Vector2(distance / HOLE_DIST * m_sWay.Size.X, height - m_fShotHoleDist * SideErrorFactor * fraction);
        m_sRemainDistText.text = DistanceUnits.GetDistanceString(HOLE_DIST - distance);
    }

    /// <summary>Only a press that is at least good strikes the ball; otherwise the gauge continues.</summary>
    void ShotButtonAction()
    {
        CGauge gauge = CGauge.Instance;
        if (m_eState == STATE.AIM) SetState(STATE.GAUGE);
        gauge.RestoreVisibleCursor();
        if (m_eState != STATE.GAUGE || !gauge.IsGaugeShotAble()) return;
        gauge.CatchImpactZone(randomgauge: false);
        if (gauge.m_eImpactZone <= eIMPACT_ZONE.GOOD) SetState(STATE.SWING);
    }

    /// <summary>Called when everything has arrived. A ball in the air lands first.</summary>
    public void DownloadEnd()
    {
        m_bDownloadEnd = true;
        if (m_eState != STATE.SHOT) m_sDownloadEndPopup.Active = true;
    }

    public void DownloadEndButtonAction() => SetState(STATE.END);
}
