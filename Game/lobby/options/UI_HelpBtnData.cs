namespace Plumefrolic;

/// <summary>A lesson in the options' help.</summary>
public sealed class UI_HelpBtnData : Component
{
    public Q4Text textBtn;

    HelpData actData;

    public void Init(HelpData help)
    {
        actData = help;
        textBtn.TextKey = help.m_helpName;
    }

    public void OnClickHelpGamePlay() => Story.GetTutorialAct(actData.mID)?.Start();
}
