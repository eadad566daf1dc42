namespace Plumefrolic;

/// <summary>The dark bands of a staged scene, with the text between them.</summary>
public sealed class UI_InstanceCinema : UIPopupBase
{
    const float DefaultDuration = 2.5f;

    public Q4Text m_Text;
    public SceneObject[] m_Bands;

    /// <summary>The background of a text without bands.</summary>
    public SceneObject m_Plate;

    float AutoCloseTime = DefaultDuration;
    bool m_autoClose = true;
    float m_fTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        (isHideWhenClosing, enableBackButtonTouchClose, enableBackgroundClose) = (true, false, false);
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.ContainsKey("closetime") == true) SetAutoCloseTime(metadata.Get("closetime", 0f));
        m_Text.text = metadata.Get("text", "");
        bool hasBands = metadata.Get("bands", true);
        foreach (SceneObject band in m_Bands) band.Active = hasBands;
        m_Plate.Active = !hasBands;
        m_fTime = 0f;
        base.OnEnter(metadata);
    }

    /// <param name="autoclosetime">In seconds; if it isn't positive, the window stays until it is closed.</param>
    public void SetAutoCloseTime(float autoclosetime) =>
        (m_autoClose, AutoCloseTime) = (autoclosetime > 0f, autoclosetime > 0f ? autoclosetime : DefaultDuration);

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        m_fTime += Clock.Delta;
        if (m_autoClose && m_fTime >= AutoCloseTime) OnClose();
    }

    public override void OnExit()
    {
        StopAllRoutines();
        base.OnExit();
    }
}
