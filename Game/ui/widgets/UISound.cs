namespace Plumefrolic;

/// <summary>Chooses the sound of a click by its place and the name of the control.</summary>
static class UISound
{
    public static void PlayClick(SceneObject control)
    {
        string name = control.Name.ToUpperInvariant();
        bool isCancel = name.Contains("CLOSE") || name.Contains("CANCEL");
        Play(control, IsInRound ? "SE_Play_UI_button01" : isCancel ? "SE_UI_Button_Cancel" : "SE_UI_Button_Ok");
    }

    /// <summary>Toggles are silent in a round.</summary>
    public static void PlayToggle(SceneObject control) => Play(control, IsInRound ? "" : "SE_UI_Button_Select");

    static bool IsInRound => CEngine.Instance?.IsInGameState() == true;

    static void Play(SceneObject control, string name)
    {
        if (control.Get<Q4ButtonSoundOverwrite>() is { } soundOverwrite) name = soundOverwrite.soundName;
        if (name.Length > 0) SoundManager.Instance?.PlayGameSE(name, 1f);
    }
}
