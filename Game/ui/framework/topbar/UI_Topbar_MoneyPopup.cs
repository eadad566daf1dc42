namespace Plumefrolic;

/// <summary>Shows all kinds of money except gold and gems.</summary>
public sealed class UI_Topbar_MoneyPopup : Component
{
    static readonly eITEM_TYPE[] MoneyTypes =
        [eITEM_TYPE.CUPIN_KEY, eITEM_TYPE.MILEAGE, eITEM_TYPE.TEAMRANKING_COIN, eITEM_TYPE.CLUB_COIN, eITEM_TYPE.FRIENDSHIP_POINT];

    public UIRect m_List;

    protected override void OnEnabled()
    {
        List<UI_Topbar_MoneyItem> items = UIUtil.ResizeChildren<UI_Topbar_MoneyItem>(m_List, MoneyTypes.Length);
        for (int i = 0; i < MoneyTypes.Length; i++) items[i].SetUI(MoneyTypes[i]);
    }

    public void Hide() => Object.Active = false;
}
