namespace Plumefrolic;

/// <content>Lessons that can be played right away. There are none during a round.</content>
public sealed partial class UIPopupOption
{
    public SceneObject m_HelpTab;
    public UIRect m_HelpGameListView;

    void InitHelpPanel()
    {
        m_HelpTab.Active = !CSceneMgr.Instance.IsSceneMainGame();
        if (!m_HelpTab.Active) return;
        IReadOnlyList<HelpData> list = new HelpScript().helpDataList;
        List<UI_HelpBtnData> buttons = UIUtil.ResizeChildren<UI_HelpBtnData>(m_HelpGameListView, list.Count);
        for (int i = 0; i < list.Count; i++) buttons[i].Init(list[i]);
    }
}
