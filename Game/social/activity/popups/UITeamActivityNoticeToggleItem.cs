namespace Plumefrolic;

/// <summary>One of several golfers whose items can be shown.</summary>
public sealed class UITeamActivityNoticeToggleItem : Component
{
    public Image m_characterImage;

    eCHAR_TYPE shown;
    Action<eCHAR_TYPE> chosen;

    protected override void OnCreated() => Object.Get<Q4Toggle>()!.Changed.Add(isOn =>
    {
        if (isOn) chosen(shown);
    });

    public void Show(eCHAR_TYPE golfer, Action<eCHAR_TYPE> choose)
    {
        (shown, chosen) = (golfer, choose);
        UIUtil.ShowGolferIcon(golfer, m_characterImage);
    }
}
