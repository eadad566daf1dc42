namespace Plumefrolic;

/// <content>Options to reduce the picture's quality if a round runs too slowly.</content>
public sealed partial class UIPauseWindow
{
    public SceneObject m_Picture;
    public Q4Text m_Effects;
    public Q4Text m_Shadows;

    void ShowGraphics()
    {
        m_Picture.Active = pauseWindowType == PAUSEWINDOWTYPE.INGAME_PAUSE && !AsksAboutUnfinishedRound;
        m_Effects.text = CTextData.GetTextFormat("PAUSE_EFFECTS", GetOnOrOffText(Options.EnablePostEffect && PictureEffects.Enabled));
        m_Effects.Object.Get<Q4Button>()!.Interactable = Options.EnablePostEffect;
        m_Shadows.text = CTextData.GetTextFormat("PAUSE_SHADOWS", GetOnOrOffText(RoundCamera.MainCamera is { Shadows: true }));
    }

    static string GetOnOrOffText(bool isOn) => CTextData.GetText(isOn ? "OPTION_ON" : "OPTION_OFF");

    /// <summary>Applies until the end of the round. The player's general setting doesn't change.</summary>
    public void OnClickEffects()
    {
        PictureEffects.Enabled ^= true;
        ShowGraphics();
    }

    /// <summary>Applies until the end of the round.</summary>
    public void OnClickShadow()
    {
        RoundCamera.MainCamera?.Shadows ^= true;
        ShowGraphics();
    }
}
