namespace Plumefrolic;

/// <summary>Special gear could complete several lines. The player says which.</summary>
public sealed class UI_SingleGearSetSelect : UIPopupBase
{
    public UIRect m_Rows;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<SingleGearSetItem> sets = metadata?.Get<List<SingleGearSetItem>>("SETS") ?? [];
        Action<int>? chosen = metadata?.Get<Action<int>>("CHOSEN");
        List<UI_SingleGearSetRow> rows = UIUtil.ResizeChildren<UI_SingleGearSetRow>(m_Rows, sets.Count);
        for (int i = 0; i < sets.Count; i++)
            rows[i].Show(sets[i], set =>
            {
                OnClose();
                chosen?.Invoke(set);
            });
    }
}
