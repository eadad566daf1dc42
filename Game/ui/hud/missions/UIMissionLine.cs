namespace Plumefrolic;

/// <summary>A mission in the round: its text, its progress, and in the end a mark.</summary>
public sealed class UIMissionLine : Component
{
    static readonly Color Open = Color.Parse("#FFF9EC");
    static readonly Color Done = Color.Parse("#FFC736");
    static readonly Color Missed = Color.Parse("#B9D3D6");

    public Q4Text missionInfoText;
    [Optional] public Q4Text? missionInfoConditionText;
    public SceneObject m_Clear;
    [Optional] public SceneObject? m_Fail;

    /// <param name="progress">Shown until the result is known; empty for none.</param>
    /// <param name="isClear">Null until the result is known.</param>
    /// <returns>Whether the mission has just been fulfilled.</returns>
    public bool Show(string text, string progress, bool? isClear)
    {
        Object.Active = true;
        missionInfoText.text = text;
        missionInfoText.Color = isClear switch { true => Done, false => Missed, _ => Open };
        missionInfoConditionText?.text = isClear is null ? progress : "";
        bool isNew = isClear == true && !m_Clear.Active;
        m_Clear.Active = isClear == true;
        m_Fail?.Active = isClear == false;
        return isNew;
    }
}
