namespace Plumefrolic;

/// <summary>
/// The player's options, with a tab for each kind. Changes apply at once, except for the voices, which change when the window closes.
/// </summary>
public sealed partial class UIPopupOption : UIPopupBase
{
    public Q4Toggle[] toggleButtonArray;
    public SceneObject[] m_PanelObjArray;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ShowSound();
        InitVoiceLanguage();
        ShowGraphics();
        ShowNotifications();
        ShowAccount();
        InitHelpPanel();
        foreach (Q4Toggle tab in toggleButtonArray) tab.Changed.Add(OnMenuToggle);
        ShowPanel();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowAccount();
    }

    void OnMenuToggle(bool isOn)
    {
        if (isOn) ShowPanel();
    }

    void ShowPanel()
    {
        for (int i = 0; i < m_PanelObjArray.Length; i++) m_PanelObjArray[i].Active = toggleButtonArray[i].IsOn;
    }

    public override void OnExit()
    {
        base.OnExit();
        ApplyVoiceLanguage();
        Settings.Current.Save();
    }

    public void OnClickClose() => OnClose();
}
