namespace Plumefrolic;

/// <summary>Lets the player filter the list of clothes to combine.</summary>
public sealed class UI_PopupCostumeCombineSort : UIPopupBase
{
    public UITabs m_Order;
    public Q4Toggle m_ToggleCostumeShow;
    public Q4Toggle m_TogglePieceShow;
    public Q4Toggle[] m_ToggleCharacter;

    Action<CombineFilter>? onChosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onChosen = metadata?.Get<Action<CombineFilter>>("chosen");
        CombineFilter filter = metadata?.Get<CombineFilter>(nameof(CombineFilter)) ?? new CombineFilter();
        m_Order.Current = filter.IsDescending ? 0 : 1;
        m_ToggleCostumeShow.SetQuietly(filter.ShowsCostumes);
        m_TogglePieceShow.SetQuietly(filter.ShowsPieces);
        // boxes also contain clothes for golfers who haven't joined yet
        GolferToggles.Show(m_ToggleCharacter, filter.Golfers, Golfers.ActiveCharacters);
    }

    public void OnClickOK()
    {
        OnClose();
        onChosen?.Invoke(new CombineFilter(m_Order.Current == 0, m_ToggleCostumeShow.IsOn, m_TogglePieceShow.IsOn,
            GolferToggles.Read(m_ToggleCharacter)));
    }
}
