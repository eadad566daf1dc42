namespace Plumefrolic;

/// <content>Options to reduce the picture's quality if a round runs too slowly.</content>
public sealed partial class UIPauseWindow
{
    public SceneObject m_Picture;
    public Q4Text m_Effects;
    public Q4Text m_Shadows;

    void ShowPicture()
    {
        m_Picture.Active = pauseWindowType == PAUSEWINDOWTYPE.INGAME_PAUSE && !AsksAboutUnfinishedRound;
        m_Effects.text = CTextData.GetTextFormat("PAUSE_EFFECTS", OnOrOff(Options.EnablePostEffect && PictureEffects.Enabled));
        m_Effects.Object.Get<Q4Button>()!.Interactable = Options.EnablePostEffect;
        m_Shadows.text = CTextData.GetTextFormat("PAUSE_SHADOWS", OnOrOff(Eye.MainCamera is { Shadows: true }));
    }

    static string OnOrOff(bool isOn) => CTextData.GetText(isOn ? "OPTION_ON" : "OPTION_OFF");

    /// <summary>Applies until the end of the round. The player's general setting doesn't change.</summary>
    public void OnClickEffects()
    {
        PictureEffects.Enabled ^= true;
        ShowPicture();
    }

    /// <summary>Applies until the end of the round.</summary>
    public void OnClickShadow()
    {
        Eye.MainCamera?.Shadows ^= true;
        ShowPicture();
    }
}
