/*
 * Builds a row for each set in the metadata, keeps one row marked, and passes its SetId to the
 * callback on confirmation. Touching a row only marks it; OnSetSelect makes the choice final.
 */
namespace Plumefrolic;

/// <summary>Lets the player choose which of several sets special gear should complete.</summary>
public sealed class UI_SingleGearSetSelect : UIPopupBase
{
    public UIRect m_Rows;

    List<UI_SingleGearSetRow> rows = [];
    Action<int>? onChosen;

    /// <summary>Null until the player has chosen.</summary>
    UI_SingleGearSetRow? markedRow;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<SingleGearSetItem> sets = metadata?.Get<List<SingleGearSetItem>>("SETS") ?? [];
        onChosen = metadata?.Get<Action<int>>("CHOSEN");
        rows = UIUtil.ResizeChildren<UI_SingleGearSetRow>(m_Rows, sets.Count);
        for (int i = 0; i < sets.Count; i++) rows[i].Show(sets[i], SelectRow);
    }

    void SelectRow(UI_SingleGearSetRow row)
    {
        markedRow = row;
        // Visits all rows, so marking one also clears the earlier mark.
        foreach (UI_SingleGearSetRow other in rows) other.SetSelect(other == row);
    }

    public void OnSetSelect()
    {
        // Without a marked row there is no SetId to report, so a notice appears and the popup
        // stays open.
        if (markedRow is null)
        {
            Windows.ShowInstancePopup("GEAR_SET_NOTICE_7");
            return;
        }
        OnClose();
        onChosen?.Invoke(markedRow.SetId);
    }
}
